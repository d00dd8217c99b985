#pragma once

// As long as nobody has drawn the effects and motions of stories, their names tell how they look:
// "effect_story_snow_loop" snows until another step, and "animation_scale_13" makes somebody larger.
void RegisterStoryPlaceholders();
