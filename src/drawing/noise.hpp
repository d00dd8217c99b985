#pragma once

// Chance from 0 to 1 that changes smoothly: with spots of about 1 and finer ones in them. Begins again after 8.
float Noise(float x, float y);
