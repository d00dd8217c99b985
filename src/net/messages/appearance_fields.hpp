/*
 * Ties the names of a character's colours, parts and figures to the members of Looks that hold
 * them, and writes them into a request. Each table row pairs a name with a pointer to a member, so
 * code can walk over a table instead of naming every member. AddTo does so: it adds six single
 * values first, then the colours, parts and figures, each with the prefix of its table. A new row
 * is thus sent without a change to AddTo.
 */
#pragma once
#include <string>
#include <string_view>

#include "net/messages/character.hpp"

// What a player chooses for a new character, in the order in which the presets list it and the server wants it.
namespace AppearanceFields {
using Looks = Tarvex::Common::O::Character::CharaBasicInfo;
using Tarvex::Common::O::Character::CharaColor;
using Tarvex::Common::O::Character::CharaFigure;

// Member is the type of the value, so one table holds members of one type only. The pointer
// belongs to no object: looks.*member reads the value from whichever Looks is at hand.
template <class Member>
struct Field {
  // Without the prefix, which AddTo puts in front. That is why EYE can stand in all three tables:
  // it becomes COLOR_EYE, SELECTTYPE_EYE and FIGURE_EYE.
  std::string_view name;
  Member Looks::*member;
  // False keeps a row in the table but out of the request. AddTo looks at it for colours only.
  bool isSent = true;
};

// Of the 17 colours, EYEBROW and EYELASH aren't sent, so 15 go out with three values each.
inline constexpr Field<CharaColor> colors[]{{"COSTUME", &Looks::color_costume},
                                            {"MAIN", &Looks::color_main},
                                            {"SUB1", &Looks::color_sub1},
                                            {"SUB2", &Looks::color_sub2},
                                            {"SUB3", &Looks::color_sub3},
                                            {"EYE", &Looks::color_eye},
                                            {"HAIR", &Looks::color_hair},
                                            {"EYEBROW", &Looks::color_eyebrow, false},
                                            {"EYELASH", &Looks::color_eyelash, false},
                                            {"SKIN", &Looks::color_skin},
                                            {"SKIN2", &Looks::color_skin2},
                                            {"COSTUME2", &Looks::color_costume2},
                                            {"SHELL2", &Looks::color_shell2},
                                            {"INNER", &Looks::color_inner},
                                            {"INNER2", &Looks::color_inner2},
                                            {"EYE2", &Looks::color_eye2},
                                            {"HAIR2", &Looks::color_hair2}};

// One number each, without an axis in the key. The names enter the keys letter for letter, so
// another spelling here changes what is sent.
inline constexpr Field<int32_t> parts[]{{"MAINPARTS", &Looks::selecttype_mainparts},
                                        {"BODYPAINT1", &Looks::selecttype_bodypaint1},
                                        {"BODYPAINT2", &Looks::selecttype_bodypaint2},
                                        {"EYE", &Looks::selecttype_eye},
                                        {"EYEBROW", &Looks::selecttype_eyebrow},
                                        {"EYELASH", &Looks::selecttype_eyelash},
                                        {"FACE", &Looks::selecttype_face},
                                        {"FACEPAINT1", &Looks::selecttype_facepaint1},
                                        {"FACEPAINT2", &Looks::selecttype_facepaint2},
                                        {"HAIR", &Looks::selecttype_hair},
                                        {"ACCCESSORY1", &Looks::selecttype_acccessory1},
                                        {"ACCCESSORY2", &Looks::selecttype_acccessory2},
                                        {"ACCCESSORY3", &Looks::selecttype_acccessory3},
                                        {"FACEPAINT3", &Looks::selecttype_facepaint3},
                                        {"LEG", &Looks::selecttype_leg},
                                        {"ARM", &Looks::selecttype_arm},
                                        {"BASEWEAR", &Looks::selecttype_basewear},
                                        {"INNERWEAR", &Looks::selecttype_innerwear}};

// Three values each, like the colours, so 15 rows make 45 values.
inline constexpr Field<CharaFigure> figures[]{
    {"BODY", &Looks::figure_body},        {"ARM", &Looks::figure_arm},
    {"LEG", &Looks::figure_leg},          {"BREASTS", &Looks::figure_breasts},
    {"FACE", &Looks::figure_face},        {"FACEPARTS", &Looks::figure_faceparts},
    {"EYE", &Looks::figure_eye},          {"NOSE1", &Looks::figure_nose1},
    {"NOSE2", &Looks::figure_nose2},      {"LIP", &Looks::figure_lip},
    {"EAR", &Looks::figure_ear},          {"CASTBODY", &Looks::figure_castbody},
    {"CASTARM", &Looks::figure_castarm},  {"CASTBREASTS", &Looks::figure_castbreasts},
    {"CASTHEAD", &Looks::figure_casthead}};

// Adds what the request that makes a character asks for. A form takes names with values, as ApiForm does.
template <class Form>
void AddTo(Form& form, const Looks& looks) {
  // With the tables as they are, a form gets 6 + 45 + 18 + 45 = 114 values.
  form.Add("RACETYPE", looks.racetype);
  form.Add("SEXTYPE", looks.sextype);
  form.Add("CLASS", looks.classType);
  form.Add("CHARANAME", looks.charaname);
  form.Add("MOTIONTYPE", looks.motion);
  form.Add("HEIGHT", looks.height);
  // The values are auto because colours and figures both pass through here, whatever the types of
  // their components.
  auto addThree = [&](const std::string& name, auto x, auto y, auto z) {
    form.Add(name + "_X", x);
    form.Add(name + "_Y", y);
    form.Add(name + "_Z", z);
  };
  // Red, green and blue travel as X, Y and Z: the red of HAIR becomes COLOR_HAIR_X. The name is
  // made a std::string first, as a string literal can't be joined to a string_view with +.
  for (auto& [name, member, isSent] : colors)
    if (isSent) addThree("COLOR_" + std::string(name), (looks.*member).r, (looks.*member).g, (looks.*member).b);
  for (auto& [name, member, isSent] : parts) form.Add("SELECTTYPE_" + std::string(name), looks.*member);
  // NOSE1 gives FIGURE_NOSE1_X, FIGURE_NOSE1_Y and FIGURE_NOSE1_Z, in this order.
  for (auto& [name, member, isSent] : figures)
    addThree("FIGURE_" + std::string(name), (looks.*member).x, (looks.*member).y, (looks.*member).z);
}
}  // namespace AppearanceFields
