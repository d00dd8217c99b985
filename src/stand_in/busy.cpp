/*
 * Makes replies look like those of a busy server: a finished reply is decoded, members that no
 * handler sets get invented values, and it is encoded again. The filler walks through the records
 * by their descriptions, choosing values by type and name. A seed decides which members are filled
 * and with what, so that the same seed and reply give the same choices. Pictures for the invented
 * image paths are drawn here too.
 */
#include "stand_in/busy.hpp"

#include <cstdlib>
#include <cstring>
#include <set>

#include "base/name_hash.hpp"
#include "base/number.hpp"
#include "base/text.hpp"
#include "engine/texture.hpp"
#include "net/messages/character_detail.hpp"
#include "net/messages/response.hpp"
#include "records/codec.hpp"
#include "records/record_info.hpp"
#include "stand_in/account.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/japanese.hpp"

using Tarvex::Common::O::Item::CharaItemCommon;

namespace {
// Members that no handler sets, whatever record they stand in. What they are filled with follows from their types and
// names.
constexpr std::string_view Unsent =
    // title and account
    "TitleBanner UpdateTipsBanner TermsOfServiceUrl isReleaseChip "
    "mainExpImported levelupByMainExpImported isLinkageExpFirstLogin defaultMainToVeltrane "
    "defaultVeltraneToMain "
    // lobby
    "bunners linkageBanners releaseSideStoryGearmaidIDs "
    "urgentEventStatus urgentOSRankFlag isOpenedPlumkinQuest "
    "CostumeScrachBanner towerRankingBonusStartDate towerRankingBonusEndDate dpsOSRankFlag boostCampaignInfos "
    "chipDropSouceDataList updateBuff survivalRankingBonusStartDate survivalRankingBonusEndDate acShopQuickMenuBanner "
    // login bonus
    "loginBonusListCorran loginBonusComplete loginBonusCompletePlumkinMedal "
    "kestromIdLoginBonusInfo kestromIdLoginBonusComplete "
    "kestromIdLoginBonusCompleteExpTicket kestromIdLoginBonusTicket kestromIdLoginBonusCompleteSGTicket "
    "kestromIdLoginBonusSGTicket kestromIdLoginBonusCompleteGenePudding kestromIdLoginBonusGenePudding "
    // goods
    "isFondness isRebooted dayFlag scratchTicketList acceptScratchTicketList "
    "paidScratchFlag limitEffect discoverNum newNum iconID prizeType gammaExpElementList autoAction "
    "superAutoActionID colorPickerX colorPickerY colorSaturation colorFlag wishExp "
    // shops and draws
    "shopName shopExplain shopType recycleShopBanner isPremiumOnly isPickupItem "
    "Recomend expireContents contentsDetailWebURL acShopInfomationUrl isGetLimitedLogin loopCount isInitGacha "
    "isInitGacha11 campaignFlag campaignNum campaign11Flag campaign11Num lineUpUrl bannerUrl backGroundUrl newFlag "
    "isRandomJudge isRebootDirection gpGachaPopup gachaItemOverStackList boxGachaItemOverStackList helpUrl helpURL "
    "chipWebViewURL "
    // players and orders
    "Comment BalloonComment rankingTitleRank todayGoodJobReceivedCount friendAttackComment friendAttackBallonType "
    "isGuest islocked friendReceivedFriendRequestCount sentFriendRequestCount friendSentFriendRequestCount funPoint "
    "iscorvanth termId getItems Note Pickup endDateTime lpResetMinute IsIntruder challengerBonus "
    // quests
    "resultBonusNo Probability IsDropRateUp rareRewardItems effectiveAttrSecrecy areaAttribute "
    "areaAttributeOpen periodBonusType periodBonusApplyValue periodBonusTerm "
    "storyCompleteFlag raidBossAttackLog isQuestStarted gearmaidDriveValue "
    "gearmaidGaugeUpValue addOperationPoint ReliefBonus1 ReliefBonus2 ReliefBonus3 ReliefBonus4 ReliefBonus5 "
    "ReliefBonus6 dropRateUp OpBonusValue OpBonusRate isDropNumUp playNumNormal playNumHard";

// The same, of what comes between the player and the next step. Scripts know nothing of it.
constexpr std::string_view Interrupting = "loginWebViewURL needToAcceptTerm pops popList caution";

// Seed 1 takes all of the first list and nothing that interrupts. Other seeds choose from both by
// the top two bits of a 32-bit product: 0 leaves the member alone, 1 to 3 fill it, which is about
// three names in four. As only name and seed count, a name is treated alike in all replies.
bool IsUnsent(const std::string& name, uint32_t seed) {
  static const auto setOf = [](std::string_view names) {
    const auto parts = Split(names, " ");
    return std::set<std::string, std::less<>>(parts.begin(), parts.end());
  };
  static const auto unsent = setOf(Unsent), interrupting = setOf(Interrupting);
  if (seed == 1) return unsent.contains(name);
  const bool isChosen = NameHash(name) * seed >> 30;
  return isChosen && (unsent.contains(name) || interrupting.contains(name));
}

class Filler {
 public:
  Filler(const StandInAccount& account, std::string url, uint32_t seed)
      : items_(account.details.itemsInPack), url_(std::move(url)), seed_(seed) {}

