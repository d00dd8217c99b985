/*
 * Hands out particle effects by category and name, ordering their assets on demand and taking up
 * again those that have ended. The Create functions go through Make, which gets the ticket from
 * Ordered, takes an idle child or builds a new one from the receipt, and begins it; they then
 * place, attach or connect it. resources_ holds one ticket for each pair of category and name, and
 * DropIdle measures the idle children against it. Init has to run before a placeholder is needed,
 * since it registers how one is built.
 */
#include "battle/effects/particle_effect_manager.hpp"

#include <charconv>

#include "battle/effects/effect_looks.hpp"
#include "content/asset_bundle_database.hpp"
#include "definitions/global.hpp"
#include "resources/placeholders.hpp"
#include "resources/resource_downloader.hpp"

namespace {
// The names of enemies' effects end in their numbers, "EN_2698790"; others have the names of their files.
Asset AssetOf(const std::string& name) {
  using Contents::Lookup::Rows;
  // Zero means that no number was found. from_chars leaves it so when no digit follows "EN_" or
  // the number doesn't fit an int, and the table of file names is asked then.
  int number = 0;
  if (name.starts_with("EN_")) std::from_chars(name.data() + 3, name.data() + name.size(), number);
  if (number == 0)
    if (auto row = Rows<Contents::AssetBundle::Effect_Battle::Format>(Contents::AssetBundleID::Effect_Battle)
                       .First([&](auto& one) { return one.Filename == name; }))
      number = static_cast<int>(row->Number);
  Asset asset = Assets::EffectBattle(number);
  // BuildPlaceholder picks the look by the asset's name, so an unknown asset has to be given it
  // here.
  if (!asset.IsKnown()) {
    asset.name = name;
    asset.error = "ParticleEffect Not Found：" + name;
  }
  return asset;
}

void BuildPlaceholder(SceneObject& object, const Asset& asset) { ShowLook(*object.Add<ParticleSystem>(), asset.name); }
}  // namespace

void ParticleEffectManager::Init() { Placeholders::Register(AssetKind::EffectBattle, BuildPlaceholder); }

// The category is compared as well as the name, because the same name can be loaded under two
// categories and DropIdle judges each child by its own.
EntityEffect* ParticleEffectManager::Idle(const ResourceKey& key) const {
  for (auto& child : object->Children()) {
    if (child->IsActiveSelf() || child->name != key.name) continue;
    auto* effect = child->Get<EntityEffect>();
    if (effect && effect->category_ == static_cast<int>(key.category)) return effect;
  }
  return nullptr;
}

