#pragma once

#include <memory>

#include "Game/Cards/CardUpgrades.h"

namespace Vardun
{

/// What the player has of a card.
struct GameCardDynamicStats
{
    int Id = 0;
    int Count = 0; // copies
    int Level = 1;

    bool IsFullyUpgraded(const VardunCardUpgrade& next) const { return Level >= next.MaxLevel; }
    /// The price is not asked here.
    bool IsUpgradable(const VardunCardUpgrade& next) const
    {
        return !IsFullyUpgraded(next) && Count >= next.CardsNeededForNextLevel;
    }

    static constexpr Engine::StoredName StoredNames[] = {{"Id", "id"}, {"Count", "count"}, {"Level", "level"}};
    static constexpr Engine::StoredName FormerNames[] = {{"Id", "Id"}, {"Count", "Count"}, {"Level", "Level"}};

    BOOST_DESCRIBE_CLASS(GameCardDynamicStats, (), (Id, Count, Level), (), ())
};

/// A card in the player's hands: a unit, a spell or a hero.
class IConcreteCard : public IGameCard
{
public:
    virtual GameCardDynamicStats CurrentState() const = 0;
    virtual const VardunCardUpgrade& UpgradeDetails() const = 0;
    /// There is a next level, and there are enough copies for it.
    virtual bool IsUpgradable() const { return CurrentState().IsUpgradable(UpgradeDetails()); }
    virtual bool IsFullyUpgraded() const { return CurrentState().IsFullyUpgraded(UpgradeDetails()); }
};

/// A card with what the player has of it. Count and level follow the collection; the details of the next level are
/// those of the moment when it was made, or last given to its service for a change.
template <class TCard, class TState>
class CardInstance : public IConcreteCard
{
public:
    using Definition = TCard;
    using State = TState;

    void Setup(const TCard& card, std::shared_ptr<const TState> stats, VardunCardUpgrade upgradeDetails)
    {
        m_Card = &card;
        m_CurrentStats = std::move(stats);
        m_UpgradeDetails = std::move(upgradeDetails);
    }

    const TCard& Card() const { return *m_Card; }
    const TState& CurrentStats() const { return *m_CurrentStats; }
    const auto& CurrentAtributes() const { return m_Card->GetCardAttributes(m_CurrentStats->Level); }

    int Id() const override { return m_Card->Id(); }
    std::string Name() const override { return m_Card->Name(); }
    std::string Description() const override { return m_Card->Description(); }
    const Engine::Sprite* Icon() const override { return m_Card->Icon(); }
    const GameCardType* Type() const override { return m_Card->Type(); }
    const GameCardRarity* Rarity() const override { return m_Card->Rarity(); }
    GameCardDynamicStats CurrentState() const override { return *m_CurrentStats; }
    const VardunCardUpgrade& UpgradeDetails() const override { return m_UpgradeDetails; }

private:
    const TCard* m_Card = nullptr;
    std::shared_ptr<const TState> m_CurrentStats;
    VardunCardUpgrade m_UpgradeDetails;
};

/// A card that the player does not have.
struct UnOwnedVardunCard
{
    std::shared_ptr<const IGameCard> Card;
    bool Unlocked = false; // he may find it
    int UnlockRank = 1;    // the arena from which he may

    int Id() const { return Card->Id(); }

    /// The content store keeps the card.
    static UnOwnedVardunCard Of(const ScriptableGameCard& card, int unlockRank, int arenaRankReached)
    {
        return {{std::shared_ptr<void>(), &card}, arenaRankReached >= unlockRank, unlockRank};
    }
};

}
