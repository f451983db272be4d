/*
 * Declares a tile that shares its hero with the rest of the game and reports a tap by handing
 * itself to the listeners. They read the hero from the tile, so SetHeroCard has to come before the
 * first tap.
 */
#pragma once

#include <memory>

#include "Engine/Events/Event.h"
#include "Engine/Objects/Component.h"
#include "Packages/Services/IIdentificable.h"

namespace Engine
{
class Label;
}

namespace Vardun
{

class CardsPlayerHero;
class CardUpgradeDetail;
class HeroHeader;
class UnitUpgradePanel;

/// A hero of the roster, with marks for what waits for him.
class HeroCardPrefab final : public Engine::Component, public Orlamet::IIdentificable
{
public:
    Engine::Ref<HeroHeader> Header;
    Engine::Ref<CardUpgradeDetail> LevelUpEffect; // points to spend
    Engine::Ref<CardUpgradeDetail> RankUpEffect;
    Engine::Event<HeroCardPrefab&> OnCardClick;

    // PlayerVardunPanel finds a tile by comparing this with the id of a hero. SetHeroCard does not
    // set it, so it has to be given through SetId.
    int Id() const override { return m_CardId; }
    void SetId(int id) override { m_CardId = id; }

    const std::shared_ptr<CardsPlayerHero>& HeroCard() const { return m_Hero; }
    void SetHeroCard(std::shared_ptr<CardsPlayerHero> hero);
    // Passes the tile and not just the hero, because VardunPanel lays its selector over the tile's
    // owner.
    void Click() { OnCardClick(*this); }

private:
    Engine::Ref<UnitUpgradePanel> UpgradeDetail;
    Engine::Ref<Engine::Label> MannaText;
    Engine::Ref<Engine::Label> RankText;

    std::shared_ptr<CardsPlayerHero> m_Hero;
    int m_CardId = 0;

    BOOST_DESCRIBE_CLASS(HeroCardPrefab, (Engine::Component), (Header, LevelUpEffect, RankUpEffect, Click), (),
                         (UpgradeDetail, MannaText, RankText))
};

}
