// A band of light that crosses a picture while the switch SHINY is on:
//   _MainTex2     its way: the band lies where the picture is as bright as _Distortion
//   _Distortion   how far it has come, from 1 to 0
//   _LightSize    width; _Intensity  strength; _ColorShiny  colour
//   _LightBump    0 lies evenly on the picture, 1 catches only on its light parts
//   _OnlyLight    1 hides the picture itself

uniform sampler2D _MainTex2 = diagonal;
uniform float _Distortion = 0.5;
uniform float _LightSize = 0.25;
uniform float _Intensity = 1.0;
uniform float _LightBump = 0.18;
uniform float _OnlyLight = 0.0;
uniform vec4 _ColorShiny = vec4(1.0);

vec4 Shine(vec4 picture)
{
#ifdef SHINY
    float way = texture(_MainTex2, Local).r;
    float light = smoothstep(0.0, 1.0, 1.0 - abs(way - _Distortion) / max(_LightSize, 0.001));
    light *= _Intensity * _ColorShiny.a * mix(1.0, dot(picture.rgb, vec3(0.4)), _LightBump);
    return vec4(picture.rgb * (1.0 - _OnlyLight) + _ColorShiny.rgb * light * picture.a,
                picture.a * (1.0 - _OnlyLight * (1.0 - min(light, 1.0))));
#else
    return picture;
#endif
}
