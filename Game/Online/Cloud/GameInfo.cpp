#include "Game/Online/Cloud/GameInfo.h"

#include "Engine/Storage/Packing.h"
#include "Engine/Text/Format.h"
#include "Engine/Text/Translations.h"
#include "Engine/Types/Describe.h"
#include "Engine/Types/Json.h"

namespace Vardun
{

namespace
{

constexpr const char* InfoTerm = "Progress/Info";

/// Cloud profiles keep the summary as ASCII, with a question mark for any other character.
std::string ToAscii(std::string_view text)
{
    std::string ascii;
    for (const char letter : text)
        if (const auto byte = static_cast<std::uint8_t>(letter); byte < 0x80)
            ascii += letter;
        else if (byte >= 0xC0) // begins a character; the others continue it
            ascii += '?';
    return ascii;
}

}

GameInfo::GameInfo(std::string_view text)
{
    if (const auto json = Engine::FromBase64(text))
        try
        {
            *this = Engine::Json::Read<GameInfo>(Engine::TextOf(*json)).value_or(GameInfo());
        }
        catch (const Engine::JsonError&)
        {
            // A profile without a summary is shown as one of a new player.
        }
}

std::string GameInfo::ToText() const
{
    return Engine::ToBase64(Engine::BytesOf(ToAscii(Engine::Json::Write(*this))));
}

std::string GameInfo::GetGameInfoDesc() const
{
    const std::string* pattern = Engine::Translations::Text(InfoTerm);
    return pattern ? Engine::Format(*pattern, ArenaRank, BattlesPlayed, LastSessionEnded.Value()) : std::string();
}

}

ENGINE_TYPE(Vardun::GameInfo);
