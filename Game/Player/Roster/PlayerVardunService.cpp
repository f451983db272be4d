/*
 * Keeps the player's heroes as live objects and mirrors them in m_Data, the record that is saved.
 * OnStart loads the record, builds the heroes from it and picks the selected one, so the roster
 * methods need it to have run. Changes made here then go through Flush, which rebuilds the record
 * from the heroes before saving; changes of a hero's stats arrive there by event. Upgrades check
 * ownership and limits first, pay last, and alter the hero only after payment.
 */
#include "Game/Player/Roster/PlayerVardunService.h"

#include "Engine/Numbers/Saturation.h"
#include "Game/Cards/CardMessages.h"
#include "Game/Cards/Heroes/HeroCardsService.h"
#include "Game/Cards/Heroes/HeroConfigurations.h"
#include "Game/Cards/Heroes/VardunSettingCollection.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Core/IVardunConfiguration.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Player/Army/IPlayerArmy.h"
#include "Game/Player/Roster/HeroMessages.h"
#include "Game/Player/Roster/HeroRecords.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Packages/Logging/LoggingConfiguration.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

using Orlamet::Messages;

void PlayerVardunService::Initialize(Orlamet::IGameContext& context)
{
    RegisterToManagerOf(context);
    Orlamet::Require(context.ServiceLocator(), m_Progress, m_Configuration, m_HeroCards, m_Army);
    m_Levels = &SettingsManager::VardunSettingsCollection().HeroLevelsConfig();
}

// Heroes are handed out as shared pointers and may outlive this service, so a handler left behind
// could call into a destroyed object.
void PlayerVardunService::DeInitialize()
{
    for (const std::shared_ptr<CardsPlayerHero>& hero : m_Heroes)
        hero->OnHeroStatsChange.Remove(this, &PlayerVardunService::Flush);
}

const HeroConfigurations& PlayerVardunService::Tables() const
{
    return *m_Configuration->HeroConfig();
}

HeroRecords PlayerVardunService::Records() const
{
    return {m_HeroCards->GetAll(), Tables(), *m_Levels};
}

void PlayerVardunService::OnStart()
{
    Load();
    RestoreHeroes();
    // An empty roster, whether nothing was stored or nothing could be restored, gets the default
    // heroes. The at(0) below relies on this.
    if (m_Heroes.empty())
        for (const Hero* hero : m_Configuration->DefaultVardun())
            Enlist(CardsPlayerHero::Recruit(*hero, Tables()));
    // The selected hero may have been left out while restoring, so the first of the roster stands
    // in for him.
    m_PlayerHero = TryToGetHero(m_Data.SelectedHero);
    if (!m_PlayerHero)
        m_PlayerHero = m_Heroes.at(0);
    // Brings the record in line with what was really restored or recruited. Nothing is saved until
    // the next Save.
    WriteRecord();
}

void PlayerVardunService::RestoreHeroes()
{
    // With saved ids 3, 5, 3 the second 3 is left out, because the first is already enlisted. A
    // hero left out here also disappears from the record at the next WriteRecord.
    for (const HeroCardDetails& saved : m_Data.Vardun)
        if (auto hero = Records().ConvertDataDetailsToHero(saved, m_Army->Army()); hero && !TryToGetHero(saved.Id))
            Enlist(std::move(hero));
        else
            Orlamet::LogOf<PlayerVardunService>().Warn("Hero ", saved.Id,
                                                       " is left out: there is no such hero, or he is there already");
}

// The only place where a hero joins m_Heroes, so each one has the handler that DeInitialize
// removes. A hero still being built has no handler yet and cannot trigger Flush through it, which
// would rewrite m_Data while RestoreHeroes walks it.
void PlayerVardunService::Enlist(std::shared_ptr<CardsPlayerHero> hero)
{
    hero->OnHeroStatsChange.Add(this, &PlayerVardunService::Flush);
    m_Heroes.push_back(std::move(hero));
}

