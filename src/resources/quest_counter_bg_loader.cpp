/*
 * Looks up the picture's file name in the text database, fetches the file behind the loading
 * window and returns the picture after that window has closed.
 */
#include "resources/quest_counter_bg_loader.hpp"

#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "net/comm_handler.hpp"
#include "resources/resource_downloader.hpp"
#include "state/download_retry.hpp"

TaskOf<std::shared_ptr<Texture>> CoLoadQuestCounterBG(std::string assign) {
  const auto row = Contents::Text::Database::GetInformation_Name(Contents::TextID::Name_QuestCounterBG, assign);
  if (!row || row->Name.empty()) co_return nullptr;
  Global::comm->OpenWindowLoading();
  const auto ticket = co_await CoReceiveOrAsk(Assets::IllustTutorial(row->Name));
  // Receipt_Texture hands out a copy, so the picture outlives the ticket, which ends with this
  // coroutine.
  std::shared_ptr<Texture> texture = Global::resourceDB->Receipt_Texture(ticket);
  const auto isClosed = New<bool>(false);
  Global::comm->CloseWindowLoading([isClosed] { *isClosed = true; });
  while (!*isClosed) co_await NextFrame();
  co_return texture;
}
