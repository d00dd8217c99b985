#pragma once
#include "content/records/general.hpp"

// Which folders hold the models and textures of the parts that characters wear.
namespace Contents::ModelAssign {

namespace Base {
struct Information : DependenceRoot::Information {
  FIELDS(Information, DependenceRoot::Information)
};
struct Format : DependenceRoot::Format {
  FIELDS(Format, DependenceRoot::Format)
};
}  // namespace Base

using Row = Base::Information;

template <class R>
struct Table : Base::Format {
  std::vector<R> Information;
  FIELDS(Table, Base::Format, Information)
};

namespace Costume {
struct Information : Row {
  int32_t Assign = 0;
  std::vector<int32_t> ModelFolderName, TextureFolderName;  // the first counts
  FIELDS(Information, Row, Assign, ModelFolderName, TextureFolderName)
};
using Format = Table<Information>;
}  // namespace Costume

namespace Face {
struct Information : Row {
  int32_t Assign = 0;                    // not used
  std::vector<int32_t> ModelFolderName;  // face or eye, then paint; -1 any
  std::vector<int32_t> TextureFolderName;
  FIELDS(Information, Row, Assign, ModelFolderName, TextureFolderName)
};
using Format = Table<Information>;
}  // namespace Face

namespace PartsCmx {
struct Information : Row {
  int32_t Assign = 0, PartsType = 0;
  std::string Model, Diffuse, Multi, Control1, Control2;
  FIELDS(Information, Row, Assign, PartsType, Model, Diffuse, Multi, Control1, Control2)
};
using Format = Table<Information>;
}  // namespace PartsCmx

}  // namespace Contents::ModelAssign
