/*
 * Builds the contents of the debug menu. RegisterMainGroup enters a button for each group, and
 * pressing one runs that group's function, which registers its buttons under the group's name, and
 * then CleanGroups, which drops the other groups and redraws. Groups are thus filled anew at each
 * opening, from the services and settings of that moment. The buttons outlive the function that
 * adds them, so what they capture must last until they are pressed.
 */
#include "Game/Developer/Menu/DebugGroups.h"

#include "Engine/Time/Time.h"
#include "Game/Cards/Heroes/Hero.h"
#include "Game/Cards/Heroes/HeroCardsService.h"
#include "Game/Cards/Spells/IVardunSpellCardService.h"
#include "Game/Cards/Units/IVardunUnitCardService.h"
#include "Game/Core/Currencies/CurrencySettings.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Developer/Cheats/Cheats.h"
#include "Game/Developer/DeveloperTools.h"
#include "Game/Developer/Menu/DebugService.h"
#include "Game/Developer/Offers/OfferCheats.h"
#include "Game/Developer/Profiles/DebugInitScene.h"
#include "Game/Online/Ads/AdsService.h"
#include "Game/Startup/VardunGameContext.h"

namespace Vardun
{

namespace
{

// The labels spell this number out as +10000, so change them with it.
constexpr int Plenty = 10000;

/// Enters buttons into one group of the menu.
struct Group
{
    // Refers to the menu, which outlives the Group: a Group is a temporary that lasts only while
    // its fill function runs.
    DebugService& Menu;
    std::string_view Name;

