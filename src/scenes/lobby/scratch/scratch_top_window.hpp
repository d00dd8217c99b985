#pragma once
#include <string>
#include <utility>
#include <vector>

#include "engine/text_mesh.hpp"
#include "ui/atlas_sprite.hpp"
#include "ui/banner.hpp"
#include "ui/lists/cell_list.hpp"
#include "ui/lists/item_picture.hpp"
#include "ui/motion/possession.hpp"
#include "ui/ui_common_button.hpp"

// What there is to draw from.
class ScratchListWindow : public CMotion::Possession {
 public:
  struct Entry {
    std::string name, mark, count;
    std::string title, banner;  // above what it offers
    std::string picture;
  };
  void Show(const std::vector<Entry>& entries, int chosen);
  int ChosenBy(std::string_view message) const { return rows_.Touched(message, "ScratchShortcut"); }  // -1 for none

 private:
  struct Shortcut : Component {
    Child<UICommonButton> button{this, ""};
    Child<AtlasSprite> picture{this, "Picture"};
    Child<TextMesh> name{this, "Name"}, mark{this, "Mark"}, count{this, "Count"};
  };
  ScrollArea list_{this, "List"};
  Template<Shortcut> row_{list_.table, "ScratchShortcut"};
  CellList<Shortcut> rows_{list_, row_};
};

// What the chosen one offers, and for which price.
class ScratchOfferWindow : public CMotion::Possession {
 public:
  struct Price {
    std::string button;  // sends this name
    int count = 1;       // draws
    int64_t price = 0;
    std::string_view unit;
    std::string mark;
    bool isOffered = true;
  };
  struct Offer {
    std::string text;
    std::vector<Price> prices;
    std::vector<Ref<Parameter::Item::CommonData>> bonuses = {};
  };
  void ShowPages(const std::vector<ScratchListWindow::Entry>& entries, const std::string& bannerFolder, int chosen);
  int PageOf(std::string_view message) const;  // to which the player has swiped, -1 for none
  void Show(const Offer& offer);
  int PriceOf(std::string_view message) const;  // the place of the price whose button has sent it, -1 for none
  SceneObject* ButtonOf(std::string_view name) const;

  void OnBuilt() override;

 private:
  struct PriceCard : Component {
    Child<TextMesh> price{this, "Price"}, mark{this, "Extra"};
    Child<UICommonButton> button{this, "Button"};
    Child<TextMesh> count{button, "Count"};
  };
  // Titles and pictures of all that there is, one at a time.
  struct Page : Banner {
    Page() { width = 420; }

    std::string words;  // where there is no picture
    Child<TextMesh> title{this, ""};
    bool OnMissing() override {
      title->text = words;
      return true;
    }
  };
  ScrollArea pages_{this, "Pages"};
  Template<Page> page_{pages_.table, "Title"};
  std::vector<std::pair<std::string, std::string>> shownPages_;

 public:
  Child<UICommonButton> left{this, "Banner_Arrow_Left"};  // to the one beside it
  Children<ItemPicture> bonuses{this, "Bonus", 4};        // there is room for no more
  Child<UICommonButton> right{this, "Banner_Arrow_Right"};

 private:
  Child<TextMesh> text_{this, "Text"};
  Children<PriceCard> prices_{this, "Price", 4};
};

// Writes a text of the interface onto the button.
void Label(UICommonButton& button, const std::string& key);
void LabelWith(UICommonButton& button, const std::string& text);