  // All members of a new record, otherwise those that nobody else sets.
  void Fill(const Records::RecordInfo& info, void* record, bool isNew, int depth = 0) {
    // Records may contain their own kind, and new ones would then be made without end.
    constexpr int deepest = 12;
    if (depth > deepest) return;
    // A new item is taken whole from the samples, instead of getting members that were drawn one
    // by one and don't match.
    if (isNew && info.name == "CharaItemCommon") {
      *static_cast<CharaItemCommon*>(record) = MakeSample(Draw("item", 10));
      return;
    }
    for (auto* member : info.places) {
      void* at = static_cast<char*>(record) + member->offset;
      // Whatever lies in a new record is missing as well. Members that were set are still walked
      // through, as there may be unsent ones further down.
      const bool isMissing = isNew || IsUnsent(member->name, seed_);
      FillMember(*member->type, member->name, at, isMissing, depth);
    }
    // Has to follow the loop, which would overwrite the number.
    if (isNew && info.name == "BuffParameter")  // passes that boost
      static_cast<Tarvex::Common::O::Character::BuffParameter*>(record)->masterno =
          Wallet::Charge(Draw("pass", 2) == 0 ? 13 : 16);
  }

 private:
  // The same for the same place of a reply each time.
  std::size_t Draw(std::string_view name, std::size_t count) {
    // The counter gives members of the same name different values, and it starts at 0 with each
    // filler, which makes a reply repeatable. One more draw anywhere changes those after it. The
    // result lies between 0 and count - 1, so count mustn't be 0.
    return (NameHash(name) ^ (seed_ + ++drawn_) * 2654435761u) % 65521 % count;
  }

  void FillMember(const Records::Type& type, const std::string& name, void* at, bool isMissing, int depth) {
    using enum Records::Kind;
    switch (type.kind) {
      case Record: return Fill(type.record(), at, isMissing, depth + 1);
      case Ref:
        // A polymorphic reference stays null, since its declared type doesn't tell which class to
        // make. An object that is there is kept, and walked through as the class that it really
        // has.
        if (isMissing && !type.isPoly && !type.ref->get(at)) type.ref->set(at, type.record().make());
        if (void* object = type.ref->get(at)) Fill(type.ref->classOf(object), object, isMissing, depth + 1);
        return;
      case Optional:
        if (isMissing) type.optional->make(at);
        if (void* value = type.optional->get(at)) FillMember(*type.element, name, value, isMissing, depth);
        return;
      case List: {
        if (!type.list->grow) return;
        if (isMissing) type.list->grow(at, 1 + Draw(name, 5));
        // Fetched only after growing, which may move the elements. They go by the name of their
        // list, so a list of texts is filled like a single text of that name.
        auto* element = static_cast<char*>(const_cast<void*>(type.list->data(at)));
        for (std::size_t i = type.list->size(at); i > 0; --i, element += type.element->size)
          FillMember(*type.element, name, element, isMissing, depth);
        return;
      }
      default:
        if (isMissing) Set(type, name, at);
    }
  }

