/*
 * Shows the tutorial in four styles: photos with text, a balloon, full images with balloons, and a
 * guide. Fill puts up the first page, and touches arrive in OnMessage, which turns the page or
 * closes the dialog. Windows that animate a page turn keep it in a ticket and ignore touches while
 * it runs, so no page is skipped. ShowFrame in Fill is matched by OnRemoved, and the image and
 * guide windows renew the quick menu lock when they hide.
 */
#include "ui/dialog/tutorial_dialogs.hpp"

#include "definitions/global.hpp"
#include "framework/scene/scene.hpp"
#include "resources/main_audio.hpp"
#include "state/global_system.hpp"
#include "ui/dialog/dark_screen.hpp"
#include "ui/dialog/dialog_window.hpp"
#include "ui/frame_setting.hpp"
#include "ui/ui_tutorial_photo.hpp"

namespace {
void ShowFrame(bool isShown) {
  if (Global::frameSetting) Global::frameSetting->EnableFrameIfNeeded(isShown);
}

// During the tutorial the quick menu is locked as the screen wants it. After that every dialog locks and unlocks it.
void KeepQuickMenuLock() { Scene::dialogManager->SetIsQuickMenuLockContinue(!Global::system->IsTutorialOver()); }

struct PhotoWindow : DialogWindow<DialogManager::Tutorial> {
  Child<UITutorialPhoto> photo{window, "Photo"};
  Child<SceneObject> base{window, "Base"};
  Child<TextMesh> message{base, "Message"};
  Child<SceneObject> buttons{window, "ButtonOffset"};
  std::size_t current = 0;

  void Fill() override {
    Global::mainAudio->System_InterfaceTutorialIn();
    if (pattern->IsViewFrame) ShowFrame(true);
    ShowPage();
  }
  void ShowPage() {
    // With no pages at all an empty page is shown, which hides the base; the first touch then
    // closes the dialog.
    const auto page = current < pattern->pages.size() ? pattern->pages[current] : DialogManager::Tutorial::Page();
    photo->SetPhoto(page.photo);
    photo->SetPhoto(page.photoInResources);
    base->SetActive(!page.explain.empty());
    message->text = page.explain;
  }
  Task CoShow() override {
    co_await DialogWindow::CoShow();
    // Showing lasts this much longer than the usual motion, which delays the end of CoShow by the
    // wait that the pattern asks for.
    co_await Seconds(pattern->inputWaitForSeconds);
  }
  void OnMessage(const std::string& text, const Any&) override {
    if (text != "UIDialogTutorialButton") return;
    Global::mainAudio->System_InterfaceClick();
    // Counts first: with 3 pages the third touch makes it 3 and closes. ShowPage is thus not
    // reached with a position past the end.
    if (++current >= pattern->pages.size()) return Scene::dialogManager->Close();
    ShowPage();
  }
  void OnRemoved() override {
    // Tests the same flag as Fill, so the frame is taken back just where it was asked for.
    if (pattern->IsViewFrame) ShowFrame(false);
  }
};

struct BalloonWindow : DialogWindow<DialogManager::TutorialMiravelBalloon> {
  Child<UITutorialPhoto> photo{window, "Photo", Hidden};
  Child<UITutorialMiravel> miravel{window, "Miravel"};
  Child<UIButton> touch{window, "UIMiravelBalloonCollision"};
  std::size_t current = 0;
  Ticket turning;

  void Fill() override {
    if (pattern->IsViewFrame) ShowFrame(true);
    photo->object->SetActive(pattern->FieldBG != nullptr);
    photo->SetPhoto(pattern->FieldBG);
    miravel->SetImage(pattern->Type);
    Say();
  }
  void Say() {
    const bool isThere = current < pattern->Explains.size();
    miravel->Say(UITutorialMiravel::Speaker::Miravel, isThere ? pattern->Explains[current] : "");
  }
  void OnMessage(const std::string& message, const Any&) override {
    // Touches during a turn are dropped. A second coroutine would raise current again while the
    // first still moves the balloon.
    if (message == touch->object->name && !turning.IsRunning()) turning = Run(CoTurnPage());
  }
  Task CoTurnPage() {
    // On the last page the balloon isn't moved out here; closing is left to the dialog manager.
    if (++current >= pattern->Explains.size()) {
      Scene::dialogManager->TutorialClose();
      co_return;
    }
    // Motion 1 takes the balloon out and motion 0 brings it in. The text changes between them,
    // while it is away.
    co_await miravel->balloonMotion->CoPlay(1);
    Say();
    co_await miravel->balloonMotion->CoPlay(0);
  }
  void OnRemoved() override {
    if (pattern->IsViewFrame) ShowFrame(false);
  }
};

struct ImageWindow : DialogWindow<DialogManager::TutorialMiravelImage> {
  using Page = Pattern::Page;
  using enum Pattern::TutorialOptionImage;
  using FaceWindow = UITutorialMiravel::TutorialFaceWindow;