// Fills the record only and leaves m_Heroes alone. It has to come before OnStart, which turns the
// record into heroes; after that, the next Flush would overwrite the migrated data.
void PlayerVardunService::MigrateFromPlayerData(const PlayerDetailsDataV1& old)
{
    m_Data = Records().Migrate(old, m_Configuration->DefaultVardun());
    Save();
}

void PlayerVardunService::WriteRecord()
{
    // Replaces the whole record, which also empties the old hero list; without that, the loop
    // below would append every hero again. m_PlayerHero must be set by now.
    m_Data = {.SelectedHero = m_PlayerHero->Id()};
    for (const std::shared_ptr<CardsPlayerHero>& hero : m_Heroes)
        m_Data.Vardun.push_back(HeroRecords::ConvertHeroToDataDetails(*hero));
}

void PlayerVardunService::Flush()
{
    // OnSave hands out m_Data and not the heroes, so saving without this step would store the
    // state before the change.
    WriteRecord();
    Save();
}

void PlayerVardunService::FlushAndAnnounce(const CardsPlayerHero& hero, const CardChangeArgs& change)
{
    // Saving comes first, so listeners of both messages find the record already up to date.
    Flush();
    Messages::Publish(ChannelId::Cards::HERO_CARD_CHANGED, change);
    Messages::Publish(ChannelId::Cards::PLAYER_CARD_CHANGED, PlayerCardsChangeArgs::Create(*hero.Hero(), change.IsNew));
}

std::shared_ptr<CardsPlayerHero> PlayerVardunService::TryToGetHero(int heroId) const
{
    const auto found = std::ranges::find(m_Heroes, heroId, &CardsPlayerHero::Id);
    return found == m_Heroes.end() ? nullptr : *found;
}

// Only the id of the argument counts: the roster's own object is selected, even if another
// instance was passed. An unknown id throws before anything has changed.
void PlayerVardunService::ChangeHero(const IPlayerHero& hero)
{
    std::shared_ptr<CardsPlayerHero> own = TryToGetHero(hero.Id());
    if (!own)
        throw std::invalid_argument("The player does not have hero " + std::to_string(hero.Id()));
    m_PlayerHero = std::move(own);
    Flush();
}

// A hero already owned gains cards, a new one is recruited with at least one. Owning 3 and adding
// 2 gives Count 5, CountChange 2 and IsNew false; a new hero added with count 0 gets Count 1,
// CountChange 1 and IsNew true.
void PlayerVardunService::AddHero(const Hero& hero, int count)
{
    std::shared_ptr<CardsPlayerHero> own = TryToGetHero(hero.Id());
    const int before = own ? own->Count : 0;
    if (own)
        own->Count = Engine::SaturatedAdd(before, count);
    else
    {
        own = CardsPlayerHero::Recruit(hero, Tables());
        own->Count = std::max(count, 1);
        Enlist(own);
    }
    // The change is taken from the resulting count, not from the argument, so it stays right when
    // the sum was capped or the minimum of 1 applied. An owned hero whose count was 0 is announced
    // as new too.
    FlushAndAnnounce(*own, {.CardId = hero.Id(), .CountChange = own->Count - before, .IsNew = before == 0});
}

int PlayerVardunService::HeroUnitSlots() const
{
    return Tables().GetUnitSlotCount(m_Progress->MaxArenaReached());
}

std::vector<ArmyStackCard> PlayerVardunService::GetHeroCardArmy() const
{
    return GetHeroCardArmy(*m_PlayerHero);
}

std::vector<ArmyStackCard> PlayerVardunService::GetHeroCardArmy(const CardsPlayerHero& hero) const
{
    return m_Army->GetCardArmy(hero.GetArmy());
}

// Takes the lowest free slot: of 3 slots with 0 and 2 taken it returns 1. With all of them taken
// it returns -1, which callers must check before using it as a slot.
int PlayerVardunService::GetFreeSlotPosition() const
{
    for (int slot = 0; slot < HeroUnitSlots(); slot++)
        if (!m_PlayerHero->IsSlotTaken(slot))
            return slot;
    return -1;
}

