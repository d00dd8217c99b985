#include "battle/effects/particle_effect_manager.hpp"

#include <charconv>

#include "battle/effects/effect_looks.hpp"
#include "content/asset_bundle_database.hpp"
#include "framework/app/global.hpp"
#include "resources/placeholders.hpp"
#include "resources/resource_downloader.hpp"

namespace {
// The names of enemies' effects end in their numbers, "EN_2698790"; others have the names of their files.
Asset AssetOf(const std::string& name) {
  using Contents::Lookup::Rows;
  int number = 0;
  if (name.starts_with("EN_")) std::from_chars(name.data() + 3, name.data() + name.size(), number);
  if (number == 0)
    if (auto row = Rows<Contents::AssetBundle::Effect_Battle::Format>(Contents::AssetBundleID::Effect_Battle)
                       .First([&](auto& one) { return one.Filename == name; }))
      number = static_cast<int>(row->Number);
  Asset asset = Assets::EffectBattle(number);
  if (!asset.IsKnown()) asset.name = name, asset.error = "ParticleEffect Not Found：" + name;
  return asset;
}

void BuildPlaceholder(SceneObject& object, const Asset& asset) { ShowLook(*object.Add<ParticleSystem>(), asset.name); }
}  // namespace

void ParticleEffectManager::Init() { Placeholders::Register(AssetKind::EffectBattle, BuildPlaceholder); }

EntityEffect* ParticleEffectManager::Make(bool isOneShot, const ResourceKey& key, Label label,
                                          const EffectOption& option) {
  const Resource& resource = Ordered(key);
  if (!Global::resourceDB->IsArrive(resource.ticket)) return nullptr;
  SceneObject* root = Global::resourceDB->Receipt(resource.ticket);
  auto* effect = SceneObject::New("EntityEffect", object)->Add<EntityEffect>();
  effect->category_ = static_cast<int>(key.category), effect->label_ = label, effect->isOneShot_ = isOneShot;
  effect->Begin(root, option);
  if (auto* standIn = root->Get<ParticleSystem>()) {  // it cannot know
    standIn->isLooping = !isOneShot;
    if (option.LengthScale) standIn->Show(ParticleSystem::Shape::Beam), standIn->length = *option.LengthScale;
  }
  return effect;
}

EntityEffect* ParticleEffectManager::Create(bool isOneShot, const ResourceKey& key, Label label, Vec3 position,
                                            Quat rotation, const EffectOption& option) {
  EntityEffect* effect = Make(isOneShot, key, label, option);
  if (!effect) return nullptr;
  effect->object->Position(position);
  effect->object->Rotation(rotation);
  return effect;
}

EntityEffect* ParticleEffectManager::Create(bool isOneShot, const ResourceKey& key, Label label, SceneObject* target,
                                            Vec3 offset, Vec3 degrees, const EffectOption& option) {
  EntityEffect* effect = Make(isOneShot, key, label, option);
  if (!effect) return nullptr;
  effect->root_->localPosition = offset;
  effect->root_->localRotation = Quat::Euler(degrees);
  if (option.InitialRotation) effect->object->Rotation(Quat::Euler(*option.InitialRotation));
  effect->Attach(target, true, !option.DisableAttachRotation);
  effect->followsScale_ = option.EnableAttachScale;
  if (option.EnableLockPositionY) effect->height_ = option.LockPositionY;
  effect->Follow();
  return effect;
}

EntityEffect* ParticleEffectManager::Create(bool isOneShot, const ResourceKey& key, Label label, SceneObject* from,
                                            SceneObject* to, const EffectOption& option) {
  EntityEffect* effect = Make(isOneShot, key, label, option);
  if (!effect) return nullptr;
  if (auto* standIn = effect->root_->Get<ParticleSystem>()) standIn->Show(ParticleSystem::Shape::Beam);
  effect->Connect(from, to);
  return effect;
}

void ParticleEffectManager::Kill(Handle<EntityEffect>& effect) {
  if (effect) effect->object->Destroy();
  effect = nullptr;
}
void ParticleEffectManager::Kill(Category category, Label label, Control control) {
  for (auto& child : object->Children()) {
    auto* effect = child->Get<EntityEffect>();
    if (!effect || (category != Category::All && effect->category_ != static_cast<int>(category))) continue;
    if (label != None && effect->label_ != label) continue;
    if (control != Control::All && effect->isOneShot_ != (control == Control::OneShot)) continue;
    child->Destroy();
  }
}

ParticleEffectManager::Resource& ParticleEffectManager::Ordered(const ResourceKey& key) {
  Resource& resource = resources_[key];
  if (resource.ticket.IsBlank()) resource.ticket = Global::resourceDB->Order(AssetOf(key.name));
  return resource;
}
void ParticleEffectManager::AddLoadResource(const ResourceKey& key) { ++Ordered(key).count; }
bool ParticleEffectManager::IsLoadResourceFinish() const {
  return std::all_of(resources_.begin(), resources_.end(),
                     [](auto& entry) { return Global::resourceDB->IsArrive(entry.second.ticket); });
}
bool ParticleEffectManager::IsLoadFailed() const {
  return std::any_of(resources_.begin(), resources_.end(),
                     [](auto& entry) { return Global::resourceDB->IsFailed(entry.second.ticket); });
}
void ParticleEffectManager::RetryLoadResource() {
  for (auto& [key, resource] : resources_)
    if (Global::resourceDB->IsFailed(resource.ticket)) resource.ticket = Global::resourceDB->Order(AssetOf(key.name));
}
void ParticleEffectManager::UnloadResource(const ResourceKey& key) {
  if (auto found = resources_.find(key); found != resources_.end() && --found->second.count <= 0)
    resources_.erase(found);
}
void ParticleEffectManager::UnloadResource(Category category) {
  std::erase_if(resources_, [=](auto& entry) { return category == Category::All || entry.first.category == category; });
}
