/*
 * Plays through all the tutorials in one go, as players of different temper, and checks that each
 * of them gets to the end. PlayOn takes turns between Rest, which follows the overlay until
 * nothing more is asked, and DoWhatIsLeft, which makes one move of the player's own. The fixtures
 * built on it leave that loop alone and hook into Player: before a tap, meanwhile, or after a
 * frame. An exception from a hook may end PlayOn at any point; after a new start it is simply
 * called again.
 */
#include "Engine/Objects/Frames.h"
#include "Engine/Time/Time.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Screens/Road/CombatFinishedPopup.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Core/Screens/CharacterDialogPopup.h"
#include "Game/Core/Screens/GenericVardunPopup.h"
#include "Game/Home/BattleScreen.h"
#include "Game/Map/Dungeons/IDungeonService.h"
#include "Game/Map/Walking/IPlayerMapMovementPointsService.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Game/Tutorials/Runner/Tutorial.h"
#include "Tests/Game/Players/Thorough.h"
#include "Tests/Game/Tutorials/NewcomerTest.h"

namespace Vardun
{
namespace
{

/// A new player's way through all tutorials. What he does next depends only on what is left to do, so he may be stopped
/// anywhere.
class FirstHour : public NewcomerTest
{
protected:
    // This order is not the plan; DoWhatIsLeft decides what comes next. It only settles which
    // missing lesson PlayOn names when it gives up, and the order in which End() reports those not
    // played.
    static inline const std::vector<std::string> Lessons{
        "MapIntroRampart1",  "FirstBattle",      "MapIntroRampart3",      "RangedBattle",
        "MapIntroRampart5",  "MapIntroRampart6", "PutUnitInHeroArmy",     "UpgradeUnitCard",
        "SpellBattle",       "ChestSlot",        "RampartAfterMapIntro1", "RampartAfterMapIntro2",
        "FirstDungeon",      "LevelUpHero",      "RampartAfterMapIntro3", "HeroRankUp",
        "MapMovementPoints", "HeroAbilityRankUp"};

