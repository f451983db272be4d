/*
 * Holds the roster twice: as shared live heroes for the rest of the game, and as a plain record
 * for persistence. The load and save callbacks touch only the record; OnStart builds the heroes
 * from it, and the private Flush carries changes back. Callers work on the live objects
 * themselves, so ownership is decided by address and not by id alone.
 */
#pragma once

#include "Game/Player/PlayerRecords.h"
#include "Game/Player/Roster/IPlayerVardun.h"
#include "Packages/Persistence/PersistentObjectBase.h"

namespace Vardun
{

class HeroRecords;
class IBattleProgressService;
class IHeroCardsService;
class IPlayerArmy;
class IVardunConfiguration;
class LevelConfiguartion;
struct CardChangeArgs;

/// Starts after the army, whose stacks its heroes lead.
class PlayerVardunService final : public Orlamet::PersistentObjectBase<HeroCardsData>,
                                  public IPlayerVardun,
                                  public Orlamet::IInitializable<Orlamet::IGameContext>,
                                  public Orlamet::IPrioritizedStarteable
{
public:
    void Initialize(Orlamet::IGameContext& context) override;
    void DeInitialize() override;
    // Restoring heroes looks up stacks in the army, so this value has to keep the start behind the
    // army's.
    int Priority() const override { return 1; }
    void OnStart() override;

    // Null until OnStart has run. The reference is to the member itself, so it shows another hero
    // after ChangeHero; copy the pointer to keep the same one.
    const std::shared_ptr<CardsPlayerHero>& PlayerHero() const override { return m_PlayerHero; }
    // This is the live list: AddHero may grow it and invalidate iterators held by a caller.
    const std::vector<std::shared_ptr<CardsPlayerHero>>& PlayerVardun() const override { return m_Heroes; }
    std::shared_ptr<CardsPlayerHero> TryToGetHero(int heroId) const override;
    void ChangeHero(const IPlayerHero& hero) override;
    void AddHero(const Hero& hero, int count) override;

    int HeroUnitSlots() const override;
    std::vector<ArmyStackCard> GetHeroCardArmy() const override;
    int GetFreeSlotPosition() const override;
    void AddUnitToHero(int unitId, int slotIndex) override;
    void RemoveUnitFromHero(int unitId) override;

    // Goes to the selected hero, so one must have been set by OnStart.
    void AddHeroExperience(int experience) override { AddHeroExperience(*m_PlayerHero, experience); }
    void AddHeroExperience(CardsPlayerHero& hero, std::int64_t experience) override;
    std::int64_t GetNextLevelExperience(const IPlayerHero& hero) const override;

    bool CanUpgradeHeroRank(const CardsPlayerHero& hero) const override { return hero.IsUpgradable(); }
    bool HaveEnoughCurrencyForUpgrade(const IConcreteCard& card, std::string_view checkSource) const override;
    UpgradeResult UpgradeHeroRank(CardsPlayerHero& hero, bool freeUpdate = false) override;

    const std::vector<CurrencyChange>& GetAbilityUpgradeCost(const HeroAbility& ability, int level) const override;
    int GetRequiredRankForAbilityLevel(const HeroAbility& ability, int level) const override;
    bool CanUpgradeAbility(const HeroAbility& ability, int level, int heroRank) const override;
    bool HaveAbilityUpgradeCost(const HeroAbility& ability, int level) const override;
    UpgradeResult UpgradeAbility(HeroAbility& ability, int level, bool isFree = false) override;

    std::vector<ArmyStackCard> GetHeroCardArmy(const CardsPlayerHero& hero) const;
    /// Not for a hero whom the player lacks.
    bool IsHeroMaxRank(int heroId) const;
    /// Whether or not there is a rank left to take.
    static bool HaveEnoughHeroCardsForUpgrade(const IConcreteCard& card);

    void MigrateFromPlayerData(const PlayerDetailsDataV1& old);

    std::string Key() const override { return "Player_Hero_Cards"; }
    // Stores the record only; OnStart turns it into heroes once Load has returned.
    void OnLoadSuccessful(HeroCardsData loadedData) override { m_Data = std::move(loadedData); }
    /// What a migration has left here stays.
    void OnLoadUnSuccessful() override {}
    // Hands out the record as it was last written. A change to a hero that did not pass through
    // WriteRecord is not in it.
    std::optional<HeroCardsData> OnSave() override { return m_Data; }

private:
    const HeroConfigurations& Tables() const;
    HeroRecords Records() const;

    void RestoreHeroes();
    void Enlist(std::shared_ptr<CardsPlayerHero> hero);
    // Another object with the same id is not the player's own: changing it would leave the roster
    // as it was.
    bool IsOwn(const IPlayerHero& hero) const { return TryToGetHero(hero.Id()).get() == &hero; }
    /// None when it is no ability of the roster's heroes.
    const CardsPlayerHero* OwnerOf(const HeroAbility& ability) const;
    UpgradeResult PayForAbility(const CardsPlayerHero& hero, const HeroAbility& ability, int level) const;

    void WriteRecord();
    void Flush();
    void FlushAndAnnounce(const CardsPlayerHero& hero, const CardChangeArgs& change);

    // Ids are unique in here. The order matters, since the first hero is the fallback when the
    // selected one is missing.
    std::vector<std::shared_ptr<CardsPlayerHero>> m_Heroes;
    // Shares its object with an entry of m_Heroes, so changes to either are the same change.
    std::shared_ptr<CardsPlayerHero> m_PlayerHero;
    HeroCardsData m_Data;

    // These five are borrowed, not owned, and null until Initialize has run.
    IBattleProgressService* m_Progress = nullptr;
    const IVardunConfiguration* m_Configuration = nullptr;
    const IHeroCardsService* m_HeroCards = nullptr;
    const IPlayerArmy* m_Army = nullptr;
    const LevelConfiguartion* m_Levels = nullptr;
};

}
