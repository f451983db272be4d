#pragma once

#include <memory>

#include "Engine/Events/Event.h"
#include "Engine/Objects/Component.h"

namespace Engine
{
class Label;
}

namespace Vardun
{

class CombatModifiersPanel;
class ICombatModification;
class IUnitStack;
class UnitSlot;

/// Any stack: its unit and its count.
class UnitStackDisplay : public Engine::Component
{
public:
    using StackPtr = std::shared_ptr<const IUnitStack>;

    const StackPtr& Stack() const { return m_Stack; }
    virtual void SetUnit(StackPtr stack);

private:
    Engine::Ref<UnitSlot> Slot;
    Engine::Ref<Engine::Label> CountText;
    StackPtr m_Stack;

    BOOST_DESCRIBE_CLASS(UnitStackDisplay, (Engine::Component), (), (), (Slot, CountText))
};

/// With badges for the rules of the battle that hold for it. A new stack has none.
class UnitTemplateStackDisplay final : public UnitStackDisplay
{
public:
    void SetUnit(StackPtr stack) override;
    void AddCombatModificator(const ICombatModification& modification);

private:
    Engine::Ref<CombatModifiersPanel> CombatModifiers;

    BOOST_DESCRIBE_CLASS(UnitTemplateStackDisplay, (UnitStackDisplay), (), (), (CombatModifiers))
};

/// One that can be tapped and removed.
class HeroArmyUnitSlot final : public UnitStackDisplay
{
public:
    Engine::Event<const StackPtr&> OnRemoveClick;
    Engine::Event<const StackPtr&> OnUnitClick;

    void RemoveClick() { OnRemoveClick(Stack()); }
    void UnitClick() { OnUnitClick(Stack()); }

private:
    BOOST_DESCRIBE_CLASS(HeroArmyUnitSlot, (UnitStackDisplay), (RemoveClick, UnitClick), (), ())
};

}
