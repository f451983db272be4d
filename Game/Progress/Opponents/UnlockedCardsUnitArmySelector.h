#pragma once

#include <vector>

namespace Orlamet
{
class IRandom;
}

namespace Vardun
{

class CardUnlocking;
class UnitCard;
struct ArmySelector;

/// Chooses the kinds of units that an opponent's army is made from.
class IUnitArmySelector
{
public:
    using Cards = std::vector<const UnitCard*>;
    static constexpr int AllCards = -1;

    virtual ~IUnitArmySelector() = default;
    virtual Cards GetAvailableCards(int rank, int slotCount, Orlamet::IRandom* random) const = 0;
    /// First the types that the selector asks for, as far as there are any.
    virtual Cards GetAvailableCards(const ArmySelector& selector, int rank, int slotCount,
                                    Orlamet::IRandom* random) const = 0;
};

/// Opponents are one arena ahead: they field what the player will unlock next, too.
class UnlockedCardsUnitArmySelector final : public IUnitArmySelector
{
public:
    explicit UnlockedCardsUnitArmySelector(const CardUnlocking& unlocks) : m_Unlocks(unlocks) {}

    Cards GetAvailableCards(int rank, int slotCount, Orlamet::IRandom* random) const override;
    Cards GetAvailableCards(const ArmySelector& selector, int rank, int slotCount,
                            Orlamet::IRandom* random) const override;

private:
    const CardUnlocking& m_Unlocks;
};

}
