// One pass of a blur: four samples around each pixel, _offsetKawaseBlur pixels out. Repeated with a growing distance it
// is as soft as a wide blur and much cheaper.
uniform float _offsetKawaseBlur = 1.5;

vec4 Surface()
{
    vec2 reach = _offsetKawaseBlur / vec2(textureSize(Pictures, 0).xy);
    return 0.25 * (PictureAt(PicturePlace + reach) + PictureAt(PicturePlace - reach) +
                   PictureAt(PicturePlace + vec2(reach.x, -reach.y)) + PictureAt(PicturePlace + vec2(-reach.x, reach.y)));
}
