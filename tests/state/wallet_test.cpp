/*
 * Checks how a balance is limited and stored: taking away stops at 0, adding stops at UINT32_MAX,
 * and a negative Set is refused without a change.
 */
#include "state/wallet.hpp"

#include <gtest/gtest.h>

#include "state/global_account.hpp"
#include "support/state_test.hpp"

struct WalletTest : StateTest {};

TEST_F(WalletTest, KeepsWhatThePlayerHasBeyondWhatScreensShow) {
  constexpr int64_t Passes = 0x10000000d003c;  // 999 are shown
  ASSERT_TRUE(Wallet::Set(Passes, 1100));
  // Room is what is left up to 999 and doesn't go below 0: 1100 gives 0, 998 gives 1.
  EXPECT_EQ(Wallet::Get(Passes)->Room(), 0);
  EXPECT_TRUE(Wallet::Add(Passes, -5));
  EXPECT_EQ(Global::account->Account->OPRecoveryPoint, 1095u);
  EXPECT_TRUE(Wallet::Set(Passes, 998));
  EXPECT_EQ(Wallet::Get(Passes)->Room(), 1);

  EXPECT_FALSE(Wallet::Set(Passes, -1));
  EXPECT_EQ(Wallet::Get(Passes)->amount, 998);
  EXPECT_TRUE(Wallet::Add(Passes, -999));
  EXPECT_EQ(Wallet::Get(Passes)->amount, 0);
  EXPECT_TRUE(Wallet::Add(Passes, INT64_MAX));
  EXPECT_EQ(Wallet::Get(Passes)->amount, UINT32_MAX);
  EXPECT_FALSE(Wallet::Get(7));
}
