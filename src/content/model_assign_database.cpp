/*
 * Finds rows of the costume and face tables by number or by place, counts them, and turns a found
 * row into folder numbers. Searches by number and by place get their rows through RowsIn, which
 * checks for a table without rows, while the counts skip that check. FoldersOf then reads the
 * folders, so a GetParameter function gives none when its GetInformation function finds no row. No
 * state is kept here between calls.
 */
#include "content/model_assign_database.hpp"

#include "definitions/system_error.hpp"

namespace Contents::ModelAssign::Database {
namespace {
using Code = SystemErrorCode;

// A table without rows is reported. The placeholders of what it should name do instead.
template <class Format>
Rows<Format> RowsIn(ModelAssignID table, Code::UID code) {
  Rows<Format> rows(table);
  // A table that is not there passes the check, so it fails only for one that exists and has no
  // rows.
  SystemError::IsCheck(!rows.empty() || !Get<Format>(table), code, " format.Information is null", true);
  return rows;
}

// Wear, accessories and hair share this search, as their tables have the same format. The code
// tells their reports apart.
Ref<const Costume::Information> FindCostume(int assign, ModelAssignID table, Code::UID code) {
  return RowsIn<Costume::Format>(table, code).First([=](auto& row) { return row.Assign == assign; });
}

// A row may list fewer folders than asked for: {7} gives 7 at place 0 and 0 at place 1.
int FolderAt(const std::vector<int>& folders, std::size_t place) { return place < folders.size() ? folders[place] : 0; }

// None means there is no row. A row with empty folder lists still gives a result, filled with 0.
std::optional<CostumeFolders> FoldersOf(const Ref<const Costume::Information>& row) {
  if (!row) return std::nullopt;
  return CostumeFolders{FolderAt(row->ModelFolderName, 0), FolderAt(row->TextureFolderName, 0)};
}
std::optional<FaceFolders> FoldersOf(const Ref<const Face::Information>& row) {
  if (!row) return std::nullopt;
  return FaceFolders{FolderAt(row->ModelFolderName, 0), FolderAt(row->ModelFolderName, 1),
                     FolderAt(row->TextureFolderName, 0), FolderAt(row->TextureFolderName, 1)};
}

template <class Format>
int Count(ModelAssignID table) {
  return static_cast<int>(Rows<Format>(table).size());
}

}  // namespace

Ref<const Costume::Information> GetInformation_Costume_Wear(int assign, ModelAssignID table) {
  return FindCostume(assign, table, Code::CODE_0117);
}
std::optional<CostumeFolders> GetParameter_Costume_Wear(int assign, ModelAssignID table) {
  return FoldersOf(GetInformation_Costume_Wear(assign, table));
}
int GetCount_Costume_Wear(ModelAssignID table) { return Count<Costume::Format>(table); }
// The place is a position among the rows that GetCount_Costume_Wear counts, not an assign number.
Ref<const Costume::Information> GetInformationByIndex_Costume_Wear(int place, ModelAssignID table) {
  return RowsIn<Costume::Format>(table, Code::CODE_0118).At(place);
}
bool IsSuit_Costume_Wear(int assign) { return GetInformation_Costume_Wear(assign, ModelAssignID::Suit) != nullptr; }

Ref<const Costume::Information> GetInformation_Costume_Accessory(int assign) {
  return FindCostume(assign, ModelAssignID::Accessory, Code::CODE_0097);
}
std::optional<CostumeFolders> GetParameter_Costume_Accessory(int assign) {
  return FoldersOf(GetInformation_Costume_Accessory(assign));
}
int GetCount_Costume_Accessory() { return Count<Costume::Format>(ModelAssignID::Accessory); }
Ref<const Costume::Information> GetInformationByIndex_Costume_Accessory(int place) {
  return RowsIn<Costume::Format>(ModelAssignID::Accessory, Code::CODE_0098).At(place);
}

Ref<const Costume::Information> GetInformation_Costume_Hair(int assign) {
  return FindCostume(assign, ModelAssignID::Hair, Code::CODE_0115);
}
std::optional<CostumeFolders> GetParameter_Costume_Hair(int assign) {
  return FoldersOf(GetInformation_Costume_Hair(assign));
}
int GetCount_Costume_Hair() { return Count<Costume::Format>(ModelAssignID::Hair); }
Ref<const Costume::Information> GetInformationByIndex_Costume_Hair(int place) {
  return RowsIn<Costume::Format>(ModelAssignID::Hair, Code::CODE_0116).At(place);
}

// The last row with both numbers wins. Null comes back only if there are no rows at all.
Ref<const Face::Information> GetInformation_Face_Face(int assign, int facePaint) {
  auto rows = RowsIn<Face::Format>(ModelAssignID::Face, Code::CODE_0111);
  if (rows.empty()) return nullptr;
  // The index is tested before it is lowered, so three rows are visited as 2, 1, 0.
  for (std::size_t place = rows.size(); place-- > 0;) {
    auto& folders = rows[place].ModelFolderName;
    if (folders.size() > 1 && folders[0] == assign && folders[1] == facePaint) return rows.Share(rows[place]);
  }
  // Without a row for assign 12 and facePaint 3, both lists become {12, 3}, and
  // GetParameter_Face_Face gives 12, 3, 12, 3.
  auto face = New<Face::Information>();
  face->ModelFolderName = face->TextureFolderName = {assign, facePaint};
  return face;
}
std::optional<FaceFolders> GetParameter_Face_Face(int assign, int facePaint) {
  return FoldersOf(GetInformation_Face_Face(assign, facePaint));
}
int GetCount_Face_Face() { return Count<Face::Format>(ModelAssignID::Face); }
Ref<const Face::Information> GetInformationByIndex_Face_Face(int place) {
  return RowsIn<Face::Format>(ModelAssignID::Face, Code::CODE_0112).At(place);
}

Ref<const Face::Information> GetInformation_Face_Eye(int assign, int facePaint) {
  return RowsIn<Face::Format>(ModelAssignID::Eye, Code::CODE_0113).First([=](auto& row) {
    auto& folders = row.ModelFolderName;
    // A second folder of -1 fits any face paint: {5, -1} is found for eye 5 with paint 0 as well
    // as 8.
    return folders.size() == 2 && folders[0] == assign && (folders[1] == -1 || folders[1] == facePaint);
  });
}
// For a row that fits any paint, model2 is the stored -1, not the paint asked for.
std::optional<FaceFolders> GetParameter_Face_Eye(int assign, int facePaint) {
  return FoldersOf(GetInformation_Face_Eye(assign, facePaint));
}
int GetCount_Face_Eye() { return Count<Face::Format>(ModelAssignID::Eye); }
Ref<const Face::Information> GetInformationByIndex_Face_Eye(int place) {
  return RowsIn<Face::Format>(ModelAssignID::Eye, Code::CODE_0114).At(place);
}

}  // namespace Contents::ModelAssign::Database
