#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace Engine
{

/// Red, green, blue and alpha, each 0 to 1 (glows may go above).
struct Colour
{
    float R = 1.0f;
    float G = 1.0f;
    float B = 1.0f;
    float A = 1.0f;

    bool operator==(const Colour&) const = default;

    Colour operator*(const Colour& other) const { return {R * other.R, G * other.G, B * other.B, A * other.A}; }
    Colour WithAlpha(float alpha) const { return {R, G, B, alpha}; }

    static const Colour White;
    static const Colour Black;
    static const Colour Clear;

    /// "#RGB", "#RGBA", "#RRGGBB" or "#RRGGBBAA", with or without the mark.
    static std::optional<Colour> FromHex(std::string_view text);
    /// "#RRGGBB", channels cut down to whole bytes.
    std::string ToHex() const;
    std::string ToHexWithAlpha() const;

    /// For data: hex where that says it exactly, else the four numbers with spaces between.
    std::string Text() const;
    static std::optional<Colour> Parse(std::string_view text);
};

/// Channel by channel; t is held between 0 and 1.
Colour Lerp(const Colour& from, const Colour& to, float t);

/// The same in four bytes, as vertices carry it.
struct PackedColour
{
    std::uint8_t R = 255;
    std::uint8_t G = 255;
    std::uint8_t B = 255;
    std::uint8_t A = 255;

    bool operator==(const PackedColour&) const = default;
};

PackedColour Pack(const Colour& colour);

}
