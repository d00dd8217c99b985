#include "ui/large_picture.hpp"

#include "content/asset_bundle_database.hpp"
#include "framework/app/global.hpp"
#include "resources/resource_downloader.hpp"

TaskOf<bool> LargePicture::CoShow(Asset asset) {
  constexpr float height = 640;
  if (!asset.IsKnown()) co_return false;
  const auto ticket = co_await Global::resourceDB->CoReceive(asset);
  auto texture = Global::resourceDB->IsArrive(ticket) ? Global::resourceDB->Receipt_Texture(ticket) : nullptr;
  if (!texture) co_return false;
  sprite_->ShowTexture(*texture);
  object->localScale = {height * static_cast<float>(texture->width) / static_cast<float>(texture->height), height, 1};
  texture_ = std::move(texture);
  co_return true;
}

TaskOf<bool> LargePicture::CoShowCompanion(int gearmaidID) {
  const auto file =
      Contents::AssetBundle::Database::GetInformation_IllustLobbyGearmaid(static_cast<uint32_t>(gearmaidID));
  co_return file&& co_await CoShow(Assets::IllustLobbyGearmaid(file->Filename));
}
