#pragma once
#include <map>
#include <string>

#include "battle/hud/hud_parts.hpp"
#include "engine/camera.hpp"
#include "engine/declared.hpp"
#include "resources/resource_ware_house.hpp"
#include "ui/floating.hpp"

class AudioSource;

// Those who appear for a moment: the companion of a chip, that of an enemy with what it can do, the friend with a word.
// Their pictures are ordered beforehand, and a placeholder shows for one that has not come.
class CutIns : public Floating {
 public:
  void Prepare(int gearmaidID);          // of the player's chips
  void PrepareEnemy(int enemyServerID);  // the companion of an enemy, with the voice, if it has one

  void PlayGearmaid(int gearmaidID);
  void PlayEnemyGearmaid(int enemyServerID);
  void PlayFriend();
  void PlayPhase(int phase);  // of a survival battle
  void Stop();
  void StopEnemyGearmaid();
  void SetVoiceVolume(float volume);  // of whoever is speaking
  bool IsPlaying() const { return playing_.IsRunning(); }
  bool IsPlayingGearmaid() const { return IsPlaying() && isGearmaid_; }
  bool IsPlayingFriend() const { return IsPlaying() && filming_.IsRunning(); }

 private:
  using OrderTicket = ResourceWareHouse::OrderTicket;
  void Order(const Asset& asset);
  Task CoShow(Asset picture, std::string text, float side);
  static Task CoReceive(Asset picture, Sprite& sprite, std::unique_ptr<Texture>& texture);
  static Task CoSlide(Sprite& sprite, TextMesh& text, float side);
  Task CoShowEnemy(int enemyServerID);
  Task CoFilmFriend(Color frame);
  Task CoSpeak(int gearmaidID);

  Child<Sprite> picture_{this, "Picture", Hidden};
  Child<TextMesh> text_{this, "Words", Hidden};
  Child<Sprite> enemyPicture_{this, "EnemyPicture", Hidden};  // both companions may show at once
  Child<TextMesh> abilities_{this, "Abilities", Hidden};
  Child<Camera> face_{this, "FaceCamera", Hidden};  // of the friend, beside the words
  std::map<std::string, OrderTicket> prepared_;
  std::unique_ptr<Texture> texture_, enemyTexture_;
  Handle<SceneObject> voice_;
  Ticket playing_, filming_, enemy_, speaking_;
  bool isGearmaid_ = false;  // a companion of the player's shows
};
