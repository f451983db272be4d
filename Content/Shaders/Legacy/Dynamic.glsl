// The older colour effects. Each works while its switch is on:
//   COLORE               _Color: in place of the tint of the corners
//   HUE                  _Hue: turn of the colour circle in radians
//   CONTRAST             _Contrast: 1 as it is
//   GREY                 _Grey: 1 is grey
//   BRIGHTNESS_MULTUPLY  _BrightnessM: 1 as it is
//   BRIGHTNESS           _Brightness: 0 as it is, 1 white
//   CLIP                 _Clip: the share that is shown, from the left
//   SHINY                see Shine.glsl
// Every drawable is clipped by its viewport and knows its place in the atlas: MASK, MASK_ADV and ATLAS change nothing.
#include "ColourOperations.glsl"
#include "Shine.glsl"

uniform float _Grey = 0.0;
uniform float _BrightnessM = 1.0;
uniform float _Brightness = 0.0;
uniform float _Clip = 1.0;

vec4 Surface()
{
    vec4 picture = Picture();
#ifdef COLORE
    picture = (IsLetter() ? picture : PictureAt(PicturePlace)) * vec4(_Color.rgb * _Color.a, _Color.a);
#endif
    picture = OperateOn(picture);
#ifdef GREY
    picture.rgb = mix(picture.rgb, vec3(dot(picture.rgb, vec3(0.299, 0.587, 0.114))), _Grey);
#endif
#ifdef BRIGHTNESS_MULTUPLY
    picture.rgb *= _BrightnessM;
#endif
#ifdef BRIGHTNESS
    picture.rgb += _Brightness * picture.a;
#endif
#ifdef CLIP
    picture *= step(Local.x, _Clip);
#endif
    return Shine(clamp(picture, 0.0, picture.a));
}
