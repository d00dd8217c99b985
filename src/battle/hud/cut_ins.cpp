/*
 * Plays the short appearances of battle as coroutines: a picture or words come in, stay and fade.
 * The player's companion, the friend and the survival phases share one picture and one text
 * through CoShow, so a new one ends the one before. An enemy's companion has its own picture,
 * text, voice and tasks. For the friend a second task, CoFilmFriend, films the face into the
 * picture's place, at most as long as CoShow lasts.
 */
#include "battle/hud/cut_ins.hpp"

#include <algorithm>
#include <array>

#include "battle/actor/player_manager.hpp"
#include "battle/calc_enemy_weak_point.hpp"
#include "battle/game_system.hpp"
#include "character/doll.hpp"
#include "content/regulation_database.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "engine/application.hpp"
#include "engine/clock.hpp"
#include "engine/random.hpp"
#include "engine/wait.hpp"
#include "framework/scene/scene.hpp"
#include "framework/util/smut_filter_utils.hpp"
#include "net/messages/character_messages.hpp"
#include "resources/resource_downloader.hpp"
#include "state/global_friend.hpp"
#include "state/global_quest.hpp"
#include "state/global_quest_friend.hpp"
#include "state/global_system.hpp"
#include "ui/player_text.hpp"

using namespace Contents::Text::Database;
using Tarvex::Common::O::Response::BalloonType;

namespace {
constexpr float Size = 240, Aside = 330;  // of a picture, from the middle of the screen
constexpr float FriendSide = 0.7f;        // nearer to it: the friend's button is at the edge

// Of the friend's frame. Without an element it is red.
Color ColorOf(Definition::MagicAttribute element) {
  constexpr Color colors[]{{1, 0, 0}, {0, 0, 1}, {1, 1, 0}, {0, 1, 0}, {1, 236 / 255.0f, 139 / 255.0f}, {0, 0, 0}};
  const auto index = static_cast<std::size_t>(element);
  return colors[index < std::size(colors) ? index : 0];
}

// The friend has chosen what it is like: a line, a broad one, or one with teeth.
std::unique_ptr<Texture> MakeFrame(Color color, BalloonType kind) {
  constexpr int Side = 60;
  auto frame = std::make_unique<Texture>("Frame", Side, Side);
  frame->pixels.assign(Side * Side, Color32{0, 0, 0, 0});
  for (int y = 0; y < Side; ++y)
    for (int x = 0; x < Side; ++x) {
      const int fromLeft = std::min(x, Side - 1 - x), fromTop = std::min(y, Side - 1 - y);
      // Runs 3, 2, 1, 0, 1, 2 along the nearer edge and repeats every six pixels, so the toothed
      // frame is between 4 and 1 pixels wide. The middle stays transparent.
      const int tooth = std::abs((fromLeft < fromTop ? y : x) % 6 - 3);
      const int width = kind == BalloonType::Fluffy ? 3 : kind == BalloonType::Emphasis ? 1 + tooth : 1;
      if (std::min(fromLeft, fromTop) < width)
        frame->pixels[static_cast<std::size_t>(y * Side + x)] = Color32::From(color);
    }
  return frame;
}
// Where a picture of the interface is.
Rect PartOfScreen(const SceneObject& picture) {
  const Camera* screen = Scene::scene ? Scene::scene->world2D->Get<Camera>() : nullptr;
  if (!screen) return {};
  // The picture is a unit square around its origin, so two opposite corners give its rectangle.
  // From pixel 480 to 720 on a screen 1920 wide, x is 0.25 and the width 0.125.
  const Mat4 place = picture.LocalToWorld();
  const Vec3 from = screen->WorldToScreen(place.Point({-0.5f, -0.5f, 0})),
             to = screen->WorldToScreen(place.Point({0.5f, 0.5f, 0}));
  const float width = static_cast<float>(Screen::Width()), height = static_cast<float>(Screen::Height());
  return {from.x / width, from.y / height, (to.x - from.x) / width, (to.y - from.y) / height};
}
}  // namespace

void CutIns::Order(const Asset& asset) { prepared_.emplace(asset.name, Global::resourceDB->Order(asset)); }
void CutIns::Prepare(int gearmaidID) { Order(Assets::IllustCutinGearmaid(gearmaidID)); }
void CutIns::PrepareEnemy(int enemyServerID) {
  const auto row = Contents::Regulation::Database::GetInformation_EGearmaid_ChipBaseData(enemyServerID);
  if (!row) return;
  Order(Assets::IllustCutinEnemyGearmaid(row->EnemyGearmaidID, 1));
  Order(Assets::VoiceEnemyGearmaid(row->EnemyGearmaidID));
}

