/*
 * Declares a selectable card that holds one hero at a time and raises a separate event for a tap
 * on the card, on its use button and on its info button. Each event carries the held hero, so
 * listeners need not ask the card for him.
 */
#pragma once

#include <memory>

#include "Game/Cards/Screens/Lists/SelectableCardPrefab.h"
#include "Packages/Services/IIdentificable.h"

namespace Engine
{
class Graphic;
class Label;
}

namespace Vardun
{

class CardsPlayerHero;
class HeroHeader;
class UnitUpgradePanel;

/// The card that is laid over the hero whom the player has tapped.
class HeroCardSelector final : public SelectableCardPrefab, public Orlamet::IIdentificable, public IRaycaster
{
public:
    using HeroPtr = std::shared_ptr<CardsPlayerHero>;

    // Listeners get a reference to the pointer that the card holds. One that gives the card
    // another hero changes what that reference shows.
    Engine::Event<const HeroPtr&> OnCardClick;
    Engine::Event<const HeroPtr&> OnUseClick;
    Engine::Event<const HeroPtr&> OnInfoClick;

    int Id() const override { return m_CardId; }
    void SetId(int id) override { m_CardId = id; }

    const HeroPtr& Card() const { return m_Card; }
    /// Deselects it, too.
    void SetHeroCard(HeroPtr hero);

    /// Points to spend count as an upgrade, too.
    void Select() override;
    void Click() override;
    void UseClick() override { OnUseClick(m_Card); }
    void InfoClick() override;
    void Raycast(bool turnOn) override;

private:
    Engine::Ref<Engine::Label> Mana;
    Engine::Ref<Engine::Label> Rank;
    // The type is qualified because the member bears the same name, which would otherwise change
    // its meaning inside the class.
    Engine::Ref<Vardun::HeroHeader> HeroHeader;
    Engine::Ref<UnitUpgradePanel> CardUpgradeDetail;
    Engine::Ref<Engine::Graphic> background;

    HeroPtr m_Card;
    int m_CardId = 0;

    BOOST_DESCRIBE_CLASS(HeroCardSelector, (SelectableCardPrefab), (), (),
                         (Mana, Rank, HeroHeader, CardUpgradeDetail, background))
};

}
