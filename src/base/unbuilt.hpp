#pragma once

// The body of an operation that others call already and that nobody has built yet. It names itself on the error stream
// the first time it is reached and goes on with a neutral answer:
//   void MainAudio::PlayVoice(int) UNBUILT
//   int MainAudio::VoiceCount() UNBUILT_RETURN(0)
#define UNBUILT \
  { UNBUILT_REPORT }
#define UNBUILT_RETURN(...) \
  {                         \
    UNBUILT_REPORT          \
    return __VA_ARGS__;     \
  }
#define UNBUILT_REPORT [[maybe_unused]] static const bool reported = ReportUnbuilt(__PRETTY_FUNCTION__);

bool ReportUnbuilt(const char* function);