    // Values are the arguments the callback gets on a press: "Add 100 Score" with AddScore and 100
    // ends in AddScore(100).
    template <class Callback, class... Values>
    void operator()(std::string_view label, Callback callback, Values... values) const
    {
        Menu.RegisterGenericKey(Name, label, callback, values...);
    }
};

void TriggerPaused(bool paused)
{
    DeveloperTools::Context().GameState().OnPause(paused);
}

void ShowGeneral(const Group& add)
{
    add("Clear Time", &Cheats::ClearTime);
    add("Clear Me", &Cheats::Clear);
    add("Clear Cards", &Cheats::ClearCards);
    add("Skip Tutorial", &Cheats::SkipTutorial);
    add("GoTo Next Arena", &Cheats::MoveArenaUp);
    add("GoTo Arena 4", &Cheats::Jump);
    add("Refresh Map", &Cheats::RefreshMap);
    add("Set Debug", &Cheats::SetDebug);
    add("Add 100 Score", &Cheats::AddScore, 100);
    add("Load Migration", [] { DebugInitScene::OpenFromGame().Forget(); });
    add("Ads Debugger", [] { DeveloperTools::Service<IAdsService>().ShowDebugger(); });
    add("Pause", &TriggerPaused, true);
    add("UnPause", &TriggerPaused, false);
}

void ShowMap(const Group& add)
{
    add("GoTo Map End", &Cheats::EndMap);
    add("Clear battles", &Cheats::ClearMapBattles);
    add("Clear resources", &Cheats::ClearMapResources);
    add("Clear chests", &Cheats::ClearMapChests);
    add("Full progress", &Cheats::SetMapProgressFull);
    add("Unlock Maps", &Cheats::UnlockMaps);
    add("Clear Fog of War", &Cheats::ClearMapFogOfWar);
    add("Clear Buildings", &Cheats::ClearMapBuildings);
}

void ShowTime(const Group& add)
{
    // The order is days, hours, minutes, as in the console's add_time: 0, 0, 15 is a quarter of an
    // hour.
    add("Add Day", &Cheats::AddTime, 1, 0, 0);
    add("Add Hour", &Cheats::AddTime, 0, 1, 0);
    add("Add 15 minutes", &Cheats::AddTime, 0, 0, 15);
    add("Add 7 Days", &Cheats::AddTime, 7, 0, 0);
}

void ShowPerformance(const Group& add)
{
    // Binds menu to the DebugService behind add, not to add itself, which is gone by the time a
    // button is pressed. The rate is copied, so each button keeps its own.
    for (const int rate : {120, 60, 30, 10, -1})
        add(Engine::Format("FPS {0}", rate), [&menu = add.Menu, rate] {
            Engine::Time::SetTargetRate(rate);
            menu.LogOnScreen(Engine::Format("SetFPS {0}", rate));
        });
}

void ShowCurrency(const Group& add)
{
    add("ALL Currency +10000", &Cheats::AddAllResources, Plenty);
    add("ALL Currency +1M", &Cheats::AddAllResources, 1'000'000);
    add("ALL Currency to 0", &Cheats::SetAllResources, 0);
    // One button for each defined currency, with its id bound now; a currency added to the
    // settings gets a button without a change here.
    for (const GameCurrency* currency : SettingsManager::CurrencySettings().GameCurrenciesDefinition)
        add(currency->Name() + " +10000", &Cheats::AddCurrency, currency->Id(), Plenty);
}

void ShowOffers(const Group& add)
{
    for (const std::string& id : OfferCheats::Scheduler().ListAllOfferIds())
    {
        // Only the label loses its underscores: starter_pack_1 is shown as "starter pack 1", while
        // the callback keeps the id that AddOffer needs.
        std::string label = id;
        std::ranges::replace(label, '_', ' ');
        add(label, [&menu = add.Menu, id] {
            menu.CloseScreen();
            Cheats::AddOffer(id);
        });
    }
}

void ShowCards(const Group& add)
{
    auto& units = DeveloperTools::Service<IVardunUnitCardService>();
    // Each button gets a copy of this lambda, but all copies refer to the one card service. The
    // cards are listed at the press, not when the group opens.
    const auto addToAll = [&units](int count) {
        for (const UnitCard* unit : units.GetAllCards())
            units.AddVardunCard(unit->Id(), count);
    };
    add("All card +10000", addToAll, Plenty);
    for (const int count : {10, 100, 1000})
        add(Engine::Format("Set card {0}", count), addToAll, count);
    // Removal is the same call with a negative count.
    add("Remove card 1000", addToAll, -1000);
    add("Promote ALL", [&units] {
        for (const UnitCard* unit : units.GetAllCards())
            units.PromoteUnit(*unit);
    });
    // The promotion buttons hold a pointer to their card, so the service must keep its cards in
    // place while the group is shown.
    for (const UnitCard* unit : units.GetAllCards())
    {
        add(unit->Name() + " +10000", &Cheats::AddUnitCard, unit->Id(), Plenty);
        add("Promotion: " + unit->Name(), [&units, unit] { units.PromoteUnit(*unit); });
    }
}

void ShowSpells(const Group& add)
{
    auto& spells = DeveloperTools::Service<IVardunSpellCardService>();
    add("All card +10000", [&spells] {
        for (const SpellCard* spell : spells.GetAllCards())
            spells.AddVardunCard(spell->Id(), Plenty);
    });
    for (const SpellCard* spell : spells.GetAllCards())
        add(spell->Name() + " +10000", &Cheats::AddSpellCard, spell->Id(), Plenty);
    add("Clear All", [&spells] {
        // Adds the negative of what is owned: a spell with 37 cards gets -37.
        for (const std::shared_ptr<VardunSpellCard>& spell : spells.GetOwnedCards())
            spells.AddVardunCard(spell->Id(), -spell->CurrentState().Count);
    });
}

void ShowVardun(const Group& add)
{
    constexpr int highLevel = 30;
    const std::vector<const Hero*>& heroes = DeveloperTools::Service<IHeroCardsService>().GetAll();
    // Captures a copy of the list, so the button covers the heroes that were there when the group
    // was opened.
    add("Add all", [heroes] {
        for (const Hero* hero : heroes)
            Cheats::AddHeroWithAllLevels(hero->Id(), highLevel);
    });
    for (const Hero* hero : heroes)
    {
        // The last argument is the level: 0 for the plain button, 30 for the other.
        add("Add " + hero->Name(), &Cheats::AddHeroWithAllLevels, hero->Id(), 0);
        add("Add " + hero->Name() + " lvl 30", &Cheats::AddHeroWithAllLevels, hero->Id(), highLevel);
    }
}

}

void RegisterMainGroup(DebugService& menu)
{
    // A group without a function of its own shows what its service has registered.
    const auto addGroup = [&menu](std::string_view label, std::string_view name, void (*fill)(const Group&) = nullptr) {
        // Filling comes before CleanGroups, which redraws at once and would otherwise show the
        // group without these buttons. The name is kept as a view, so pass only text that lives as
        // long as the menu, such as a literal.
        menu.RegisterGenericKey(DebugService::MainGroup, label, [&menu, name, fill] {
            if (fill)
                fill({menu, name});
            menu.CleanGroups(name);
        });
    };
    addGroup("General", "General", &ShowGeneral);
    addGroup("Map", "Map", &ShowMap);
    addGroup("Time", "Time", &ShowTime);
    addGroup("Performance", "Performance", &ShowPerformance);
    addGroup("Currency", "Currency", &ShowCurrency);
    addGroup("Offers", "Offers", &ShowOffers);
    // Label and name may differ: the button says Cards, but the group is kept under Units.
    addGroup("Cards", "Units", &ShowCards);
    addGroup("Spells", "Spells", &ShowSpells);
    addGroup("Dungeon", "Dungeon");
    addGroup("Quests", "Quests");
    addGroup("PurchaseTier", "PurchaseTier");
    addGroup("MapPromotions", "MapPromotions");
    addGroup("Vardun", "Vardun", &ShowVardun);
    // Leads to no group: it starts the work directly.
    menu.RegisterGenericKey(DebugService::MainGroup, "Offers Screenshots", [&menu] { menu.GenerateOffersInfo(); });
}

}
