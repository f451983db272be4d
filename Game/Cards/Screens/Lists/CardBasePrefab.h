/*
 * Ties a selectable tile to one shared card and turns its taps into events that carry that card.
 * SetCard stores the card, redraws the header, level and upgrade views from it and closes the
 * tile; Select later asks the same card which button to show. SetCard must therefore come before
 * Select, and its card may not be null.
 */
#pragma once

#include <memory>

#include "Engine/UI/Canvas.h"
#include "Game/Cards/Screens/Faces/CardUpgradeDetail.h"
#include "Game/Cards/Screens/Faces/GameCardHeader.h"
#include "Game/Cards/Screens/Faces/UnitLevelPanel.h"
#include "Game/Cards/Screens/Lists/SelectableCardPrefab.h"
#include "Packages/Services/IIdentificable.h"

namespace Vardun
{

/// An owned unit or spell that can be chosen, and then used, looked at or upgraded.
template <class TCard>
class CardBasePrefab : public SelectableCardPrefab, public Orlamet::IIdentificable, public IRaycaster
{
public:
    using CardPtr = std::shared_ptr<TCard>;

    Engine::Event<const CardPtr&> OnCardClick; // for its kinds to raise
    Engine::Event<const CardPtr&> OnUseClick;
    Engine::Event<const CardPtr&> OnInfoClick;

    const CardPtr& Card() const { return m_Card; }
    int Id() const override { return m_CardId; }
    void SetId(int id) override { m_CardId = id; }

    /// Deselects it, too.
    void SetCard(CardPtr card)
    {
        m_Card = std::move(card);
        CardDetails->ShowOwned(*m_Card);
        LevelPanel->Show(*m_Card);
        CardUpgradeDetail->Show(*m_Card);
        Deselect();
    }

    void Select() override
    {
        // The base shows the details button, so the upgrade choice has to follow it or both could
        // be visible.
        SelectableCardPrefab::Select();
        OfferUpgrade(m_Card->IsUpgradable());
    }

    // Handlers get their own pointer, so one that calls SetCard on this tile does not change the
    // card under the other handlers.
    void UseClick() override { OnUseClick(CardPtr(m_Card)); }

    void InfoClick() override
    {
        // Closes the tile first, so handlers find it deselected.
        SelectableCardPrefab::InfoClick();
        OnInfoClick(CardPtr(m_Card));
    }

    void Raycast(bool turnOn) override
    {
        if (raycaster)
            raycaster->SetCatchesPointer(turnOn);
    }

private:
    Engine::Ref<GameCardHeader> CardDetails;
    Engine::Ref<UnitLevelPanel> LevelPanel;
    Engine::Ref<Vardun::CardUpgradeDetail> CardUpgradeDetail;
    Engine::Ref<Engine::FadeGroup> raycaster; // of all that catches the pointer

    CardPtr m_Card;
    int m_CardId = 0;

    BOOST_DESCRIBE_CLASS(CardBasePrefab, (SelectableCardPrefab), (), (),
                         (CardDetails, LevelPanel, CardUpgradeDetail, raycaster))
};

}
