/*
 * Turns colours into text and vertex bytes, reads them back from text and blends them. Hex knows
 * 256 steps per channel, so the text for data is hex only if reading it back gives the very same
 * colour, and four numbers otherwise. Parse tells the two apart by the space.
 */
#include "Engine/Numbers/Colour.h"

#include "Engine/Numbers/Interpolation.h"
#include "Engine/Text/Format.h"
#include "Engine/Text/Scanner.h"

namespace Engine
{

const Colour Colour::White{1.0f, 1.0f, 1.0f, 1.0f};
const Colour Colour::Black{0.0f, 0.0f, 0.0f, 1.0f};
const Colour Colour::Clear{0.0f, 0.0f, 0.0f, 0.0f};

namespace
{

int HexDigit(char letter)
{
    if (letter >= '0' && letter <= '9')
        return letter - '0';
    // Setting this bit makes a capital letter small: 'F' (0x46) becomes 'f' (0x66).
    letter = static_cast<char>(letter | 0x20);
    return letter >= 'a' && letter <= 'f' ? letter - 'a' + 10 : -1;
}

/// Cut, not rounded: a half gives 7F. Bytes read from a text still come back as themselves.
std::uint8_t ToByte(float channel)
{
    return static_cast<std::uint8_t>(Clamp01(channel) * 255.0f);
}

}

std::optional<Colour> Colour::FromHex(std::string_view text)
{
    if (text.starts_with('#'))
        text.remove_prefix(1);
    const bool isShort = text.size() == 3 || text.size() == 4;
    if (!isShort && text.size() != 6 && text.size() != 8)
        return std::nullopt;

    const std::size_t digits = isShort ? 1 : 2;
    float channels[4] = {1.0f, 1.0f, 1.0f, 1.0f};
    for (std::size_t i = 0; i * digits < text.size(); ++i)
    {
        // In the short form both halves are the same digit, so "F" reads as "FF" and gives 255.
        // Without alpha digits the fourth channel stays 1.
        const int high = HexDigit(text[i * digits]);
        const int low = HexDigit(text[i * digits + digits - 1]);
        if (high < 0 || low < 0)
            return std::nullopt;
        channels[i] = static_cast<float>(high * 16 + low) / 255.0f;
    }
    return Colour{channels[0], channels[1], channels[2], channels[3]};
}

std::string Colour::ToHex() const
{
    return Format("#{0:X2}{1:X2}{2:X2}", ToByte(R), ToByte(G), ToByte(B));
}

std::string Colour::ToHexWithAlpha() const
{
    return Format("{0}{1:X2}", ToHex(), ToByte(A));
}

// A channel of 0.5 would be written as 7F and come back as 127/255, so such a colour takes the
// numbers. So does a glow above 1, which hex would cut.
std::string Colour::Text() const
{
    std::string hex = A == 1.0f ? ToHex() : ToHexWithAlpha();
    if (FromHex(hex) == *this)
        return hex;
    return ExactText(R) + " " + ExactText(G) + " " + ExactText(B) + " " + ExactText(A);
}

// The number form needs exactly four numbers and does not hold them to 0 to 1.
std::optional<Colour> Colour::Parse(std::string_view text)
{
    if (text.find(' ') == std::string_view::npos)
        return FromHex(text);

    Scanner scanner(text);
    float channels[4] = {};
    for (float& channel : channels)
    {
        const std::optional<float> number = scanner.Number();
        if (!number)
            return std::nullopt;
        channel = *number;
        scanner.SkipSpaces();
    }
    return scanner.IsAtEnd() ? std::optional(Colour{channels[0], channels[1], channels[2], channels[3]}) : std::nullopt;
}

Colour Lerp(const Colour& from, const Colour& to, float t)
{
    return {Lerp(from.R, to.R, t), Lerp(from.G, to.G, t), Lerp(from.B, to.B, t), Lerp(from.A, to.A, t)};
}

// Rounds to the nearest byte, unlike ToHex: 0.5 gives 128 here and 7F, which is 127, there.
PackedColour Pack(const Colour& colour)
{
    const auto pack = [](float channel) { return static_cast<std::uint8_t>(Clamp01(channel) * 255.0f + 0.5f); };
    return {pack(colour.R), pack(colour.G), pack(colour.B), pack(colour.A)};
}

}
