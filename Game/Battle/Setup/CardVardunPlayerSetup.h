#pragma once

#include "Game/Battle/Setup/CombatSetup.h"
#include "Game/Battle/VardunPlayer.h"
#include "Game/Cards/Units/UnitCard.h"

namespace Vardun
{

/// A side with an army of cards. Its stacks take their places in the army's order.
class CardVardunPlayerSetup final : public IPlayerSetup
{
public:
    CardVardunPlayerSetup(std::shared_ptr<VardunPlayer> player, std::vector<std::shared_ptr<CardUnitStack>> units)
        : Units(std::move(units)), m_Player(std::move(player))
    {
        PlayerNumber = m_Player->PlayerNumber;
        MaxArmySize = static_cast<int>(Units.size());
    }

    std::vector<std::shared_ptr<CardUnitStack>> Units;

    IVardunPlayer& Player() const override { return *m_Player; }
    std::vector<std::shared_ptr<IUnitStack>> GetArmy() const override { return {Units.begin(), Units.end()}; }
    int GetUnitPosition(const IUnitTemplate& unitTemplate) const override
    {
        const auto own =
            std::ranges::find(Units, unitTemplate.Id(), [](const auto& stack) { return stack->CardTemplate().Id(); });
        return own == Units.end() ? -1 : static_cast<int>(own - Units.begin());
    }

private:
    std::shared_ptr<VardunPlayer> m_Player;
};

}
