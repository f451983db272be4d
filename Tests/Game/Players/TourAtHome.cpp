/*
 * Brings up the sights of the menus: home, accounts, gifts, progress, cards, shop, offers and
 * promotion. What would take a player days is arranged at once, by services, published messages,
 * currencies and the local platform, and then opened by a tap or shown directly. Arranging comes
 * before opening, because a screen should find its state in place. Some sights belong to the start
 * of the game, so their legs quit and start it again, or change the device in between.
 */
#include "Engine/Content/Content.h"
#include "Engine/Platform/Device.h"
#include "Engine/Platform/Local/LocalAdvertising.h"
#include "Engine/Platform/Local/LocalAppCatalogue.h"
#include "Engine/Platform/Local/LocalCloud.h"
#include "Engine/Platform/Local/LocalServices.h"
#include "Engine/Platform/Local/LocalStore.h"
#include "Engine/Platform/Platform.h"
#include "Engine/UI/ScrollArea.h"
#include "Game/Core/AppUpdate.h"
#include "Game/Core/Beginning.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/ITutorialManager.h"
#include "Game/Economy/Offers/Screens/SpecialOfferPopup.h"
#include "Game/Economy/Offers/Screens/SpecialOfferPrefabs.h"
#include "Game/Economy/Offers/VardunSpecialOffersAggregator.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"
#include "Game/Economy/Rewards/IVardunRewardService.h"
#include "Game/Economy/Rewards/Screens/SeasonalRewardPopups.h"
#include "Game/Economy/Shop/Store/IPurchaser.h"
#include "Game/Map/Dungeons/DungeonSettings.h"
#include "Game/Map/Dungeons/IDungeonService.h"
#include "Game/Online/Promotion/Screens/CrossPromoRewardPopup.h"
#include "Game/Online/Promotion/Screens/RateUsPopup.h"
#include "Game/Online/Promotion/VardunCrossPromoService.h"
#include "Game/Player/Account/IPlayerDetails.h"
#include "Game/Progress/Arena/ArenaMessages.h"
#include "Game/Progress/Challenges/Challenge.h"
#include "Game/Progress/Challenges/IChallengesService.h"
#include "Packages/Messages/Messages.h"
#include "Tests/Game/Players/Tour.h"
#include "Tests/Game/Playing.h"

// The legs that stay among the menus.

