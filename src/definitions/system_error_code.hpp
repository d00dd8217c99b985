#pragma once
#include <cstdint>

// CODE_0001 to CODE_0699. Each names the place whose check failed; the player sees it as its value plus 10000.
struct SystemErrorCode {
#define TEN_CODES(c) c##0, c##1, c##2, c##3, c##4, c##5, c##6, c##7, c##8, c##9
#define HUNDRED_CODES(c)                                                                                \
  TEN_CODES(c##0), TEN_CODES(c##1), TEN_CODES(c##2), TEN_CODES(c##3), TEN_CODES(c##4), TEN_CODES(c##5), \
      TEN_CODES(c##6), TEN_CODES(c##7), TEN_CODES(c##8), TEN_CODES(c##9)
  enum UID : int32_t {
    HUNDRED_CODES(CODE_00),
    HUNDRED_CODES(CODE_01),
    HUNDRED_CODES(CODE_02),
    HUNDRED_CODES(CODE_03),
    HUNDRED_CODES(CODE_04),
    HUNDRED_CODES(CODE_05),
    HUNDRED_CODES(CODE_06)
  };
#undef HUNDRED_CODES
#undef TEN_CODES
};
static_assert(SystemErrorCode::CODE_0697 == 697);
