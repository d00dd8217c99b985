/*
 * Runs the login bonus: a card of five days on which today is stamped, then panels that tell what
 * was given and what comes next. Fill draws the card as it was before today, and CoShow starts
 * CoStamp, which goes through the steps while OnMessage reports touches to it through isTouched.
 * GiftsOfDay turns the account's lists into one Gifts value, from which the pictures on the card
 * and the texts of the panels are made. The sequence ends by closing the dialog, and the close
 * button can cut it short.
 */
#include "ui/dialog/login_bonus_dialog.hpp"

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "framework/scene/scene.hpp"
#include "resources/main_audio.hpp"
#include "state/global_account.hpp"
#include "ui/atlas_sprite.hpp"
#include "ui/dialog/dialog_window.hpp"
#include "ui/lists/marks.hpp"
#include "ui/ui_button.hpp"
#include "ui/word_picture.hpp"

using Contents::Text::Database::GetString_UI;
using Parameter::Account::AccountInfo;

namespace {
constexpr int Days = 5;

// A count of 0 means that there is no such gift, and the texts leave it out.
struct Gifts {
  int corran = 0, medals = 0;                                // for the character
  int fun = 0, expTickets = 0, sgTickets = 0, puddings = 0;  // for the account
};

Gifts GiftsOfDay(const AccountInfo& account, int day) {
  // Days count from 1 and places in the lists from 0. A list that is too short gives 0, and so
  // does a negative entry. Day 0 would wrap to a huge index and give 0 as well.
  auto at = [index = static_cast<std::size_t>(day - 1)](const std::vector<int32_t>& list) {
    return index < list.size() ? std::max(list[index], 0) : 0;
  };
  return {at(account.loginBonusListCorran),   at(account.loginBonusListPlumkinMedal),
          at(account.loginBonusListFun),      at(account.loginBonusListExpTicket),
          at(account.loginBonusListSGTicket), at(account.kestromIdLoginBonusGenePudding)};
}

// Builds the text in two parts, first the gifts for the character and then those for the account.
// An empty heading adds no line.
std::string CreateLoginBonusMessage(const std::string& heading, const Gifts& gifts, const AccountInfo& account) {
  std::string text;
  auto add = [&text](const std::string& line) { text += line + "\n"; };
  auto addTickets = [&add](const std::string& key, const std::string& name, int count) {
    if (count) add(GetString_UI(key, {{"<%ticketname>", name}, {"<%ticketnum>", count}}));
  };
  if (!heading.empty()) add(heading);
  if (gifts.corran) add(GetString_UI("loginbonus_corran", {{"<%corran>", FormatValue(gifts.corran, "N0")}}));
  if (gifts.medals) add(GetString_UI("loginbonus_plumkincoin", {{"<%plumkin>", gifts.medals}}));
  // Without gifts for the account the text ends here, so that the line which opens their part
  // doesn't stand alone.
  if (!gifts.fun && !gifts.expTickets && !gifts.sgTickets && !gifts.puddings) return text;
  // An empty line parts the two groups, but just when there is a first one.
  if (gifts.corran || gifts.medals) add("");
  add(GetString_UI("loginbonus_account_begin"));
  addTickets("loginbonus_sgticket", account.loginBonusListSGTicketName, gifts.sgTickets);
  addTickets("loginbonus_expticket", account.loginBonusListTicketName, gifts.expTickets);
  if (gifts.fun) add(GetString_UI("loginbonus_fun", {{"<%fun>", gifts.fun}}));
  if (gifts.puddings) text += GetString_UI("loginbonus_pudding", {{"<%puding>", gifts.puddings}});
  return text;
}

// The picture of a day on the card.
std::string PictureOf(const Gifts& gifts) {
  // Without corran one picture stands for the whole day and the first match wins: medals, then
  // tickets, fun and puddings. A day with fun and a pudding gives "fun_only".
  if (!gifts.corran)
    return gifts.medals                          ? "plumkinmedal_only"
           : gifts.expTickets || gifts.sgTickets ? "ticket_only"
           : gifts.fun                           ? "fun_only"
           : gifts.puddings                      ? "pudding_only"
                                                 : "";
  // With corran the name is put together from its parts: corran, medals and both kinds of tickets
  // give "corran_plumkinmedal_ticket2". Fun and puddings don't change it.
  std::string picture = "corran";
  if (gifts.medals) picture += "_plumkinmedal";
  if (gifts.expTickets) picture += gifts.sgTickets ? "_ticket2" : "_ticket";
  return picture == "corran" ? "corran_only" : picture;
}

// The number of the card, in pictures of its digits.
struct PageCounter : Component, PicturedText {
  int page = 0;

