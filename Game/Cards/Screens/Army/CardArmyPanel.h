#pragma once

#include "Engine/Events/Event.h"
#include "Engine/Objects/Component.h"
#include "Game/Cards/Screens/Details/CardScreenNavigationData.h"
#include "Game/Core/IVardunGameContext.h"

namespace Vardun
{

class HeroArmyCardSlot;
class HeroArmyCardsPanel;
class IPlayerArmy;
class IPlayerVardun;
class IPowerCalculatorService;
class IScreenHolderLocator;
class ITooltipService;
class IVardunConfiguration;
class IVardunUnitCardService;
class LockedCardsPanel;
class UnitArmyCardPanel;
class UnitArmyCardPrefab;
class UnitArmyDragPanel;
class UnitStackCardPrefab;
struct CardDragFinished;

/// The tab of the army, where the player decides which stacks ride with his hero. Every change of a slot is saved at
/// once.
class CardArmyPanel final : public Engine::Component,
                            public IInitializableContext,
                            public Orlamet::IStarteable,
                            public INavigationIndexChangedHandler
{
public:
    Engine::Ref<UnitArmyCardPrefab> SelectDetailObject; // the only card that can be dragged
    Engine::Ref<UnitArmyCardPanel> UnitCards;
    Engine::Ref<HeroArmyCardsPanel> HeroArmy;
    Engine::Event<UnitStackCardPrefab&> OnSelectedCard;

    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}
    void OnStart() override { FillCards(); }

    void FillCards();
    void OnHeroChanged();
    /// Shows a stack anew, in the list and in its slot.
    void Refresh(const ArmyStackCard& stack);

    /// As if the player had tapped it; -1 is the slot of a card in the list.
    UnitArmyCardPrefab& SelectCard(const ArmyStackCard& card, UnitStackCardPrefab& instance, int slotIndex);
    /// Only lays the large card over the stack's card in the list.
    UnitArmyCardPrefab& SelectCard(const ArmyStackCard& card);
    void Deselect();

    /// The popup walks through the slots first, then through the list.
    ListedCard OnIndexChanged(int index) override;

private:
    void FillArmy();
    void ShowInSlot(HeroArmyCardSlot& slot, const ArmyStackCard& stack);
    void FillSortOptions();
    void SortCards();
    void Renumber();

    void ListClicked(UnitStackCardPrefab& card);
    void SlotClicked(HeroArmyCardSlot& slot);
    void SlotFilled(HeroArmyCardSlot& slot);
    void SlotEmptied(HeroArmyCardSlot& slot);
    void UseOrDrop();
    void DragStarted();
    void DragFinished(const CardDragFinished& drag);
    void Drop(const ArmyStackCard& dragged, HeroArmyCardSlot* source, HeroArmyCardSlot* target);

    void ShowInfo();
    void ShowLockedInfo(const std::shared_ptr<const IGameCard>& card);
    void Upgraded(const ArmyStackCard& stack);
    void StopListeningToPopup();

    Engine::Ref<UnitArmyDragPanel> UnitDrag;
    Engine::Ref<LockedCardsPanel> LockedUnits;

    IPlayerArmy* m_PlayerArmy = nullptr;
    IPlayerVardun* m_PlayerVardun = nullptr;
    IVardunUnitCardService* m_UnitCardService = nullptr;
    IPowerCalculatorService* m_PowerCalculator = nullptr;
    IVardunConfiguration* m_Configuration = nullptr;
    ITooltipService* m_TooltipService = nullptr;
    IScreenHolderLocator* m_Screens = nullptr;

    BOOST_DESCRIBE_CLASS(CardArmyPanel, (Engine::Component), (SelectDetailObject, UnitCards, HeroArmy), (),
                         (UnitDrag, LockedUnits))
};

}
