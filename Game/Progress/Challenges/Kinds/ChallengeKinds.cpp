/*
 * Builds the run of each kind of challenge out of its settings. CreateChallenge asks the point
 * settings for a calculator, gives it to a new module along with the lists or conditions that
 * narrow what counts, and wraps the modules in a Challenge through RunOf. Most kinds need one
 * module, while the hero and dungeon kinds combine several in a single run. The modules are made
 * anew on each call, so two runs from the same settings do not share them.
 */
#include "Game/Progress/Challenges/Kinds/ChallengeKinds.h"

#include "Engine/Types/Describe.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"
#include "Game/Map/Settings/MapSettings.h"
#include "Game/Progress/Challenges/Challenge.h"
#include "Game/Progress/Challenges/Kinds/CardChallengeModules.h"
#include "Game/Progress/Challenges/Kinds/PlayChallengeModules.h"

namespace Vardun
{

ENGINE_TYPE(CollectCardsChallengeSettings);
ENGINE_TYPE(UpgradeCardsChallengeSettings);
ENGINE_TYPE(UpgradeHeroAbilityChallengeSettings);
ENGINE_TYPE(UpgradeHeroChallengeSetting);
ENGINE_TYPE(FightArenaChallengeSettings);
ENGINE_TYPE(OpenChestsChallengeSettings);
ENGINE_TYPE(CurrencyObtainedChallengeSettings);
ENGINE_TYPE(PickMapInteractablesChallengeSettings);
ENGINE_TYPE(DungeonFinishedChallengeSettings);
ENGINE_TYPE(DungeonChallengeSettings);

using std::make_shared;

namespace
{

// Takes the modules by value and moves them on, so the braced lists below become the run's own
// vector without a second copy.
std::shared_ptr<IChallenge> RunOf(const ChallengeSettings& settings, ChallengeModules modules)
{
    return make_shared<Challenge>(settings, std::move(modules));
}

// The message about a used-up map object carries a map's id and not its settings, so the module
// needs plain ids. Maps with ids 3 and 8 give {3, 8}; order and duplicates are kept, and no entry
// may be null. An empty list gives no ids, and the module then earns on no map.
std::vector<int> IdsOfMaps(const std::vector<const MapSettings*>& maps)
{
    std::vector<int> ids;
    for (const MapSettings* map : maps)
        ids.push_back(map->Id);
    return ids;
}

}

std::shared_ptr<IChallenge> CollectCardsChallengeSettings::CreateChallenge() const
{
    // The type picks the module, and with it which condition is read: units and spells each use
    // their own, heroes neither.
    switch (Type)
    {
    case CardType::Unit:
        // UnitConditions here is the member, not the type of the same name, and the module
        // receives a copy of it.
        return RunOf(*this, {make_shared<UnitCollectingModule>(PointsSettings.GetCalculator(), UnitConditions)});
    case CardType::Hero:
        return RunOf(*this, {make_shared<HeroCollectingModule>(PointsSettings.GetCalculator())});
    case CardType::Spell:
        return RunOf(*this, {make_shared<SpellCollectingModule>(PointsSettings.GetCalculator(), SpellConditions)});
    }
    // Reached for a type that has no case above. The run is still valid, but it has no module that
    // could earn.
    return RunOf(*this, {});
}

std::shared_ptr<IChallenge> UpgradeCardsChallengeSettings::CreateChallenge() const
{
    switch (Type)
    {
    case CardType::Unit:
        return RunOf(*this, {make_shared<UnitUpgradeModule>(PointsSettings.GetCalculator(), UnitConditions)});
    case CardType::Hero:
        return RunOf(*this, {make_shared<HeroUpgradeModule>(PointsSettings.GetCalculator())});
    case CardType::Spell:
        return RunOf(*this, {make_shared<SpellUpgradeModule>(PointsSettings.GetCalculator(), SpellConditions)});
    }
    // As for collecting, a type without a case gives a run with no modules rather than a null
    // pointer.
    return RunOf(*this, {});
}

std::shared_ptr<IChallenge> UpgradeHeroAbilityChallengeSettings::CreateChallenge() const
{
    return RunOf(*this, {make_shared<UpgradeHeroAbilityChallengeModule>(PointsSettings.GetCalculator())});
}

std::shared_ptr<IChallenge> UpgradeHeroChallengeSetting::CreateChallenge() const
{
    // Ranks and abilities have a calculator each, so one can be tuned without touching the other,
    // yet both modules belong to the same run.
    return RunOf(*this, {make_shared<HeroUpgradeModule>(RankPointsSettings.GetCalculator()),
                         make_shared<UpgradeHeroAbilityChallengeModule>(AbilityPointsSettings.GetCalculator())});
}

std::shared_ptr<IChallenge> FightArenaChallengeSettings::CreateChallenge() const
{
    return RunOf(*this, {make_shared<FightArenaChallengeModule>(PointsSettings.GetCalculator())});
}

std::shared_ptr<IChallenge> OpenChestsChallengeSettings::CreateChallenge() const
{
    // The module gets its own copy of the list, but the chests behind the pointers are shared and
    // have to outlive it.
    return RunOf(*this, {make_shared<OpenChestsChallengeModule>(Chests, PointsSettings.GetCalculator())});
}

std::shared_ptr<IChallenge> CurrencyObtainedChallengeSettings::CreateChallenge() const
{
    return RunOf(*this,
                 {make_shared<CurrencyObtainedChallengeModule>(Currencies, ForSpend, PointsSettings.GetCalculator())});
}

std::shared_ptr<IChallenge> PickMapInteractablesChallengeSettings::CreateChallenge() const
{
    const auto objects =
        make_shared<PickMapInteractablesChallengeModule>(IdsOfMaps(Maps), MapsName, PointsSettings.GetCalculator());
    return RunOf(*this, {objects});
}

std::shared_ptr<IChallenge> DungeonFinishedChallengeSettings::CreateChallenge() const
{
    return RunOf(*this, {make_shared<DungeonFinishedChallengeModule>(DungeonClasses, PointsSettings.GetCalculator())});
}

std::shared_ptr<IChallenge> DungeonChallengeSettings::CreateChallenge() const
{
    const auto dungeons =
        make_shared<DungeonFinishedChallengeModule>(DungeonClasses, DungeonFinisPointsSettings.GetCalculator());
    // Hears of map objects that are used up, not of battle results; the type of the object decides
    // what a fight pays.
    const auto fights = make_shared<PickMapInteractablesChallengeModule>(IdsOfMaps(Maps), MapsName,
                                                                         MapBattlePointsSettings.GetCalculator());
    // False means that gains count: going from 2 keys to 5 is priced as 3, and spending one to go
    // from 5 to 4 earns nothing.
    const auto keys =
        make_shared<CurrencyObtainedChallengeModule>(Currencies, false, KeyPickupPointsSettings.GetCalculator());
    // The three filter on their own lists and know nothing of one another, so a key earns even if
    // its dungeon is never finished.
    return RunOf(*this, {dungeons, fights, keys});
}

}
