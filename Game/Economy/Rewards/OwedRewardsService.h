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

/// What a battle of an event has brought, until its result has been seen.
struct OwedEventBattle
{
    int HeroExperience = 0;
    std::vector<OwedChest> Chests;

    BOOST_DESCRIBE_CLASS(OwedEventBattle, (), (HeroExperience, Chests), (), ())
};

/// The saved record.
struct OwedRewards
{
    std::vector<PlayerMovedArenaArgs> NewArenas;
    std::vector<LeaderboardFinishedArgs> Leagues;
    std::vector<AppUpdate> Updates;
    std::optional<OwedEventBattle> EventBattle;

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
    virtual void Owe(const OwedEventBattle& battle) = 0;

    // Harmless for what is not owed.
    virtual void Strike(const PlayerMovedArenaArgs& newArena) = 0;
    virtual void Strike(const LeaderboardFinishedArgs& league) = 0;
    virtual void Strike(const AppUpdate& update) = 0;
    virtual void StrikeEventBattle() = 0;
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
    void Owe(const OwedEventBattle& battle) override;
    void Strike(const PlayerMovedArenaArgs& newArena) override;
    void Strike(const LeaderboardFinishedArgs& league) override;
    void Strike(const AppUpdate& update) override;
    void StrikeEventBattle() override;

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
