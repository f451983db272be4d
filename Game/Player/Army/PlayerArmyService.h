/*
 * Declares the army service, which joins three roles: the army that other services see, a saved
 * object, and a participant in the game's start. It holds the army twice, as live stacks and as
 * plain records of id and count. Loading fills the records, OnStart builds the stacks from them,
 * and from then on Flush carries single counts back. Healing runs through the health manager,
 * whose events end in the two private handlers.
 */
#pragma once

#include "Game/Player/Army/IPlayerArmy.h"
#include "Game/Player/PlayerRecords.h"
#include "Packages/Persistence/PersistentObjectBase.h"

namespace Vardun
{

class IBattleProgressService;
class IPowerCalculatorService;
class IUnitsHealthManager;
class IVardunConfiguration;
class IVardunUnitCardService;
struct HealthTimerUpdateParams;

// Other services work through IPlayerArmy. The overloads that take a hero are not part of it and
// need the class itself; they pick out his wounded and pass them to the list versions.
class PlayerArmyService final : public Orlamet::PersistentObjectBase<PlayerArmyData>,
                                public IPlayerArmy,
                                public Orlamet::IInitializable<Orlamet::IGameContext>,
                                public Orlamet::IPrioritizedStarteable
{
public:
    void Initialize(Orlamet::IGameContext& context) override;
    void DeInitialize() override;
    int Priority() const override { return 1; }
    void OnStart() override;

    const UnitCardArmy& Army() const override { return m_Army; }
    std::vector<ArmyStackCard> GetCardArmy() const override { return GetCardArmy(m_Army); }
    std::vector<ArmyStackCard> GetCardArmy(const UnitCardArmy& army) const override;

    void AddStack(std::shared_ptr<CardUnitStack> stack) override;
    void ChangeVariant(const VardunUnitCard& card) override;
    void ChangeStack(const VardunUnitCard& card, int countChange) override;

    // Leaves the stack's timer alone, unlike HealArmy, which tells it about the new count.
    void HealUnit(CardUnitStack& stack, int healCount) override;
    void HealArmy(const Stacks& stacks) override;
    bool TryToHealUnit(const std::shared_ptr<CardUnitStack>& stack, std::string_view source) override;
    bool TryToHealArmy(const Stacks& stacks, std::string_view source) override;
    float GetUnitHealingCost(const CardUnitStack& stack) const override;
    int GetArmyHealCost(const Stacks& stacks) const override;

    std::shared_ptr<UnitHealingTimer> GetUnitHealing(const CardUnitStack& stack) const override;
    std::shared_ptr<UnitHealingTimer> GetLatestHealingUnit(const CardsPlayerHero& hero) const override;
    void PauseHealing(const CardsPlayerHero& hero) override;
    void ResumeHealing(const CardsPlayerHero& hero) override;

    // An empty list of constraints, so every stack is a candidate.
    float GetArmyScore() const override { return GetArmyScore({}); }
    float GetArmyScore(std::span<const IUnitTemplateCondition* const> constraints) const override;

    // The same for the wounded whom a hero leads.
    void HealHeroArmy(const CardsPlayerHero& hero) { HealArmy(WoundedOf(hero)); }
    int GetArmyHealCost(const CardsPlayerHero& hero) const { return GetArmyHealCost(WoundedOf(hero)); }
    bool TryToHealArmy(const CardsPlayerHero& hero, std::string_view source);

    void MigrateFromPlayerData(const PlayerDetailsDataV1& old);

    // The saved army is found by this name. With another one, existing saves would no longer be
    // read.
    std::string Key() const override { return "Player_Army"; }
    // Fills the records only; the stacks follow in OnStart.
    void OnLoadSuccessful(PlayerArmyData loadedData) override { m_Data = std::move(loadedData); }
    /// What a migration has left here stays.
    void OnLoadUnSuccessful() override {}
    // Hands over a value even when the army is empty, so an empty army is saved as such.
    std::optional<PlayerArmyData> OnSave() override { return m_Data; }

private:
    static Stacks WoundedOf(const CardsPlayerHero& hero);
    void RestoreStack(const CardStack& saved);
    /// Only this one: others may be in a battle.
    void Flush(const CardUnitStack& stack);

    /// Every wounded stack heals from now on, and no whole one.
    void RefreshArmyHeal(const Stacks& stacks);
    // Const because it changes the timer and nothing in the service.
    void RefreshHealCounts(const CardUnitStack& stack) const;
    // Both handlers are subscribed in Initialize and must be removed in DeInitialize, as the
    // events would otherwise still call this object.
    void OnHealingProgress(const HealthTimerUpdateParams& progress);
    void OnHealed(CardUnitStack& stack);

    // Holds at most one restored stack per card id, which is why a lookup by id is enough
    // everywhere.
    UnitCardArmy m_Army;
    PlayerArmyData m_Data; // as of the last change; a running battle is not in it

    // These services are borrowed, not owned, and are null until Initialize. DeInitialize tests
    // this one to see whether it had subscribed.
    IUnitsHealthManager* m_HealthManager = nullptr;
    const IPowerCalculatorService* m_PowerCalculator = nullptr;
    const IVardunConfiguration* m_Configuration = nullptr;
    const IVardunUnitCardService* m_UnitCards = nullptr;
    IBattleProgressService* m_Progress = nullptr;
};

}