// A card that the army lacks throws before the hero is touched. The slot goes to Lead just as it
// was given.
void PlayerVardunService::AddUnitToHero(int unitId, int slotIndex)
{
    const std::shared_ptr<CardUnitStack> stack = m_Army->Army().Find(unitId);
    if (!stack)
        throw std::invalid_argument("The army has no stack of card " + std::to_string(unitId));
    m_PlayerHero->Lead(stack, slotIndex);
    Flush();
}

void PlayerVardunService::RemoveUnitFromHero(int unitId)
{
    // A unit is recorded twice, among the units and in the slot positions, and both entries have
    // to go together.
    m_PlayerHero->Units->Remove(unitId);
    m_PlayerHero->StackPositions().erase(unitId);
    Flush();
}

// Experience is a running total that levels are derived from, not progress within one level. At
// the maximum level, or for zero or less, nothing is changed, saved or published.
void PlayerVardunService::AddHeroExperience(CardsPlayerHero& hero, std::int64_t experience)
{
    if (hero.IsMaxLevel() || experience <= 0)
        return;
    const int levelBefore = hero.Level();
    // Adds no more than still fits into 64 bits: with room for 10 left, a gain of 50 adds 10.
    hero.Experience += std::min(experience, std::numeric_limits<std::int64_t>::max() - hero.Experience);
    hero.SetLevel(m_Levels->GetLevelWith(hero.Experience, levelBefore, hero.UpgradeDetails().MaxLevel));
    const int gained = hero.Level() - levelBefore;
    // One gain can span several levels: going from 4 to 6 gives 2 times StatPointsPerLevel.
    hero.StatsToDistribute += gained * CardsPlayerHero::StatPointsPerLevel;
    if (gained > 0)
        hero.RefillMana();
    // Surplus beyond the last level is dropped, so it cannot count towards higher levels if the
    // maximum rises later.
    if (hero.IsMaxLevel())
        hero.Experience = m_Levels->GetLevelExperience(hero.Level());
    Flush();
    // The message takes a shared pointer, so the hero is looked up again by id. It follows Flush,
    // when the new level is already in the record.
    if (gained > 0)
        Messages::Publish(ChannelId::HERO_LEVELED_UP, HeroLevelUpArgs::Create(TryToGetHero(hero.Id())));
}

std::int64_t PlayerVardunService::GetNextLevelExperience(const IPlayerHero& hero) const
{
    return m_Levels->GetNextLevelExperience(hero.Level());
}

bool PlayerVardunService::HaveEnoughCurrencyForUpgrade(const IConcreteCard& card, std::string_view checkSource) const
{
    return !FindShortfall(card.UpgradeDetails().Resources, checkSource);
}

bool PlayerVardunService::IsHeroMaxRank(int heroId) const
{
    const std::shared_ptr<CardsPlayerHero> hero = TryToGetHero(heroId);
    return hero && hero->IsFullyUpgraded();
}

bool PlayerVardunService::HaveEnoughHeroCardsForUpgrade(const IConcreteCard& card)
{
    return card.CurrentState().Count >= card.UpgradeDetails().CardsNeededForNextLevel;
}

// Payment is the last check because it spends currency; a refusal for any other reason costs
// nothing. A free upgrade skips the cards and the currency, but not the ownership and the rank
// limit.
UpgradeResult PlayerVardunService::UpgradeHeroRank(CardsPlayerHero& hero, bool freeUpdate)
{
    if (!IsOwn(hero))
        return UpgradeResult::NotOwned;
    if (hero.IsFullyUpgraded())
        return UpgradeResult::FullyUpgraded;
    if (!freeUpdate && !HaveEnoughHeroCardsForUpgrade(hero))
        return UpgradeResult::NotEnoughCards;
    if (!freeUpdate && !TryToPay(hero.UpgradeDetails().Resources, "HeroUpgrade"))
        return UpgradeResult::NotEnoughCurrency;
    hero.TakeRank(hero.Rank() + 1, Tables());
    FlushAndAnnounce(hero, {.CardId = hero.Id(), .LevelChange = 1});
    return UpgradeResult::Success;
}

