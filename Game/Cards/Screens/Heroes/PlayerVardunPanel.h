#pragma once

#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Cards/Screens/Heroes/HeroCardPrefab.h"
#include "Packages/Panels/GenericRecyclablePrefabPanel.h"

namespace Vardun
{

/// The heroes that the player has.
class PlayerVardunPanel final
    : public Orlamet::GenericRecyclablePrefabPanel<std::shared_ptr<CardsPlayerHero>, HeroCardPrefab>
{
public:
    Engine::Event<HeroCardPrefab&> OnCardClick;

    /// -1 for one who has no card here.
    int GetIndex(const IPlayerHero& hero) const;
    void Refresh(const IPlayerHero& hero);
    /// The card of the one who leads is hidden.
    void RefreshFilled(const IPlayerHero& hero, bool filled);

private:
    void SetupPrefab(const std::shared_ptr<CardsPlayerHero>& hero, HeroCardPrefab& tile) override;
    void UpdatePrefab(const std::shared_ptr<CardsPlayerHero>& hero, HeroCardPrefab& tile) override;

    BOOST_DESCRIBE_CLASS(PlayerVardunPanel, (GenericRecyclablePrefabPanel), (), (), ())
};

}
