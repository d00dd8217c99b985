/*
 * Chooses and loads one background picture at a time. LoadOrder turns a scene's name into a
 * picture's name and orders it, unless that picture is the one ordered last. Load is then called
 * in every frame: it moves the state on when the order has arrived or failed, and turns to the
 * default picture if the retry type allows it. Clear is the one way back to idle, and it returns
 * the ticket, so each new order goes through it.
 */
#include "ui/dialog/bg_texture_loader.hpp"

#include "definitions/global.hpp"
#include "resources/resource_downloader.hpp"
#include "state/global_quest.hpp"

// Created at the first call and kept until the program ends, so a picture can outlast the screen
// that ordered it.
BGTextureLoader& BGTextureLoader::Instance() {
  static BGTextureLoader instance;
  return instance;
}

// An empty result means that the scene has no picture from here. The order of the tests matters:
// the special scenes of the lobby have to come before the general test for "Lobby", which would
// catch them too.
std::string BGTextureLoader::Choose(std::string_view sceneName) {
  if (sceneName == "LobbyTowerQuestScene") return "bg_towerquest";
  if (sceneName == "LobbySurvivalQuestScene") return "bg_sbatlle";
  // The tutorial has the default picture even when NormalBgFileName has been changed. These names
  // do not begin with "Lobby", so without this line they would get none.
  if (sceneName == "TutorialLobbyPaletteEquipmentScene" || sceneName == "TutorialLobbyItemLaboScene")
    return DefaultNormalBgFileName;
  // One scene serves both towers; the current quest decides which picture it gets.
  if (sceneName == "PanelFieldScene")
    return Global::quest->IsCurrentTowerQuestIsUraTower ? "bg_ura_towerquest" : "bg_towerquest";
  if (!sceneName.starts_with("Lobby")) return "";
  // The field is public and can have been emptied. The default is written back, because an empty
  // name would be taken for a scene without a picture.
  if (NormalBgFileName.empty()) NormalBgFileName = DefaultNormalBgFileName;
  return NormalBgFileName;
}

// Three outcomes: no picture clears the old one, a new name starts an order, and the same name
// leaves the picture or the running order alone. Going from one ordinary lobby screen to another
// therefore loads nothing.
bool BGTextureLoader::LoadOrder(std::string_view sceneName, RetryType rtype) {
  // Stored even when nothing new is ordered, so it also applies to an order that is still running.
  retryType_ = rtype;
  std::string assign = Choose(sceneName);
  if (assign.empty())
    Clear();
  else if (assign != prevLoadAssign_)
    LoadOrderByAssign(assign, rtype);
  return !assign.empty();
}

// Orders without comparing with the last name, so the same picture is loaded anew. LoadOrder makes
// that comparison before it comes here.
void BGTextureLoader::LoadOrderByAssign(const std::string& assign, RetryType rtype) {
  retryType_ = rtype;
  // Has to come before Order, which overwrites the ticket: the old one could not be returned
  // afterwards.
  Clear();
  // An order that is known to be invalid goes to the default at once, instead of waiting for it to
  // fail.
  const bool usesDefault = rtype == RetryType::UseDefaultBg && ResourceWareHouse::IsInvalidOrder_IllustTutorial(assign);
  if (usesDefault)
    Order(DefaultNormalBgFileName, LoadState::loadingDefault);
  else
    Order(assign, LoadState::loading);
}

// Remembers the name that is really ordered. After a fallback that is the default's name, so the
// next LoadOrder compares with the default and not with the picture first wanted.
void BGTextureLoader::Order(const std::string& assign, LoadState state) {
  ticket_ = Global::resourceDB->Order_IllustTutorial(assign);
  prevLoadAssign_ = assign;
  state_ = state;
}

// Drops the loader's share of the texture; whoever got it from GetBGTexture keeps theirs. Emptying
// the name makes the next LoadOrder order again, even for the same scene.
void BGTextureLoader::Clear() {
  if (!ticket_.IsBlank()) Global::resourceDB->Return(ticket_);
  ticket_ = {};
  texture_ = nullptr;
  prevLoadAssign_.clear();
  state_ = LoadState::idle;
}

// Answers true once the load has come to an end, whether well or not; IsError tells the two apart.
// The call that notices the arrival or the failure still answers false, and the next one answers
// true.
bool BGTextureLoader::Load() {
  // With nothing ordered this stays false however often it is called. Wait for it only after
  // LoadOrder has answered true.
  if (state_ == LoadState::idle) return false;
  if (state_ == LoadState::complete || state_ == LoadState::failed) return true;
  // A blank ticket means that the order was not taken at all, and it is treated below like a
  // failed one.
  bool isOrdered = !ticket_.IsBlank();
  if (isOrdered && Global::resourceDB->IsArrive(ticket_)) {
    texture_ = Global::resourceDB->Receipt_Texture(ticket_);
    state_ = LoadState::complete;
  } else if (!isOrdered || Global::resourceDB->IsFailed(ticket_)) {
    // Read before Clear, which sets the state back to idle.
    const bool wasDefault = state_ == LoadState::loadingDefault;
    Clear();
    // The default is tried once. If it fails too, wasDefault is true and the load ends as failed
    // instead of ordering for ever.
    if (retryType_ == RetryType::UseDefaultBg && !wasDefault)
      Order(DefaultNormalBgFileName, LoadState::loadingDefault);
    else
      state_ = LoadState::failed;
  }
  return false;
}

void BGTextureLoader::AbortRequest() {
  // A failed load has no ticket left, so it is not touched and IsError goes on answering true.
  if (!ticket_.IsBlank()) Clear();
}