namespace Vardun
{

using Engine::DateTime;
using Engine::Platform;
using Engine::TimeSpan;
using Orlamet::Messages;
using Playing::Service;

namespace
{

// The name is a path below Settings/Chests, so "Golden" and "Arena/Golden" are two different
// chests. The reference is to the loaded content and not to a copy, which is why its address can
// be handed to a screen.
const VardunRewardChest& Chest(const std::string& name)
{
    return *Engine::Content::Load<VardunRewardChest>("Settings/Chests/" + name);
}

// Announces the chest on the game's own channel instead of putting it into a slot, so that the
// listeners do what they do after a real win.
void WinChest(const std::string& name)
{
    Messages::Publish(ChannelId::CHEST_ACQUIRED, *Chest("Arena/" + name).Chest);
}

/// 1 is the top.
std::function<void()> Scrolling(Driver& game, const std::string& list, float height)
{
    // The name and the height are copied because the function is called after this one has
    // returned; the game is held by reference and must still be there. A height of 0 is the
    // bottom, and 0.3 is somewhat less than a third of the way up.
    return [=, &game] { game.Find<Engine::ScrollArea>(list).SetNormalisedPosition({0.0f, height}); };
}

}

void Tour::Home()
{
    m_Game.SetClock(DateTime(2027, 6, 22, 9)); // a festival beside the week's event
    ArriveAsCaptain();
    Service<IDungeonService>().SetDungeonAccessible(0);
    for (const char* chest : {"Wooden", "Golden", "Iron"})
        WinChest(chest);
    // A way out and back, so that the home screen is entered again with the new chests and the
    // changed dungeon.
    Tap("BattleScreen/Navigation/Trophy");
    Tap("TrophyScreen/Navigation/Battle");
    m_Hands.Settle();
    // The first slot gets a start of six minutes over the second, so that the crowded screen shows
    // chests at different stages.
    Tap("Slot0/Holder");
    Playing::PassTime(m_Game, TimeSpan::FromMinutes(6));
    m_Hands.Settle();
    See("Crowded", "SecondEvent", "Slot1/Holder");
    // The same button as in the step before. The first tap leaves the home screen in view, with
    // SecondEvent as its sign, and the second brings the popup.
    See("ChestUnlock", "ChestUnlockPopup", "Slot1/Holder");
    Back();
    Playing::Currencies().MapMovementPoints->SetValue(10);
    See("Refill", "CurrencyConfirmPopup", "BattleScreen/TopBar/Counters/Movement/More");
    Back();

    See("Settings", "SettingsPopup", "BattleScreen/TopBar/Settings");
    const std::pair<const char*, const char*> popups[] = {{"Credits", "CreditsPopup"},
                                                          {"Privacy", "GDPRPopup"},
                                                          {"PromoCode", "PromoCodePopup"},
                                                          {"StartOver", "GenericVardunPopup"}};
    // The first name serves as the sight and as the end of the button's path: "Credits" is opened
    // by "Buttons/Credits" and awaited as "CreditsPopup".
    for (const auto& [button, popup] : popups)
    {
        See(button, popup, std::string("Buttons/") + button);
        // Back to the settings, where the next button of the list is.
        m_Hands.Settle("SettingsPopup");
    }
    Back();
    // With nothing left to close, the back key asks whether to leave. The game's own Back is used
    // because See does the waiting.
    See("Leave", "GenericVardunPopup", [this] { m_Game.Back(); });
}

// One account on three devices. The first signs in, the second is recognised by its hardware
// before anybody signs in, and the third brings a game of its own, so that the player has to
// choose between two.
void Tour::Account()
{
    // `until` is either an object that should appear or the text that the button should take on:
    // "Sign out" is a text, "ProfilePopup" an object. Both are tried, so one helper serves both
    // outcomes.
    const auto signIn = [this](const std::string& until) {
        const std::string button = "SettingsPopup/Frame/Content/Facebook/Button";
        Tap("BattleScreen/TopBar/Settings");
        m_Game.Tap(button);
        const auto isAnswered = [&] { return m_Game.Has(until) || m_Game.Text(button) == until; };
        m_Game.WaitUntil("the account should answer", isAnswered, 100'000); // a worker packs, which no frame hurries
    };
    Platform::Current().Device->HardwareId = "desk";
    ArriveAsCaptain();
    signIn("Sign out");
    m_Game.Quit();

    m_Game.UseDevice("Reinstalled");
    // Set once more because the device has changed. The same identifier as before is what makes
    // the new installation a known one.
    Platform::Current().Device->HardwareId = "desk";
    See("Known", "SignInInfoPopup", [this] { m_Game.Start(); });
    m_Game.Kill();

    m_Game.UseDevice("Laptop");
    // Another arena than on the first device, so that the two games to choose from differ.
    ArriveAsCaptain(2);
    signIn("ProfilePopup");
    See("TwoGames", "ProfilePopup", [] {});
}

void Tour::Gifts()
{
    ArriveAsCaptain();
    See("Daily", "DailyRewardPopup", "Left/DailyGift");
    Back();
    See("PlayTime", "GameplayRewardPopup", "Right/TimeChest");
    Back();

    See("ChestOpened", "ChestRewardPopup",
        [] { Service<IVardunRewardService>().OpenChest(Chest("Arcane"), 4, "Tour"); });
    // The cards come one at a time. The wait stands before the tap, so that a card has had its
    // moment before the next is asked for; the four rounds take at least six seconds of the game's
    // time.
    for (int card = 0; card < 4; card++)
    {
        Wait(1.5);
        Tap("ChestRewardPopup/Next");
    }
    See("ChestCards", "ChestRewardPopup", [] {});
    m_Hands.Settle();

    // Shown directly, since the clock of this leg is not set to the season. The same goes for the
    // New Year below.
    See("Midwinter", "ChristmasRewardPopup", [] { Hands::Screens().Show(ChristmasRewardPopup::ID, &Chest("Golden")); });
    m_Hands.Settle();
    See("NewYear", "NewYearRewardPopup", [] { Hands::Screens().Show(NewYearRewardPopup::ID, &Chest("Royal")); });
    m_Hands.Settle();

    // Published before the game quits, because the popup about the update belongs to the next
    // start.
    Messages::Publish(ChannelId::APP_VERSION_UPDATED, {300, 200});
    m_Game.Quit();
    See("Update", "MigrationGenericPopup", [this] { m_Game.Start(); });
}

void Tour::Progress()
{
    ArriveAsCaptain();
    See("DailyQuests", "QuestsPopup", "Left/Quests");
    See("WeeklyQuests", "QuestsPopup", "Tabs/Weekly");
    See("MonthlyQuests", "QuestsPopup", "Tabs/Monthly");
    Back();

    // Gives the first challenge some progress before its screen opens. The cast is to a reference,
    // so another kind of challenge would throw here instead of passing unnoticed.
    dynamic_cast<Challenge&>(*Service<IChallengesService>().GetChallenges().at(0).ActiveChallenge).OnPointsChange(167);
    See("Challenges", "ChallengesScreen", "Left/Challenges");
    See("ChallengeSteps", "Board/Steps", "Running/Rewards");
    See("ChallengeRules", "Board/Rules", "Tabs/Rules");
    m_Hands.Settle();

    Service<IPlayerDetails>().AddScore(30);
    See("League", "TrophyScreen", "BattleScreen/Navigation/Trophy");
    // Seven days are a full week, so a weekly league is over whatever day it is now.
    Playing::PassTime(m_Game, TimeSpan::FromDays(7));
    // The end of the league is announced at home and not on the trophy screen, so the opening
    // first clears that screen, then leaves it, and then settles until the popup is there.
    See("LeagueEnded", "LeaderboardLeagueEndedPopup", [this] {
        m_Hands.Settle("TrophyScreen");
        m_Game.Tap("TrophyScreen/Navigation/Battle");
        m_Hands.Settle("LeaderboardLeagueEndedPopup");
    });
    m_Hands.Settle();
    // Enough points to bring the player into another arena. Everything else was settled before, so
    // that the popup has the screen to itself.
    See("NewArena", "NewArenaPopup", [] { Service<IPlayerDetails>().AddScore(400); });
}

void Tour::Cards()
{
    // A chosen card offers either Info or Upgrade, and this finds out which. It looks at once,
    // while the arguments of See are being put together, so the card must have been chosen in an
    // earlier statement. That is why the spell and the hero are tapped first.
    const auto info = [this](const std::string& chosen) {
        return chosen + (m_Game.Has(chosen + "/Info") ? "/Info" : "/Upgrade");
    };
    ArriveAsCaptain();
    // Some losses in the second stack, so that the army is not seen in full health only.
    Playing::LoseUnits(Service<IPlayerVardun>().GetHeroCardArmy().at(1).Id, 12);
    See("Army", "CardManagmentScreen", "BattleScreen/Navigation/Cards");
    See("ChosenUnit", "ChosenStack", "Units/Owned/StackCard");
    See("Unit", "CardInfoPopup", info("ChosenStack"));
    Tap("CardInfoPopup/Frame/Close");
    See("LockedUnits", "CardManagmentScreen", Scrolling(m_Game, "CardManagmentScreen/List", 0.3f));

    See("Spells", "Spells/Owned", "Tabs/Spells");
    Tap("Spells/Owned/Card");
    See("Spell", "CardInfoPopup", info("Card/Shelf"));
    Back();

    See("Heroes", "Heroes/Owned", "Tabs/Heroes");
    Tap("Heroes/Owned/Card");
    See("HeroStats", "HeroCardInfoPopup", info("ChosenHero"));
    See("HeroAbilities", "HeroCardInfoPopup", "Tabs/Abilities");
}

void Tour::Shop()
{
    ArriveAsCaptain();
    Service<ITutorialManager>().CompleteTutorial(Beginning::EntryTutorial);
    See("Top", "ShopScreen", "BattleScreen/Navigation/Shop");
    See("Card", "SchopItemDetailPopup", "Cards/Row/Slot0");
    Back();
    See("Chest", "SchopItemDetailPopup", "Chests/Row/Golden");
    Back();
    // The list is moved before a row is tapped, as a button has to be in view for a finger: the
    // gold is around the middle, the gems are at the bottom.
    See("Middle", "ShopScreen", Scrolling(m_Game, "ShopScreen/List", 0.49f));
    See("Gold", "SchopItemDetailPopup", "Gold/Row/GoldPurse");
    Back();
    See("Video", "Video/View", "Gold/Row/VideoTile");
    Tap("Video/View/Frame/Close");
    See("Bottom", "ShopScreen", Scrolling(m_Game, "ShopScreen/List", 0.0f));
    See("Store", "PurchaseSheet/View", "Gems/Row/GemsHandful");
    Back();
    // Next to nothing is left in the purse, so that the same sheet is seen once more by somebody
    // who cannot pay.
    Engine::LocalStore::FillPurse(1);
    See("LightPurse", "PurchaseSheet/View", "Gems/Row/GemsCasket");
    Back();
    See("Errands", "Anvil/Do", "Gems/Row/OfferwallTile");
    Tap("Anvil/Do");
    Back();
    See("Market", "EventShop", "Market/Open");
    // The errand was done at the anvil, but its reward is handed over on the way home. The market
    // has to come first, because this step leaves the shop.
    See("ErrandsPaid", "OfferwallRewardPopup", "ShopScreen/Navigation/Battle");
}

/// Eight weeks in the shop, where no offer opens by itself.
void Tour::Offers()
{
    m_Game.SetClock(DateTime(2027, 11, 9, 9));
    ArriveAsCaptain(3);
    Tap("BattleScreen/Navigation/Shop");
    // From here to the message about the dungeon, the player is given the past that offers ask
    // for: a purchase, no keys, some Pennants and a dungeon left behind.
    Service<IPurchaser>().BuyProductID("gems_550");
    Wait(1.0);
    Tap("PurchaseSheet/View/Frame/Content/Buttons/Buy");
    m_Hands.Settle("ShopScreen");
    Playing::Currencies().Keys->SetValue(0);
    Engine::Content::Load<GameCurrency>("Settings/Currencies/Pennants")->SetValue(5); // or none are offered
    Messages::Publish(ChannelId::Dungeons::DUNGEON_ENTRY_LEFT, 1, DungeonClass::Gold);

    auto& offers = dynamic_cast<VardunSpecialOffersAggregator&>(Service<ISpecialOffersAggregator>());
    std::set<std::string> seen;
    // From 9 November the 56 days reach 4 January, so offers bound to the end of the year get
    // their turn as well.
    for (int day = 1; day <= 56; day++)
    {
        // A change of arena in the second week, for the offers that wait for one. The message goes
        // out separately, so that the listeners hear of the move.
        if (day == 8)
        {
            Playing::ReachArena(6);
            Messages::Publish(ChannelId::ARENA_MOVED, PlayerMovedArenaArgs{5, 6, true, 6});
        }
        Playing::PassTime(m_Game, TimeSpan::FromDays(1));
        // The qualified name calls the base class's own update, past any override. It comes right
        // after the day has passed, so that GetActive answers for the new day.
        offers.SpecialOffersAggregator::OnUpdate();
        // The list is kept as a copy, because showing an offer may change which ones are running.
        for (const auto running = offers.GetActive(); ISpecialOffer * active : running)
        {
            auto* offer = dynamic_cast<ISpecialOfferWithPrefab*>(active);
            const std::string& poster = offer->Prefab()->Owner().Name;
            // An offer that runs for several days is shown on the first of them. Offers that share
            // a poster count as one sight.
            if (!seen.insert(poster).second)
                continue;
            m_Hands.Settle("ShopScreen");
            See(poster, "SpecialOfferPopup", [&] {
                Hands::Screens().Show(SpecialOfferPopup::ID, offer);
                offers.Show(*offer, "Tour"); // the store names its prices
            });
            Back();
        }
        // By now some offers are running. The shop is left and entered again, so that it is seen
        // with them.
        if (day == 10)
        {
            Tap("ShopScreen/Navigation/Cards");
            See("InTheShop", "ShopScreen", "CardManagmentScreen/Navigation/Shop");
        }
    }
}

void Tour::Promotion()
{
    // Set before the game starts, because consent is asked for on the way in and depends on where
    // the player is.
    dynamic_cast<Engine::LocalConsentForm&>(*Platform::Current().ConsentForm).Geography = Engine::ConsentGeography::EEA;
    See("Consent", "Buttons/Agree", [this] { m_Game.Start(); });
    Tap("Buttons/Agree");
    m_Game.ArriveHome();
    m_Game.Quit();

    // The setting is put into the cloud between two runs, so that the next start finds it. The
    // banner and the popup of the other game depend on it.
    dynamic_cast<Engine::LocalCloud&>(*Platform::Current().Cloud).PutSetting("server_config", R"({"CrossPromoItems": [
        {"Id": "towers", "PackageName": "org.example.towers", "DurationSec": 3600, "MaxImpressions": 2, "GemsReward": 40}]})");
    ArriveAsCaptain();
    Service<ITutorialManager>().CompleteTutorial(Beginning::EntryTutorial);
    Tap("BattleScreen/Navigation/Shop");
    See("Banner", "Promoted", Scrolling(m_Game, "ShopScreen/List", 0.0f));
    See("OtherGame", "CrossPromoOfferPopup", "ShopScreen/Navigation/Battle");
    m_Hands.Settle();
    // Nobody installs the other game here, so its reward is shown directly, with the item that is
    // being promoted at the moment.
    See("OtherGamePaid", "CrossPromoRewardPopup", [] {
        Hands::Screens().Show(CrossPromoRewardPopup::ID, Service<IVardunCrossPromoService>().TryGetActivePromoItem());
    });
    m_Hands.Settle();
    See("Rating", "RateUsPopup", [] { Hands::Screens().Show(RateUsPopup::ID); });
    m_Hands.Settle();
    auto& store = dynamic_cast<Engine::LocalReviewPrompt&>(*Platform::Current().ReviewPrompt);
    See("Stars", "ReviewSheet/View", [&] { store.Sheet().Forget(); });
    Back();
}

}
