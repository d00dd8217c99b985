#pragma once
#include "content/records/general.hpp"

// The rules and figures of the game. The tables stand in the headers regulation_*.hpp.
namespace Contents::Regulation {

namespace Base {
struct Information : DependenceRoot::Information {
  FIELDS(Information, DependenceRoot::Information)
};
struct Format : DependenceRoot::Format {
  FIELDS(Format, DependenceRoot::Format)
};
// Base of the records within rows.
struct TypeInformation {
  virtual ~TypeInformation() = default;
  FIELDS(TypeInformation, NoBase)
};
}  // namespace Base

using Row = Base::Information;

template <class R>
struct Table : Base::Format {
  std::vector<R> Information;
  FIELDS(Table, Base::Format, Information)
};
template <class R>
struct SingleRow : Base::Format {
  Ref<R> Information;
  FIELDS(SingleRow, Base::Format, Information)
};

}  // namespace Contents::Regulation
