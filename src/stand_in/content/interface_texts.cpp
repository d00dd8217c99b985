#include "base/text.hpp"
#include "content/records/text.hpp"
#include "stand_in/content/content.hpp"

namespace {
// A line for each text: its key, a tab and what it says. "\n" breaks the line.
constexpr std::string_view Texts =
#include "stand_in/content/interface_texts.tsv"
    ;
}  // namespace

void AddInterfaceTexts(StandInContent& content) {
  Contents::Text::UI::Format table;
  for (auto& line : Split(Texts, "\n")) {
    const std::size_t tab = line.find('\t');
    if (tab == line.npos) continue;
    auto key = New<Contents::Text::Assign::TypeString>();
    key->Param = line.substr(0, tab);
    auto& row = table.Information.emplace_back();
    row.Assign = Ref<Contents::Text::Base::Assign>(key);
    row.Text = Replace(line.substr(tab + 1), "\\n", "\n");
  }
  content.text.Add(Contents::TextID::UI_Text, table);

  Contents::Text::NGWord::Format refused;
  refused.Information.emplace_back().Text = "forbidden";
  content.text.Add(Contents::TextID::NGWord_Japanese, refused);  // wherever it stands in a text
}
