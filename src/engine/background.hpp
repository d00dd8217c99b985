#pragma once

// What goes on while frames pass without being part of a scene: transfers, files being read. It takes a step at the
// start of every frame for as long as it exists.
class Background {
 public:
  Background();
  virtual ~Background();
  Background(const Background&) = delete;
  Background& operator=(const Background&) = delete;

  virtual void Step() = 0;
  static void StepAll();
};
