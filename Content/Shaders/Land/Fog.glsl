// Dusk at the rim of the known land, then night; and the dark corners of the screen. The picture is the fog's mask.
#include "Land/Common.glsl"

uniform float MySrcMode = 1.0;
uniform float MyDstMode = 0.0;

vec4 Surface()
{
    vec3 rough = Rough();
    float fog = MaskAt(rough, vec2(0.0));
    vec4 coat = Over(vec4(0.0), vec3(0.0, 0.0, 0.05), ss(0.05, 0.55, fog) * 0.55);
    coat = Over(coat, vec3(0.098, 0.086, 0.125) * (1.0 + Broad().r * 0.7 + rough.b * 0.5), ss(0.3, 0.92, fog));
    vec4 corners = Vignette();
    return coat * (1.0 - corners.a) + corners;
}
