#pragma once

#include <functional>

#include "Engine/Objects/Component.h"
#include "Game/Core/IVardunGameContext.h"

namespace Vardun
{

class HeroArmyCardSlot;
class IPlayerArmy;
class IPlayerVardun;
class UnitArmyCardPanel;
class UnitStackCardPrefab;

/// The stacks that the hero does not lead, to put one into a slot of his army; or to empty that slot.
class UnitCardSelector final : public Engine::Component, public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

    /// `refreshed` gets each card when it has been filled.
    void ShowSelectorFor(HeroArmyCardSlot& slot, const std::function<void(UnitStackCardPrefab&)>& refreshed);
    void OnEmptyClick();
    void Hide();

private:
    void SelectorUnitClick(UnitStackCardPrefab& view);

    Engine::Ref<UnitArmyCardPanel> UnitCards;
    Engine::Ref<Engine::SceneObject> SelectorGraphic; // lies on the slot
    Engine::Ref<Engine::SceneObject> EmptyCardButton;
    Engine::Ref<Engine::SceneObject> m_NoOthers; // tells where units come from

    IPlayerArmy* m_PlayerArmy = nullptr;
    IPlayerVardun* m_PlayerVardun = nullptr;
    Engine::Ref<HeroArmyCardSlot> m_SlotChosen;

    BOOST_DESCRIBE_CLASS(UnitCardSelector, (Engine::Component), (OnEmptyClick, Hide), (),
                         (UnitCards, SelectorGraphic, EmptyCardButton, m_NoOthers))
};

}
