/*
 * Registers the scene and title records, the table template over them, and the kinds behind each
 * base.
 */
#include "content/records/story.hpp"

#include "content/records/group_kinds.hpp"

using namespace Contents::Story;

RECORDS(Text::Character, Text::SelectButton, Text::Parameter, Text::Information, Title::Information)
template <class R>
RECORDS(Table<R>)
KINDS(Base::Parameter, Reserved, Text::Character, Text::SelectButton, Text::Parameter)
GROUP_KINDS(Text, Title)