void CutIns::PlayGearmaid(int gearmaidID) {
  playing_ = Run(CoShow(Assets::IllustCutinGearmaid(gearmaidID), GetText_UI_GearmaidName(gearmaidID), -1));
  // CoShow clears this flag when it begins, so setting it before Run would lose it.
  isGearmaid_ = true;
}
void CutIns::PlayFriend() {
  const GlobalFriend& companion = *Global::friend_;
  constexpr int lineLetters = 20;
  const std::string name = PlayerText::Line(SmutFilterUtils::FilterName(companion.Personal.CharacterName));
  const std::string words = PlayerText::Wrap(SmutFilterUtils::Filter(companion.friendAttackComment), lineLetters);
  // The empty asset leaves picture_ to CoFilmFriend. Filming is started second because CoShow
  // begins with Stop, which would end it.
  playing_ = Run(CoShow({}, words.empty() ? name : name + "\n" + words, FriendSide));
  filming_ = Run(CoFilmFriend(ColorOf(CalcEnemyWeakPoint::GetEffectiveAttribute(Global::questFriend->Attribute))));
}
void CutIns::PlayPhase(int phase) { playing_ = Run(CoShow({}, "Phase " + std::to_string(phase), 0)); }

void CutIns::Stop() {
  playing_.Stop();
  filming_.Stop();
  face_->object->SetActive(false);
  picture_->object->SetActive(false);
  text_->object->SetActive(false);
}

// The asset is taken by value, as the caller's temporary may be gone when the task resumes. The
// texture goes to the caller's pointer, so that it outlives this task while the sprite still shows
// it.
Task CutIns::CoReceive(Asset picture, Sprite& sprite, std::unique_ptr<Texture>& texture) {
  const OrderTicket ticket = co_await Global::resourceDB->CoReceive(picture, 0.5f);
  texture = Global::resourceDB->Receipt_Texture(ticket);
  sprite.ShowTexture(*texture);
  sprite.object->localScale = {Size, Size, 1};
  sprite.object->SetActive(true);
}

// The first Stop clears the appearance before this one. The last one hides everything and also
// ends the filming, which would otherwise go on while there is a supportUser.
Task CutIns::CoShow(Asset picture, std::string text, float side) {
  Stop();
  isGearmaid_ = false;
  if (!picture.name.empty()) co_await CoReceive(picture, *picture_, texture_);
  text_->text = std::move(text);
  text_->characterSize = side == 0 ? 2.5f : 1.3f;
  text_->object->SetActive(true);
  co_await CoSlide(*picture_, *text_, side);
  Stop();
}

// It slides in from its side, stays and fades.
Task CutIns::CoSlide(Sprite& sprite, TextMesh& text, float side) {
  constexpr float In = 0.15f, Stay = 1.2f, Out = 0.3f;
  // A pause of the interface freezes the age. Opacity is full until 1.35 of the 1.65 seconds, then
  // falls: half at 1.5.
  for (float age = 0; age < In + Stay + Out; age += GameSystem::IsPaused(GameSystem::Pause::UI) ? 0 : Clock::Delta()) {
    // Side 0 keeps x at 0, so a phase does not slide. With side -1, x is -515 at 0.075 seconds,
    // halfway in, and -330 at rest.
    const float x = side * Lerp(700, Aside, std::min(age / In, 1.0f));
    sprite.object->localPosition = {x, 40, 0};
    text.object->localPosition = {x, side < 0 ? -95.0f : 140.0f, 0};
    text.color.a = std::min((In + Stay + Out - age) / Out, 1.0f);
    sprite.ChangeColor({1, 1, 1, text.color.a});
    co_await NextFrame();
  }
}

