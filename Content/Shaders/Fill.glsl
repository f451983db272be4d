// The tint in the shape of the picture: flashes, shadows and outlines made from any picture.
vec4 Surface() { return IsLetter() ? Picture() : Tint * PictureAt(PicturePlace).a; }