EntityEffect* ParticleEffectManager::Make(bool isOneShot, const ResourceKey& key, Label label,
                                          const EffectOption& option) {
  const auto& ticket = Ordered(key);
  // Only an order still under way ends here. A failed one goes on, so the caller gets an effect
  // all the same.
  if (!Global::resourceDB->IsArrive(ticket) && !Global::resourceDB->IsFailed(ticket)) return nullptr;
  EntityEffect* effect = Idle(key);
  if (!effect) {
    effect = SceneObject::New(std::string(key.name), object)->Add<EntityEffect>();
    effect->category_ = static_cast<int>(key.category);
    // Only a new child takes the receipt; one found by Idle has done so before.
    effect->Take(Global::resourceDB->Receipt(ticket));
  }
  effect->Begin(option);
  // Kill chooses by these two, so a reused effect needs them set anew like a fresh one.
  effect->now_.label = label;
  effect->now_.isOneShot = isOneShot;
  if (auto* placeholder = effect->root_->Get<ParticleSystem>()) {  // it cannot know
    placeholder->isLooping = !isOneShot;
    placeholder->size *= option.PlaceholderScale;
    if (option.PlaceholderLoopLife > 0) effect->now_.loopLife = option.PlaceholderLoopLife;
    if (option.LengthScale) {
      ShowBeam(*placeholder);
      placeholder->length = *option.LengthScale;
    }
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
  // This turns the effect's own object, while offset and degrees above are local to root_.
  if (option.InitialRotation) effect->object->Rotation(Quat::Euler(*option.InitialRotation));
  effect->Attach(target, true, !option.DisableAttachRotation);
  effect->now_.followsScale = option.EnableAttachScale;
  if (option.EnableLockPositionY) effect->now_.height = option.LockPositionY;
  // Comes last, once the attachment, scale and height have been settled.
  effect->Follow();
  return effect;
}

EntityEffect* ParticleEffectManager::Create(bool isOneShot, const ResourceKey& key, Label label, SceneObject* from,
                                            SceneObject* to, const EffectOption& option) {
  EntityEffect* effect = Make(isOneShot, key, label, option);
  if (!effect) return nullptr;
  // Make shows a beam only when LengthScale is given; a connection needs one in either case.
  if (auto* placeholder = effect->root_->Get<ParticleSystem>()) ShowBeam(*placeholder);
  effect->Connect(from, to);
  return effect;
}

// Three filters, each switched off by its widest value. Kill(Buff, None, Duration) ends the active
// Buff effects whose isOneShot is false, whatever their label.
void ParticleEffectManager::Kill(Category category, Label label, Control control) {
  for (auto& child : object->Children()) {
    auto* effect = child->IsActiveSelf() ? child->Get<EntityEffect>() : nullptr;
    if (!effect || (category != Category::All && effect->category_ != static_cast<int>(category))) continue;
    if (label != None && effect->now_.label != label) continue;
    if (control != Control::All && effect->now_.isOneShot != (control == Control::OneShot)) continue;
    effect->End();
  }
}

void ParticleEffectManager::KillOfPlayer(Control control) {
  using enum Category;
  // Enemy and Event are not in the list either, so their effects go on.
  for (const auto category : {Chip, ChipCommon, PhotonArts, Technique, Action, Buff}) Kill(category, None, control);
}

ResourceWareHouse::OrderTicket& ParticleEffectManager::Ordered(const ResourceKey& key) {
  auto found = resources_.find(key);
  // The lookup compares by view; only a new entry copies the name. References into a map survive
  // later insertions, so the returned ticket stays valid until its entry is erased.
  if (found == resources_.end()) found = resources_.try_emplace({key.category, std::string(key.name)}).first;
  ResourceWareHouse::OrderTicket& ticket = found->second;
  // A new entry starts blank and is ordered once. A failed ticket isn't ordered again here;
  // RetryLoadResource does that.
  if (ticket.IsBlank()) ticket = Global::resourceDB->Order(AssetOf(found->first.name));
  return ticket;
}
void ParticleEffectManager::AddLoadResource(const ResourceKey& key) { Ordered(key); }
bool ParticleEffectManager::IsLoadResourceFinish() const {
  // With no entries this is true at once.
  return std::all_of(resources_.begin(), resources_.end(),
                     [](auto& entry) { return Global::resourceDB->IsArrive(entry.second); });
}
bool ParticleEffectManager::IsLoadFailed() const {
  return std::any_of(resources_.begin(), resources_.end(),
                     [](auto& entry) { return Global::resourceDB->IsFailed(entry.second); });
}
void ParticleEffectManager::RetryLoadResource() {
  for (auto& [key, ticket] : resources_)
    if (Global::resourceDB->IsFailed(ticket)) ticket = Global::resourceDB->Order(AssetOf(key.name));
}
void ParticleEffectManager::UnloadResource(Category category) {
  std::erase_if(resources_, [=](auto& entry) {
    return category == Category::All || entry.first.category == category || Global::resourceDB->IsFailed(entry.second);
  });
  // Has to follow the erasing, since it looks for what resources_ no longer holds. Effects still
  // active are left alone until a later unload finds them idle.
  DropIdle();
}
void ParticleEffectManager::DropIdle() {
  // Counting down keeps the indices still to come valid when a child is destroyed.
  for (int i = object->ChildCount() - 1; i >= 0; --i) {
    SceneObject& child = *object->Child(i);
    auto* effect = child.IsActiveSelf() ? nullptr : child.Get<EntityEffect>();
    if (effect && !resources_.contains(ResourceKey{static_cast<Category>(effect->category_), child.name}))
      child.DestroyNow();  // nobody takes it up any more
  }
}
