// Texts that are needed before any content has been loaded.
#include "engine/scenes.hpp"
#include "ui/dialog/builtin_text.hpp"

namespace {
// Titles, messages and buttons for GetTextString, each a Param with its text. The keys are part of
// the code: AndroidPermissionManager asks for "android_permission_dialog_title", and a key that
// differs in one character shows up on the screen instead of its text. That holds for the Japanese
// keys too. In this raw string a line break inside a text is a real line break in the dialog, and
// an ampersand or an opening angle bracket has to be escaped for XML. The XML declaration must
// stay at the very start, with nothing before it. Of two entries with the same key, the first one
// counts.
constexpr std::string_view Texts = R"(<?xml version="1.0" encoding="utf-8"?>
<Format><Information>
<Information><Assign><Param>button_yes</Param></Assign><Text><string>Yes</string></Text></Information>
<Information><Assign><Param>button_no</Param></Assign><Text><string>No</string></Text></Information>
<Information><Assign><Param>button_ok</Param></Assign><Text><string>OK</string></Text></Information>
<Information><Assign><Param>button_close</Param></Assign><Text><string>Close</string></Text></Information>
<Information><Assign><Param>button_return</Param></Assign><Text><string>Return</string></Text></Information>
<Information><Assign><Param>button_register</Param></Assign><Text><string>Register</string></Text></Information>
<Information><Assign><Param>button_next</Param></Assign><Text><string>Next</string></Text></Information>
<Information><Assign><Param>button_use</Param></Assign><Text><string>Use</string></Text></Information>
<Information><Assign><Param>button_charge</Param></Assign><Text><string>Buy</string></Text></Information>
<Information><Assign><Param>button_title</Param></Assign><Text><string>To the title</string></Text></Information>
<Information><Assign><Param>button_ship</Param></Assign><Text><string>Another character</string></Text></Information>
<Information><Assign><Param>button_recover</Param></Assign><Text><string>Recover</string></Text></Information>
<Information><Assign><Param>button_retry</Param></Assign><Text><string>Again</string></Text></Information>
<Information><Assign><Param>button_reset</Param></Assign><Text><string>Reset</string></Text></Information>
<Information><Assign><Param>button_shop</Param></Assign><Text><string>To the shop</string></Text></Information>
<Information><Assign><Param>button_download_all</Param></Assign><Text><string>Everything</string></Text></Information>
<Information><Assign><Param>button_download_icons</Param></Assign><Text><string>Item icons</string></Text></Information>
<Information><Assign><Param>button_lab</Param></Assign><Text><string>To the laboratory</string></Text></Information>
<Information><Assign><Param>button_expand</Param></Assign><Text><string>More room</string></Text></Information>
<Information><Assign><Param>no_items</Param></Assign><Text><string>No items</string></Text></Information>
<Information><Assign><Param>highest_rarity</Param></Assign><Text><string>Highest rarity</string></Text></Information>
<Information><Assign><Param>most_abilities</Param></Assign><Text><string>Most abilities</string></Text></Information>
<Information><Assign><Param>dearer_chips</Param></Assign><Text><string>Without this chip some others cost too much. They are taken off, too. Go on?</string></Text></Information>
<Information><Assign><Param>relief_bonus</Param></Assign><Text><string>Relief bonus {0}</string></Text></Information>
<Information><Assign><Param>button_chip_pack</Param></Assign><Text><string>Chips in the pack</string></Text></Information>
<Information><Assign><Param>button_accept_box</Param></Assign><Text><string>Chips in the delivery box</string></Text></Information>
<Information><Assign><Param>button_both</Param></Assign><Text><string>All of them</string></Text></Information>
<Information><Assign><Param>button_resume</Param></Assign><Text><string>Continue</string></Text></Information>
<Information><Assign><Param>button_retire</Param></Assign><Text><string>Retire</string></Text></Information>
<Information><Assign><Param>button_option</Param></Assign><Text><string>Settings</string></Text></Information>
<Information><Assign><Param>button_rematch</Param></Assign><Text><string>Automatic rematch</string></Text></Information>
<Information><Assign><Param>button_block</Param></Assign><Text><string>About this block</string></Text></Information>
<Information><Assign><Param>quit_dialog_title</Param></Assign><Text><string>Quit</string></Text></Information>
<Information><Assign><Param>quit_dialog_message</Param></Assign><Text><string>Do you want to quit the game?</string></Text></Information>
<Information><Assign><Param>lost_quest_message</Param></Assign><Text><string>If you leave now, you may lose this quest.</string></Text></Information>
<Information><Assign><Param>systemerror_dialog_message</Param></Assign><Text><string>An error has occurred. The game will be closed.</string></Text></Information>
<Information><Assign><Param>error_dialog_t_00</Param></Assign><Text><string>Connection</string></Text></Information>
<Information><Assign><Param>error_dialog_b_00</Param></Assign><Text><string>The connection was lost.
Do you want to try again?</string></Text></Information>
<Information><Assign><Param>retry_dialog_question</Param></Assign><Text><string>Do you want to try again?</string></Text></Information>
<Information><Assign><Param>unanswered_dialog_message</Param></Assign><Text><string>The connection was lost before the last answer.
Please log in again. What you have ordered may have been carried out.</string></Text></Information>
<Information><Assign><Param>error_dialog_t_01</Param></Assign><Text><string>Download</string></Text></Information>
<Information><Assign><Param>error_dialog_b_01</Param></Assign><Text><string>The data could not be loaded.
The game returns to the title.</string></Text></Information>
<Information><Assign><Param>error_dialog_t_02</Param></Assign><Text><string>Update</string></Text></Information>
<Information><Assign><Param>error_dialog_b_02</Param></Assign><Text><string>The version of the data could not be checked.
The game returns to the title.</string></Text></Information>
<Information><Assign><Param>unsaved_dialog_title</Param></Assign><Text><string>Not saved</string></Text></Information>
<Information><Assign><Param>unsaved_dialog_message</Param></Assign><Text><string>Your changes have not been saved.
Do you want to leave without them?</string></Text></Information>
<Information><Assign><Param>error_dialog_b_03</Param></Assign><Text><string>There is no room on this device to keep what you do.
Do you want to try again?</string></Text></Information>
<Information><Assign><Param>unstored_dialog_title</Param></Assign><Text><string>Storage</string></Text></Information>
<Information><Assign><Param>unstored_dialog_message</Param></Assign><Text><string>There is no room for the game's data on this device.
You can play, but it has to be loaded again at every start.</string></Text></Information>
<Information><Assign><Param>android_permission_dialog_title</Param></Assign><Text><string>Permission</string></Text></Information>
<Information><Assign><Param>android_permission_dialog_message</Param></Assign><Text><string>The game cannot run without this permission. It will be closed.</string></Text></Information>
<Information><Assign><Param>boot_dialog_title</Param></Assign><Text><string>Notice</string></Text></Information>
<Information><Assign><Param>boot_dialog_contents</Param></Assign><Text><string>The game loads its data at the start. This may take a while and use much of your data volume.
We recommend a wireless network.</string></Text></Information>
<Information><Assign><Param>コンテンツデータのダウンロード中</Param></Assign><Text><string>Loading the game's data</string></Text></Information>
<Information><Assign><Param>ファイルのダウンロード中</Param></Assign><Text><string>Loading files</string></Text></Information>
<Information><Assign><Param>ダウンロードするファイルのチェック中</Param></Assign><Text><string>Looking for files to load</string></Text></Information>
<Information><Assign><Param>コンテンツデータの読み込み中</Param></Assign><Text><string>Reading the game's data</string></Text></Information>
<Information><Assign><Param>エラーコード：</Param></Assign><Text><string>Error code: </string></Text></Information>
<Information><Assign><Param>versionup_dialog_1_b</Param></Assign><Text><string>There is a new version of the game.
Please update it in the store.</string></Text></Information>
<Information><Assign><Param>versionup_dialog_2_b</Param></Assign><Text><string>There is a new version of the game.
Please update it in the store.</string></Text></Information>
<Information><Assign><Param>versionup_dialog_3_b</Param></Assign><Text><string>There is new data.
The game returns to the title to load it.</string></Text></Information>
<Information><Assign><Param>confirm_dialog_t_asset_bundle_clear</Param></Assign><Text><string>Delete data</string></Text></Information>
<Information><Assign><Param>confirm_dialog_b_asset_bundle_clear</Param></Assign><Text><string>This deletes all downloaded data. It will be loaded again when it is needed.
Do you want to go on?</string></Text></Information>
<Information><Assign><Param>confirm_dialog_t_asset_bundle_clear02</Param></Assign><Text><string>Delete data</string></Text></Information>
<Information><Assign><Param>confirm_dialog_b_asset_bundle_clear02</Param></Assign><Text><string>The downloaded data is damaged and has to be deleted. It will be loaded again when it is needed.
Do you want to go on?</string></Text></Information>
<Information><Assign><Param>confirm_dialog_t_asset_bundle_clear03</Param></Assign><Text><string>Delete data</string></Text></Information>
<Information><Assign><Param>confirm_dialog_b_asset_bundle_clear03</Param></Assign><Text><string>The downloaded data has been deleted.
The game returns to the title.</string></Text></Information>
<Information><Assign><Param>title_chash_delete_01</Param></Assign><Text><string>Deleting data</string></Text></Information>
<Information><Assign><Param>title_chash_delete_02</Param></Assign><Text><string>Please wait.</string></Text></Information>
<Information><Assign><Param>communication_now</Param></Assign><Text><string>Connecting</string></Text></Information>
<Information><Assign><Param>loading_now</Param></Assign><Text><string>Loading</string></Text></Information>
<Information><Assign><Param>loading_late</Param></Assign><Text><string>This takes longer than usual.</string></Text></Information>
<Information><Assign><Param>login_credit_title</Param></Assign><Text><string>Credits</string></Text></Information>
<Information><Assign><Param>login_credit_body</Param></Assign><Text><string>Thank you for playing.</string></Text></Information>
<Information><Assign><Param>equip_palette_rebootitem_dialog_t</Param></Assign><Text><string>Equipment</string></Text></Information>
<Information><Assign><Param>equip_palette_rebootitem_dialog_b</Param></Assign><Text><string>This item cannot be changed here.</string></Text></Information>
</Information></Format>)";

