#pragma once

#include <memory>
#include <vector>

#include "Engine/UI/DropDown.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"

namespace Vardun
{

class CardUnitStack;
class CardVardunPlayerSetup;
class IPlayerBrain;
class UnitCard;

/// One stack of a side, whose size and level are typed in. What is no number changes nothing.
class UnitStackSlot final : public Engine::Component
{
public:
    const UnitCard& Unit() const { return *m_Unit; }
    void SetUnit(const UnitCard& unit);
    /// A new one for each battle.
    std::shared_ptr<CardUnitStack> MakeStack() const;

    void SetStackValue(const std::string& text);
    void SetLevelValue(const std::string& text);
    void DeleteClick() { Engine::Destroy(&Owner()); }

private:
    Engine::Ref<Engine::Icon> m_Icon;
    Engine::Ref<Engine::Label> m_Label;
    const UnitCard* m_Unit = nullptr;
    int m_Count = 1;
    int m_Level = 1;

    BOOST_DESCRIBE_CLASS(UnitStackSlot, (Engine::Component), (SetStackValue, SetLevelValue, DeleteClick), (),
                         (m_Icon, m_Label))
};

/// One side of a battle that is put together: its hero, who plays it, and its stacks.
class PlayerUnitsSetupPanel final : public Engine::Component
{
public:
    static constexpr std::size_t MaxArmySize = 6;

    void Init();
    /// Not when the side has that kind already, or no room.
    void AddUnit(const UnitCard& unit);
    void ClearUnits();
    bool HasUnits() const { return !SlotsStack().empty(); }
    std::shared_ptr<CardVardunPlayerSetup> MakeSide() const;

private:
    std::vector<UnitStackSlot*> SlotsStack() const { return m_SlotParent->GetAllBelow<UnitStackSlot>(); }
    std::shared_ptr<IPlayerBrain> MakeBrain() const;

    int m_PlayerNumber = 0;
    Engine::Ref<UnitStackSlot> m_UnitPrefab;
    Engine::Ref<Engine::SceneObject> m_SlotParent;
    Engine::Ref<Engine::DropDown> m_BrainDropdown;
    Engine::Ref<Engine::DropDown> m_HeroDropdown;

    BOOST_DESCRIBE_CLASS(PlayerUnitsSetupPanel, (Engine::Component), (ClearUnits), (),
                         (m_PlayerNumber, m_UnitPrefab, m_SlotParent, m_BrainDropdown, m_HeroDropdown))
};

}
