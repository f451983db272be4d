#pragma once

#include "Game/Cards/CardInstance.h"

namespace Vardun
{

/// A card that carries the player's state itself, for a family without a collection of its own.
template <class TAttributes, class TState>
class GenericCard : public GameCard<TAttributes>
{
public:
    TState CurrentStats;
    VardunCardUpgrade CurrentUpgradeDetails;

    const TAttributes& CurrensAtributes() const { return this->GetCardAttributes(CurrentStats.Level); }
    bool IsUpgradable() const { return CurrentStats.IsUpgradable(CurrentUpgradeDetails); }
    bool IsFullyUpgraded() const { return CurrentStats.IsFullyUpgraded(CurrentUpgradeDetails); }

    void FromTemplate(const GameCard<TAttributes>& card) { LoadAbstractTemplate(card); }
    void UpdateState(TState currentState, VardunCardUpgrade upgradeDetails)
    {
        CurrentStats = std::move(currentState);
        CurrentUpgradeDetails = std::move(upgradeDetails);
    }

protected:
    virtual void LoadAbstractTemplate(const GameCard<TAttributes>& card) = 0;
    /// Takes a card's id and face, but not its levels.
    void CopyTemplate(const ScriptableGameCard& card) { ScriptableGameCard::operator=(card); }
};

/// A card, a state and the next level, held together by value.
template <class TCard>
struct VardunCard
{
    const TCard* Card = nullptr;
    GameCardDynamicStats CardStats;
    VardunCardUpgrade UpgradeDetails;

    int Id() const { return Card->Id(); }
    bool IsUpgradable() const { return CardStats.IsUpgradable(UpgradeDetails); }
    bool IsFullyUpgraded() const { return CardStats.IsFullyUpgraded(UpgradeDetails); }
};

using CardState = VardunCard<IGameCard>;

}
