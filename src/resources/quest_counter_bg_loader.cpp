#include "resources/quest_counter_bg_loader.hpp"

#include "content/text_database.hpp"
#include "framework/app/global.hpp"
#include "net/comm_handler.hpp"
#include "resources/resource_downloader.hpp"
#include "state/download_retry.hpp"

TaskOf<QuestCounterBackgrounds> CoLoadQuestCounterBG(std::vector<std::string> assigns) {
  QuestCounterBackgrounds backgrounds;
  Global::comm->OpenWindowLoading({});
  for (auto& assign : assigns) {
    auto row = Contents::Text::Database::GetInformation_Name(Contents::TextID::Name_QuestCounterBG, assign);
    if (!row || row->Name.empty() || backgrounds.contains(assign)) continue;
    auto ticket = co_await CoReceiveOrAsk(Assets::IllustTutorial(row->Name));
    backgrounds[assign] = Global::resourceDB->Receipt_Texture(ticket);
  }
  auto isClosed = New<bool>(false);
  Global::comm->CloseWindowLoading([isClosed] { *isClosed = true; });
  while (!*isClosed) co_await NextFrame();
  co_return backgrounds;
}