  // Two pictures take turns, so that a new one can appear over the old one. The appearances below
  // are motions on the same two objects.
  Children<UITutorialPhoto> backgrounds{window, "Background", 2, Hidden};
  Children<CMotion::Possession> appearances{window, "Background", 2,
                                            CMotion::Ghosts({{CMotion::GhostID::LobbyBGFade}})};
  Child<UITutorialMiravel> miravel{window, "Miravel"}, face{window, "WindowDialog2", Hidden};
  Child<CMotion::Possession> faceMotion{face, ""}, item{window, "Item", Hidden};
  Child<AtlasSprite> itemImage{item, "Image"};
  std::size_t current = 0;
  int front = 0;  // of the backgrounds
  Ticket turning;

  void Fill() override {
    // The other methods index pages with current unchecked, so there must be at least one page.
    if (pattern->pages.empty()) pattern->pages.emplace_back();
    ShowBackground();
    ShowPage();
  }

  void ShowBackground() {
    const Page& page = pattern->pages[current];
    // A page without a picture of its own leaves the backgrounds as they are.
    if (!page.BgTexture) return;
    backgrounds[front]->SetPhoto(page.BgTexture);
    backgrounds[front]->object->SetActive(true);
    backgrounds[front]->object->localPosition.z = 0;
    // The former picture goes behind the new one but stays active, so it is still there while the
    // new one fades in.
    backgrounds[1 - front]->object->localPosition.z = 100;
  }

  // Brings balloons, face and item to the state of the current page. A page without a position
  // leaves the balloon where the page before put it.
  void ShowPage() {
    const Page& page = pattern->pages[current];
    miravel->Say(page.Speaker, page.Explains);
    miravel->balloon->SetBalloonType(page.BalloonType);
    if (page.BalloonPos) miravel->balloon->object->localPosition = *page.BalloonPos;

    // The second window needs both a face and a text; with one of them missing it stays away.
    face->object->SetActive(page.Face != FaceWindow::None && !page.Explains2.empty());
    face->SetIcon(page.Face);
    face->Say(page.Speaker, page.Explains2);
    face->balloon->object->localPosition = {440, 0, -5};
    if (page.BalloonPos2) face->object->localPosition = *page.BalloonPos2;

    item->object->SetActive(page.OptionImage != None);
    itemImage->SetIdentifier(page.OptionImage == Chip ? "es_item02" : "es_item01");
  }

  void OnMessage(const std::string& message, const Any&) override {
    // Matches by ending, so the collision objects of both windows derived from this one are
    // understood.
    if (message.ends_with("ImageCollision") && !turning.IsRunning()) turning = Run(CoTurnPage());
  }

  Task CoTurnPage() {
    const bool isLast = current + 1 == pattern->pages.size();
    // Copies, taken before current moves on. After the last page an empty page stands in for the
    // next, so the comparisons below need no special case.
    const Page before = pattern->pages[current], now = isLast ? Page() : pattern->pages[current + 1];
    const bool isItemNew = now.OptionImage != before.OptionImage;
    // The item leaves just if the next page shows another one, and the window with the face just
    // if the next page has none.
    co_await CoMove(1, isItemNew, now.Face == FaceWindow::None);
    if (isLast) {
      // Closes without raising current, because CoHide still reads the page at that position.
      Scene::dialogManager->Close();
      co_return;
    }
    ++current;
    // Optional, so that the darkness can outlast the block below and be ended by hand after the
    // background has changed.
    std::optional<DarkScreen> dark;
    if (now.isFaded) {
      dark.emplace(0.7, 0.7);
      co_await dark->CoSettle();
    }
    if (now.BgTexture != before.BgTexture) {
      // Swaps the roles first: ShowBackground fills whichever picture is in front, and the old one
      // must stay untouched behind it.
      front = 1 - front;
      ShowBackground();
      co_await appearances[front]->CoPlay(0);
    }
    dark.reset();
    // The new text is set while the balloons are still out; the move after it brings them in.
    ShowPage();
    co_await CoMove(0, isItemNew, now.Face != before.Face);
  }