  void Show(int number) {
    page = number;
    // Goes from the ones upwards; each digit has a sprite named after its unit. At least two
    // digits are written: page 7 sets mai_1 to 7 and mai_10 to 0. From 100 on mai_100 is set too,
    // so 123 gives 3, 2 and 1.
    for (int unit = 1; unit <= (page < 100 ? 10 : 100); unit *= 10)
      object->Demand<AtlasSprite>("mai_" + std::to_string(unit))
          ->SetIdentifier("loginb_maitxt" + std::to_string(page / unit % 10));
  }
  std::string ShownText() const override { return "Card " + std::to_string(page % 1000); }
};

struct GiftPanel : Component {
  Child<CMotion::Possession> motion{this, ""};
  Child<TextMesh> message{this, "DialogMessage"};
  Child<AtlasSprite> picture{this, "Picture"};

  Task CoOpen(std::string text, Gifts gifts) {
    message->text = text;
    // There is room for one picture, so medals go before corran even when the text lists both.
    ShowMark(*picture, gifts.medals > 0 ? "plumkinmedal_only" : gifts.corran > 0 ? "corran_only" : "");
    // Text and picture are set while the panel is still hidden, so that it opens complete.
    object->SetActive(true);
    co_await motion->CoPlay(0);
  }
  Task CoClose() {
    co_await motion->CoPlay(1);
    // Waits for the closing motion to end, which would otherwise not be seen.
    object->SetActive(false);
  }
};

struct LoginBonusWindow : DialogWindow<DialogManager::LoginBonus> {
  Child<TextMesh> title{window, "DialogTitle"};
  Child<UIButton> card{window, "UILoginBonusCollision"};
  Child<AtlasSprite> base{window, "01_Base"};
  Child<PageCounter> counter{window, "06_Login_Count"};
  Children<AtlasSprite> marks{window, "04_Getmark/0", Days, Hidden, 1};
  Children<AtlasSprite> gifts{window, "07_Item", Days, Hidden, 1};
  // On the same objects as the gifts, so a gift that is hidden takes its outline along.
  Children<Outline> frames{window, "07_Item", Days, [](Outline&) {}, 1};  // around that of today, then around the next
  Child<WordPicture> praise{window, "05_Comp", Hidden};
  Child<AtlasSprite> miravel{window, "00_Miravel_voice/Miravel"};
  Child<SceneObject> balloon{window, "00_Miravel_voice/Baloon"};
  Child<TextMesh> speaker{balloon, "BaloomName"}, speech{balloon, "BaloomMessage"};
  Child<GiftPanel> today{window, "GetItemDialog", Hidden}, fullCard{window, "CompleteDialog", Hidden};
  Child<GiftPanel> nextDay{window, "NextGetItemDialog", Hidden};
  Child<TextMesh> caution{nextDay, "Caution",
                          [](TextMesh& part) { part.text = "As long as you are a premium player"; }};
  Child<DialogButtons> buttons{window, "Buttons", ButtonRow({{"UILoginBonusCloseButton", "button_close"}})};
  bool isTouched = false;

  void Fill() override {
    const AccountInfo& account = *Global::account->Account;
    for (int day = 1; day <= Days; ++day) {
      // Today doesn't count as stamped yet, because CoStamp does that before the player's eyes. On
      // day 3 the days 1 and 2 have marks and the gifts of 3 to 5 are still to be seen.
      const bool isStamped = day < pattern->stumpDay;
      marks[day - 1]->SetIdentifier("checked");
      marks[day - 1]->object->SetActive(isStamped);
      gifts[day - 1]->object->SetActive(!isStamped);
      gifts[day - 1]->SetIdentifier(PictureOf(GiftsOfDay(account, day)));
    }
    counter->Show(pattern->page);
    miravel->SetIdentifier("t_01_mira");
    base->SetIdentifier(pattern->premium ? "loginb_basepremium_t" : "loginb_basenormal_t");
    caution->object->SetActive(pattern->premium);
    speaker->text = GetString_UI("loginbonus_chara_name");
    speech->text = GetString_UI("loginbonus_first_message");
  }