// The price depends on the ability's tier and the level to be reached, so abilities of one tier
// cost the same. The reference points into the configuration tables.
const std::vector<CurrencyChange>& PlayerVardunService::GetAbilityUpgradeCost(const HeroAbility& ability,
                                                                              int level) const
{
    return Tables().GetAbilitySettings(ability.Settings->Tier, level).UpgradeCost;
}

int PlayerVardunService::GetRequiredRankForAbilityLevel(const HeroAbility& ability, int level) const
{
    // Levels count from 1 and the list from 0, so level 3 reads entry 2. Level 0 turns into a huge
    // index, and at() throws.
    return ability.Settings->AbilityLevels.at(static_cast<std::size_t>(level - 1)).UnlockRank;
}

bool PlayerVardunService::CanUpgradeAbility(const HeroAbility& ability, int level, int heroRank) const
{
    // The range is tested before the rank is looked up, as that lookup throws for level 0. Levels
    // already reached pass as well: at AbilityLevel 2, levels 1 to 3 are within reach.
    return ability.Unlocked && level >= 1 && level <= ability.Settings->MaxLevel() &&
           level <= ability.AbilityLevel + 1 && heroRank >= GetRequiredRankForAbilityLevel(ability, level);
}

bool PlayerVardunService::HaveAbilityUpgradeCost(const HeroAbility& ability, int level) const
{
    return !FindShortfall(GetAbilityUpgradeCost(ability, level), "AbilityUpgrade");
}

// A free upgrade skips PayForAbility and with it the tests for next level, unlocking and rank, so
// it may set any level from 1 to the maximum. Levels outside that range, below 1 included, return
// FullyUpgraded.
UpgradeResult PlayerVardunService::UpgradeAbility(HeroAbility& ability, int level, bool isFree)
{
    const CardsPlayerHero* hero = OwnerOf(ability);
    if (!hero)
        return UpgradeResult::NotOwned;
    if (level < 1 || level > ability.Settings->MaxLevel())
        return UpgradeResult::FullyUpgraded;
    if (!isFree)
        if (const UpgradeResult payment = PayForAbility(*hero, ability, level); payment != UpgradeResult::Success)
            return payment;
    ability.AbilityLevel = level;
    Flush();
    Messages::Publish(ChannelId::Cards::HERO_ABILITY_LEVELUP, *ability.Settings, level);
    return UpgradeResult::Success;
}

UpgradeResult PlayerVardunService::PayForAbility(const CardsPlayerHero& hero, const HeroAbility& ability,
                                                 int level) const
{
    // CanUpgradeAbility also accepts levels already reached, so this test keeps the player from
    // paying for one again.
    if (level != ability.AbilityLevel + 1)
        return UpgradeResult::NotTheNextLevel;
    // An ability that is still locked gets this answer too, not only one whose rank is missing.
    if (!CanUpgradeAbility(ability, level, hero.Rank()))
        return UpgradeResult::RankTooLow;
    if (!TryToPay(GetAbilityUpgradeCost(ability, level), "AbilityUpgrade"))
        return UpgradeResult::NotEnoughCurrency;
    return UpgradeResult::Success;
}

// Compares addresses, not contents: a copy of a hero's ability has no owner, and upgrading it
// would not reach the roster.
const CardsPlayerHero* PlayerVardunService::OwnerOf(const HeroAbility& ability) const
{
    for (const std::shared_ptr<CardsPlayerHero>& hero : m_Heroes)
        for (const HeroAbility& own : hero->Abilities)
            if (&own == &ability)
                return hero.get();
    return nullptr;
}

}
