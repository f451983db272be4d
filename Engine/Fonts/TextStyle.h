#pragma once

#include <string>

#include "Engine/Numbers/Colour.h"

namespace Engine
{

/// How letters look. The look's named styles ("title", "button", "number" …) are read from `Content/Art/Look.json`.
struct TextStyle
{
    std::string Font = "text"; // "title" or "text"
    int Weight = 500;
    float Size = 28.0f; // layout units
    Colour Face;
    Colour Edge{0.102f, 0.055f, 0.031f, 1.0f};
    float Outline = 0.0f; // width in layout units
    float Shadow = 0.0f;  // the same text moved straight down by so much
    float Spacing = 0.0f; // more room between letters, as a share of the size

    bool operator==(const TextStyle&) const = default;

    /// An unknown name is logged and gives the body style.
    static const TextStyle& Named(const std::string& name);
};

}
