#pragma once

// From one value to another within a time that counts as 1 when it is 0 or less. After it the value stays. For motions
// to come that gain or lose speed: today's follow curves.
namespace Typedefine::AcceleratorLerp {
double AccelerateLerp(double from, double to, double currentTime, double endTime);
double DeaccelerateLerp(double from, double to, double currentTime, double endTime);

// The time at which the value is reached.
double GetAccelerateCurrentTime(double from, double to, double currentValue, double endTime);
double GetDeaccelerateCurrentTime(double from, double to, double currentValue, double endTime);
}  // namespace Typedefine::AcceleratorLerp
