// Blends a picture with what lies behind it, in the way that the switch BLENDMODES_MODE_… names.

float Brightness(vec3 colour) { return dot(colour, vec3(0.3, 0.59, 0.11)); }
float Saturation(vec3 colour)
{
    return max(max(colour.r, colour.g), colour.b) - min(min(colour.r, colour.g), colour.b);
}

// The colour with another brightness, kept between black and white.
vec3 WithBrightness(vec3 colour, float brightness)
{
    colour += brightness - Brightness(colour);
    float low = min(min(colour.r, colour.g), colour.b);
    float high = max(max(colour.r, colour.g), colour.b);
    if (low < 0.0)
        colour = brightness + (colour - brightness) * brightness / (brightness - low);
    if (high > 1.0)
        colour = brightness + (colour - brightness) * (1.0 - brightness) / (high - brightness);
    return colour;
}

vec3 WithSaturation(vec3 colour, float saturation)
{
    float low = min(min(colour.r, colour.g), colour.b);
    return (colour - low) * saturation / max(Saturation(colour), 0.0001);
}

vec3 Burn(vec3 below, vec3 above) { return 1.0 - min((1.0 - below) / max(above, 0.0001), 1.0); }
vec3 Dodge(vec3 below, vec3 above) { return min(below / max(1.0 - above, 0.0001), 1.0); }
vec3 HardLight(vec3 below, vec3 above)
{
    return mix(2.0 * below * above, 1.0 - 2.0 * (1.0 - below) * (1.0 - above), step(0.5, above));
}
vec3 VividLight(vec3 below, vec3 above)
{
    return mix(Burn(below, 2.0 * above), Dodge(below, 2.0 * above - 1.0), step(0.5, above));
}

vec3 Layer(vec3 below, vec3 above)
{
#if defined(BLENDMODES_MODE_DARKEN)
    return min(below, above);
#elif defined(BLENDMODES_MODE_MULTIPLY)
    return below * above;
#elif defined(BLENDMODES_MODE_COLORBURN)
    return Burn(below, above);
#elif defined(BLENDMODES_MODE_LINEARBURN)
    return below + above - 1.0;
#elif defined(BLENDMODES_MODE_DARKERCOLOR)
    return Brightness(below) < Brightness(above) ? below : above;
#elif defined(BLENDMODES_MODE_LIGHTEN)
    return max(below, above);
#elif defined(BLENDMODES_MODE_SCREEN)
    return 1.0 - (1.0 - below) * (1.0 - above);
#elif defined(BLENDMODES_MODE_COLORDODGE)
    return Dodge(below, above);
#elif defined(BLENDMODES_MODE_LINEARDODGE)
    return below + above;
#elif defined(BLENDMODES_MODE_LIGHTERCOLOR)
    return Brightness(below) > Brightness(above) ? below : above;
#elif defined(BLENDMODES_MODE_OVERLAY)
    return HardLight(above, below);
#elif defined(BLENDMODES_MODE_SOFTLIGHT)
    vec3 root = mix(((16.0 * below - 12.0) * below + 4.0) * below, sqrt(below), step(0.25, below));
    return mix(below - (1.0 - 2.0 * above) * below * (1.0 - below), below + (2.0 * above - 1.0) * (root - below),
               step(0.5, above));
#elif defined(BLENDMODES_MODE_HARDLIGHT)
    return HardLight(below, above);
#elif defined(BLENDMODES_MODE_VIVIDLIGHT)
    return VividLight(below, above);
#elif defined(BLENDMODES_MODE_LINEARLIGHT)
    return below + 2.0 * above - 1.0;
#elif defined(BLENDMODES_MODE_PINLIGHT)
    return max(min(below, 2.0 * above), 2.0 * above - 1.0);
#elif defined(BLENDMODES_MODE_HARDMIX)
    return step(0.5, VividLight(below, above));
#elif defined(BLENDMODES_MODE_DIFFERENCE)
    return abs(below - above);
#elif defined(BLENDMODES_MODE_EXCLUSION)
    return below + above - 2.0 * below * above;
#elif defined(BLENDMODES_MODE_SUBTRACT)
    return below - above;
#elif defined(BLENDMODES_MODE_DIVIDE)
    return below / max(above, 0.0001);
#elif defined(BLENDMODES_MODE_HUE)
    return WithBrightness(WithSaturation(above, Saturation(below)), Brightness(below));
#elif defined(BLENDMODES_MODE_SATURATION)
    return WithBrightness(WithSaturation(below, Saturation(above)), Brightness(below));
#elif defined(BLENDMODES_MODE_COLOR)
    return WithBrightness(above, Brightness(below));
#elif defined(BLENDMODES_MODE_LUMINOSITY)
    return WithBrightness(below, Brightness(above));
#else
    return above;
#endif
}

// Both colours multiplied by alpha; covers as much as the picture does.
vec4 LayerOnto(vec4 below, vec4 above)
{
    vec3 colour = Layer(below.rgb, above.rgb / max(above.a, 0.004));
    return vec4(clamp(colour, 0.0, 1.0) * above.a, above.a);
}
