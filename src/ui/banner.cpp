/*
 * Shows one picture of a list at a time and moves on by itself if asked to. Set-up, change and
 * activation all go through Restart, which stops the running CoShow before it starts another.
 * CoShow takes the picture from textures_ or has CoFetch get it, from the device's files first and
 * then from the server. Folders need their closing slash, since file names are joined to them
 * directly.
 */
#include "ui/banner.hpp"

#include <algorithm>

#include "base/file.hpp"
#include "engine/http.hpp"
#include "engine/wait.hpp"
#include "resources/url.hpp"
#include "save/filer.hpp"

namespace {
constexpr float ShownSeconds = 5, PatienceSeconds = 30;

// Where the picture is kept; none for a path that leads elsewhere.
std::filesystem::path PlaceOf(const std::string& folder, const std::string& path) {
  if (!path.starts_with(folder)) return {};
  // The folder "img/banner/" and the path "img/banner/a.png" leave "a.png".
  const std::string name = path.substr(folder.size());
  return IsPlainFileName(name) ? SaveData::Filer::applicationTemporaryCachePath / folder / name
                               : std::filesystem::path();
}
}  // namespace

void Banner::SetUpBanner(const std::string& folder, const std::vector<std::string>& paths) {
  if (folder.empty() || paths.empty()) return;
  folder_ = folder;
  paths_ = paths;
  shown_ = 0;
  // An empty entry marks a picture that couldn't be had. Without it the next show tries again,
  // while loaded pictures stay.
  std::erase_if(textures_, [](auto& entry) { return !entry.second; });
  picture_->object->SetActive(false);
  Restart();
}

void Banner::SetUpAutoChangeBanner(const std::string& folder, const std::vector<std::string>& paths,
                                   std::function<void(int)> onChanged) {
  if (paths.empty()) return;
  isChanging_ = true;
  onChanged_ = std::move(onChanged);
  SetUpBanner(folder, paths);
}

void Banner::ChangeBanner(int step) {
  if (paths_.empty()) return;
  const int count = static_cast<int>(paths_.size());
  // A remainder keeps its sign in C++: from 0 by -1 among 3, it is -1, and adding 3 leads to 2,
  // the last picture.
  shown_ = ((shown_ + step) % count + count) % count;
  if (onChanged_) onChanged_(shown_);
  Restart();
}

void Banner::OnActivated() {
  if (!paths_.empty()) Restart();
}

void Banner::Restart() {
  showing_.Stop();
  if (object->IsActive()) showing_ = Run(CoShow());
}

Task Banner::CoShow() {
  const std::string path = paths_[static_cast<std::size_t>(shown_)];
  if (!textures_.contains(path)) {
    loading_->text = "...";
    loading_->object->SetActive(true);
    co_await CoFetch(path);
  }
  loading_->object->SetActive(false);
  // Creates an empty entry if CoFetch has failed, so that the picture isn't asked for again in
  // each round.
  Texture* texture = textures_[path].get();
  const bool isSeen = texture || OnMissing();
  if (texture) {
    picture_->ShowTexture(*texture);
    if (width > 0) picture_->pixelRatio = width / static_cast<float>(texture->width);
    picture_->object->SetActive(true);
  } else if (isSeen) {
    picture_->object->SetActive(false);  // that of the one before
  }
  if (!isChanging_ || paths_.size() < 2) co_return;
  co_await Seconds(isSeen ? ShownSeconds : 1);
  // Must stay last: through Restart it stops the very task that runs here.
  ChangeBanner(1);
}

Task Banner::CoFetch(std::string path) {
  const std::filesystem::path file = PlaceOf(folder_, path);
  if (file.empty()) co_return;
  std::error_code error;
  const auto bytes = std::filesystem::exists(file, error) ? ReadFile(file) : std::nullopt;
  if (auto texture = bytes ? DecodePicture(*bytes) : nullptr) {
    textures_[path] = std::move(texture);
    co_return;
  }
  const WebRequest request({.url = URL::CurrentServiceAPI + path, .maximumSize = 8 << 20});
  if (!co_await Within(PatienceSeconds, [&] { return request.IsDone(); }) || !request.Error().empty()) co_return;
  if (auto texture = DecodePicture(request.Body())) {
    // Written only once it decodes, so a broken answer isn't kept. A file that doesn't decode is
    // fetched again and replaced.
    WriteFile(file, request.Body());
    textures_[path] = std::move(texture);
  }
}

void Banner::DeleteTexture(const std::string& folder, const std::vector<std::string>& paths) {
  std::error_code error;
  // With the error code, a folder that doesn't exist yields no entries instead of an exception.
  for (auto& entry :
       std::filesystem::directory_iterator(SaveData::Filer::applicationTemporaryCachePath / folder, error))
    if (std::ranges::find(paths, folder + entry.path().filename().string()) == paths.end())
      std::filesystem::remove(entry.path(), error);
}
