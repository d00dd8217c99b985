/*
 * Checks the text that gets signed and the header that carries the signature, both with their
 * fields sorted by name.
 */
#include "framework/platform/pnote_client.hpp"

#include <gmock/gmock.h>

TEST(PnoteSignature, IsBuiltAsTheServiceBuildsIt) {
  Pnote::Fields fields = {{"api_version", "1.6.0"}, {"timezone", "+0900"}, {"name", "a b"}};
  std::string text = Pnote::CreateSignatureBaseString("POST", "https://push.example/tag/regist", fields);
  // Values are escaped twice, alone and within the joined list: a space becomes %20 and then
  // %2520.
  EXPECT_EQ(text,
            "POST&https%3A%2F%2Fpush.example%2Ftag%2Fregist&"
            "api_version%3D1.6.0%26name%3Da%2520b%26timezone%3D%252B0900");
  EXPECT_EQ(Pnote::CreateAuthorizationHeader({{"oauth_signature", "a+b/c="}, {"oauth_nonce", "n"}}),
            "OAuth oauth_nonce=\"n\", oauth_signature=\"a%2Bb%2Fc%3D\"");
  EXPECT_EQ(Pnote::Escape("~(*)-._'é"), "~(*)-._%27%c3%a9");
}
