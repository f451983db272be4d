// The long shadow of woods and mountains, to the lower right, and fainter on a liquid. The picture is its mask.
#include "Land/Common.glsl"

uniform float MySrcMode = 2.0;
uniform float MyDstMode = 0.0;
uniform sampler2D Liquid;
uniform vec3 Shade;

vec4 Surface()
{
    vec3 rough = Rough();
    float wet = ss(0.48, 0.5, texture(Liquid, MaskPlace(rough, vec2(0.0))).r);
    return vec4(Shade, 1.0) * ss(0.18, 0.9, MaskAt(rough, vec2(-0.1, 0.14))) * 0.8 * (1.0 - wet * 0.6);
}
