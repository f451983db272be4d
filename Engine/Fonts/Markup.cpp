/*
 * Turns a marked-up text into a stream of letters and icons, with the look in force at each place.
 * Begin resets the state, then Next steps to the following letter or icon and takes tags on the
 * way: ReadTag splits a tag, Open or Close changes the counters and stacks, and the getters read
 * their tops. A tag that is refused changes nothing and comes out as plain letters.
 */
#include "Engine/Fonts/Markup.h"

#include "Engine/Art/Look.h"
#include "Engine/Text/Unicode.h"

namespace Engine
{

namespace
{

/// Common names for the look's colours.
constexpr std::pair<std::string_view, std::string_view> CommonNames[] = {
    {"green", "good"},  {"red", "bad"},   {"white", "ivory"}, {"blue", "magic"},
    {"yellow", "gold"}, {"black", "ink"}, {"grey", "mute"},   {"gray", "mute"}};

bool IsDark(const Colour& colour)
{
    // The sum stands for brightness, below 0.4 a channel on average: (0.3, 0.2, 0.1) gives 0.6 and
    // is dark.
    return colour.R + colour.G + colour.B < 1.2f;
}

}

void Markup::Begin(std::string_view text, bool hasTags, const Colour& own)
{
    m_Text = text;
    m_HasTags = hasTags;
    m_Own = own;
    m_Position = 0;
    m_Bold = 0;
    m_Upper = 0;
    // The first entry is the text's own look. Close never pops it, so Face and Size have an entry
    // to read.
    m_Colours.assign(1, Pack(own));
    m_Sizes.assign(1, 0.0f);
}

bool Markup::Next()
{
    m_Letter = 0;
    m_Icon = {};
    while (m_Position < m_Text.size())
    {
        m_Place = m_Position;
        // A refused tag leaves m_Position on the '<', which is then read as a letter.
        if (m_HasTags && m_Text[m_Position] == '<' && ReadTag())
        {
            if (m_Icon.empty())
                continue;
            return true;
        }
        m_Letter = NextLetter(m_Text, m_Position);
        if (m_Letter == '\r')
            continue;
        if (m_Upper > 0)
            m_Letter = ToUpper(m_Letter);
        return true;
    }
    return false;
}

bool Markup::ReadTag()
{
    const size_t end = m_Text.find('>', m_Position);
    if (end == m_Text.npos)
        return false;
    const std::string_view tag = m_Text.substr(m_Position + 1, end - m_Position - 1);
    // Without '=' the name is the whole tag and the value is empty. The bounds keep substr from
    // starting past the end, where it would throw.
    const size_t equals = std::min(tag.find('='), tag.size());
    const bool isRead = tag.starts_with('/')
                            ? Close(tag.substr(1))
                            : Open(tag.substr(0, equals), tag.substr(std::min(equals + 1, tag.size())));
    if (isRead)
        m_Position = end + 1;
    return isRead;
}

bool Markup::Open(std::string_view name, std::string_view value)
{
    if (name == "b" && value.empty())
        ++m_Bold;
    else if (name == "uppercase" && value.empty())
        ++m_Upper;
    else if (name == "icon" && !value.empty())
        m_Icon = value;
    else if (name == "color")
    {
        const std::optional<Colour> colour = ColourOf(value);
        if (!colour)
            return false;
        m_Colours.push_back(Pack(*colour));
    }
    else if (name == "size")
    {
        float size = 0.0f;
        const auto [rest, error] = std::from_chars(value.data(), value.data() + value.size(), size);
        // The number must fill the whole value, and the negated range also turns away NaN.
        if (error != std::errc() || rest != value.data() + value.size() || !(size >= 1.0f && size <= 1000.0f))
            return false;
        m_Sizes.push_back(size);
    }
    else
        return false;
    return true;
}

bool Markup::Close(std::string_view name)
{
    if (name == "b" && m_Bold > 0)
        --m_Bold;
    else if (name == "uppercase" && m_Upper > 0)
        --m_Upper;
    else if (name == "color" && m_Colours.size() > 1)
        m_Colours.pop_back();
    else if (name == "size" && m_Sizes.size() > 1)
        m_Sizes.pop_back();
    else
        return false;
    return true;
}

std::optional<Colour> Markup::ColourOf(std::string_view name) const
{
    for (const auto& [common, own] : CommonNames)
        if (name == common)
            name = own;
    if (IsDark(m_Own))
    {
        // "white" has become "ivory" by now and gives the text's own dark colour. Other names try
        // their parchment twin before the plain one.
        if (name == "ivory")
            return m_Own;
        if (const Colour* colour = Look::Find(std::string(name) + "OnParchment"))
            return *colour;
    }
    if (const Colour* colour = Look::Find(name))
        return *colour;
    return Colour::FromHex(name);
}

}
