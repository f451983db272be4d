// Burns a picture away along a pattern, with a glowing edge.
//   _Progress         1 is whole, 0 gone
//   _DissolveTex      the pattern: its darkest parts go first
//   _Edge             softness of the cut
//   _EdgeAround       width of the glowing band; _EdgeAroundRamp  its colours, those at the cut first
//   _EdgeAroundPower  how fast the glow fades inward; _EdgeAroundHDR  its brightness
//   _EdgeDistortion   how far the picture is warped within the band
uniform float _Progress = 1.0;
uniform sampler2D _DissolveTex = noise;
uniform float _Edge = 0.02;
uniform float _EdgeAround = 0.2;
uniform sampler2D _EdgeAroundRamp = embers;
uniform float _EdgeAroundPower = 1.0;
uniform float _EdgeAroundHDR = 1.5;
uniform float _EdgeDistortion = 0.2;

vec4 Surface()
{
    float pattern = texture(_DissolveTex, Local).r;
    // Past both ends by the width of cut and band, so that 1 is untouched and 0 empty.
    float left = pattern - 1.0 + _Progress * (1.0 + _Edge + _EdgeAround);
    float band = 1.0 - clamp((left - _Edge) / max(_EdgeAround, 0.001), 0.0, 1.0);
    vec4 picture = PictureAtLocal(Local + (pattern - 0.5) * band * _EdgeDistortion * 0.2) * Tint;
    vec3 glow = texture(_EdgeAroundRamp, vec2(1.0 - band, 0.5)).rgb * _EdgeAroundHDR;
    picture.rgb = mix(picture.rgb, min(glow, 1.0) * picture.a, pow(band, max(_EdgeAroundPower, 0.01)));
    return picture * smoothstep(0.0, max(_Edge, 0.001), left);
}