    void PlayOn()
    {
        // One deed for each round. Deeds 0 to 60 are allowed, so he gives up after 61 rounds with
        // a lesson still unlearnt. The count is local and begins again whenever PlayOn is called
        // after a restart.
        for (int deeds = 0; !std::ranges::all_of(Lessons, &Pupil::HasLearnt); deeds++)
        {
            if (deeds > 60)
                throw std::runtime_error("He does not get on with " +
                                         *std::ranges::find_if_not(Lessons, &Pupil::HasLearnt));
            Rest();
            DoWhatIsLeft();
        }
        // The last lesson may count as learnt while something is still asked of him or a battle is
        // on, so he is brought to rest once more.
        Rest();
    }

private:
    /// Until nothing has been asked of him for a second.
    void Rest()
    {
        const auto isFree = [this] {
            return IsOnTop<Orlamet::Screen>() && !Player.Overlay() && !IsOnTop<CombatScreen>() &&
                   !IsOnTop<CharacterDialogPopup>();
        };
        // Counts free frames in a row, and one that is not free sets the count back to 0. After 40
        // calm frames and a short dialog he must wait for 61 new ones. This bridges the gaps
        // between two steps, when no overlay is up for a moment.
        Player.FollowUntil(
            "he should be free", [&, calm = 0]() mutable { return (calm = isFree() ? calm + 1 : 0) > 60; }, 600);
    }
    /// Where no tutorial leads him.
    void DoWhatIsLeft()
    {
        // Each branch makes a single move and returns, so that Rest can play whatever tutorial the
        // move sets off before the next choice.
        if (!Pupil::HasLearnt(Beginning::EntryTutorial) || !Pupil::HasLearnt("FirstDungeon"))
            return GoOnWithTheFirstMap();
        if (!Pupil::HasLearnt("ChestSlot"))
            return Open("Battle");
        if (!Pupil::HasLearnt("LevelUpHero"))
            return Open("Cards");
        // What takes days is cut short: the way to the fourth arena, and to the second map.
        if (Pupil::HasLearnt("HeroRankUp") && Playing::Service<IBattleProgressService>().MaxArenaReached() < 4)
            Playing::ReachArena(4);
        // The arena above is raised without returning, so he goes on to the battle tab in the same
        // round. Before HeroRankUp is learnt he gets here too, with the arena left as it is, for
        // that lesson is also met from this tab.
        if (!Pupil::HasLearnt("HeroAbilityRankUp"))
            return Open("Battle");
        RunOutOfPoints();
    }
    void GoOnWithTheFirstMap()
    {
        if (!IsOnTop<MapScreen>() || Maps().LoadedMapId() != Beginning::MapId)
            return Open("Map");
        // The first object still active is taken, one for each call. With the skeletons and the
        // caravan gone, for example, he goes for the ore. Only when none is left does he head for
        // the fixed spot below.
        for (const int id : {FirstMap::Skeletons, FirstMap::Caravan, FirstMap::Ore, FirstMap::Wood,
                             FirstMap::EdgeOfBlight, FirstMap::Guard, FirstMap::Well, FirstMap::Gate})
            if (State().IsActive(id))
                return Conquer(id);
        HeadFor({48.5f, 34.5f});
    }
    void Open(const std::string& tab)
    {
        // Navigation can be used only from a screen that has it, so up to three others are closed
        // first. He rests after each, as closing one may start something new.
        for (int popups = 0; popups < 3 && !IsOnTop<INavigationScreenView>(); popups++)
        {
            Game.Back();
            Rest();
        }
        // In a hidden map he only leaves it and does not reach the tab in this call. Nothing has
        // been learnt by that, so the next round asks for the same tab again.
        const bool isInDungeon = IsOnTop<MapScreen>() && Maps().CurrentMap()->Settings->Hidden;
        if (isInDungeon)
            Game.Back();
        else if (Game.Find<Engine::Control>("Navigation/" + tab).IsUsable())
            Game.Tap("Navigation/" + tab);
        else
            Game.Tap("Navigation/Shop"); // to come back from there
    }
    void RunOutOfPoints()
    {
        // Takes several rounds if need be: first to the battle screen, then into map 2. Once that
        // map is loaded, both conditions are skipped and he only has to run dry.
        if (!IsOnTop<BattleScreen>() && Maps().LoadedMapId() != 2)
            return Open("Battle");
        if (Maps().LoadedMapId() != 2)
            Enter({.MapSetup = MapLoadSetup{.MapId = 2}});
        Playing::Service<IPlayerMapMovementPointsService>().GetMapMovementPointsID().SetValue(0);
        Settle();
        for (int tap = 0; tap < 2; tap++)
        {
            // Both taps go to a spot one unit to the right of his figure, with no points left for
            // the way there.
            TapAt(Figure() + glm::vec2(1.0f, 0.0f));
            Game.Pass(0.3);
        }
    }
};

/// The parameter says whether the player fidgets: he tries everything else before he does as he is told, and keeps
/// putting the game away.
class Beginner : public FirstHour, public testing::WithParamInterface<bool>
{
protected:
    void SetUp() override
    {
        NewcomerTest::SetUp();
        // Set after the base class has done its part, so that nothing it sets up replaces these
        // hooks. A text that does not fit fails the test before he taps, and the message quotes
        // what he was being told.
        Player.BeforeTap = [this] {
            EXPECT_THAT(Game.CutTexts(), testing::IsEmpty())
                << Game.Text(Player.Overlay() ? "TutorialOverlay" : "CharacterDialogPopup");
            if (GetParam())
                Fidget();
        };
        Player.Meanwhile = [this, frames = 0]() mutable {
            // The frames are counted only while an overlay is up, because the count stands last in
            // the condition. The game is put away on the first such frame and on every fiftieth
            // after it.
            if (GetParam() && Player.Overlay() && frames++ % 50 == 0)
                PutAway();
            SeeToPopups();
        };
    }

private:
    void PutAway()
    {
        // A frame runs in each state, so that the game lives through both the pause and the
        // return.
        Engine::Frames::Pause(true);
        Game.Step();
        Engine::Frames::Pause(false);
        Game.Step();
    }
    void Fidget()
    {
        // Remembered so that it can be compared once he has gone back, paused and tapped beside
        // the target: none of that may change the screen while he is being led.
        const Orlamet::Screen* screen = Screens().GetTopOnStack();
        if (Pupil::IsBeingTaught()) // otherwise it ends the talk
            Game.Back();
        PutAway();
        if (Game.Has("TutorialOverlay/Hand"))
            for (const glm::vec2 beside : {glm::vec2(70.0f, 1010.0f), {1850.0f, 1030.0f}, {300.0f, 540.0f}})
                if (glm::distance(beside, *Player.Asked()) > 400.0f)
                    Player.TapAt(beside);
        Game.Step(2);
        EXPECT_EQ(Screens().GetTopOnStack(), screen) << screen->GetType().Name();
        // Each text is interrupted once, as the set takes it only the first time. This comes after
        // the comparison above, because the message puts a popup of its own on the stack.
        if (m_Interrupted.insert(Game.Text(Player.Overlay() ? "TutorialOverlay" : "CharacterDialogPopup")).second)
            AnswerMessage();
    }
    /// One that has come by itself.
    void AnswerMessage()
    {
        Screens().Show(GenericVardunPopup::ID, {.Type = Orlamet::GenericPopupType::Ok, .Description = "News"});
        Game.Tap("GenericVardunPopup/Frame/Content/Buttons/Ok");
        Game.WaitUntilGone("GenericVardunPopup");
        Game.Pass(0.5);
    }

