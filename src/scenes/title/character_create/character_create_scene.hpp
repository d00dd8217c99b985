#pragma once
#include <memory>
#include <vector>

#include "battle/placeholders/landscape.hpp"
#include "character/create_information.hpp"
#include "character/player_figure.hpp"
#include "engine/camera.hpp"
#include "framework/scene/menu_base_scene.hpp"
#include "scenes/title/character_create/character_create_camera.hpp"
#include "ui/ui_balloon.hpp"
#include "ui/ui_common_button.hpp"
#include "ui/ui_text_field.hpp"

struct CharacterSettingRoot;

// A button with a text of the interface, which may be the chosen one of several.
struct CharaMakeButton : UICommonButton {
  Child<TextMesh> text{this, "Text"};

  void Title(const std::string& key);
};

// Where a newcomer makes a character: gender, looks, name. The title then has it made by the server. When the server
// refuses the character, the title leads back here: with a character in sendParamAddMobileChara it begins at the name.
class CharacterCreateScene : public MenuBaseScene {
 public:
  enum class StateID { DetailGender, DetailLooks, DetailName, Confirmation, ConfirmDialog, None = -1 };

  using RaceType = Tarvex::Common::O::Character::RaceType;
  using SexType = Tarvex::Common::O::Character::SexType;

  CharacterCreateScene();

  CharacterCreateInformation info;

  Child<Sprite> background{world2D, "BG"};
  Child<TextMesh> ProgressText{world2D, "Header/ProgressText"};

  Child<CMotion::Possession> genderWindow{world2D, "GenderWindow", Hidden};
  Child<CharaMakeButton> male{genderWindow, "01_Male_Button"}, female{genderWindow, "02_Female_Button"};

  Child<CMotion::Possession> looksWindow{world2D, "LooksWindow", Hidden};
  Child<TextMesh> TribeComment{looksWindow, "TribeComment"};
  struct Face {
    RaceType race;
    SexType sex;
    CharacterCreateInformation::CharacterType type;
    Handle<CharaMakeButton> button;
  };
  std::vector<Face> faces;
  std::vector<Handle<TextMesh>> raceTitles;                   // above the faces of each
  Child<CharaMakeButton> preview{looksWindow, "01_Preview"};  // a touch asks again for a picture that didn't come
  Child<Sprite> CharaImageTexture{preview, "CharaImage", Hidden};

  Child<CMotion::Possession> nameWindow{world2D, "NameWindow", Hidden};
  Child<UITextField> NameEntry{nameWindow, "UINameEntryTextField"};
  Child<CharaMakeButton> fixName{nameWindow, "UIInputNameFix", LeadsOn};
  Child<CMotion::Possession> explanation{world2D, "Explanation"};
  Child<UIBalloon> InformationTextWindow{explanation, "InformationTextWindow", Hidden};
  Child<UIButton> touchScreen{InformationTextWindow, "TouchScreen"};

  Child<CMotion::Possession> confirmation{world2D, "ConfirmationWindow", Hidden};
  Child<TextMesh> name{confirmation, "01_Name/Text"}, race{confirmation, "02_Race/Text"},
      gender{confirmation, "03_Gender/Text"};
  Child<CharaMakeButton> start{confirmation, "UI01_StartButton", LeadsOn};

  Child<CMotion::Possession> confirmDialog{world2D, "ConfirmDialog", Hidden};
  Child<TextMesh> question{confirmDialog, "Text"};
  Child<CharaMakeButton> yes{confirmDialog, "UIYesButton", LeadsOn}, no{confirmDialog, "UINoButton", LeadsBack};

  Child<CharaMakeButton> FooterReturnButton{world2D, "Footer/UIReturnButton"},
      FooterNextButton{world2D, "Footer/UINextButton", LeadsOn};

  Child<PlayerFigure> figure{world3D, "Player", Hidden};
  Child<Landscape> terrace{world3D, "Terrace"};
  Child<Camera> camera{world3D, "Camera"};
  Child<CharacterCreateCamera> view{camera, ""};

  void CallStart() override;
  std::string StateText() const override;

 private:
  Task CoCreate();
  TaskOf<StateID> CoPlay(StateID state);
  TaskOf<StateID> CoChooseGender();
  TaskOf<StateID> CoChooseLooks();
  TaskOf<StateID> CoEnterName();
  TaskOf<StateID> CoConfirm();
  TaskOf<StateID> CoConfirmAgain();
  Task CoExplain(std::string key);
  TaskOf<bool> CoCheckName();
  Task CoShowPicture();
  Task CoShowLoading();
  Task CoShowFigure();

  void ShowStep(int step, bool hasReturn, bool hasNext);
  void ShowLooks();
  void ShowFigure();

  StateID state_ = StateID::None;
  Ticket picture_, loading_, figureShown_;
  Ref<CharacterSettingRoot> settings_;  // of all figures
  std::unique_ptr<Texture> image_;
};
