// Colour operations on a picture. Each works while its switch is on:
//   SATURATION           _Saturation: 1 is grey, 0 as it is, below 0 stronger
//   HUE                  _Hue: turn of the colour circle in radians
//   CONTRAST             _Contrast: 1 as it is
//   BRIGHTNESS_MULTIPLY  _BrightnessMultiply: 1 as it is
//   BRIGHTNESS_ADDITIVE  _BrightnessAdditive: 0 as it is, 1 white
//   ADVANCED             saturation, hue and contrast together
//   BASIC                both brightnesses together
// The tint comes with the corners, so TINT, MASK and _Color change nothing: every drawable is tinted and clipped.

uniform float _Saturation = 0.0;
uniform float _Hue = 0.0;
uniform float _Contrast = 1.0;
uniform float _BrightnessMultiply = 1.0;
uniform float _BrightnessAdditive = 0.0;
uniform vec4 _Color = vec4(1.0);

vec3 Operate(vec3 colour)
{
#if defined(HUE) || defined(ADVANCED)
    // Turns about the axis from black to white.
    const vec3 axis = vec3(0.57735);
    float cosine = cos(_Hue);
    colour = colour * cosine + cross(axis, colour) * sin(_Hue) + axis * dot(axis, colour) * (1.0 - cosine);
#endif
#if defined(SATURATION) || defined(ADVANCED)
    colour = mix(colour, vec3(dot(colour, vec3(0.299, 0.587, 0.114))), _Saturation);
#endif
#if defined(CONTRAST) || defined(ADVANCED)
    colour = (colour - 0.5) * _Contrast + 0.5;
#endif
#if defined(BRIGHTNESS_MULTIPLY) || defined(BASIC)
    colour *= _BrightnessMultiply;
#endif
#if defined(BRIGHTNESS_ADDITIVE) || defined(BASIC)
    colour += _BrightnessAdditive;
#endif
    return clamp(colour, 0.0, 1.0);
}

// The same for a colour multiplied by alpha.
vec4 OperateOn(vec4 picture)
{
    return vec4(Operate(picture.rgb / max(picture.a, 0.004)) * picture.a, picture.a);
}
