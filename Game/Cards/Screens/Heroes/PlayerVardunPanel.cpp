/*
 * Keeps the tiles of the player's heroes, finds them by hero id and passes their taps on. A hero
 * without a tile is passed over by the refreshing calls.
 */
#include "Game/Cards/Screens/Heroes/PlayerVardunPanel.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::PlayerVardunPanel);

namespace Vardun
{

int PlayerVardunPanel::GetIndex(const IPlayerHero& hero) const
{
    const auto tile = std::ranges::find(m_Instances, hero.Id(), &HeroCardPrefab::Id);
    return tile == m_Instances.end() ? -1 : static_cast<int>(tile - m_Instances.begin());
}

void PlayerVardunPanel::Refresh(const IPlayerHero& hero)
{
    // Gives the tile its own hero again to repaint it. The parameter is a copy, so the tile can
    // safely assign it over its own pointer.
    if (HeroCardPrefab* tile = InstanceOf(hero.Id()))
        tile->SetHeroCard(tile->HeroCard());
}

void PlayerVardunPanel::RefreshFilled(const IPlayerHero& hero, bool filled)
{
    if (HeroCardPrefab* tile = InstanceOf(hero.Id()))
        tile->Owner().SetActive(!filled);
}

void PlayerVardunPanel::SetupPrefab(const std::shared_ptr<CardsPlayerHero>& hero, HeroCardPrefab& tile)
{
    tile.SetHeroCard(hero);
    tile.OnCardClick.Add(this, [this](HeroCardPrefab& tapped) { OnCardClick(tapped); });
}

void PlayerVardunPanel::UpdatePrefab(const std::shared_ptr<CardsPlayerHero>& hero, HeroCardPrefab& tile)
{
    tile.SetHeroCard(hero);
    // RefreshFilled may have hidden this tile for an earlier leader, so it has to be shown again.
    tile.Owner().SetActive(true);
}

}
