#pragma once

#include "Game/Cards/Screens/Army/HeroArmyCardsPanel.h"
#include "Game/Cards/Screens/Army/UnitArmyCardPrefab.h"
#include "Packages/Panels/DragHandler.h"

namespace Engine
{
class ScrollArea;
}

namespace Orlamet
{
class SoundEffect;
}

namespace Vardun
{

struct CardDragFinished
{
    UnitArmyCardPrefab& Card;
    HeroArmyCardSlot* Slot;   // none when it was dropped anywhere else
    bool IsBrokenOff = false; // it was not dropped at all
};

/// Lets the player carry the chosen card to a slot. It lies on that card, which moves in and out of the list.
class UnitArmyDragPanel final : public Orlamet::DragHandler<UnitArmyCardPrefab, HeroArmyCardSlot>
{
public:
    Engine::Event<UnitArmyCardPrefab&> OnDragStartedEvent;
    Engine::Event<const CardDragFinished&> OnDragFinishedEvent;

    /// A second finger may have put the card back since the first one was laid on it.
    bool WantsDrag(const Engine::Pointer& pointer) const override;

private:
    void OnDragStarted(UnitArmyCardPrefab& card, const Engine::Pointer& pointer) override;
    void OnDragging(UnitArmyCardPrefab& card, const Engine::Pointer& pointer) override;
    void OnSucesfullDragFinished(UnitArmyCardPrefab& card, HeroArmyCardSlot& slot,
                                 const Engine::Pointer& pointer) override;
    void OnUnSucesfullDragFinished(UnitArmyCardPrefab& card, const Engine::Pointer& pointer) override;
    void Finish(const CardDragFinished& drag);

    Engine::Ref<Orlamet::SoundEffect> DragStartSound;
    Engine::Ref<Orlamet::SoundEffect> DragEndSound;
    Engine::Ref<Engine::ScrollArea> BlockingScroller;

    BOOST_DESCRIBE_CLASS(UnitArmyDragPanel, (DragHandler), (), (), (DragStartSound, DragEndSound, BlockingScroller))
};

}