// Texts for the server's result codes, read by GetServerTextString. The key is the code with "_t"
// for the title or "_b" for the body, and short codes are filled with zeros to three digits: code
// 1 is "001_t", not "1_t". The numbers have gaps, and a code without an entry comes back as its
// key. The two "other" entries are not used by the getter by itself; a caller has to ask for them
// by name. The currency's placeholder is written with escaped angle brackets, as in 275_b, because
// bare ones would break the XML; the reader turns them back before the getter replaces them.
constexpr std::string_view ServerTexts = R"(<?xml version="1.0" encoding="utf-8"?>
<Format><Information>
<Information><Assign><Param>001_t</Param></Assign><Text><string>Name</string></Text></Information>
<Information><Assign><Param>001_b</Param></Assign><Text><string>Please choose a player ID name.</string></Text></Information>
<Information><Assign><Param>002_t</Param></Assign><Text><string>Name</string></Text></Information>
<Information><Assign><Param>002_b</Param></Assign><Text><string>This name is taken.</string></Text></Information>
<Information><Assign><Param>003_t</Param></Assign><Text><string>Name</string></Text></Information>
<Information><Assign><Param>003_b</Param></Assign><Text><string>This name can't be used. It can't have spaces or emoji.</string></Text></Information>
<Information><Assign><Param>005_t</Param></Assign><Text><string>Name</string></Text></Information>
<Information><Assign><Param>005_b</Param></Assign><Text><string>This player ID name is too long.</string></Text></Information>
<Information><Assign><Param>006_t</Param></Assign><Text><string>Login</string></Text></Information>
<Information><Assign><Param>006_b</Param></Assign><Text><string>The data has been moved to this device.</string></Text></Information>
<Information><Assign><Param>007_t</Param></Assign><Text><string>Login</string></Text></Information>
<Information><Assign><Param>007_b</Param></Assign><Text><string>The character has not been carried over yet.</string></Text></Information>
<Information><Assign><Param>008_t</Param></Assign><Text><string>Login</string></Text></Information>
<Information><Assign><Param>008_b</Param></Assign><Text><string>The data has been moved to this device.</string></Text></Information>
<Information><Assign><Param>009_t</Param></Assign><Text><string>Login</string></Text></Information>
<Information><Assign><Param>009_b</Param></Assign><Text><string>A player ID cannot be registered now.</string></Text></Information>
<Information><Assign><Param>011_t</Param></Assign><Text><string>Login</string></Text></Information>
<Information><Assign><Param>011_b</Param></Assign><Text><string>This player ID name contains a word that cannot be used.</string></Text></Information>
<Information><Assign><Param>020_t</Param></Assign><Text><string>Equipment</string></Text></Information>
<Information><Assign><Param>020_b</Param></Assign><Text><string>This costume cannot be worn.</string></Text></Information>
<Information><Assign><Param>030_t</Param></Assign><Text><string>Items</string></Text></Information>
<Information><Assign><Param>030_b</Param></Assign><Text><string>This item is not known to this version of the game.</string></Text></Information>
<Information><Assign><Param>031_t</Param></Assign><Text><string>Items</string></Text></Information>
<Information><Assign><Param>031_b</Param></Assign><Text><string>An item was received that this version of the game does not know.</string></Text></Information>
<Information><Assign><Param>040_t</Param></Assign><Text><string>Friends</string></Text></Information>
<Information><Assign><Param>040_b</Param></Assign><Text><string>Your greeting has been sent.</string></Text></Information>
<Information><Assign><Param>100_t</Param></Assign><Text><string>Connection</string></Text></Information>
<Information><Assign><Param>100_b</Param></Assign><Text><string>The server did not answer as expected.</string></Text></Information>
<Information><Assign><Param>101_t</Param></Assign><Text><string>Connection</string></Text></Information>
<Information><Assign><Param>101_b</Param></Assign><Text><string>The data is out of date.</string></Text></Information>
<Information><Assign><Param>102_t</Param></Assign><Text><string>Maintenance</string></Text></Information>
<Information><Assign><Param>102_b</Param></Assign><Text><string>This ship is under maintenance.</string></Text></Information>
<Information><Assign><Param>103_t</Param></Assign><Text><string>Login</string></Text></Information>
<Information><Assign><Param>103_b</Param></Assign><Text><string>The one-time password is wrong.</string></Text></Information>
<Information><Assign><Param>104_t</Param></Assign><Text><string>Login</string></Text></Information>
<Information><Assign><Param>104_b</Param></Assign><Text><string>The one-time password was wrong too often.</string></Text></Information>
<Information><Assign><Param>105_t</Param></Assign><Text><string>Login</string></Text></Information>
<Information><Assign><Param>105_b</Param></Assign><Text><string>The login has failed.</string></Text></Information>
<Information><Assign><Param>106_t</Param></Assign><Text><string>Connection</string></Text></Information>
<Information><Assign><Param>106_b</Param></Assign><Text><string>The server is busy.</string></Text></Information>
<Information><Assign><Param>107_t</Param></Assign><Text><string>Login</string></Text></Information>
<Information><Assign><Param>107_b</Param></Assign><Text><string>The name contains a word that cannot be used.</string></Text></Information>
<Information><Assign><Param>108_t</Param></Assign><Text><string>Account</string></Text></Information>
<Information><Assign><Param>108_b</Param></Assign><Text><string>The data could not be carried over.</string></Text></Information>
<Information><Assign><Param>109_t</Param></Assign><Text><string>Account</string></Text></Information>
<Information><Assign><Param>109_b</Param></Assign><Text><string>The data could not be carried over.</string></Text></Information>
<Information><Assign><Param>110_t</Param></Assign><Text><string>Connection</string></Text></Information>
<Information><Assign><Param>110_b</Param></Assign><Text><string>The server has a problem.</string></Text></Information>
<Information><Assign><Param>111_t</Param></Assign><Text><string>Login</string></Text></Information>
<Information><Assign><Param>111_b</Param></Assign><Text><string>The game has been started on another device.</string></Text></Information>
<Information><Assign><Param>112_t</Param></Assign><Text><string>Connection</string></Text></Information>
<Information><Assign><Param>112_b</Param></Assign><Text><string>The request was incomplete.</string></Text></Information>
<Information><Assign><Param>113_t</Param></Assign><Text><string>Connection</string></Text></Information>
<Information><Assign><Param>113_b</Param></Assign><Text><string>The request was not valid.</string></Text></Information>
<Information><Assign><Param>114_t</Param></Assign><Text><string>Account</string></Text></Information>
<Information><Assign><Param>114_b</Param></Assign><Text><string>The account has not been set up yet.</string></Text></Information>
<Information><Assign><Param>115_t</Param></Assign><Text><string>Account</string></Text></Information>
<Information><Assign><Param>115_b</Param></Assign><Text><string>The account has been set up already.</string></Text></Information>
<Information><Assign><Param>116_t</Param></Assign><Text><string>Account</string></Text></Information>
<Information><Assign><Param>116_b</Param></Assign><Text><string>The character cannot be used.</string></Text></Information>
<Information><Assign><Param>118_t</Param></Assign><Text><string>Login</string></Text></Information>
<Information><Assign><Param>118_b</Param></Assign><Text><string>The one-time password is missing.</string></Text></Information>
<Information><Assign><Param>119_t</Param></Assign><Text><string>Login</string></Text></Information>
<Information><Assign><Param>119_b</Param></Assign><Text><string>Please log in again.</string></Text></Information>
<Information><Assign><Param>120_t</Param></Assign><Text><string>Login</string></Text></Information>
<Information><Assign><Param>120_b</Param></Assign><Text><string>The player was not found.</string></Text></Information>
<Information><Assign><Param>121_t</Param></Assign><Text><string>Login</string></Text></Information>
<Information><Assign><Param>121_b</Param></Assign><Text><string>The character was not found.</string></Text></Information>
<Information><Assign><Param>122_t</Param></Assign><Text><string>Account</string></Text></Information>
<Information><Assign><Param>122_b</Param></Assign><Text><string>A character exists already.</string></Text></Information>
<Information><Assign><Param>123_t</Param></Assign><Text><string>Account</string></Text></Information>
<Information><Assign><Param>123_b</Param></Assign><Text><string>The ID or the pass phrase is wrong.</string></Text></Information>
<Information><Assign><Param>124_t</Param></Assign><Text><string>Account</string></Text></Information>
<Information><Assign><Param>124_b</Param></Assign><Text><string>The pass phrase was wrong too often. Please wait before you try again.</string></Text></Information>
<Information><Assign><Param>125_t</Param></Assign><Text><string>Update</string></Text></Information>
<Information><Assign><Param>125_b</Param></Assign><Text><string>There is a new version of the game.</string></Text></Information>
<Information><Assign><Param>126_t</Param></Assign><Text><string>Update</string></Text></Information>
<Information><Assign><Param>126_b</Param></Assign><Text><string>There is not enough space on the device.</string></Text></Information>
<Information><Assign><Param>127_t</Param></Assign><Text><string>Update</string></Text></Information>
<Information><Assign><Param>127_b</Param></Assign><Text><string>Please install the game again.</string></Text></Information>
<Information><Assign><Param>128_t</Param></Assign><Text><string>Class</string></Text></Information>
<Information><Assign><Param>128_b</Param></Assign><Text><string>The class cannot be changed now.</string></Text></Information>
<Information><Assign><Param>129_t</Param></Assign><Text><string>Login</string></Text></Information>
<Information><Assign><Param>129_b</Param></Assign><Text><string>The login has failed.</string></Text></Information>
<Information><Assign><Param>130_t</Param></Assign><Text><string>Account</string></Text></Information>
<Information><Assign><Param>130_b</Param></Assign><Text><string>The character is being deleted.</string></Text></Information>
<Information><Assign><Param>131_t</Param></Assign><Text><string>Maintenance</string></Text></Information>
<Information><Assign><Param>131_b</Param></Assign><Text><string>This ship cannot be reached now.</string></Text></Information>
<Information><Assign><Param>132_t</Param></Assign><Text><string>Maintenance</string></Text></Information>
<Information><Assign><Param>132_b</Param></Assign><Text><string>The game is under maintenance. Please wait until it has ended.</string></Text></Information>
<Information><Assign><Param>134_t</Param></Assign><Text><string>Login</string></Text></Information>
<Information><Assign><Param>134_b</Param></Assign><Text><string>This device is not registered.</string></Text></Information>
<Information><Assign><Param>135_t</Param></Assign><Text><string>Error</string></Text></Information>
<Information><Assign><Param>135_b</Param></Assign><Text><string>The text that you have entered cannot be used.</string></Text></Information>
<Information><Assign><Param>136_t</Param></Assign><Text><string>Connection</string></Text></Information>
<Information><Assign><Param>136_b</Param></Assign><Text><string>The request was not valid.</string></Text></Information>
<Information><Assign><Param>145_t</Param></Assign><Text><string>Login</string></Text></Information>
<Information><Assign><Param>145_b</Param></Assign><Text><string>The ID or the password is wrong.</string></Text></Information>
<Information><Assign><Param>160_t</Param></Assign><Text><string>Login</string></Text></Information>
<Information><Assign><Param>160_b</Param></Assign><Text><string>The second password is wrong.</string></Text></Information>
<Information><Assign><Param>161_t</Param></Assign><Text><string>Login</string></Text></Information>
<Information><Assign><Param>161_b</Param></Assign><Text><string>The second password was wrong too often. It is locked for a while.</string></Text></Information>
<Information><Assign><Param>162_t</Param></Assign><Text><string>Update</string></Text></Information>
<Information><Assign><Param>162_b</Param></Assign><Text><string>There is a new version of the game.</string></Text></Information>
<Information><Assign><Param>163_t</Param></Assign><Text><string>Maintenance</string></Text></Information>
<Information><Assign><Param>163_b</Param></Assign><Text><string>The game is being updated.</string></Text></Information>
<Information><Assign><Param>164_t</Param></Assign><Text><string>Invitation</string></Text></Information>
<Information><Assign><Param>164_b</Param></Assign><Text><string>The invitation code is wrong.</string></Text></Information>
<Information><Assign><Param>165_t</Param></Assign><Text><string>Invitation</string></Text></Information>
<Information><Assign><Param>165_b</Param></Assign><Text><string>The invitation code was wrong too often.</string></Text></Information>
<Information><Assign><Param>200_t</Param></Assign><Text><string>Login</string></Text></Information>
<Information><Assign><Param>200_b</Param></Assign><Text><string>The login has failed.</string></Text></Information>
<Information><Assign><Param>201_t</Param></Assign><Text><string>Login</string></Text></Information>
<Information><Assign><Param>201_b</Param></Assign><Text><string>This account has been closed.</string></Text></Information>
<Information><Assign><Param>202_t</Param></Assign><Text><string>Update</string></Text></Information>
<Information><Assign><Param>202_b</Param></Assign><Text><string>There is a new version of the game.</string></Text></Information>
<Information><Assign><Param>203_t</Param></Assign><Text><string>Login</string></Text></Information>
<Information><Assign><Param>203_b</Param></Assign><Text><string>The character is in use elsewhere.</string></Text></Information>
<Information><Assign><Param>204_t</Param></Assign><Text><string>Equipment</string></Text></Information>
<Information><Assign><Param>204_b</Param></Assign><Text><string>The chips cost more than the palette allows.</string></Text></Information>
<Information><Assign><Param>205_t</Param></Assign><Text><string>Equipment</string></Text></Information>
<Information><Assign><Param>205_b</Param></Assign><Text><string>There is no such palette.</string></Text></Information>
<Information><Assign><Param>206_t</Param></Assign><Text><string>Items</string></Text></Information>
<Information><Assign><Param>206_b</Param></Assign><Text><string>The item cannot be used.</string></Text></Information>
<Information><Assign><Param>207_t</Param></Assign><Text><string>Items</string></Text></Information>
<Information><Assign><Param>207_b</Param></Assign><Text><string>The item cannot be used.</string></Text></Information>
<Information><Assign><Param>208_t</Param></Assign><Text><string>Chips</string></Text></Information>
<Information><Assign><Param>208_b</Param></Assign><Text><string>This chip cannot evolve.</string></Text></Information>
<Information><Assign><Param>209_t</Param></Assign><Text><string>Chips</string></Text></Information>
<Information><Assign><Param>209_b</Param></Assign><Text><string>The level of the chip is too low.</string></Text></Information>
<Information><Assign><Param>210_t</Param></Assign><Text><string>Items</string></Text></Information>
<Information><Assign><Param>210_b</Param></Assign><Text><string>You do not have this item.</string></Text></Information>
<Information><Assign><Param>211_t</Param></Assign><Text><string>Equipment</string></Text></Information>
<Information><Assign><Param>211_b</Param></Assign><Text><string>This item cannot be equipped.</string></Text></Information>
<Information><Assign><Param>212_t</Param></Assign><Text><string>Laboratory</string></Text></Information>
<Information><Assign><Param>212_b</Param></Assign><Text><string>The number of materials is wrong.</string></Text></Information>
<Information><Assign><Param>213_t</Param></Assign><Text><string>Mag</string></Text></Information>
<Information><Assign><Param>213_b</Param></Assign><Text><string>You do not have this mag.</string></Text></Information>
<Information><Assign><Param>214_t</Param></Assign><Text><string>Chips</string></Text></Information>
<Information><Assign><Param>214_b</Param></Assign><Text><string>These materials cannot be used.</string></Text></Information>
<Information><Assign><Param>215_t</Param></Assign><Text><string>Laboratory</string></Text></Information>
<Information><Assign><Param>215_b</Param></Assign><Text><string>You have no grinder.</string></Text></Information>
<Information><Assign><Param>216_t</Param></Assign><Text><string>Shop</string></Text></Information>
<Information><Assign><Param>216_b</Param></Assign><Text><string>The chip pack cannot get any larger.</string></Text></Information>
<Information><Assign><Param>217_t</Param></Assign><Text><string>Shop</string></Text></Information>
<Information><Assign><Param>217_b</Param></Assign><Text><string>Your drive is full.</string></Text></Information>
<Information><Assign><Param>218_t</Param></Assign><Text><string>Shop</string></Text></Information>
<Information><Assign><Param>218_b</Param></Assign><Text><string>A pass is needed for this item.</string></Text></Information>
<Information><Assign><Param>219_t</Param></Assign><Text><string>Shop</string></Text></Information>
<Information><Assign><Param>219_b</Param></Assign><Text><string>The premium period cannot get any longer.</string></Text></Information>
<Information><Assign><Param>220_t</Param></Assign><Text><string>Shop</string></Text></Information>
<Information><Assign><Param>220_b</Param></Assign><Text><string>Your points are full.</string></Text></Information>
<Information><Assign><Param>221_t</Param></Assign><Text><string>Items</string></Text></Information>
<Information><Assign><Param>221_b</Param></Assign><Text><string>You do not have this item.</string></Text></Information>
<Information><Assign><Param>222_t</Param></Assign><Text><string>Shop</string></Text></Information>
<Information><Assign><Param>222_b</Param></Assign><Text><string>The period cannot get any longer.</string></Text></Information>
<Information><Assign><Param>223_t</Param></Assign><Text><string>Shop</string></Text></Information>
<Information><Assign><Param>223_b</Param></Assign><Text><string>The period cannot get any longer.</string></Text></Information>
<Information><Assign><Param>224_t</Param></Assign><Text><string>Corran</string></Text></Information>
<Information><Assign><Param>224_b</Param></Assign><Text><string>You do not have enough Corran.</string></Text></Information>
<Information><Assign><Param>225_t</Param></Assign><Text><string>Shop</string></Text></Information>
<Information><Assign><Param>225_b</Param></Assign><Text><string>This item is no longer on display.</string></Text></Information>
<Information><Assign><Param>226_t</Param></Assign><Text><string>Shop</string></Text></Information>
<Information><Assign><Param>226_b</Param></Assign><Text><string>You cannot carry any more of this item.</string></Text></Information>
<Information><Assign><Param>229_t</Param></Assign><Text><string>Shop</string></Text></Information>
<Information><Assign><Param>229_b</Param></Assign><Text><string>This item is not for sale.</string></Text></Information>
<Information><Assign><Param>230_t</Param></Assign><Text><string>Shop</string></Text></Information>
<Information><Assign><Param>230_b</Param></Assign><Text><string>The item was not found.</string></Text></Information>
<Information><Assign><Param>231_t</Param></Assign><Text><string>No room</string></Text></Information>
<Information><Assign><Param>231_b</Param></Assign><Text><string>Your chip pack is full.</string></Text></Information>
<Information><Assign><Param>232_t</Param></Assign><Text><string>No room</string></Text></Information>
<Information><Assign><Param>232_b</Param></Assign><Text><string>Your item pack is full.</string></Text></Information>
<Information><Assign><Param>233_t</Param></Assign><Text><string>No room</string></Text></Information>
<Information><Assign><Param>233_b</Param></Assign><Text><string>Your packs are full.</string></Text></Information>
<Information><Assign><Param>234_t</Param></Assign><Text><string>Item code</string></Text></Information>
<Information><Assign><Param>234_b</Param></Assign><Text><string>Your packs are full.</string></Text></Information>
<Information><Assign><Param>235_t</Param></Assign><Text><string>Purchase</string></Text></Information>
<Information><Assign><Param>235_b</Param></Assign><Text><string>The purchase could not be checked.</string></Text></Information>
<Information><Assign><Param>236_t</Param></Assign><Text><string>Purchase</string></Text></Information>
<Information><Assign><Param>236_b</Param></Assign><Text><string>This purchase has been credited already.</string></Text></Information>
<Information><Assign><Param>237_t</Param></Assign><Text><string>Purchase</string></Text></Information>
<Information><Assign><Param>237_b</Param></Assign><Text><string>This product is not available.</string></Text></Information>
<Information><Assign><Param>238_t</Param></Assign><Text><string>Purchase</string></Text></Information>
<Information><Assign><Param>238_b</Param></Assign><Text><string>The purchase has failed. You have not been charged by the game.</string></Text></Information>
<Information><Assign><Param>240_t</Param></Assign><Text><string>Mag</string></Text></Information>
<Information><Assign><Param>240_b</Param></Assign><Text><string>The mag is not hungry.</string></Text></Information>
<Information><Assign><Param>242_t</Param></Assign><Text><string>Mag</string></Text></Information>
<Information><Assign><Param>242_b</Param></Assign><Text><string>The item is too rare for this mag.</string></Text></Information>
<Information><Assign><Param>243_t</Param></Assign><Text><string>Mag</string></Text></Information>
<Information><Assign><Param>243_b</Param></Assign><Text><string>This item cannot be used with a mag.</string></Text></Information>
<Information><Assign><Param>244_t</Param></Assign><Text><string>Mag</string></Text></Information>
<Information><Assign><Param>244_b</Param></Assign><Text><string>The level of the mag is not right.</string></Text></Information>
<Information><Assign><Param>245_t</Param></Assign><Text><string>Chips</string></Text></Information>
<Information><Assign><Param>245_b</Param></Assign><Text><string>This chip cannot be ground.</string></Text></Information>
<Information><Assign><Param>246_t</Param></Assign><Text><string>Chips</string></Text></Information>
<Information><Assign><Param>246_b</Param></Assign><Text><string>You have no grinder.</string></Text></Information>
<Information><Assign><Param>247_t</Param></Assign><Text><string>Chips</string></Text></Information>
<Information><Assign><Param>247_b</Param></Assign><Text><string>You do not have enough grinders.</string></Text></Information>
<Information><Assign><Param>248_t</Param></Assign><Text><string>Chips</string></Text></Information>
<Information><Assign><Param>248_b</Param></Assign><Text><string>The chip has its highest value.</string></Text></Information>
<Information><Assign><Param>249_t</Param></Assign><Text><string>Laboratory</string></Text></Information>
<Information><Assign><Param>249_b</Param></Assign><Text><string>This weapon cannot be changed.</string></Text></Information>
<Information><Assign><Param>250_t</Param></Assign><Text><string>Laboratory</string></Text></Information>
<Information><Assign><Param>250_b</Param></Assign><Text><string>You have no synthesizer.</string></Text></Information>
<Information><Assign><Param>251_t</Param></Assign><Text><string>Laboratory</string></Text></Information>
<Information><Assign><Param>251_b</Param></Assign><Text><string>You do not have enough synthesizers.</string></Text></Information>
<Information><Assign><Param>252_t</Param></Assign><Text><string>Laboratory</string></Text></Information>
<Information><Assign><Param>252_b</Param></Assign><Text><string>The weapon was not found.</string></Text></Information>
<Information><Assign><Param>253_t</Param></Assign><Text><string>Laboratory</string></Text></Information>
<Information><Assign><Param>253_b</Param></Assign><Text><string>The weapon has its highest value.</string></Text></Information>
<Information><Assign><Param>254_t</Param></Assign><Text><string>Laboratory</string></Text></Information>
<Information><Assign><Param>254_b</Param></Assign><Text><string>The elements of the weapons differ.</string></Text></Information>
<Information><Assign><Param>255_t</Param></Assign><Text><string>Laboratory</string></Text></Information>
<Information><Assign><Param>255_b</Param></Assign><Text><string>A weapon cannot be its own material.</string></Text></Information>
<Information><Assign><Param>263_t</Param></Assign><Text><string>Laboratory</string></Text></Information>
<Information><Assign><Param>263_b</Param></Assign><Text><string>This weapon cannot be used.</string></Text></Information>
<Information><Assign><Param>270_t</Param></Assign><Text><string>Mail</string></Text></Information>
<Information><Assign><Param>270_b</Param></Assign><Text><string>The mail address could not be read.</string></Text></Information>
<Information><Assign><Param>271_t</Param></Assign><Text><string>Mail</string></Text></Information>
<Information><Assign><Param>271_b</Param></Assign><Text><string>No mail address is registered.</string></Text></Information>
<Information><Assign><Param>272_t</Param></Assign><Text><string>Mail</string></Text></Information>
<Information><Assign><Param>272_b</Param></Assign><Text><string>The mail could not be prepared.</string></Text></Information>
<Information><Assign><Param>273_t</Param></Assign><Text><string>Mail</string></Text></Information>
<Information><Assign><Param>273_b</Param></Assign><Text><string>The mail could not be sent.</string></Text></Information>
<Information><Assign><Param>274_t</Param></Assign><Text><string>Shop</string></Text></Information>
<Information><Assign><Param>274_b</Param></Assign><Text><string>The bonus has no effect now.</string></Text></Information>
<Information><Assign><Param>275_t</Param></Assign><Text><string>Purchase</string></Text></Information>
<Information><Assign><Param>275_b</Param></Assign><Text><string>You cannot hold any more &lt;%AC&gt;.</string></Text></Information>
<Information><Assign><Param>276_t</Param></Assign><Text><string>Purchase</string></Text></Information>
<Information><Assign><Param>276_b</Param></Assign><Text><string>Your &lt;%AC&gt; has expired.</string></Text></Information>
<Information><Assign><Param>279_t</Param></Assign><Text><string>Coins</string></Text></Information>
<Information><Assign><Param>279_b</Param></Assign><Text><string>You do not have enough coins.</string></Text></Information>
<Information><Assign><Param>280_t</Param></Assign><Text><string>Draw</string></Text></Information>
<Information><Assign><Param>280_b</Param></Assign><Text><string>This draw is not available.</string></Text></Information>
<Information><Assign><Param>282_t</Param></Assign><Text><string>&lt;%AC&gt;</string></Text></Information>
<Information><Assign><Param>282_b</Param></Assign><Text><string>You do not have enough &lt;%AC&gt;.</string></Text></Information>
<Information><Assign><Param>283_t</Param></Assign><Text><string>Draw</string></Text></Information>
<Information><Assign><Param>283_b</Param></Assign><Text><string>This draw cannot be paid that way.</string></Text></Information>
<Information><Assign><Param>286_t</Param></Assign><Text><string>Draw</string></Text></Information>
<Information><Assign><Param>286_b</Param></Assign><Text><string>This draw is not available here.</string></Text></Information>
<Information><Assign><Param>287_t</Param></Assign><Text><string>Draw</string></Text></Information>
<Information><Assign><Param>287_b</Param></Assign><Text><string>This draw has ended.</string></Text></Information>
<Information><Assign><Param>291_t</Param></Assign><Text><string>Shop</string></Text></Information>
<Information><Assign><Param>291_b</Param></Assign><Text><string>This item is for premium players only.</string></Text></Information>
<Information><Assign><Param>300_t</Param></Assign><Text><string>Quest</string></Text></Information>
<Information><Assign><Param>300_b</Param></Assign><Text><string>You have accepted a quest already.</string></Text></Information>
<Information><Assign><Param>301_t</Param></Assign><Text><string>Quest</string></Text></Information>
<Information><Assign><Param>301_b</Param></Assign><Text><string>You do not have enough drive.</string></Text></Information>
<Information><Assign><Param>302_t</Param></Assign><Text><string>Quest</string></Text></Information>
<Information><Assign><Param>302_b</Param></Assign><Text><string>You have not accepted a quest.</string></Text></Information>
<Information><Assign><Param>303_t</Param></Assign><Text><string>Quest</string></Text></Information>
<Information><Assign><Param>303_b</Param></Assign><Text><string>The quest was not found.</string></Text></Information>
<Information><Assign><Param>304_t</Param></Assign><Text><string>Quest</string></Text></Information>
<Information><Assign><Param>304_b</Param></Assign><Text><string>The quest is not available.</string></Text></Information>
<Information><Assign><Param>305_t</Param></Assign><Text><string>Quest</string></Text></Information>
<Information><Assign><Param>305_b</Param></Assign><Text><string>The player who has found this quest is not available.</string></Text></Information>
<Information><Assign><Param>306_t</Param></Assign><Text><string>Quest</string></Text></Information>
<Information><Assign><Param>306_b</Param></Assign><Text><string>The player who has found this quest is not available.</string></Text></Information>
<Information><Assign><Param>313_t</Param></Assign><Text><string>Quest</string></Text></Information>
<Information><Assign><Param>313_b</Param></Assign><Text><string>The target has been defeated already.</string></Text></Information>
<Information><Assign><Param>316_t</Param></Assign><Text><string>Quest</string></Text></Information>
<Information><Assign><Param>316_b</Param></Assign><Text><string>The companion is not available.</string></Text></Information>
<Information><Assign><Param>317_t</Param></Assign><Text><string>Quest</string></Text></Information>
<Information><Assign><Param>317_b</Param></Assign><Text><string>The companion is not available.</string></Text></Information>
<Information><Assign><Param>320_t</Param></Assign><Text><string>Quest</string></Text></Information>
<Information><Assign><Param>320_b</Param></Assign><Text><string>This difficulty is not available.</string></Text></Information>
<Information><Assign><Param>321_t</Param></Assign><Text><string>Raid</string></Text></Information>
<Information><Assign><Param>321_b</Param></Assign><Text><string>The event has ended.</string></Text></Information>
<Information><Assign><Param>322_t</Param></Assign><Text><string>Raid</string></Text></Information>
<Information><Assign><Param>322_b</Param></Assign><Text><string>The chip is missing.</string></Text></Information>
<Information><Assign><Param>323_t</Param></Assign><Text><string>Raid</string></Text></Information>
<Information><Assign><Param>323_b</Param></Assign><Text><string>You cannot carry any more items.</string></Text></Information>
<Information><Assign><Param>324_t</Param></Assign><Text><string>Raid</string></Text></Information>
<Information><Assign><Param>324_b</Param></Assign><Text><string>There is nothing to exchange.</string></Text></Information>
<Information><Assign><Param>361_t</Param></Assign><Text><string>Tower</string></Text></Information>
<Information><Assign><Param>361_b</Param></Assign><Text><string>The event has ended.</string></Text></Information>
<Information><Assign><Param>369_t</Param></Assign><Text><string>Survival</string></Text></Information>
<Information><Assign><Param>369_b</Param></Assign><Text><string>The event has ended.</string></Text></Information>
<Information><Assign><Param>400_t</Param></Assign><Text><string>Friends</string></Text></Information>
<Information><Assign><Param>400_b</Param></Assign><Text><string>The player was not found.</string></Text></Information>
<Information><Assign><Param>401_t</Param></Assign><Text><string>Friends</string></Text></Information>
<Information><Assign><Param>401_b</Param></Assign><Text><string>This is yourself.</string></Text></Information>
<Information><Assign><Param>402_t</Param></Assign><Text><string>Friends</string></Text></Information>
<Information><Assign><Param>402_b</Param></Assign><Text><string>Your friend list is full.</string></Text></Information>
<Information><Assign><Param>403_t</Param></Assign><Text><string>Friends</string></Text></Information>
<Information><Assign><Param>403_b</Param></Assign><Text><string>The player's friend list is full.</string></Text></Information>
<Information><Assign><Param>404_t</Param></Assign><Text><string>Friends</string></Text></Information>
<Information><Assign><Param>404_b</Param></Assign><Text><string>You are friends already.</string></Text></Information>
<Information><Assign><Param>405_t</Param></Assign><Text><string>Friends</string></Text></Information>
<Information><Assign><Param>405_b</Param></Assign><Text><string>You have asked this player already.</string></Text></Information>
<Information><Assign><Param>406_t</Param></Assign><Text><string>Friends</string></Text></Information>
<Information><Assign><Param>406_b</Param></Assign><Text><string>The request cannot be taken back.</string></Text></Information>
<Information><Assign><Param>407_t</Param></Assign><Text><string>Friends</string></Text></Information>
<Information><Assign><Param>407_b</Param></Assign><Text><string>The friendship cannot be ended.</string></Text></Information>
<Information><Assign><Param>412_t</Param></Assign><Text><string>Friends</string></Text></Information>
<Information><Assign><Param>412_b</Param></Assign><Text><string>This player has asked you already.</string></Text></Information>
<Information><Assign><Param>413_t</Param></Assign><Text><string>Friends</string></Text></Information>
<Information><Assign><Param>413_b</Param></Assign><Text><string>You cannot ask any more players.</string></Text></Information>
<Information><Assign><Param>423_t</Param></Assign><Text><string>Mail</string></Text></Information>
<Information><Assign><Param>423_b</Param></Assign><Text><string>Mail can be sent to friends only.</string></Text></Information>
<Information><Assign><Param>430_t</Param></Assign><Text><string>Mail</string></Text></Information>
<Information><Assign><Param>430_b</Param></Assign><Text><string>The mail has been deleted.</string></Text></Information>
<Information><Assign><Param>442_t</Param></Assign><Text><string>Friends</string></Text></Information>
<Information><Assign><Param>442_b</Param></Assign><Text><string>The friend list is full.</string></Text></Information>
<Information><Assign><Param>443_t</Param></Assign><Text><string>Friends</string></Text></Information>
<Information><Assign><Param>443_b</Param></Assign><Text><string>There is no such request.</string></Text></Information>
<Information><Assign><Param>444_t</Param></Assign><Text><string>Friends</string></Text></Information>
<Information><Assign><Param>444_b</Param></Assign><Text><string>You are friends already.</string></Text></Information>
<Information><Assign><Param>450_t</Param></Assign><Text><string>Friends</string></Text></Information>
<Information><Assign><Param>450_b</Param></Assign><Text><string>Please choose what to search for.</string></Text></Information>
<Information><Assign><Param>451_t</Param></Assign><Text><string>Friends</string></Text></Information>
<Information><Assign><Param>451_b</Param></Assign><Text><string>The number is not valid.</string></Text></Information>
<Information><Assign><Param>467_t</Param></Assign><Text><string>Leisure</string></Text></Information>
<Information><Assign><Param>467_b</Param></Assign><Text><string>No special ticket is needed.</string></Text></Information>
<Information><Assign><Param>470_t</Param></Assign><Text><string>Error</string></Text></Information>
<Information><Assign><Param>470_b</Param></Assign><Text><string>This is not possible now.</string></Text></Information>
<Information><Assign><Param>501_t</Param></Assign><Text><string>Items</string></Text></Information>
<Information><Assign><Param>501_b</Param></Assign><Text><string>You cannot hold any more Corran.</string></Text></Information>
<Information><Assign><Param>502_t</Param></Assign><Text><string>Items</string></Text></Information>
<Information><Assign><Param>502_b</Param></Assign><Text><string>You cannot hold any more FUN.</string></Text></Information>
<Information><Assign><Param>503_t</Param></Assign><Text><string>Items</string></Text></Information>
<Information><Assign><Param>503_b</Param></Assign><Text><string>You cannot hold any more coins.</string></Text></Information>
<Information><Assign><Param>504_t</Param></Assign><Text><string>Items</string></Text></Information>
<Information><Assign><Param>504_b</Param></Assign><Text><string>You cannot hold any more drive passes.</string></Text></Information>
<Information><Assign><Param>505_t</Param></Assign><Text><string>Items</string></Text></Information>
<Information><Assign><Param>505_b</Param></Assign><Text><string>You cannot hold any more AP passes.</string></Text></Information>
<Information><Assign><Param>506_t</Param></Assign><Text><string>Items</string></Text></Information>
<Information><Assign><Param>506_b</Param></Assign><Text><string>You cannot hold any more scape dolls.</string></Text></Information>
<Information><Assign><Param>507_t</Param></Assign><Text><string>Items</string></Text></Information>
<Information><Assign><Param>507_b</Param></Assign><Text><string>You cannot hold any more small drive passes.</string></Text></Information>
<Information><Assign><Param>508_t</Param></Assign><Text><string>Items</string></Text></Information>
<Information><Assign><Param>508_b</Param></Assign><Text><string>You cannot hold any more market tickets.</string></Text></Information>
<Information><Assign><Param>510_t</Param></Assign><Text><string>Item code</string></Text></Information>
<Information><Assign><Param>510_b</Param></Assign><Text><string>This item code has been used.</string></Text></Information>
<Information><Assign><Param>511_t</Param></Assign><Text><string>Items</string></Text></Information>
<Information><Assign><Param>511_b</Param></Assign><Text><string>This is for another character.</string></Text></Information>
<Information><Assign><Param>512_t</Param></Assign><Text><string>Items</string></Text></Information>
<Information><Assign><Param>512_b</Param></Assign><Text><string>The time for this has ended.</string></Text></Information>
<Information><Assign><Param>513_t</Param></Assign><Text><string>Item code</string></Text></Information>
<Information><Assign><Param>513_b</Param></Assign><Text><string>You have received these items already.</string></Text></Information>
<Information><Assign><Param>515_t</Param></Assign><Text><string>Item code</string></Text></Information>
<Information><Assign><Param>515_b</Param></Assign><Text><string>The item code is wrong.</string></Text></Information>
<Information><Assign><Param>517_t</Param></Assign><Text><string>Item code</string></Text></Information>
<Information><Assign><Param>517_b</Param></Assign><Text><string>The item code was wrong too often.</string></Text></Information>
<Information><Assign><Param>518_t</Param></Assign><Text><string>Shop</string></Text></Information>
<Information><Assign><Param>518_b</Param></Assign><Text><string>The item has been sold.</string></Text></Information>
<Information><Assign><Param>520_t</Param></Assign><Text><string>Shop</string></Text></Information>
<Information><Assign><Param>520_b</Param></Assign><Text><string>You cannot display any more items.</string></Text></Information>
<Information><Assign><Param>523_t</Param></Assign><Text><string>Shop</string></Text></Information>
<Information><Assign><Param>523_b</Param></Assign><Text><string>The item is no longer on display.</string></Text></Information>
<Information><Assign><Param>524_t</Param></Assign><Text><string>Invitation</string></Text></Information>
<Information><Assign><Param>524_b</Param></Assign><Text><string>You have received all rewards.</string></Text></Information>
<Information><Assign><Param>525_t</Param></Assign><Text><string>Invitation</string></Text></Information>
<Information><Assign><Param>525_b</Param></Assign><Text><string>There is no reward.</string></Text></Information>
<Information><Assign><Param>526_t</Param></Assign><Text><string>Shop</string></Text></Information>
<Information><Assign><Param>526_b</Param></Assign><Text><string>You do not have the item that the fee costs.</string></Text></Information>
<Information><Assign><Param>527_t</Param></Assign><Text><string>Expedition</string></Text></Information>
<Information><Assign><Param>527_b</Param></Assign><Text><string>There are no more expeditions today.</string></Text></Information>
<Information><Assign><Param>528_t</Param></Assign><Text><string>Expedition</string></Text></Information>
<Information><Assign><Param>528_b</Param></Assign><Text><string>The expedition has ended.</string></Text></Information>
<Information><Assign><Param>529_t</Param></Assign><Text><string>Expedition</string></Text></Information>
<Information><Assign><Param>529_b</Param></Assign><Text><string>There is no such expedition.</string></Text></Information>
<Information><Assign><Param>549_t</Param></Assign><Text><string>Search</string></Text></Information>
<Information><Assign><Param>549_b</Param></Assign><Text><string>The collection has ended.</string></Text></Information>
<Information><Assign><Param>574_t</Param></Assign><Text><string>Shop</string></Text></Information>
<Information><Assign><Param>574_b</Param></Assign><Text><string>You cannot buy at this shop.</string></Text></Information>
<Information><Assign><Param>575_t</Param></Assign><Text><string>Shop</string></Text></Information>
<Information><Assign><Param>575_b</Param></Assign><Text><string>You cannot display items.</string></Text></Information>
<Information><Assign><Param>600_t</Param></Assign><Text><string>Post</string></Text></Information>
<Information><Assign><Param>600_b</Param></Assign><Text><string>Please allow the game to post.</string></Text></Information>
<Information><Assign><Param>601_t</Param></Assign><Text><string>Post</string></Text></Information>
<Information><Assign><Param>601_b</Param></Assign><Text><string>You have posted this already.</string></Text></Information>
<Information><Assign><Param>602_t</Param></Assign><Text><string>Post</string></Text></Information>
<Information><Assign><Param>602_b</Param></Assign><Text><string>The post has failed.</string></Text></Information>
<Information><Assign><Param>603_t</Param></Assign><Text><string>Post</string></Text></Information>
<Information><Assign><Param>603_b</Param></Assign><Text><string>The login has failed.</string></Text></Information>
<Information><Assign><Param>800_t</Param></Assign><Text><string>Error</string></Text></Information>
<Information><Assign><Param>800_b</Param></Assign><Text><string>The server has a problem.</string></Text></Information>
<Information><Assign><Param>900_t</Param></Assign><Text><string>Error</string></Text></Information>
<Information><Assign><Param>900_b</Param></Assign><Text><string>The server has a problem.</string></Text></Information>
<Information><Assign><Param>901_t</Param></Assign><Text><string>Error</string></Text></Information>
<Information><Assign><Param>901_b</Param></Assign><Text><string>The server is busy.</string></Text></Information>
<Information><Assign><Param>902_t</Param></Assign><Text><string>Error</string></Text></Information>
<Information><Assign><Param>902_b</Param></Assign><Text><string>The server is busy.</string></Text></Information>
<Information><Assign><Param>903_t</Param></Assign><Text><string>Error</string></Text></Information>
<Information><Assign><Param>903_b</Param></Assign><Text><string>The server has a problem.</string></Text></Information>
<Information><Assign><Param>904_t</Param></Assign><Text><string>Error</string></Text></Information>
<Information><Assign><Param>904_b</Param></Assign><Text><string>The ship has a problem.</string></Text></Information>
<Information><Assign><Param>905_t</Param></Assign><Text><string>Error</string></Text></Information>
<Information><Assign><Param>905_b</Param></Assign><Text><string>The ship has a problem.</string></Text></Information>
<Information><Assign><Param>906_t</Param></Assign><Text><string>Shop</string></Text></Information>
<Information><Assign><Param>906_b</Param></Assign><Text><string>The shop has a problem.</string></Text></Information>
<Information><Assign><Param>907_t</Param></Assign><Text><string>Shop</string></Text></Information>
<Information><Assign><Param>907_b</Param></Assign><Text><string>The shop is closed.</string></Text></Information>
<Information><Assign><Param>910_t</Param></Assign><Text><string>Login</string></Text></Information>
<Information><Assign><Param>910_b</Param></Assign><Text><string>The game cannot be played on this device.</string></Text></Information>
<Information><Assign><Param>3000_t</Param></Assign><Text><string>Connection</string></Text></Information>
<Information><Assign><Param>3000_b</Param></Assign><Text><string>The connection has failed.</string></Text></Information>
<Information><Assign><Param>3001_t</Param></Assign><Text><string>Connection</string></Text></Information>
<Information><Assign><Param>3001_b</Param></Assign><Text><string>The request was not valid.</string></Text></Information>
<Information><Assign><Param>3002_t</Param></Assign><Text><string>Connection</string></Text></Information>
<Information><Assign><Param>3002_b</Param></Assign><Text><string>The server cannot be reached.</string></Text></Information>
<Information><Assign><Param>other_t</Param></Assign><Text><string>Refused</string></Text></Information>
<Information><Assign><Param>other_b</Param></Assign><Text><string>The server does not allow this now.</string></Text></Information>
</Information></Format>)";

