#pragma once

#include "Game/Battle/Setup/CombatSetup.h"
#include "Game/Battle/Units/Armies.h"
#include "Game/Battle/VardunPlayer.h"

namespace Vardun
{

/// A side with its army. Its stacks have no places of their own.
template <class TArmy>
class BasePlayerSetup : public IPlayerSetup
{
public:
    BasePlayerSetup(std::shared_ptr<VardunPlayer> player, std::shared_ptr<TArmy> units)
        : Units(std::move(units)), m_Player(std::move(player))
    {
        PlayerNumber = m_Player->PlayerNumber;
    }

    std::shared_ptr<TArmy> Units; // the hero's own, so that changes before the battle count

    IVardunPlayer& Player() const override { return *m_Player; }
    std::vector<std::shared_ptr<IUnitStack>> GetArmy() const override { return {Units->begin(), Units->end()}; }
    int GetUnitPosition(const IUnitTemplate& unitTemplate) const override { return -1; }

private:
    std::shared_ptr<VardunPlayer> m_Player;
};

/// One with plain stacks, without cards.
using VardunPlayerSetup = BasePlayerSetup<UnitArmy>;

}