  // Moves the balloons in or out, and with them the item and the window with the face.
  Task CoMove(int motion, bool isItemMoved, bool isFaceMoved) {
    // Starts the motions together and waits for them one by one, so the whole takes as long as the
    // longest.
    std::vector<Ticket> moving{Run(miravel->balloonMotion->CoPlay(motion)), Run(face->balloonMotion->CoPlay(motion))};
    if (isItemMoved) moving.push_back(Run(item->CoPlay(motion)));
    if (isFaceMoved) moving.push_back(Run(faceMotion->CoPlay(motion)));
    // A motion that has ended before its turn comes costs no further frame.
    for (const Ticket& each : moving)
      while (each.IsRunning()) co_await NextFrame();
  }

  // It comes and goes while the screen is dark.
  Task CoShow() override {
    // Hidden until the darkness has settled. The dark screen is a local, so it is released when
    // this ends.
    window->object->SetActive(false);
    DarkScreen dark(0.2, 0.5);
    co_await dark.CoSettle();
    window->object->SetActive(true);
  }
  Task CoHide() override {
    // Set before the first wait, so the lock is decided before the window has gone.
    KeepQuickMenuLock();
    window->object->SetActive(pattern->pages[current].BgTexture != nullptr);  // the balloons have gone already
    DarkScreen dark(0.2, 0.5);
    co_await dark.CoSettle();
  }
};

// Adds the touch area whose name ends as ImageWindow::OnMessage expects.
struct MiravelImageWindow : ImageWindow {
  Child<UIButton> touch{window, "UIMiravelImageCollision"};
};

struct DortanImageWindow : ImageWindow {
  using Pattern = DialogManager::TutorialDortanImage;
  Child<UIButton> touch{window, "UIDortanImageCollision"};

  void Fill() override {
    // The pages must be filled by the base first, which also supplies one if there are none. The
    // frame is shown here without asking the pattern.
    ImageWindow::Fill();
    ShowFrame(true);
  }
  void OnRemoved() override { ShowFrame(false); }
};

struct GuideWindow : DialogWindow<DialogManager::TutorialGuide> {
  Child<UITutorialGuide> guide{window, ""};
  // A motion on the guide window itself, which CoShow plays in and CoHide plays out.
  Child<CMotion::Possession> textWindow{guide->guideWindow, ""};

  void Fill() override {
    guide->Setup(*pattern, Global::system->tutorial.isTutorialGuideOnQuickMenu);
    // A reminder uses the same window as the explanations, but without one the window is left as
    // Setup made it.
    if (pattern->Reminder.empty()) return;
    guide->guideWindow->object->SetActive(true);
    guide->guideWindow->Setup({pattern->Reminder}, pattern->PosType);
  }
  Task CoShow() override {
    // A guide with nothing but a reminder has no motion, neither here nor in CoHide.
    if (!pattern->Explains.empty()) co_await textWindow->CoPlay(0);
  }
  void OnMessage(const std::string& message, const Any&) override {
    // Without explanations there is nothing to tap through, so the screen is given free as soon as
    // the dialog is open.
    if (message == "UIDialogOpen" && pattern->Explains.empty()) {
      guide->collision->object->SetActive(pattern->IsAutoClose);  // what the cursor points at takes the touch alone
      Scene::dialogManager->FreeScreen();
    }
    if (message != guide->collision->object->name) return;
    // As long as the guide still has something to show, a tap goes to it. The end of the guide is
    // handled below.
    if (guide->IsExist()) return guide->TapGuideEvent();
    if (pattern->IsAutoClose) return Scene::dialogManager->Close();
    guide->fadeMask->SetActive(false);
    // Without auto-close the dialog stays open after the last page. The mask and the touch area
    // must go, or they would still cover the screen that is given free next.
    guide->collision->object->SetActive(false);
    Scene::dialogManager->FreeScreen();
    // Comes last, when the screen is free already, and may be unset.
    if (pattern->OnPageEndCallback) pattern->OnPageEndCallback();
  }
  Task CoHide() override {
    KeepQuickMenuLock();
    guide->Clear();
    if (!pattern->Explains.empty()) co_await textWindow->CoPlay(1);
  }
};
}  // namespace

void RegisterTutorialDialogs() {
  RegisterDialog<PhotoWindow>("Prefabs/DialogTutorial");
  // The second prefab is a variant of the same window for another screen shape.
  RegisterDialog<BalloonWindow>("Prefabs/DialogTutorialMiravelBalloon", "Prefabs/DialogTutorialMiravelBalloonIPhoneX");
  RegisterDialog<MiravelImageWindow>("Prefabs/TutorialMiravelImage");
  RegisterDialog<DortanImageWindow>("Prefabs/TutorialDortanImage");
  RegisterDialog<GuideWindow>("Prefabs/DialogTutorialGuideWindow");
}
