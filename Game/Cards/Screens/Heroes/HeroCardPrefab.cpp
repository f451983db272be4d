/*
 * Fills the tile of one hero and keeps him, so that a later call with the same hero reads his
 * values anew. The hero must not be null, for he is read at once. The header has to be there,
 * while the marks and the upgrade detail may be left out.
 */
#include "Game/Cards/Screens/Heroes/HeroCardPrefab.h"

#include "Engine/Types/Describe.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Cards/Screens/Faces/CardUpgradeDetail.h"
#include "Game/Cards/Screens/Faces/UnitUpgradePanel.h"
#include "Game/Cards/Screens/Heroes/HeroHeader.h"
#include "Game/Cards/Screens/OptionalViews.h"

ENGINE_TYPE(Vardun::HeroCardPrefab);

namespace Vardun
{

void HeroCardPrefab::SetHeroCard(std::shared_ptr<CardsPlayerHero> hero)
{
    m_Hero = std::move(hero);
    Header->SetHero(*m_Hero);
    if (LevelUpEffect)
        LevelUpEffect->Show(m_Hero->StatsToDistribute > 0);
    if (RankUpEffect)
        RankUpEffect->Show(m_Hero->IsUpgradable());
    if (UpgradeDetail)
        UpgradeDetail->SetUnit(*m_Hero);
    WriteOn(MannaText, HeroMana::TextOf(*m_Hero));
    WriteOn(RankText, m_Hero->Rank());
}

}
