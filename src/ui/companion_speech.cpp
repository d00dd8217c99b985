#include "ui/companion_speech.hpp"

#include "content/asset_bundle_database.hpp"
#include "content/regulation_database.hpp"
#include "content/text_database.hpp"
#include "framework/app/global.hpp"
#include "framework/scene/interlude.hpp"
#include "resources/gearmaid_voice_manager.hpp"
#include "resources/resource_downloader.hpp"
#include "ui/ui_balloon.hpp"

using namespace Contents::Text::Database;

namespace {
struct CompanionSpeechWindow : CMotion::Possession {
  Child<Sprite> illust{this, "Companion"};
  Child<UIBalloon> balloon{this, "Balloon"};
};

std::string NameOf(int gearmaidID) {
  const std::string name = GetText_UI_GearmaidBallonName(gearmaidID);
  return name == "-" ? GetText_UI_GearmaidName(gearmaidID) : name;
}
}  // namespace

Task CoLetSpeak(CompanionSpeech speech) {
  if (!InterludeBase::Screen()) co_return;
  constexpr float height = 640;
  Interlude<CompanionSpeechWindow> scene;
  const auto file =
      Contents::AssetBundle::Database::GetInformation_IllustLobbyGearmaid(static_cast<uint32_t>(speech.gearmaidID));
  std::unique_ptr<Texture> picture;
  if (file) {
    const auto ticket = co_await Global::resourceDB->CoReceive(Assets::IllustLobbyGearmaid(file->Filename));
    if (Global::resourceDB->IsArrive(ticket)) picture = Global::resourceDB->Receipt_Texture(ticket);
  }
  scene.window->illust->object->SetActive(picture != nullptr);
  if (picture) {
    scene.window->illust->ShowTexture(*picture);
    scene.window->illust->object->localScale = {
        height * static_cast<float>(picture->width) / static_cast<float>(picture->height), height, 1};
  }
  scene.window->balloon->SetBalloon(NameOf(speech.gearmaidID), speech.text);
  scene.window->balloon->SetActiveVoiceMark(
      !Contents::Regulation::Database::GetInformationNotVoiceGearmaid(speech.gearmaidID));
  co_await scene.CoOpen();
  if (speech.onShown) speech.onShown();
  co_await scene.CoNext();
  GearmaidVoicePlayUtility::Stop();
  GearmaidVoicePlayUtility::Release();
  co_await scene.CoEnd();
}
