// The ground of a map's biome, which is the picture, with patches of a second one.
#include "Land/Common.glsl"

uniform float MySrcMode = 1.0;
uniform float MyDstMode = 0.0;
uniform sampler2D Second;
uniform vec3 Shade;

vec4 Surface()
{
    vec3 broad = Broad();
    float t = broad.b + Rough().r * 0.2 + Grain() * 0.07;
    float second = ss(0.05, 0.07, t) * 0.35 + ss(0.07, 0.26, t) * 0.55;
    vec3 colour = mix(PictureAt(PaintPlace()).rgb, texture(Second, PaintPlace()).rgb, second);
    return Lit(vec4(mix(colour, colour * Shade, 0.12 * ss(0.1, 0.12, -t)), 1.0), broad);
}
