/*
 * Holds the player's name, level, experience and trophies, and moves him between arenas as his
 * trophies change. The record lives here, but the arena rank belongs to the battle progress
 * service and is read and changed through it. Each change is saved before its event goes out.
 * AddScore drives the moves, one arena at a time, and reports the new score last.
 */
#include "Game/Player/Account/PlayerDetailsService.h"

#include "Engine/Numbers/Saturation.h"
#include "Engine/Text/Unicode.h"
#include "Engine/Types/Describe.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/IVardunConfiguration.h"
#include "Game/Progress/Arena/ArenaConfiguration.h"
#include "Game/Progress/Arena/ArenaMessages.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Packages/Messages/Messages.h"

namespace Vardun
{

ENGINE_TYPE(PlayerDetailsSettings);

namespace
{

/// Beyond all that can be won. Rivals must be able to have more.
constexpr int MostTrophies = 1'000'000'000;

/// Also what breaks a line, or turns the direction of all that follows.
bool IsControlLetter(char32_t letter)
{
    return letter < 0x20 || (letter >= 0x7F && letter <= 0x9F) || (letter >= 0x2028 && letter <= 0x202E) ||
           (letter >= 0x2066 && letter <= 0x2069);
}

std::string CleanUsername(std::string_view typed)
{
    std::u32string letters = Engine::ToLetters(typed);
    std::erase_if(letters, IsControlLetter);
    // Trimmed before the cut, so that leading spaces do not use up the allowed letters.
    letters = Engine::ToLetters(Engine::Trim(Engine::FromLetters(letters)));
    // The cut can leave a space at the end: 17 letters, a space and another word are cut to 18
    // letters, the last of them that space. So it is trimmed again.
    return std::string(Engine::Trim(Engine::FromLetters(letters.substr(0, IPlayerDetails::LongestUsername))));
}

}

void PlayerDetailsService::Initialize(Orlamet::IGameContext& context)
{
    RegisterToManagerOf(context);
    const auto* configuration = context.ServiceLocator().Get<IVardunConfiguration>();
    context.ServiceLocator().Get(m_Progress);
    Orlamet::Guard::ThrowIfNull(configuration);
    Orlamet::Guard::ThrowIfNull(m_Progress);
    m_Ranks = configuration->ArenaConfig()->RankConfiguration;
}

void PlayerDetailsService::OnLoadSuccessful(PlayerAccountDetailsData loadedData)
{
    // Must come before the move below, while m_Data still has the name to fall back on. Before the
    // first load that is the default one.
    if (CleanUsername(loadedData.Username).empty())
        loadedData.Username = m_Data.Username;
    m_Data = std::move(loadedData);
    m_Data.Level = std::max(m_Data.Level, 1);
    m_Data.Score = std::clamp(m_Data.Score, 0, MostTrophies);
}

void PlayerDetailsService::MigrateFromPlayerData(const PlayerDetailsDataV1& old)
{
    // Takes the same path as a loaded record, so the old values get the same limits. It is then
    // saved under this service's own key.
    OnLoadSuccessful({old.Level, old.Experience, old.Username, old.Score});
    Save();
}

int PlayerDetailsService::CurrentArenaRank() const
{
    return m_Progress->ArenaRank();
}

float PlayerDetailsService::CurrentArenaProgress() const
{
    const RankProgressDefinition& range = m_Ranks->GetRange(CurrentArenaRank());
    // With a range from 100 to 300 and 150 trophies this is 50 / 200 = 0.25. The casts keep it
    // from becoming a whole number.
    return static_cast<float>(Score() - range.TrophiesFrom) / static_cast<float>(range.TrophiesTo - range.TrophiesFrom);
}

void PlayerDetailsService::AddAccountExperience(int experience)
{
    m_Data.Experience = Engine::SaturatedAdd(m_Data.Experience, experience);
    Save();
}

void PlayerDetailsService::AddScore(int score)
{
    // With 30 trophies, a loss of 50 ends at 0, and the change is reported as 30 to 0.
    const IntChangeArgs change{m_Data.Score, std::max(Engine::SaturatedAdd(m_Data.Score, score), 0)};
    m_Data.Score = change.To;
    Save();
    // One call moves the player down or up, never both. A large change can cross several arenas,
    // with a message for each step.
    if (BelongsLower())
        while (BelongsLower())
            MoveDown();
    else
        while (BelongsHigher())
            MoveUp();
    // Comes after the moves, so a listener who asks for the arena finds the new one.
    OnScoreChange(change);
}

bool PlayerDetailsService::BelongsLower() const
{
    const int rank = CurrentArenaRank();
    // Rank 1 is the lowest to fall to, and rank 0 is left alone.
    return rank > 1 && Score() < m_Ranks->GetRange(rank).TrophiesFrom;
}

bool PlayerDetailsService::BelongsHigher() const
{
    const int rank = CurrentArenaRank();
    // The last arena can be left upwards too: if its rank is 10, the player can reach 11, which
    // counts as finished and goes no further. Exactly TrophiesTo is enough to move up.
    return rank <= m_Ranks->LastArena().Rank && Score() >= m_Ranks->GetRange(rank).TrophiesTo;
}

void PlayerDetailsService::MoveDown()
{
    ArenaProgressState& arena = m_Progress->Progress().ArenaProgres;
    // The highest arena reached stays as it is, so climbing back is not announced as new.
    const int left = arena.ArenaRank--;
    Orlamet::Messages::Publish(ChannelId::ARENA_MOVED, PlayerMovedArenaArgs{.Current = left, .MovedTo = left - 1});
}

void PlayerDetailsService::MoveUp()
{
    ArenaProgressState& arena = m_Progress->Progress().ArenaProgres;
    const int reached = ++arena.ArenaRank;
    // Compared before the maximum is raised in the next line, after which it could not be true.
    const bool isNew = reached > arena.MaxArenaReached;
    arena.MaxArenaReached = std::max(arena.MaxArenaReached, reached);
    const PlayerMovedArenaArgs move{.Current = reached - 1,
                                    .MovedTo = reached,
                                    .IsNewArena = isNew,
                                    .MaxReached = arena.MaxArenaReached,
                                    .Finished = reached > m_Ranks->LastArena().Rank};
    Orlamet::Messages::Publish(ChannelId::ARENA_MOVED, move);
}

void PlayerDetailsService::ChangeUsername(std::string newUsername)
{
    newUsername = CleanUsername(newUsername);
    if (newUsername.empty())
        return;
    // The new name is in place before the event, which carries the old one.
    const std::string former = std::exchange(m_Data.Username, std::move(newUsername));
    Save();
    OnUsernameChanged(former);
}

}
