/*
 * Paints one row of the league table and reports clicks on it. GetItem finds the table entry for
 * an index, SetUpItem copies an entry into m_Row and fills the labels and pictures from it, and
 * OnClick sends that copy to the event that the rows share. SetLeaderboard has to come first,
 * since both lookups go through the service.
 */
#include "Game/Progress/League/Screens/PlayerLeaderboardRowScript.h"

#include "Engine/Types/Describe.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Game/Cards/Fraction.h"
#include "Game/Progress/Arena/Screens/FractionBanner.h"
#include "Game/Progress/League/PlayerLeaderboardService.h"
#include "Packages/Logging/LoggingConfiguration.h"
#include "Packages/Messages/HashString.h"
#include "Packages/ScriptableAssets/GraphicLookups.h"
#include "Packages/Utilities/Text/NumberTexts.h"

namespace Vardun
{

ENGINE_TYPE(PlayerLeaderboardRowScript);

PlayerLeaderboardScore* PlayerLeaderboardRowScript::GetItem(int index)
{
    // An index outside the table throws; a negative one becomes a huge size in the cast and throws
    // too.
    return m_PlayerLeaderboardService->LeaderBoard()->Players.at(static_cast<std::size_t>(index)).get();
}

void PlayerLeaderboardRowScript::SetUpItem(PlayerLeaderboardScore* row)
{
    m_Row = *row;
    const bool isOwn = m_Row == *m_PlayerLeaderboardService->LeaderBoard()->Player;
    RankLabel->SetText(Orlamet::AddOrdinal(m_Row.Rank()));
    UsernameLabel->SetText(m_Row.Username);
    ScoreText->SetText(Orlamet::WhiteSpaceFormat(m_Row.Score));
    Background->SetPicture(BackgroundGraphic->GetGraphic(isOwn));
    RankUpImage->Owner().SetActive(m_Row.Move() == LeaderboardMove::Up);

    const Engine::Sprite* seal = m_Seals->GetGraphic(m_Row.Rank());
    m_Seal->SetPicture(seal);
    m_Seal->Owner().SetActive(seal != nullptr);
    const auto hash = static_cast<std::uint32_t>(Orlamet::GetDeterministicHashCode(m_Row.Username));
    // The player's own row wears the first entry, while a rival's name leads to the same entry as
    // long as the list keeps its size. With four entries a hash of 10 picks index 2. The list must
    // not be empty, as its size is the divisor.
    IconImage->SetFraction(*m_Fractions[isOwn ? 0 : hash % m_Fractions.size()]);
}

void PlayerLeaderboardRowScript::OnClick()
{
    Orlamet::LogOf<PlayerLeaderboardRowScript>().Debug("Click ", m_Row.Username);
    OnLeaderboardRowClick(*this, m_Row);
}

}
