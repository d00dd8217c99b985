/*
 * Builds the window that belongs to a pattern and brings it on and off the screen. RegisterDialog
 * notes the template paths for each pattern type, and Make looks them up, so registration has to
 * come first. Make also binds the pattern that CoOpen reads, so CoOpen may only follow it. Texts
 * and buttons are filled in before the window starts to move.
 */
#include "ui/dialog/dialog_window.hpp"

#include <map>
#include <typeindex>

#include "base/log.hpp"
#include "definitions/global.hpp"
#include "resources/main_audio.hpp"

namespace {
struct Paths {
  std::string ordinary, minimum;
};

std::map<std::type_index, Paths>& Kinds() {
  static std::map<std::type_index, Paths> kinds;
  return kinds;
}
}  // namespace

void RegisterDialog(const std::type_info& pattern, std::function<void(SceneObject&)> build, std::string path,
                    std::string minimumPath) {
  // The template is named after the last part of its path: "Prefabs/DialogPotions" gives
  // "DialogPotions". Without a slash, rfind returns npos, adding 1 wraps to 0 and the whole path
  // is the name.
  for (const std::string& each : {path, minimumPath})
    if (!each.empty()) Resources::Register(each, {each.substr(each.rfind('/') + 1), build});
  Kinds()[pattern] = {std::move(path), std::move(minimumPath)};
}

DialogWindowBase* DialogWindowBase::Make(const Ref<DialogManager::BasePattern>& pattern, SceneObject* parent) {
  // BasePattern has virtual functions, so typeid of this reference gives the kind that was really
  // opened and not BasePattern.
  const DialogManager::BasePattern& kindOfPattern = *pattern;
  const std::type_info& type = typeid(kindOfPattern);
  auto kind = Kinds().find(type);
  if (kind == Kinds().end()) {
    LogError("there is no dialog for " + TypeName(type));
    return nullptr;
  }
  auto& [ordinary, minimum] = kind->second;
  const ObjectTemplate* shape = Resources::Load(pattern->IsMinimum && !minimum.empty() ? minimum : ordinary);
  SceneObject* made = shape ? Instantiate(*shape, parent) : nullptr;
  auto* dialog = made ? made->Get<DialogWindowBase>() : nullptr;
  if (dialog) dialog->Bind(pattern);
  return dialog;
}

SceneObject* DialogWindowBase::Part(std::string_view name) const {
  SceneObject* found = window->object->Find(name);
  return found ? found : window->object->Find("Body/Offset/" + std::string(name));
}

Task DialogWindowBase::CoOpen() {
  const DialogManager::BasePattern& pattern = GetPattern();
  if (SceneObject* title = Part("DialogTitle")) title->GetOrAdd<TextMesh>()->text = pattern.Title;
  if (SceneObject* message = Part("DialogMessage")) message->GetOrAdd<TextMesh>()->text = pattern.Message;
  if (SceneObject* place = Part("ButtonOffset")) buttonRow = DialogButtons::Make(pattern, place);
  // Has to follow the making of buttonRow, which decides whether this button is needed.
  if (SceneObject* close = Part("UIDialogCloseButton")) close->SetActive(!buttonRow || pattern.hasWayOut);
  if (SceneObject* legalNotice = Part("SCCButtonOffset")) legalNotice->SetActive(pattern.isSCCButtonActive);
  // Runs after the common parts, so a window can replace their texts here and already finds
  // buttonRow for TakeButtonText.
  Fill();
  co_await CoShow();
}

Task DialogWindowBase::CoShow() { co_await window->CoPlay(0); }

Task DialogWindowBase::CoHide() {
  Global::mainAudio->System_InterfacePopupWindowClear();
  co_await window->CoPlay(1);
}

void DialogWindowBase::TakeButtonText(DialogManager::ButtonID row) {
  const DialogManager::BasePattern& pattern = GetPattern();
  if (buttonRow && pattern.ButtonID == row) buttonRow->SetUp(pattern.ButtonText);
}