  Task CoShow() override {
    co_await DialogWindow::CoShow();
    // Awaiting CoStamp here would hold up the opening of the dialog for touches that CoStamp
    // itself waits for.
    Run(CoStamp());  // goes on while the dialog reacts to touch
  }

  void OnMessage(const std::string& message, const Any&) override {
    if (message == "UILoginBonusCollision") isTouched = true;
    if (message != "UILoginBonusCloseButton") return;
    // Ends CoStamp before the dialog closes, so that it doesn't go on and call Close a second
    // time.
    StopAll();
    Scene::dialogManager->Close();
  }

  Task CoStamp() {
    // One Ref is held through all the waits, so the panels read the same account from first to
    // last.
    const Ref<AccountInfo> account = Global::account->Account;
    const int day = pattern->stumpDay;
    co_await Seconds(0.5f);
    // stumpDay has to be from 1 to 5, as it is the index into the frames, marks and gifts from
    // here on.
    frames[day - 1]->color = Outline::Gold;
    co_await Seconds(0.4f);
    marks[day - 1]->object->SetActive(true);
    Global::mainAudio->System_PlumkinEncount();
    co_await Seconds(1);
    gifts[day - 1]->object->SetActive(false);

    Gifts given = GiftsOfDay(*account, day);
    // The list decides whether the day brings fun; the amount told to the player is loginFunPoint.
    if (given.fun) given.fun = account->loginFunPoint;
    std::string heading;
    // A day with gifts for the account alone keeps the heading empty, and its text starts with the
    // account's part.
    if (given.corran || given.medals) heading = GetString_UI("loginbonus_begin", {{"<%day>", day}});
    co_await today->CoOpen(CreateLoginBonusMessage(heading, given, *account), given);
    co_await CoTouch();
    co_await today->CoClose();

    // After the fifth day there is no next frame to light up, as frames[5] would be past the end.
    // The full card is praised instead.
    if (day == Days) {
      co_await CoPraise(account);
    } else {
      frames[day]->color = Outline::Gold;
      co_await Seconds(1.2f);
    }
    Say("loginbonus_miravel_next");
    // On the last day this asks for day 6. Lists with a sixth entry answer with it, shorter ones
    // with 0.
    const Gifts next = GiftsOfDay(*account, day + 1);
    co_await nextDay->CoOpen(CreateLoginBonusMessage(GetString_UI("loginbonus_begin_next"), next, *account), next);
    co_await CoTouch();
    Scene::dialogManager->Close();
  }

  // For a full card.
  Task CoPraise(Ref<const AccountInfo> account) {
    co_await Seconds(0.54f);
    praise->Show({}, "CARD COMPLETE");
    co_await Seconds(1.5f);
    Say("loginbonus_miravel_complete");
    // Members that aren't named keep their 0, so corran and fun don't appear in this text.
    const Gifts given{.medals = account->loginBonusCompletePlumkinMedal,
                      .expTickets = account->kestromIdLoginBonusCompleteExpTicket,
                      .sgTickets = account->kestromIdLoginBonusCompleteSGTicket,
                      .puddings = account->kestromIdLoginBonusCompleteGenePudding};
    co_await fullCard->CoOpen(CreateLoginBonusMessage(GetString_UI("loginbonus_begin_comp"), given, *account), given);
    co_await CoTouch();
    co_await fullCard->CoClose();
  }

  Task CoTouch() {
    // Forgets touches from while things were still moving, so that each panel waits for one of its
    // own.
    isTouched = false;
    while (!isTouched) co_await NextFrame();
  }

  // The balloon pops up again.
  void Say(const std::string& text) {
    // Takes the key of a text, not the text. A balloon that is already active has to go off first,
    // or switching it on would change nothing.
    balloon->SetActive(false);
    speech->text = GetString_UI(text);
    balloon->SetActive(true);
  }
};
}  // namespace

void RegisterLoginBonusDialog() { RegisterDialog<LoginBonusWindow>("Prefabs/DialogLoginBonus2"); }
