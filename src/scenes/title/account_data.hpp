#pragma once
#include <string>

#include "state/global_login_sequence.hpp"

// What the device remembers of the last login, and what the present one knows.

void LoadAccountData();   // into the login; nothing when there is no file
void SaveAccountData();   // of the kind of account that is logged in; of the other one nothing stays
bool CanLoginByItself();  // with the maker's account: the player wanted to keep all that it takes

void SetAccountType(LoginSteps::IDType type);
void SetGameID(const std::string& veltraneID);