    std::set<std::string> m_Interrupted; // what he was told when a message came
};

TEST_P(Beginner, TheOverlayLeadsANewPlayerThroughEveryTutorial)
{
    const double begun = Engine::Time::Real();
    Player.FollowUntil("the first battle should begin", IsFighting);
    EXPECT_LT(Engine::Time::Real() - begun, 60.0) << "that leaves him a minute to read";
    PlayOn();
    // The overlay has let go of him for good: he stands on the map and can open and close
    // something that no lesson asked for.
    ASSERT_TRUE(IsOnTop<MapScreen>());
    Game.Tap("MapScreen/Hud/Tools/Quests");
    Game.Pass(0.5);
    ASSERT_FALSE(IsOnTop<MapScreen>());
    Game.Back();
    Game.WaitUntil("the quests should close", IsOnTop<MapScreen>);
}

INSTANTIATE_TEST_SUITE_P(, Beginner, testing::Bool(),
                         [](const auto& info) { return info.param ? "Fidgeting" : "Obedient"; });

/// Whoever wins only every other battle. He leaves the rest at once, or loses them, and has then had enough for a
/// while.
class Loser : public FirstHour
{
protected:
    void SetUp() override
    {
        NewcomerTest::SetUp();
        Player.Meanwhile = [this] {
            if (IsOnTop<CombatScreen>() && IsFighting())
                return Fight();
            // Noted before SeeToPopups, which may close the very popup this looks at.
            const bool isBeaten = IsOnTop<CombatFinishedPopup>() && Game.Has("LoseRibbon");
            SeeToPopups();
            if (isBeaten && !Pupil::HasLearnt(Beginning::EntryTutorial))
            {
                Game.Back();
                Game.Pass(0.5);
                EXPECT_TRUE(Screens().GetOnStack<MapScreen>(false)) << "there is no home yet";
            }
            // Counts in eights: a defeat in the fifth, sixth or seventh battle makes him close the
            // game, while after one in the first or third he plays on. Both ways of taking a
            // defeat are thus tried.
            if (isBeaten && m_Battles % 8 > 4)
                throw HadEnough();
        };
    }
    void Play()
    {
        // Only the count of battles outlives the exception. Where he goes on is read from the game
        // once it runs again.
        for (bool isOver = false; !isOver;)
            try
            {
                PlayOn();
                isOver = true;
            }
            catch (const HadEnough&)
            {
                Game.Kill();
                Game.Start();
                Game.WaitUntilRunning();
            }
    }

private:
    struct HadEnough
    {
    };

