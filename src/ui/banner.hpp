#pragma once
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/declared.hpp"
#include "engine/text_mesh.hpp"
#include "engine/texture.hpp"
#include "ui/sprite.hpp"

// Shows pictures that the server names by path, such as "img/banner/a.png": one, or one after the other. What has been
// fetched stays on the device. A picture that cannot be had is passed over, unless words stand in for it.
class Banner : public Component {
 public:
  void SetUpBanner(const std::string& folder, const std::vector<std::string>& paths);  // the first one
  void SetUpAutoChangeBanner(const std::string& folder, const std::vector<std::string>& paths,
                             std::function<void(int)> onChanged = nullptr);
  void ChangeBanner(int step);  // around the list
  int GetShowBannerNo() const { return shown_; }

  // Removes the pictures of the folder that are not named any more.
  static void DeleteTexture(const std::string& folder, const std::vector<std::string>& paths);

  void OnActivated() override;

  float width = 0;  // of what is shown; 0: whatever the pictures have

 protected:
  // A picture cannot be had. True: words tell what it is for, which take as long to read.
  virtual bool OnMissing() { return false; }

 private:
  Task CoShow();
  Task CoFetch(std::string path);
  void Restart();

  Child<Sprite> picture_{this, "Picture", Hidden};
  Child<TextMesh> loading_{this, "Loading", Hidden};
  std::string folder_;
  std::vector<std::string> paths_;
  std::map<std::string, std::unique_ptr<Texture>> textures_;  // none: not to be had before the next set-up
  std::function<void(int)> onChanged_;
  bool isChanging_ = false;
  int shown_ = 0;
  Ticket showing_;
};
