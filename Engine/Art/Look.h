#pragma once

#include <string>
#include <string_view>

#include "Engine/Numbers/Colour.h"

namespace Engine
{

/// Upper and lower colour of an icon.
struct IconTint
{
    Colour Upper;
    Colour Lower;
};

/// How a faction or a rarity is told apart.
struct Emblem
{
    Colour Face;
    Colour Light;
    Colour Dark;
    std::string Ending; // closes the names of its pictures: "tokens/token-" + Ending
    std::string Icon;
    std::string Arena; // factions only
};

/// The values of `Content/Art/Look.json` by name. An unknown name is logged once and gives something that shows.
class Look
{
public:
    /// "ivory", "brassLight", also factions and rarities: "Castle", "Epic".
    static const Colour& Named(std::string_view colour);
    /// None when there is no colour of that name.
    static const Colour* Find(std::string_view colour);
    /// "ivory", "gold", "ink", the elements of spells: "fire".
    static const IconTint& Tint(std::string_view name);
    static const Emblem& Faction(std::string_view name);
    static const Emblem& Rarity(std::string_view name);
    /// How long a motion takes: "popupIn".
    static float Seconds(std::string_view motion);
    /// Parts of a picture that keep their size when it is stretched: left, bottom, right, top.
    static glm::vec4 Borders(std::string_view picture);
};

}