    void Fight()
    {
        const auto battle = Playing::Service<ICombatController>().Context();
        // Called again and again during a battle, but it counts each one once, when the context
        // differs from the last. The pointer is weak, so the test does not keep a finished battle
        // alive; once it has expired it differs from any new one.
        m_Battles += m_Battle.lock() != battle;
        m_Battle = battle;
        // Battles 1, 5, 9 and so on are left at once if there is a button for it. In 3, 7, 11 and
        // so on the stacks of side 0 are cut to one on each call, so that he loses. The even ones
        // are fought as they are.
        if (m_Battles % 4 == 1 && Game.Has("CombatScreen/Leave"))
            return Flee();
        if (m_Battles % 4 == 3)
            for (IUnit* unit : battle->UnitsOf(0))
                unit->Stack().Count = 1;
        SeeToPopups();
    }

    std::weak_ptr<BattleContext> m_Battle;
    int m_Battles = 0;
};

TEST_F(Loser, IsLedThroughEveryTutorialAllTheSame)
{
    Play();
}

/// Whoever closes the game comes back to where he was.
class StoppedBeginner : public FirstHour
{
protected:
    /// Called once for the end of each step of each tutorial, for the middle of each battle and for each result. It may
    /// throw, to stop him there.
    std::function<void(const std::string& moment)> OnMoment;

    void Play()
    {
        // Play is called again after each start, so the manager of every run gets its handler. The
        // handler only notes the moment: OnMoment may throw, and that is left to AfterFrame,
        // outside the game's own notification.
        Playing::Service<ITutorialManager>().OnTutorialStepCompleted.Add([this](const ITutorialStep& step) {
            m_Moment = step.GetTutorial().Name() + " " + std::to_string(step.Index);
        });
        Player.AfterFrame = [this] {
            Engine::Random::Shared() = Engine::RandomSource(18); // all chests hold the same
            NoticeBattle();
            // The moment is cleared and put among the seen ones before OnMoment runs, so one that
            // throws is not reported again after the restart. While OnMoment is empty nothing is
            // marked as seen, and a run without it leaves every moment new for the next.
            const std::string moment = std::exchange(m_Moment, {});
            if (OnMoment && !moment.empty() && m_Seen.insert(moment).second)
                OnMoment(moment);
        };
        PlayOn();
    }
    void Restart()
    {
        Game.Start();
        Game.WaitUntilRunning();
    }
    /// What he has come to, and how.
    static std::string End()
    {
        // Told as text, so that a failed comparison shows at once what differs.
        std::ostringstream end;
        for (const std::string& lesson : Lessons)
            if (const TutorialData* data = Playing::Service<ITutorialManager>().GetTutorialData(lesson);
                !data || !data->Started)
                end << lesson << " was not played\n";
        const auto& cards = Playing::Service<IVardunUnitCardService>();
        // Sorted by id, so the order in which the stacks stand in the army makes no difference.
        std::map<int, std::string> army;
        for (const ArmyStackCard& stack : Playing::Service<IPlayerArmy>().GetCardArmy())
            army[stack.Id] = Engine::Format("{0} {1}, level {2}\n", Copies(stack.Id), stack.Card->Name(),
                                            cards.GetCardCurrentState(stack.Id).Level);
        for (const auto& [id, stack] : army)
            end << stack;
        const CardsPlayerHero& hero = *Playing::Service<IPlayerVardun>().PlayerHero();
        end << "The hero leads " << hero.Units->Army().size() << ", has rank " << hero.Rank() << " and ability level "
            << hero.Abilities[1].AbilityLevel << '\n';
        for (const char* currency : {"Gold", "Gems", "Keys", "Wood", "Ore"})
            end << Balance(currency) << ' ' << currency << '\n';
        return end.str();
    }

private:
    void NoticeBattle()
    {
        m_FramesOfBattle = IsFighting() ? m_FramesOfBattle + 1 : 0;
        // Later ones may bring a chest, and what is drawn at a start differs.
        const bool isShownResult = IsOnTop<CombatFinishedPopup>() && !Pupil::HasLearnt(Beginning::EntryTutorial);
        // The count is compared with exactly 400, so the middle of a battle is noted once, and a
        // shorter battle has none. The number of objects left tells battles apart, as in "Result
        // with 7 objects left". A battle noted here replaces a step that ended in the same frame.
        if (isShownResult || m_FramesOfBattle == 400)
            m_Moment = Engine::Format("{0} with {1} objects left", isShownResult ? "Result" : "Battle",
                                      State().ActiveInteractables.size());
    }

