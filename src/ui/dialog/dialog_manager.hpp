#pragma once
#include <string>

#include "base/object.hpp"
#include "base/unbuilt.hpp"
#include "engine/any.hpp"
#include "engine/scene_object.hpp"

class DialogManager : public Component {
 public:
  enum class ButtonID { YesNo = 0, Close = 1 };
  struct BasePattern : Object {
    std::string Title, Message;
    DialogManager::ButtonID ButtonID = DialogManager::ButtonID::YesNo;
  };
  struct BackButton : BasePattern {};
  struct SystemErrorView : BasePattern {};

  bool isSystemDialog = false;

  bool OpenSystem(Ref<BasePattern>) UNBUILT_RETURN(false) bool CloseSystem()
      UNBUILT_RETURN(false) bool CallMessage(const std::string&, const Any&) UNBUILT_RETURN(false)
};
