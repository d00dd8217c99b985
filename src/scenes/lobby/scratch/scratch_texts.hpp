#pragma once
#include <string>

#include "scenes/lobby/scratch/payments.hpp"
#include "scenes/lobby/scratch/scratch_top_window.hpp"

// What the top says about a scratch. Texts may be empty.
ScratchListWindow::Entry EntryOf(const ScratchDraw::Scratch& scratch);
std::string TermText(const ScratchDraw::Scratch& scratch);   // until when it is there
std::string BonusText(const ScratchDraw::Scratch& scratch);  // what a number of draws brings next
int CountOf(const Parameter::Item::CommonData& item);        // pieces of a bonus
std::string GiftText(const std::string& key);                // of the interface, about what was won
std::string PointsText();                                    // that the points suffice for something
std::string MarkOf(const ScratchPayment& payment);           // why to pay so

// The bonuses that are yet to come.
std::vector<Ref<Parameter::Item::CommonData>> BonusesOf(const ScratchDraw::Scratch& scratch);
