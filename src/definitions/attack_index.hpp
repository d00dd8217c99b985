/*
 * Zero-based places of arts and techniques: PA09C takes 9, so PA10 is 10 and PA11 is 11.
 */
#pragma once

namespace Definition {
enum class PhotonArtsIndexNo {
  Invalid = -1,
  PA01,
  PA02,
  PA03,
  PA04,
  PA05,
  PA06,
  PA07,
  PA08,
  PA09,
  PA09C,
  PA10,
  PA11,
  Max
};

enum class TechniqueIndexNo { Invalid = -1, TE01, TE02, TE03, TE04, TE05, TE06, TE07, Max };
}  // namespace Definition