  void Set(const Records::Type& type, const std::string& name, void* at) {
    using enum Records::Kind;
    const std::string lower = Lower(name);
    if (type.kind == Bool) {
      *static_cast<bool*>(at) = true;
    } else if (type.kind == Float) {
      *static_cast<float*>(at) = 1.2f;
    } else if (type.kind == String) {
      *static_cast<std::string*>(at) = TextFor(lower);
    } else if (type.kind == Date) {
      // From 1 to 100 hours away, starts in the past and other dates in the future, so that what
      // has a start and an end is under way now.
      const int hours = static_cast<int>(1 + Draw(name, 100));
      *static_cast<DateTime*>(at) = DateTime::Now().AddSeconds(3600 * (Contains(lower, "start") ? -hours : hours));
    } else if (type.kind == Integer || type.kind == Enum) {
      int64_t number = static_cast<int64_t>(1 + Draw(name, type.size < 4 ? 3 : 40));
      // An enum with known names gets one of its own values, and a master number is one from the
      // pack, if that holds anything. The copy takes the first bytes of the number, which are the
      // low ones on a little-endian machine.
      if (type.names) number = type.names->names()[Draw(name, type.names->names().size())].value;
      if (lower == "masterno" && !items_.empty()) number = items_[Draw(name, items_.size())].masterno;
      std::memcpy(at, &number, type.size);
    }
  }

  std::string TextFor(const std::string& name) {
    if (name == "icon") return "0";
    // Must come before the test for "url", which would turn "imageurl" and "bannerurl" into pages.
    // The paths have the "img/" by which Picture knows them.
    if (name == "imageurl" || name == "image" || name == "bannerurl" || name == "backgroundurl")
      return "img/" + std::string(name == "imageurl" ? "banner" : "scratch") + "/" + std::to_string(Draw(name, 9)) +
             ".png";
    if (Contains(name, "url")) return url_ + "pages/veltrane/players/news/";
    if (name == "body")
      return "From today on, whoever wins a quest together with a friend finds more rare chips. The feast ends with "
             "the next maintenance, and what you have won by then will be delivered to you!";
    // Parts of names are enough here: "shopexplain" and "friendattackcomment" both get a sentence.
    // What is left over gets a title.
    for (auto* prose : {"text", "explain", "comment", "note", "message", "attention"})
      if (Contains(name, prose)) return "Whoever fights together with a friend finds more rare chips!";
    return "Feast of the Northern Stars";
  }

  const std::vector<CharaItemCommon>& items_;
  std::string url_;
  uint32_t seed_, drawn_ = 0;
};
}  // namespace

// 0 when the variable isn't set. A value that isn't a number counts as 1: "yes" fills the whole
// first list, while "7" makes a choice of its own.
uint32_t StandInBustle::Ordered() {
  const char* seed = std::getenv("BUSY_SERVER");
  return seed ? TryParse<uint32_t>(seed).value_or(1) : 0;
}

std::string StandInBustle::Fill(const std::string& api, const std::string& body, const StandInAccount& account,
                                const std::string& url, uint32_t seed) {
  // What the reply shares with the account stays as it is there.
  const auto reply = Tarvex::Common::O::Response::Response::ResponseFromObject(api, body).response;
  if (!reply) return body;
  // Taken out while the members are filled, so that nothing invented gets into the header, and put
  // back before encoding.
  const auto header = std::exchange(reply->Header, nullptr);
  const auto& info = Records::ClassOf(*reply);
  Filler(account, url, seed).Fill(info, reply.get(), false);
  StandInJapanese::Write(info, reply.get());
  reply->Header = header;
  return MessagePack.Write(*reply);
}

// Empty for paths that aren't pictures. The hash of the path gives red and blue, each up to 127,
// so a path keeps its colour. Green rises from 0 at the left to 123 at the right, as 369 / 3.
std::string StandInBustle::Picture(const std::string& path) {
  constexpr int width = 370, height = 80;
  if (!Contains(path, "/img/")) return "";
  const uint32_t hash = NameHash(path);
  Texture picture(path, width, height);
  for (int i = 0; i < width * height; ++i) {
    const auto shade = static_cast<uint8_t>(i % width / 3);
    picture.pixels.push_back(
        {static_cast<uint8_t>(hash >> 1 & 127), shade, static_cast<uint8_t>(hash >> 9 & 127), 255});
  }
  return EncodePng(picture);
}