    std::string m_Moment;
    std::set<std::string> m_Seen;
    int m_FramesOfBattle = 0;
};

TEST_F(StoppedBeginner, ComesToTheSameEndWhereverThatWas)
{
    std::vector<std::pair<Engine::DateTime, std::string>> moments;
    OnMoment = [&](const std::string& moment) {
        // The disk is kept under the index its moment is about to get, so this must come before
        // the moment is added: disk "0" belongs to moments[0].
        Game.KeepDisk(std::to_string(moments.size()));
        moments.emplace_back(Engine::DateTime::Now(), moment);
    };
    Play();
    const std::string undisturbed = End();
    // From here on the runs must not add moments, as the loop below goes through the list and
    // holds references into it.
    OnMoment = {};

    const std::size_t stride = IsThorough() ? 1 : 50;
    // Begins half a stride in: with 130 moments and a stride of 50 he is killed at 25, 75 and 125.
    // A thorough run has stride 1, begins at 0 and leaves none out.
    for (std::size_t i = stride / 2; i < moments.size(); i += stride)
    {
        const auto& [time, moment] = moments[i];
        SCOPED_TRACE("Killed at " + moment);
        Game.Kill();
        // Disk and clock are put back between the kill and the start, so that the game wakes up
        // with both as they were at that moment.
        Game.RestoreDisk(std::to_string(i));
        Game.SetClock(time);
        Restart();
        EXPECT_NO_THROW(Play());
        EXPECT_EQ(End(), undisturbed);
    }
}

TEST_F(StoppedBeginner, ComesToTheSameEndHoweverOftenThatWas)
{
    struct Stopped
    {
    };
    Play();
    const std::string undisturbed = End();
    // The second run begins from nothing on another device, so it owes nothing to the first except
    // the end it is measured by.
    Game.Kill();
    Game.UseDevice("Another");
    StartAsNewPlayer(Game);

    int moments = 0;
    OnMoment = [&](const std::string&) {
        // Stops him at the 1st, 10th, 19th and 28th new moment and so on, or at each one when
        // thorough. A moment is reported only once, so he gets further every time and the loop
        // ends.
        if (moments++ % (IsThorough() ? 1 : 9) == 0)
            throw Stopped();
    };
    for (bool isOver = false; !isOver;)
        try
        {
            Play();
            isOver = true;
        }
        catch (const Stopped&)
        {
            // The count has already gone up when this is read. After moment 1 the game is killed,
            // after moment 10 it quits in good order, and as 10 is also divisible by 5 it is then
            // killed and started a second time.
            moments % 2 == 0 ? Game.Quit() : Game.Kill();
            Restart();
            if (moments % 5 == 0) // and once more
            {
                Game.Kill();
                Restart();
            }
        }
    EXPECT_EQ(End(), undisturbed);
}

}
}
