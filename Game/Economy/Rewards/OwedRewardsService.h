#pragma once

#include <optional>
#include <vector>

#include "Game/Core/AppUpdate.h"
#include "Game/Progress/Arena/ArenaMessages.h"
#include "Packages/Persistence/PersistentObjectBase.h"
#include "Packages/Services/Lifecycle.h"

namespace Vardun
{

struct OwedChest
{
    int Id = 0;
    int Rank = 0;

    BOOST_DESCRIBE_CLASS(OwedChest, (), (Id, Rank), (), ())
};

/// So much of a currency or a card, which is named by its path in the content.
struct OwedAmount
{
    std::string Of;
    int Amount = 0;

    BOOST_DESCRIBE_CLASS(OwedAmount, (), (Of, Amount), (), ())
};

/// What a battle has brought, until its result has been seen.
struct OwedBattle
{
    int HeroExperience = 0;
    std::vector<OwedAmount> Currencies; // all others
    std::vector<OwedAmount> Cards;
    std::vector<OwedChest> Chests;
    int MapId = -1; // where a foe was beaten, and which
    int InteractableId = -1;

    BOOST_DESCRIBE_CLASS(OwedBattle, (), (HeroExperience, Currencies, Cards, Chests, MapId, InteractableId), (), ())
};

/// The saved record.
struct OwedRewards
{
    std::vector<PlayerMovedArenaArgs> NewArenas;
    std::vector<LeaderboardFinishedArgs> Leagues;
    std::vector<AppUpdate> Updates;
    std::optional<OwedBattle> EventBattle; // any but the arena's; the name is that of older games

    BOOST_DESCRIBE_CLASS(OwedRewards, (), (NewArenas, Leagues, Updates, EventBattle), (), ())
};

/// Keeps what the player has earned until its popup comes, also when the game ends before. Whoever grants one of these,
/// or finds nothing to give, strikes it in the same step. Usable once the services have started.
class IOwedRewardsService : public virtual Orlamet::IService
{
public:
    virtual const OwedRewards& Owed() const = 0;

    /// False when this arena is owed already.
    virtual bool Owe(const PlayerMovedArenaArgs& newArena) = 0;
    virtual void Owe(const LeaderboardFinishedArgs& league) = 0;
    virtual void Owe(const AppUpdate& update) = 0;
    /// In place of an earlier one.
    virtual void Owe(const OwedBattle& battle) = 0;

    // Harmless for what is not owed.
    virtual void Strike(const PlayerMovedArenaArgs& newArena) = 0;
    virtual void Strike(const LeaderboardFinishedArgs& league) = 0;
    virtual void Strike(const AppUpdate& update) = 0;
    virtual void StrikeBattle() = 0;
};

class OwedRewardsService final : public IOwedRewardsService,
                                 public Orlamet::PersistentObjectBase<OwedRewards>,
                                 public Orlamet::IInitializable<Orlamet::IGameContext>,
                                 public Orlamet::IPrioritizedStarteable
{
public:
    void Initialize(Orlamet::IGameContext& context) override { RegisterToManagerOf(context); }
    void DeInitialize() override {}
    /// Before all who may find at their start that something was earned.
    int Priority() const override { return 4; }
    void OnStart() override { Load(); }

    const OwedRewards& Owed() const override { return m_Owed; }
    bool Owe(const PlayerMovedArenaArgs& newArena) override;
    void Owe(const LeaderboardFinishedArgs& league) override;
    void Owe(const AppUpdate& update) override;
    void Owe(const OwedBattle& battle) override;
    void Strike(const PlayerMovedArenaArgs& newArena) override;
    void Strike(const LeaderboardFinishedArgs& league) override;
    void Strike(const AppUpdate& update) override;
    void StrikeBattle() override;

    std::string Key() const override { return "Rewards_Owed"; }
    void OnLoadSuccessful(OwedRewards owed) override;
    void OnLoadUnSuccessful() override { m_Owed = {}; }
    std::optional<OwedRewards> OnSave() override { return m_Owed; }

private:
    template <class T, class Condition>
    void StrikeFirst(std::vector<T>& list, Condition isMeant);

    OwedRewards m_Owed;
};

}
