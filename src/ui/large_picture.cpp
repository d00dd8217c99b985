/*
 * Loads one large picture and fits it to a fixed height. The CoShow functions choose an asset and
 * a height, and CoReceive waits for the download and puts the texture on the sprite. ShowCompanion
 * is the way in for callers that don't wait: it notes the number and tint, and CoFollow does the
 * rest once the component runs.
 */
#include "ui/large_picture.hpp"

#include "base/format.hpp"
#include "content/asset_bundle_database.hpp"
#include "definitions/global.hpp"
#include "resources/resource_downloader.hpp"

TaskOf<bool> LargePicture::CoShow(Asset asset) {
  constexpr float height = 640;
  co_return asset.IsKnown() && co_await CoReceive(asset, height);
}

// Where the catalogue lists no pictures something stands in for them.
TaskOf<bool> LargePicture::CoShowCompanion(int gearmaidID) {
  if (gearmaidID <= 0) co_return false;
  const auto file =
      Contents::AssetBundle::Database::GetInformation_IllustLobbyGearmaid(static_cast<uint32_t>(gearmaidID));
  // Number 42 becomes "chara_weapon_00042".
  const std::string name = file ? file->Filename : Format("chara_weapon_{0:D5}", gearmaidID);
  co_return co_await CoReceive(Assets::IllustLobbyGearmaid(name), companionHeight);
}

TaskOf<bool> LargePicture::CoShowCharacter(const std::string& name) {
  return CoReceive(Assets::IllustStoryEventCharacter(name), companionHeight);
}

TaskOf<bool> LargePicture::CoReceive(Asset asset, float height) {
  const auto ticket = co_await Global::resourceDB->CoReceive(asset);
  auto texture = Global::resourceDB->IsArrive(ticket) ? Global::resourceDB->Receipt_Texture(ticket) : nullptr;
  // Returns before the sprite is touched, so a failure leaves the previous picture in place.
  if (!texture) co_return false;
  sprite_->ShowTexture(*texture);
  // A texture of 1024 x 512 at height 640 becomes 1280 wide.
  object->localScale = {height * static_cast<float>(texture->width) / static_cast<float>(texture->height), height, 1};
  texture_ = std::move(texture);
  co_return true;
}

void LargePicture::ShowCompanion(int gearmaidID, Color tint) {
  awaited_ = gearmaidID;
  tint_ = tint;
  // Otherwise OnActivated picks up the stored number later.
  if (IsRunning()) OnActivated();
}

void LargePicture::OnActivated() {
  following_.Stop();  // somebody else may have been on the way
  if (awaited_ != 0) following_ = Run(CoFollow());
}

Task LargePicture::CoFollow() {
  sprite_->ChangeColor({0, 0, 0, 0.3f});
  if (co_await CoShowCompanion(awaited_)) sprite_->ChangeColor(tint_);
  // Cleared only at the end, so an activation before that starts the loading again and a later one
  // doesn't.
  awaited_ = 0;
}
