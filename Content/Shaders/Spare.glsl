// Covers everything but what was marked before (see MaskMaterial in Content/Materials.json). Marks follow the alpha of
// their pictures, and several add up.
vec4 Surface() { return Picture() * Behind().a; }
