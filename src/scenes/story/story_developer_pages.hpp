#pragma once
#include "framework/scene/menu_base_scene.hpp"
#include "ui/large_picture.hpp"

// For those who write stories and draw for them: neither page is part of the game.

// Shows whoever has a picture of that name, such as "chara_80000_2".
class StoryCharacterDebug : public LargePicture {
 public:
  void Setup(std::string character) {
    character_ = std::move(character);
    isLoading_ = true;
    if (IsRunning()) OnActivated();
  }
  bool IsLoading() const { return isLoading_; }

  void OnActivated() override {
    if (isLoading_) loading_ = Run(CoSetup());
  }

 private:
  Task CoSetup() {
    co_await CoShow(Assets::IllustStoryEventCharacter(character_));
    isLoading_ = false;
  }

  std::string character_;
  bool isLoading_ = false;
  Ticket loading_;
};

// An empty stage on which to try effects.
class StoryEffectSample : public MenuBaseScene {};
