#pragma once
#include <string>
#include <vector>

#include "base/object.hpp"
#include "engine/text_mesh.hpp"
#include "ui/motion/possession.hpp"
#include "ui/word_picture.hpp"

namespace Parameter::TowerQuest {
struct BlockSummary;
}

// What a block of the tower demands: what its enemies resist, its own rules, and the times to beat.
class UITowerQuestBlockInfo : public Component {
 public:
  using Block = Parameter::TowerQuest::BlockSummary;

  void SetupParameter(const Ref<const Block>& block, bool isRankingEvent);  // without a block nothing is told
  void Show();

 protected:
  virtual bool HasDetails() const { return false; }

 private:
  static constexpr int Conditions = 3;
  struct Icon {
    std::string picture, words;
  };
  // One kind of strength or weakness, as pictures below its name.
  struct Row {
    static constexpr int Most = 9;
    Child<TextMesh> title;
    Children<WordPicture> icons;

    Row(Component* owner, const std::string& name) : title(owner, name), icons(owner, name + "Icon", Most, Hidden) {}
    void Fill(const std::string& name, const std::vector<Icon>& shown, const std::string& detail = "");
  };

  Row weakAttribute_{this, "WeakAttribute"}, resistAttribute_{this, "ResistAttribute"},
      resistAttackType_{this, "ResistAttackType"}, weakWeaponType_{this, "WeakWeaponType"};
  Child<TextMesh> conditionsTitle_{this, "BattleConditions"};
  Children<TextMesh> battleConditions_{this, "BattleCondition", Conditions};
  Child<TextMesh> clearTimes_{this, "ClearTimes"};
};

// The same with the damage that gets through.
class UITowerQuestBlockDetailInfo : public UITowerQuestBlockInfo {
 protected:
  bool HasDetails() const override { return true; }
};

// A window of the tower's field, which can stand beside the field's menu.
struct TowerQuestBlockInfoWindow : CMotion::Possession {
  Child<UITowerQuestBlockInfo> info{this, "BlockInfo"};
  bool isOpen = false;  // as soon as there is room for it
};