// Close to the face, from a side that differs each time. The heads of dolls are large, and a near view bends them.
Task CutIns::CoFilmFriend(Color frame) {
  struct View {
    float distance, height, angle;
  };
  static constexpr View ofDrawn{0.45f, 0.08f, 60}, ofDoll{1.6f, 0.17f, 26};
  constexpr std::array<Vec3, 5> directions{{{11, -3, 0}, {4, -45, 0}, {11, -20, 0}, {-5, -20, 0}, {32, -20, 0}}};
  const Quat aside = Quat::Euler(directions[static_cast<std::size_t>(Random::Range(0, directions.size()))]);
  face_->cullingMask = Layers::Solid();
  face_->depth = -0.5f;  // over the battle, under the interface
  face_->nearPlane = 0.1f;
  texture_ = MakeFrame(frame, Global::friend_->friendAttackBallonType);
  picture_->ShowTexture(*texture_);
  picture_->object->localScale = {Size, Size, 1};
  picture_->object->SetActive(true);
  // Place, angle and viewport are set anew in each frame, because both the figure and the sliding
  // picture move.
  for (; const EntityPlayer* companion = Global::playerManager->supportUser; co_await NextFrame()) {
    co_await EndOfFrame();
    const SceneObject& figure = *companion->object;
    const auto& [distance, height, angle] = figure.GetBelow<Doll>(true) ? ofDoll : ofDrawn;
    // The camera sits out along this direction from the neck and looks straight back along it.
    // Height is added only to its place, so the view passes that much above the neck.
    const Vec3 way = aside * (figure.Rotation() * Forward);
    face_->fieldOfView = angle;
    face_->object->Position(companion->ActBattle.entityAdapter.Node(ActorPartial::SkeletonNode::Neck) + way * distance +
                            Up * height);
    face_->object->Rotation(Quat::Look(-way, figure.Rotation() * Up));
    face_->viewport = PartOfScreen(*picture_->object);
    face_->object->SetActive(figure.IsActive());
  }
}

void CutIns::PlayEnemyGearmaid(int enemyServerID) {
  StopEnemyGearmaid();
  enemy_ = Run(CoShowEnemy(enemyServerID));
}
// Both tasks end first, so that neither can show the picture or bring a voice again after the
// clearing.
void CutIns::StopEnemyGearmaid() {
  enemy_.Stop();
  speaking_.Stop();
  enemyPicture_->object->SetActive(false);
  if (voice_) voice_->Destroy();
  abilities_->object->SetActive(false);
}

Task CutIns::CoShowEnemy(int enemyServerID) {
  const auto row = Contents::Regulation::Database::GetInformation_EGearmaid_ChipBaseData(enemyServerID);
  if (!row) co_return;
  std::string abilities;
  for (int id : {row->AbilityID1, row->AbilityID2, row->AbilityID3, row->AbilityID4})
    if (const std::string name = id == 0 ? "" : GetText_UI_EGearmaidAbilityName(id); !name.empty())
      abilities += (abilities.empty() ? "" : "＋") + name;
  // The voice has a task of its own, so that the picture need not wait for it.
  speaking_ = Run(CoSpeak(row->EnemyGearmaidID));
  co_await CoReceive(Assets::IllustCutinEnemyGearmaid(row->EnemyGearmaidID, 1), *enemyPicture_, enemyTexture_);
  // abilities_ is still hidden while it slides along with the picture, and shows only afterwards.
  // The slide fades it out, hence the alpha set back to 1 below.
  co_await CoSlide(*enemyPicture_, *abilities_, 1);
  enemyPicture_->object->SetActive(false);
  abilities_->text = abilities;
  abilities_->color.a = 1;
  abilities_->object->localPosition = {0, 130, 0};
  abilities_->object->SetActive(true);
  co_await Seconds(5);
  abilities_->object->SetActive(false);
}

// Does nothing until a voice is loaded; CoSpeak takes the stored volume itself when it starts a
// line.
void CutIns::SetVoiceVolume(float volume) {
  if (!voice_) return;
  for (AudioSource* line : voice_->GetAllBelow<AudioSource>(true)) line->volume = volume;
}

// One of its lines.
Task CutIns::CoSpeak(int gearmaidID) {
  const OrderTicket ticket = co_await Global::resourceDB->CoReceive(Assets::VoiceEnemyGearmaid(gearmaidID), 1);
  voice_ = Global::resourceDB->Receipt(ticket);
  // The voice stays below this object after its line ends, until StopEnemyGearmaid destroys it.
  voice_->Parent(object);
  const auto lines = voice_->GetAllBelow<AudioSource>(true);
  if (lines.empty()) co_return;
  AudioSource& line = *lines[static_cast<std::size_t>(Random::Range(0, static_cast<int>(lines.size())))];
  line.volume = Global::system->SystemData.storage.VoiceVolume;
  line.Play();
}
