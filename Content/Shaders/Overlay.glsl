// Darkens what is dark behind the picture and lightens what is light.
#define BLENDMODES_MODE_OVERLAY
#include "LayerBlends.glsl"

vec4 Surface() { return LayerOnto(Behind(), Picture()); }
