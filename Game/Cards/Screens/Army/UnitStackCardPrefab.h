#pragma once

#include "Game/Cards/Screens/Army/StackCardFace.h"
#include "Game/Cards/Screens/Faces/ConcreteCardPrefab.h"
#include "Packages/Services/IIdentificable.h"

namespace Vardun
{

class CombatModifiersPanel;
class ICombatModification;

/// A stack of the player's army, in a list or in a slot.
class UnitStackCardPrefab final : public ConcreteCardPrefab, public StackCardFace, public Orlamet::IIdentificable
{
public:
    static constexpr int NotNumbered = -1;

    int OrderIndex = NotNumbered; // its place when a popup walks through the army
    Engine::Event<UnitStackCardPrefab&> OnCardClick;

    /// Always that of its stack.
    int Id() const override { return StackCard().Id; }
    void SetId(int id) override {}

    /// Takes off the badges, and lets go of the timer.
    void SetUnitCard(const ArmyStackCard& card);
    void AddCombatModificator(const ICombatModification& modificator);
    void Click() override;

private:
    Engine::Ref<CombatModifiersPanel> CombatModifiers;
    Engine::Ref<Engine::SceneObject> PromotionIcon;

    BOOST_DESCRIBE_CLASS(UnitStackCardPrefab, (ConcreteCardPrefab, StackCardFace), (), (),
                         (CombatModifiers, PromotionIcon))
};

/// How a list of stacks is sorted; always the highest first.
enum class CardOrder
{
    Power = 0,
    Level = 1,
    Rarity = 2
};

/// What an order compares. Powers that differ by a fraction are equal, and an unknown order is that of power.
std::int64_t SortKeyOf(const UnitStackCardPrefab& card, CardOrder order);

}
