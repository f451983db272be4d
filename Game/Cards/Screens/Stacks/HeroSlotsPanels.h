/*
 * Lays out a hero's slots: filled ones, then empty ones, then locked ones up to a maximum. The
 * template does this in Init and takes it down in Clear, while the two panels at the end choose
 * the item and slot types and add the tap events. Filled slots are left to the base panel; the
 * others are tracked in m_EmptySlots.
 */
#pragma once

#include "Game/Battle/Spells/SpellBook.h"
#include "Game/Cards/Screens/Spells/HeroSpellPrefab.h"
#include "Game/Cards/Screens/Stacks/UnitStackDisplay.h"
#include "Packages/Panels/GenericItemPanel.h"

namespace Vardun
{

/// A slot that holds nothing.
class EmptyArmySlot final : public Engine::Component
{
public:
    // Continues the count of the filled slots: after 3 units the first empty slot has 4.
    int Index = 0; // from 1

    // Nothing here hides the image again, so a locked slot stays locked until it is replaced.
    void Locked() { LockedImage->SetActive(true); }

private:
    Engine::Ref<Engine::SceneObject> LockedImage;

    BOOST_DESCRIBE_CLASS(EmptyArmySlot, (Engine::Component), (), (), (LockedImage))
};

/// What a hero carries, followed by his empty slots and then by those that he has yet to earn.
template <class T, class TPrefab>
class HeroSlotsPanel : public Orlamet::GenericItemPanel<T, TPrefab>
{
public:
    const std::vector<Engine::Ref<EmptyArmySlot>>& EmptySlots() const { return m_EmptySlots; }

    // With 3 units, a hero size of 5 and a maximum of 7, slots 4 and 5 are open and 6 and 7
    // locked. When the units already reach the maximum, no slot is added.
    void Init(const std::vector<T>& units, int heroArmySize, int maxArmySize)
    {
        // The base depends on the template parameters, so its members are found only through
        // `this->`.
        this->Create(units);
        for (int index = static_cast<int>(units.size()) + 1; index <= maxArmySize; index++)
        {
            // Without a PanelContent the copies go directly below the panel's own object.
            EmptyArmySlot& slot =
                Engine::MakeCopy(*EmptySlotPrefab, this->PanelContent ? this->PanelContent.Get() : &this->Owner());
            slot.Index = index;
            if (index > heroArmySize)
                slot.Locked();
            m_EmptySlots.push_back(&slot);
        }
    }

    // Overrides the base, so that clearing through it removes the empty slots as well.
    void Clear() override
    {
        Panel::Clear();
        // The member is emptied before the first slot is destroyed, so it never lists slots that
        // are already going.
        for (const Engine::Ref<EmptyArmySlot>& slot : std::exchange(m_EmptySlots, {}))
            Engine::Destroy(&slot->Owner());
    }

private:
    using Panel = Orlamet::GenericItemPanel<T, TPrefab>;

    Engine::Ref<EmptyArmySlot> EmptySlotPrefab;
    std::vector<Engine::Ref<EmptyArmySlot>> m_EmptySlots;

    BOOST_DESCRIBE_CLASS(HeroSlotsPanel, (Panel), (), (), (EmptySlotPrefab))
};

class HeroArmyPanel final : public HeroSlotsPanel<UnitStackDisplay::StackPtr, HeroArmyUnitSlot>
{
public:
    Engine::Event<const UnitStackDisplay::StackPtr&> OnRemoveClick;
    Engine::Event<const UnitStackDisplay::StackPtr&> OnUnitClick;

private:
    void SetupPrefab(const UnitStackDisplay::StackPtr& stack, HeroArmyUnitSlot& slot) override;

    BOOST_DESCRIBE_CLASS(HeroArmyPanel, (HeroSlotsPanel), (), (), ())
};

class HeroSpellsPanel final : public HeroSlotsPanel<DynamicHeroSpell, HeroSpellSlot>
{
public:
    Engine::Event<const DynamicHeroSpell&> OnRemoveClick;
    Engine::Event<const DynamicHeroSpell&> OnSpellClick;

private:
    void SetupPrefab(const DynamicHeroSpell& spell, HeroSpellSlot& slot) override;

    BOOST_DESCRIBE_CLASS(HeroSpellsPanel, (HeroSlotsPanel), (), (), ())
};

}
