/*
 * Fills a header with one arena's icon, name and number, and with its faction's art.
 */
#include "Game/Progress/Arena/Screens/ArenaHeader.h"

#include "Engine/Types/Describe.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Game/Battle/Setup/ArenaObject.h"
#include "Game/Battle/Setup/BattleEnvironmentSetup.h"
#include "Game/Cards/Fraction.h"
#include "Game/Progress/Arena/ArenaObjectRepository.h"
#include "Game/Progress/Arena/ArenaRankConfiguration.h"
#include "Game/Progress/Arena/Screens/FractionBanner.h"

namespace Vardun
{

ENGINE_TYPE(ArenaHeader);

void ArenaHeader::SetArena(int id)
{
    const ArenaObject& arena = *Arenas->GetObject(id)->Arena;
    ArenaIcon->SetPicture(arena.Icon);
    ArenaName->SetText(arena.Name);
    // With a last rank of 10, an id of 11 shows the number 10, though icon and name are those
    // looked up for 11.
    ArenaRank->SetText(std::to_string(std::min(id, m_Ranks->LastArena().Rank))); // the last stays his who has left it
    // Without a faction the field and the banners keep their present pictures.
    if (!arena.Fraction)
        return;
    m_Field->SetPicture(arena.Fraction->Art("hero-field"));
    for (const auto& banner : m_Banners)
        banner->SetFraction(*arena.Fraction);
}

}
