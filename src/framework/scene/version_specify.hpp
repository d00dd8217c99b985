#pragma once

// The application's own version.
struct VersionInfo {
  int Majors = 0, Minor = 0, Accumulation = 0;
};

struct VersionSpecify {
  VersionInfo windows, android, ios;
};
