/*
 * Gives and takes currencies, cards and heroes through the services and settings of the running
 * game. Ids are looked up in the settings or in the services' lists, and the amounts then go to
 * the object that was found. A change of currency is also published, so that the display can
 * follow. Hero cheats share one helper and differ only in how they reckon the experience. An
 * upgrade takes another way: it is published as a reward and left to the listeners of that
 * channel.
 */
#include "Engine/Platform/Local/LocalStore.h"
#include "Game/Cards/Heroes/HeroCardsService.h"
#include "Game/Cards/Heroes/LevelConfiguartion.h"
#include "Game/Cards/Heroes/VardunSettingCollection.h"
#include "Game/Cards/Spells/IVardunSpellCardService.h"
#include "Game/Cards/Spells/SpellCardsPlayerDatabaseService.h"
#include "Game/Cards/Units/IVardunUnitCardService.h"
#include "Game/Cards/Units/UnitCardsPlayerDatabaseService.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/Currencies/CurrencySettings.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Developer/Cheats/Cheats.h"
#include "Game/Developer/DeveloperTools.h"
#include "Game/Economy/Rewards/Gifts/OfferWallRewardService.h"
#include "Game/Economy/Rewards/RewardAmount.h"
#include "Game/Economy/Rewards/RewardMessages.h"
#include "Game/Player/Roster/IPlayerVardun.h"

namespace Vardun::Cheats
{

namespace
{

// AddCurrency looks these up among the defined currencies, so they must match the ids in the
// settings.
constexpr int GemsId = 1;
constexpr int GoldId = 2;

const std::vector<const GameCurrency*>& Currencies()
{
    DeveloperTools::Context();
    return SettingsManager::CurrencySettings().GameCurrenciesDefinition;
}

// Only publishes the change; the amount itself must be altered by the caller.
void ShowChange(const GameCurrency& currency, int count)
{
    Orlamet::Messages::Publish(ChannelId::CURRENCY_CHANGE_UI, CurrencyChange{&currency, count}, glm::vec3(0.0f));
}

void AddAndShow(const GameCurrency& currency, int count)
{
    currency.Add(count);
    ShowChange(currency, count);
}

/// As a sum over the levels, the last of which is the last of the table.
void AddHeroWithExperience(int heroId, int level, std::int64_t (LevelConfiguartion::*experienceOf)(int) const)
{
    DeveloperTools::Context();
    const LevelConfiguartion& levels = SettingsManager::VardunSettingsCollection().HeroLevelsConfig();
    // A level beyond the table counts as its last: with 30 levels, 99 is read as 30. The sum is
    // ready before the roster is touched.
    const std::int64_t experience = (levels.*experienceOf)(std::min(level, static_cast<int>(levels.Levels.size())));
    auto& roster = DeveloperTools::Service<IPlayerVardun>();
    const std::vector<const Hero*>& heroes = DeveloperTools::Service<IHeroCardsService>().GetAll();
    const auto hero = std::ranges::find(heroes, heroId, &Hero::Id);
    // Checked before the roster changes, so an unknown id leaves no trace.
    if (hero == heroes.end())
        throw std::invalid_argument(Engine::Format("There is no hero {0}", heroId));
    // The card comes first, because the experience goes to the hero as the roster holds him, not
    // to the template found above.
    roster.AddHero(**hero, 1);
    if (experience > 0)
        roster.AddHeroExperience(*roster.TryToGetHero(heroId), experience);
}

template <class TInstance>
auto& Collection()
{
    return DeveloperTools::Service<PlayerCardsDatabseScriptableService<TInstance>>();
}

template <class TInstance>
void GiveCopiesForLastLevel()
{
    auto& collection = Collection<TInstance>();
    for (const auto* card : collection.Repository->GetAllCards())
    {
        // What the player holds of this card; its details name the last level, its state the
        // copies.
        const auto held = collection.GetConcreteCard(*card);
        const int needed =
            collection.UpgradeCalculations->GetCardsNeededForLevel(*card, held->UpgradeDetails().MaxLevel);
        // Gives one copy more than the levels need, less those already held: 100 needed and 30
        // held give 71. The subtraction stops at the limits of int instead of overflowing.
        collection.AddCard(card->Id(), Engine::SaturatedSubtract(needed + 1, held->CurrentState().Count));
    }
}

}

void AddGold(int gold)
{
    AddCurrency(GoldId, gold);
}

void AddGems(int gems)
{
    AddCurrency(GemsId, gems);
}

void AddCurrency(int currencyId, int count)
{
    // Both calls return a reference to the same list, which is why the iterator may be compared
    // with the end from the second call.
    const auto currency = std::ranges::find(Currencies(), currencyId, &GameCurrency::Id);
    if (currency == Currencies().end())
        throw std::invalid_argument(Engine::Format("There is no currency {0}", currencyId));
    AddAndShow(**currency, count);
}

void AddResources(int count)
{
    for (const GameCurrency* currency : Currencies())
        if (dynamic_cast<const VardunCurrency*>(currency))
            AddAndShow(*currency, count);
}

void AddAllResources(int count)
{
    for (const GameCurrency* currency : Currencies())
        AddAndShow(*currency, count);
}

void SetAllResources(int count)
{
    for (const GameCurrency* currency : Currencies())
    {
        currency->SetValue(count);
        ShowChange(*currency, count);
    }
}

void AddOferwallCredits(int count)
{
    DeveloperTools::Service<IOfferWallRewardService>().SetData({count});
}

void FillPurse(int dollars)
{
    // A negative sum is taken as 0.
    Engine::LocalStore::FillPurse(std::max(dollars, 0));
}

void AddUnitCard(int cardId, int count)
{
    DeveloperTools::Service<IVardunUnitCardService>().AddVardunCard(cardId, count);
}

void AddSpellCard(int cardId, int count)
{
    DeveloperTools::Service<IVardunSpellCardService>().AddVardunCard(cardId, count);
}

void AddHero(int heroId, int level)
{
    AddHeroWithExperience(heroId, level, &LevelConfiguartion::GetLevelExperience);
}

void AddHeroWithAllLevels(int heroId, int level)
{
    AddHeroWithExperience(heroId, level, &LevelConfiguartion::GetRecursiveExperience);
}

void UpgradeUnitCard(const UnitCard& card)
{
    const auto reward = std::make_shared<UpgradeCardRewardAmount>(&card);
    Orlamet::Messages::Publish(ChannelId::REWARDS_ACQUIRED,
                               RewardsAcquiredArgs::Create({reward}, RewardSource::Battle, -1, ""));
}

void MaxOut()
{
    GiveCopiesForLastLevel<VardunUnitCard>();
    GiveCopiesForLastLevel<VardunSpellCard>();
}

void ClearCards()
{
    // Takes the same path as a load that failed, once for units and once for spells.
    Collection<VardunUnitCard>().OnLoadUnSuccessful();
    Collection<VardunSpellCard>().OnLoadUnSuccessful();
}

}
