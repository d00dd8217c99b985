#pragma once
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/task.hpp"
#include "engine/texture.hpp"
#include "state/global_tutorial.hpp"

// A step of a tutorial. The kinds stand in ui/tutorial_play_items.hpp.
class GlobalTutorial::PlayItem {
 public:
  virtual ~PlayItem() = default;

  virtual bool Play() = 0;  // in every frame, until it answers true: the step is done

  // Pictures by name and where to put them. They are loaded before the first step.
  struct Picture {
    std::string name;  // none for no picture
    Handle<Texture>* place;
  };
  virtual std::vector<Picture> GetRegisterdTextures() { return {}; }
};

// A tutorial: when it is due, and its steps.
//
//   struct PlayerWH08 : GlobalTutorial::Player {
//     void Setup() override { AddItem(PlayItemMiravelBalloon({GetString_UI("tu_0006_w06_b")})); }
//     bool isTutorial() const override { return !Global::system->GetFlag("LM1"); }
//     void finishTutorial() override { Global::system->SetFlag("LM1", true, true); }
//   };
class GlobalTutorial::Player {
 public:
  virtual ~Player();

  virtual void Setup() = 0;             // adds the steps when the tutorial begins
  virtual bool isTutorial() const = 0;  // whether it is due. It is asked in every frame and ends the tutorial too.
  virtual void finishTutorial() {}      // after the last step
  virtual bool IsStoryEvent() const { return false; }

  bool Play();  // in every frame; true when there is nothing, or nothing more, to play
  bool CheckCondition() const { return isTutorial() && (!isSetup_ || step_ < items_.size()); }

 protected:
  template <class Item>
  void AddItem(Item item) {
    items_.push_back(std::make_unique<Item>(std::move(item)));
  }

 private:
  Task CoLoad();

  std::vector<std::unique_ptr<PlayItem>> items_;
  std::size_t step_ = 0;
  bool isSetup_ = false;
  Ticket loading_;
  std::map<std::string, std::unique_ptr<Texture>> pictures_;
};

// The tutorials of a screen. Those that are due play one after the other, in the order of their registration.
class GlobalTutorial::PlayerList {
 public:
  using Action = std::function<void()>;

  void Clear() { players_.clear(); }
  void RegistPlayer(std::unique_ptr<Player> player) { players_.push_back(std::move(player)); }

  bool PlayIfConditionTrue();  // in every frame; true when nothing is left to play
  bool IsPlaying() const { return isPlaying_; }
  bool IsPlayable() const { return FirstPlayable() != nullptr; }
  bool IsFirstPlayablePlayerEsOrEf() const;  // it tells a story event

 private:
  const Player* FirstPlayable() const;

  std::vector<std::unique_ptr<Player>> players_;
  bool isPlaying_ = false;
};
