// Around the land: a margin of parchment with two rules, its torn rim, and the table in the sheet's shadow.
#include "Land/Common.glsl"

uniform sampler2D Parchment;
uniform sampler2D Table;
uniform vec4 Sheet; // lower left and upper right corner of the land

float Rule(float away, float middle, float width) { return 1.0 - ss(width * 0.5 - 0.01, width * 0.5 + 0.01, abs(away - middle)); }

vec4 Surface()
{
    vec2 beyond = max(Sheet.xy - PicturePlace, PicturePlace - Sheet.zw);
    float away = max(beyond.x, beyond.y);
    float torn = away + Rough().r * 0.16 + Grain() * 0.06;

    vec2 middle = 0.25 + abs(fract(PaintPlace()) - 0.5); // to and fro: these paintings do not repeat
    vec3 paper = texture(Parchment, middle).rgb * (1.0 - 0.3 * ss(0.55, 1.0, torn));
    paper = mix(paper, vec3(0.227, 0.133, 0.071), max(Rule(away, 0.04, 0.11), Rule(away, 0.26, 0.05)) * 0.9);
    vec2 onTable = PicturePlace * 90.0 / vec2(textureSize(Table, 0));
    vec3 table = texture(Table, 0.02 + 1.92 * abs(fract(onTable * 0.5) - 0.5)).rgb * mix(0.4, 1.0, ss(1.0, 1.6, torn));

    vec4 corners = Vignette();
    return vec4(mix(paper, table, ss(0.99, 1.01, torn)) * (1.0 - corners.a) + corners.rgb, 1.0);
}
