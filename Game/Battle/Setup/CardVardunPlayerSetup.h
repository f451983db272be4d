#pragma once

#include "Game/Battle/Setup/CombatSetup.h"
#include "Game/Battle/VardunPlayer.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"

namespace Vardun
{

/// A side with an army of cards. Its stacks stand in the order of the slots that its hero gives them.
class CardVardunPlayerSetup final : public IPlayerSetup
{
public:
    CardVardunPlayerSetup(std::shared_ptr<VardunPlayer> player, std::shared_ptr<UnitCardArmy> units)
        : Units(std::move(units)), m_Player(std::move(player))
    {
        PlayerNumber = m_Player->PlayerNumber;
    }

    std::shared_ptr<UnitCardArmy> Units; // the hero's own, so that changes before the battle count

    IVardunPlayer& Player() const override { return *m_Player; }
    std::vector<std::shared_ptr<IUnitStack>> GetArmy() const override { return {Units->begin(), Units->end()}; }
    int GetUnitPosition(const IUnitTemplate& unitTemplate) const override
    {
        const auto* hero = dynamic_cast<const CardsPlayerHero*>(&m_Player->PlayerHero());
        const bool hasSlot = hero && hero->StackPositions().contains(unitTemplate.Id());
        return hasSlot ? hero->StackPositions().at(unitTemplate.Id()) : -1;
    }

private:
    std::shared_ptr<VardunPlayer> m_Player;
};

}