// Tips for the time of a download, read by GetTipsTextString. The entry "name" is not a tip and
// stands outside the numbering. The others are grouped by the middle of their key and numbered
// from 01 without gaps, such as tips_assetdl_01 to tips_assetdl_03. A number past the end of a
// group finds no entry, and its key would be shown instead, so whoever steps through the tips has
// to know how many there are.
constexpr std::string_view Tips = R"(<?xml version="1.0" encoding="utf-8"?>
<Format><Information>
<Information><Assign><Param>name</Param></Assign><Text><string>Miravel</string></Text></Information>
<Information><Assign><Param>tips_assetdl_01</Param></Assign><Text><string>The data is being loaded. You can tap to read the next tip.</string></Text></Information>
<Information><Assign><Param>tips_assetdl_02</Param></Assign><Text><string>Chips give you techniques. Put them on your palette.</string></Text></Information>
<Information><Assign><Param>tips_assetdl_03</Param></Assign><Text><string>Touch at the right moment for a stronger attack.</string></Text></Information>
<Information><Assign><Param>tips_fulldl_01</Param></Assign><Text><string>All data is being loaded. You will not have to wait for it later.</string></Text></Information>
<Information><Assign><Param>tips_fulldl_02</Param></Assign><Text><string>A chip becomes stronger when it is ground with others.</string></Text></Information>
<Information><Assign><Param>tips_fulldl_03</Param></Assign><Text><string>Weapons have elements. Enemies have weak ones.</string></Text></Information>
<Information><Assign><Param>tips_friend_charamake_dl_01</Param></Assign><Text><string>The looks of your friends are being loaded.</string></Text></Information>
<Information><Assign><Param>tips_friend_charamake_dl_02</Param></Assign><Text><string>A friend can come along on a quest.</string></Text></Information>
<Information><Assign><Param>tips_appdll_01</Param></Assign><Text><string>The data is being loaded. Please wait.</string></Text></Information>
</Information></Format>)";
}  // namespace

// Makes the three texts available under their paths but does not read them. The lists of
// BuiltinText stay empty until the ConstructBuiltIn functions get the XML. The views refer to
// string literals, which last as long as the program, so it does not matter how long the
// registered text is kept.
void RegisterBuiltinTexts() {
  // The path is the link between this text and whoever loads it; a change here has to be made
  // there as well. This one is meant for ConstructBuiltInText.
  Resources::RegisterText("XML/UI_TEXT_BUILTIN", Texts);
  // Belongs to ConstructBuiltInServerText. In another list the currency's placeholder would stay
  // in the text, as GetServerTextString alone replaces it.
  Resources::RegisterText("XML/UI_TEXT_SERVER", ServerTexts);
  // Belongs to ConstructBuiltInTipsText. In another list GetTipsTextString would not find these
  // keys and would return them as they are.
  Resources::RegisterText("XML/UI_TEXT_TIPS", Tips);
}
