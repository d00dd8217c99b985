#pragma once
#include <limits>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene_object.hpp"

// What becomes of a clip at its end: it stops, starts again or holds its last moment. Default leaves it to the player,
// where it stops.
enum class WrapMode { Default = 0, Once = 1, Loop = 2, ClampForever = 8 };

// Calls an operation of the animated object's components.
struct ClipEvent {
  float time = 0;  // in parts of the clip: 1 is its end
  std::string operation;
  int number = 0;
  float real = 0;
};

// Changes something of the animated object evenly while the clip plays.
struct ClipTrack {
  void (*apply)(SceneObject& object, float value);
  float from = 0, to = 1;
};

// What a clip does. Nobody has drawn the clips yet: until then it follows from their names.
struct Clip {
  float length = 1;  // seconds, above 0
  std::vector<ClipEvent> events = {};
  std::vector<ClipTrack> tracks = {};
  bool isDrawn = false;  // by somebody, and no placeholder
};

namespace Clips {
// "*" in the pattern stands for any text. A name written out wins over patterns, of patterns the first one.
void Register(std::string pattern, Clip clip);
const Clip& Find(const std::string& name);  // one second without content for a name that nobody has registered
}  // namespace Clips

// A clip in a player and how far it has come.
class ClipState : public EngineObject {
 public:
  explicit ClipState(std::string name) : name(std::move(name)), clip(Clips::Find(this->name)) {}

  const std::string name;
  const Clip& clip;
  WrapMode wrapMode = WrapMode::Default;
  int layer = 0;
  bool isEnabled = false;
  float speed = 1;  // 0 holds it
  float time = 0;   // seconds; goes on past the length while the clip repeats or holds its end

  float Length() const { return clip.length; }
  float NormalizedTime() const { return time / clip.length; }
  void NormalizedTime(float parts) { time = parts * clip.length; }
  bool IsFading() const { return fadedOutIn_ < Never; }  // another one is replacing it

 private:
  friend class ClipPlayer;
  void Stop();

  static constexpr float Never = std::numeric_limits<float>::infinity();
  float fadedOutIn_ = Never;  // seconds
};

// A component with operations that clips call by name. A clip that another one is replacing still calls: compare the
// state with the current one where that matters.
class ClipEventReceiver {
 public:
  virtual ~ClipEventReceiver() = default;
  virtual void OnClipEvent(const ClipEvent& event, const ClipState& state) = 0;
};

// What components that play clips share.
class ClipStage : public Component {
 protected:
  void Advance(ClipState& state, WrapMode wrapMode);  // by this frame
  void Show(const ClipState& state, WrapMode wrapMode);
  void CallEvents();  // those that were passed; the receivers may change whatever they like

 private:
  struct PassedEvent {
    Handle<ClipState> state;
    const ClipEvent* event;
  };
  std::vector<PassedEvent> passed_;
};

// Plays clips on its object: one on a layer, and for a moment those that it replaces.
class ClipPlayer : public ClipStage {
 public:
  WrapMode wrapMode = WrapMode::Default;  // of states that have none of their own

  ClipState* Add(std::string_view name);  // the state that is there already, if there is one
  void Remove(std::string_view name);
  ClipState* Find(std::string_view name) const;  // none when there is none
  const std::vector<std::unique_ptr<ClipState>>& States() const { return states_; }

  // From its start unless it plays already. The others on its layer go on for that long. None for an unknown name.
  ClipState* Play(std::string_view name, float fadeSeconds = 0);
  void Stop();
  void Sample();  // shows the enabled clips on the object as they stand

  void OnAnimationFrame() override;
  void CopyFrom(const Component& other) override;

 private:
  WrapMode ModeOf(const ClipState& state) const;

  std::vector<std::unique_ptr<ClipState>> states_;
};
