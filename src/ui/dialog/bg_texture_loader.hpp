#pragma once
#include <memory>
#include <string>
#include <string_view>

#include "engine/texture.hpp"
#include "resources/resource_ware_house.hpp"

// Loads the picture behind a screen, one at a time. It stays when the next screen has the same one. Order it, then call
// Load in every frame until it answers true.
class BGTextureLoader {
 public:
  enum class RetryType : int { NoRetry, UseDefaultBg };  // the lobby's picture where the wanted one cannot be had

  static constexpr char DefaultNormalBgFileName[] = "bg_lobby";
  std::string NormalBgFileName = DefaultNormalBgFileName;  // behind the ordinary screens of the lobby

  static BGTextureLoader& Instance();

  bool LoadOrder(std::string_view sceneName, RetryType rtype);  // false when the scene has none
  void LoadOrderByAssign(const std::string& assign, RetryType rtype);
  bool Load();  // true when it has come or failed
  void AbortRequest();

  std::shared_ptr<Texture> GetBGTexture() const { return texture_; }
  bool IsError() const { return state_ == LoadState::failed; }

 private:
  enum class LoadState { idle, loading, complete, loadingDefault, failed };

  std::string Choose(std::string_view sceneName);
  void Order(const std::string& assign, LoadState state);
  void Clear();

  std::string prevLoadAssign_;
  LoadState state_ = LoadState::idle;
  ResourceWareHouse::OrderTicket ticket_;
  std::shared_ptr<Texture> texture_;
  RetryType retryType_ = RetryType::UseDefaultBg;
};
