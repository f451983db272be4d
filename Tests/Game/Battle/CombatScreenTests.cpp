/*
 * Plays battles through the real combat screen: taps, drags and the back key go in, and texts,
 * tints, positions, sounds and battle state are read back. Most tests set up hero and book first,
 * since Lead opens the battle with what it finds there, and then alternate a tap with a wait. Lead
 * also fills Ending through the screen's finish event, which is how tests learn that a battle is
 * over. AwaitOrders is the common meeting point: after it the Skip button is usable, so the next
 * tap reaches a unit of the player. The last test needs no battle and drives a single animated
 * number.
 */
#include <future>

#include <SDL_mixer.h>
#include <gmock/gmock.h>

#include "Engine/Art/Studio.h"
#include "Engine/Content/Content.h"
#include "Engine/Drawing/Window.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Sound/Sounds.h"
#include "Engine/Time/Deadline.h"
#include "Engine/Time/Time.h"
#include "Engine/UI/Button.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Game/Battle/CombatMessages.h"
#include "Game/Battle/ICombatController.h"
#include "Game/Battle/IVardunPlayer.h"
#include "Game/Battle/Screens/CombatScreen.h"
#include "Game/Battle/Screens/Heroes/HeroSpellBookPanel.h"
#include "Game/Battle/Screens/UnitTurnOrderPanel.h"
#include "Game/Battle/Units/Attacks/IUnitAttack.h"
#include "Game/Battle/Units/Buffs/IUnitBuff.h"
#include "Game/Battle/Units/Buffs/UnitBuffTemplate.h"
#include "Game/Battle/Units/IUnitView.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/Widgets/AddSubstractAnimationText.h"
#include "Game/Player/Settings/IPlayerSettingsService.h"
#include "Game/Startup/VardunGameContext.h"
#include "Game/Startup/VardunGameState.h"
#include "Packages/Messages/Messages.h"
#include "Tests/Game/Battle/Trial.h"
#include "Tests/Game/Playing.h"

using namespace Engine;
using namespace Vardun;
using testing::HasSubstr;

namespace
{

/// The player leads side 0 by taps; the units of the other side let their plays pass.
class CombatScreenTest : public Trial
{
protected:
    void Lead(const std::vector<Troop>& own, const std::vector<Troop>& foes)
    {
        // The order matters: the screen has to exist before its finish event can be listened to
        // and the automatic play of side 0 switched off. Only then can AwaitOrders find a usable
        // Skip button.
        Playing::ReachArena(2);
        BeginOnScreen(own, foes);
        CombatScreen::OnGameFinished.Add(&Screen(), [this](const BattleStatistics& stats) { Ending = stats; });
        Screen().OnPlayer1AI(false);
        AwaitOrders();
    }

    CombatScreen& Screen() const { return Game.Find<CombatScreen>("CombatScreen"); }

    void AwaitOrders()
    {
        // The condition does work as well as looking: each time it is asked, it ends a play that
        // waits for the test, so the foes' turns go by while this waits. It holds as soon as Skip
        // can be pressed.
        Game.WaitUntil("the player's turn", [this] {
            if (IsWaitingForTest())
                FinishPlay();
            return Game.Find<Button>("Rail/Skip").IsUsable();
        });
    }

    void NextRound()
    {
        // AwaitOrders stands in the step of the loop, so it also runs after the last skip. On
        // return the turn number has changed and a unit of the player has the move.
        for (const int round = Context().Turn.Number; Context().Turn.Number == round; AwaitOrders())
            Game.Tap("Rail/Skip");
    }

    void Touch(const IUnit& unit)
    {
        // The three frames let the screen answer the tap before a test looks at the result.
        Game.Tap(unit.Identification() + "/Figure/Body");
        Game.Step(3);
    }

    /// By its first slot in the order of play.
    void Inspect(const IUnit& unit)
    {
        // Slots can't be told apart by path, so the wanted one gets a unique name for the length
        // of the tap and its old name back afterwards. The unit must have a slot: the result of
        // the search is used without a check.
        const auto slots = Game.Find("Rail/Order").GetAllBelow<UnitTurnOrderSlot>();
        SceneObject& slot = (*std::ranges::find(slots, &unit, &UnitTurnOrderSlot::Unit))->Owner();
        const std::string name = std::exchange(slot.Name, "Wanted");
        Game.Tap("Wanted");
        slot.Name = name;
        Game.Pass(0.5);
    }

    std::string Seen(const IUnit& unit, const std::string& part) const { return unit.Identification() + "/" + part; }

    void OpenBook()
    {
        Game.Tap("Rail/Book");
        Game.Pass(0.4);
    }

    /// By its place in the book, from 1.
    void Choose(int spell)
    {
        // Waits until the book has gone, so that the next tap lands on the field and not on the
        // book.
        OpenBook();
        Game.Tap("Spell" + std::to_string(spell) + "/Card");
        Game.WaitUntilGone("SpellBook");
    }

    bool HasCast() const { return Context().Player(0).SpellCastThisTurn; }
    void AwaitCast()
    {
        // The flag comes first, because a Skip button still usable from before the cast would let
        // AwaitOrders return too early. Tests that cast repeatedly must clear the flag themselves,
        // or this wait ends at once.
        Game.WaitUntil("the end of the cast", [this] { return HasCast(); });
        AwaitOrders();
    }
    // A reference, so a test can set the mana as well as read it.
    int& Mana() const { return HeroOf(0).CurrentMana; }

    std::optional<BattleStatistics> Ending;
};

}

TEST_F(CombatScreenTest, TheCurtainStaysClosedUntilThePicturesHaveCome)
{
    // The order for a picture can't be filled until the promise is kept, which holds the curtain
    // closed for as long as the test likes. Without set_value further down, the waiting get would
    // not return.
    std::promise<Pixels> late;
    const auto customer = std::make_shared<int>();
    Deadline::Begin();
    Studio::Order(customer, [&late] { return late.get_future().get(); }, [](const Pixels&) {});
    Studio::Collect();
    OpenScreen({{"Snow Lynx", {3, 3}}}, {{"Rime Wolf", {7, 3}}});
    const auto& battle = Playing::Service<ICombatController>();
    Game.Pass(3.0);
    // Three seconds would be ample for the curtain to open, as 0.6 is enough below, so a full tint
    // here means that it waits for the picture. The battle must wait with it.
    EXPECT_EQ(Game.Find<Image>("CombatScreen/Curtain").Tint().A, 1.0f);
    EXPECT_FALSE(battle.CombatRunning());

    late.set_value({});
    Deadline::Lift(); // from now on each frame waits for its pictures
    Game.WaitUntil("the battle", [&] { return battle.CombatRunning(); });
    Game.Pass(0.6);
    EXPECT_EQ(Game.Find<Image>("CombatScreen/Curtain").Tint().A, 0.0f);
}

TEST_F(CombatScreenTest, TheOrderOfPlayComesWhole)
{
    OpenScreen({{"Snow Lynx", {3, 3}}}, {{"Rime Wolf", {7, 3}}});
    Game.WaitFor("Rail/Order");
    EXPECT_TRUE(Game.Find<UnitTurnOrderSlot>("Stand/Playing").Unit());
    for (const FadeGroup* slot : Game.Find("Row/Marker").Parent()->GetAllBelow<FadeGroup>())
        EXPECT_EQ(slot->Alpha(), 1.0f);
    const Place& marker = Game.Find("Row/Marker").GetPlace();
    // Copied by value, because marker refers to the live place. Had the row still been sliding in
    // when it was first seen, the position 0.3 seconds later would differ.
    const glm::vec3 first = marker.LocalPosition();
    Game.Pass(0.3);
    EXPECT_EQ(marker.LocalPosition(), first);
}

TEST_F(CombatScreenTest, EverySpellIsCastByTaps)
{
    Lead({{"Snow Lynx", {3, 3}}}, {{"Rime Wolf", {7, 3}}, {"Pit Spider", {7, 5}}});
    for (const HeroSpell* spell : Content::LoadAll<HeroSpell>("Settings/Spells"))
    {
        // Each spell gets the same start: alone in the book, the cast flag cleared, full stacks,
        // and mana one above its cost. A spell that costs 5 starts with 6, so the book must show 1
        // afterwards whatever the price.
        SCOPED_TRACE(spell->Name());
        const DynamicHeroSpell chosen(*spell, 1);
        HeroOf(0).Spells().Setup({chosen});
        Mana() = chosen.ManaCost + 1;
        Context().Player(0).SpellCastThisTurn = false;
        Foe(0).Stack().Count = Foe(1).Stack().Count = Own().Stack().Count = 20;
        Own().SetHealth(40);
        Game.Step(2);

        Choose(1);
        // Area spells are asked about first, as they need two taps, one to aim and one to cast. A
        // spell that is neither for an area nor for a target gets no tap, so choosing it must be
        // enough to cast it.
        if (dynamic_cast<const IAreaSpell*>(spell))
        {
            Touch(Foe());
            EXPECT_FALSE(HasCast()) << "the first tap aims";
            Touch(Foe());
        }
        else if (dynamic_cast<const ITargetedSpell*>(spell))
            Touch(spell->Type == SpellType::Buff || spell->Type == SpellType::Heal ? Own() : Foe());
        AwaitCast();
        EXPECT_EQ(Game.Text("Book/Mana"), "1");
        EXPECT_TRUE(Game.Has("Book/Face/Closed"));
    }
}

TEST_F(CombatScreenTest, TheBookTurnsItsPagesAndCostsNothingUntilASpellIsCast)
{
    // Ember Dart is put first so that its place is known, and the rest fill up to 11 entries
    // without repeating it. The second is priced at 99, beyond the 40 mana the hero has, so its
    // card must refuse.
    Book.emplace_back(Spell("Ember Dart"), 3);
    for (const HeroSpell* spell : Content::LoadAll<HeroSpell>("Settings/Spells"))
        if (spell != Book[0].Spell && Book.size() < 11)
            Book.emplace_back(*spell, 1);
    Book[1].ManaCost = 99;
    Lead({{"Snow Lynx", {3, 3}}}, {{"Rime Wolf", {7, 3}}});

    OpenBook();
    EXPECT_THAT(Game.CutTexts(), testing::IsEmpty());
    Game.Tap("Spell2/Card");
    Game.Pass(0.4);
    EXPECT_EQ(Game.Text("Spell2/Card/Short"), "Too little mana");
    Game.Tap("Spell1/Card/Info");
    Game.Pass(0.4);
    EXPECT_THAT(Game.Text("TooltipWindow"), HasSubstr("damage"));
    // Names count places on the open page, not spells. With 11 entries the last page holds three,
    // so after the turn Spell3 has a card and Spell4 has none.
    Game.Drag("Spell6", {-400.0f, 0.0f});
    EXPECT_TRUE(Game.Has("Spell3/Card") && !Game.Has("Spell4/Card"));
    Game.Back();
    Game.WaitUntilGone("SpellBook");
    EXPECT_FALSE(Game.Has("GenericVardunPopup")) << "back closes the book, not the battle";

    Choose(1);
    Game.Pass(0.4);
    EXPECT_EQ(Game.Text("AttackPreview"), Format("{0}", Book[0].Stats().Value));
    // The player's own unit is no target for this spell, so the tap takes the choice back. Mana is
    // still 40 because it is paid at the cast and not at the choice.
    Touch(Own());
    Game.Pass(0.6);
    EXPECT_FALSE(Game.Has("AttackPreview")) << "a tap beside all targets takes the spell back";
    EXPECT_EQ(Mana(), 40);
    Choose(1);
    Game.Back();
    Game.Pass(0.6);
    EXPECT_FALSE(Game.Has("AttackPreview") || Game.Has("GenericVardunPopup")) << "so does the back key";

    Choose(1);
    Touch(Foe());
    AwaitCast();
    EXPECT_EQ(Mana(), 40 - Book[0].ManaCost);
    // One cast a round: the button stays shut although mana may be left, and opens again with the
    // next round.
    EXPECT_FALSE(Game.Find<Button>("Rail/Book").IsUsable());
    NextRound();
    EXPECT_TRUE(Game.Find<Button>("Rail/Book").IsUsable());
}

TEST_F(CombatScreenTest, TellsAboutUnitsTheirBuffsAndWhatHasHappened)
{
    const Hero& aldren = *Content::Load<Hero>("Settings/Vardun/Castle/AldrenVale");
    Leader = CardsPlayerHero::Create(aldren, -1, 1);
    Leader->Abilities = {{aldren.GetAbilities(7).at(0), 1, true}};
    Lead({{"Snow Lynx", {3, 3}}}, {{"Rime Wolf", {4, 3}, 8}, {"Pit Spider", {7, 5}}});
    // The defence buff lasts 2 turns and the damage buff has no end. The text 2 on the plate is
    // the turns left on the first, not a number of buffs.
    Foe().AddBuff(Content::Load<UnitBuffTemplate>("Settings/Buffs/Defense")->CreateBuff(2, 0), false);
    Foe().AddBuff(Content::Load<UnitBuffTemplate>("Settings/Buffs/Damage")->CreateBuff(IUnitBuff::Forever, 0), false);
    Foe().SetHealth(70);
    Game.Pass(0.5);
    EXPECT_EQ(Game.Text(Seen(Foe(), "Plate/Buffs")), "2") << "only those that end have an icon";

    EXPECT_EQ(Game.Text("Foe/Plate/Name"), "Aldren Vale") << "a side without a name goes by its hero's";

    Inspect(Foe());
    EXPECT_THAT(Game.CutTexts(), testing::IsEmpty());
    EXPECT_EQ(Game.Text("UnitInfo/Head/Name"), "Rime Wolf");
    EXPECT_EQ(Game.Text("UnitInfo/Head/Health"), "70/100");
    EXPECT_EQ(Game.Text("UnitInfo/Stats/Damage/Value"), "10 - 10, max(200)");
    // The tint tells a changed value from a plain one: this foe has a defence buff, while the
    // second foe, inspected below, has none and keeps white.
    EXPECT_NE(Game.Find<Image>("UnitInfo/Stats/Defence").Tint(), Colour::White);
    EXPECT_FALSE(Game.Has("UnitInfo/Head/Score") || Game.Has("DebugPanel"));
    Game.Tap("UnitInfo/Buffs/NamedBuff");
    Game.WaitFor("TooltipWindow");
    Inspect(Foe(1));
    EXPECT_EQ(Game.Find<Image>("UnitInfo/Stats/Defence").Tint(), Colour::White);
    EXPECT_FALSE(Game.Has("UnitInfo/Buffs"));
    Game.Tap("Own/Portrait");
    Game.Pass(0.5);
    EXPECT_TRUE(Game.Has("Own/HeroInfo") && !Game.Has("UnitInfo")) << "none lies under another";
    Game.Tap("HeroInfo/Abilities/HeroAbility");
    EXPECT_EQ(Game.Find<Label>("TooltipWindow").Text(), "+10 defence for Castle units") << "in the tip's own ink";
    Inspect(Foe(1));
    Game.Back();
    Game.WaitUntilGone("UnitInfo");

    Game.Tap("Log/Roll");
    Game.Pass(0.7);
    EXPECT_EQ(Game.Text("Log/Sheet"), "No blow has fallen yet.");
    // Each wolf has 100 health and the front one is down to 70, so 170 damage takes 70 and then
    // 100, and 2 die. The sheet was opened before the blow, and Back has to close it before
    // anything else.
    Wound(Foe(), 170.0f);
    Game.Back();
    Game.WaitUntilGone("Log/Sheet");
    EXPECT_FALSE(Game.Has("GenericVardunPopup")) << "back puts away what he reads, not the battle";
    Touch(Foe());
    EXPECT_EQ(Game.Text("AttackPreview"), "2 fall");
    Game.Back();
    Game.Pass(0.6);
    EXPECT_FALSE(Game.Has("AttackPreview") || Game.Has("GenericVardunPopup")) << "and what he has chosen";
    Touch(Foe());
    // After the first blow 18 wolves are left at full health, so 1800 damage kills exactly these.
    // The preview that was open on them has to go without a tap.
    Wound(Foe(), 1800.0f);
    Game.Pass(0.5);
    EXPECT_FALSE(Game.Has("AttackPreview")) << "it goes with its unit";
    Game.Tap("Log/Roll");
    // Entries stand oldest first, and the death of the stack has a line of its own after the blow
    // that caused it.
    EXPECT_EQ(Game.Text("Log/Sheet"),
              "Rime Wolf takes 170 damage. 2 died\nRime Wolf takes 1800 damage. 18 died\nRime Wolf died.");
}

TEST_F(CombatScreenTest, WaitingAndSkippingLookDifferentAndBuffsCountDown)
{
    Lead({{"Snow Lynx", {3, 3}}, {"Rime Wolf", {3, 5}}}, {{"Pit Spider", {7, 5}}});
    NextRound();
    // Kept as a reference, since CurrentPlayingUnit moves on with each play while the test goes on
    // asking about this unit.
    IUnit& first = *Context().CurrentPlayingUnit;
    first.AddBuff(Content::Load<UnitBuffTemplate>("Settings/Buffs/Defense")->CreateBuff(2, 5), false);
    Game.Tap("Rail/Wait");
    Game.WaitFor(Seen(first, "Plate/Waiting"));
    // AwaitOrders alone could return while the waiting unit still has the move and its button is
    // still usable, so the change of unit is awaited first.
    Game.WaitUntil("the next play", [&] { return Context().CurrentPlayingUnit != &first; });
    Game.Step(5);
    AwaitOrders();
    IUnit& second = *Context().CurrentPlayingUnit;
    Game.Tap("Rail/Skip");
    Game.WaitFor(Seen(second, "Plate/Skipping"));
    AwaitOrders();
    // A unit that waited comes back in the same round once the others have played, and its mark
    // goes when its turn begins.
    ASSERT_EQ(Context().CurrentPlayingUnit, &first);
    EXPECT_FALSE(Game.Has(Seen(first, "Plate/Waiting")));
    EXPECT_EQ(Game.Find<Image>(Seen(first, "Figure/Body/Token")).Look(), nullptr) << "it is not dull in its own turn";
    NextRound();
    EXPECT_FALSE(Game.Has(Seen(second, "Plate/Skipping")));
    // The buff was given 2 turns and one round has ended since, so 1 is left.
    EXPECT_EQ(Game.Text(Seen(first, "Plate/Buffs")), "1");
}

TEST_F(CombatScreenTest, ADoubleClickTakesThePlayOfOneStackAtAnySpeed)
{
    Lead({{"Snow Lynx", {3, 3}}, {"Rime Wolf", {3, 5}}}, {{"Pit Spider", {7, 5}}});
    Screen().ToggleSpeed();
    Screen().ToggleSpeed();
    for (const std::string button : {"Rail/Wait", "Rail/Skip"})
    {
        // A new round gives both stacks their play again, so that the first tap has a second stack
        // to pass the move to.
        NextRound();
        Game.Pass(0.3);
        const IUnit* first = Context().CurrentPlayingUnit;
        Game.TapInHaste(button);
        Game.Pass(0.2);
        const IUnit* second = Context().CurrentPlayingUnit;
        ASSERT_NE(second, first);
        // This tap comes 0.2 seconds after the one that counted, as the second half of a double
        // click would, and must not cost the second stack its play. The third comes 0.4 seconds
        // after the first and does count.
        Game.TapInHaste(button);
        Game.Pass(0.2);
        EXPECT_EQ(Context().CurrentPlayingUnit, second) << button;
        Game.TapInHaste(button);
        Game.Pass(0.2);
        EXPECT_NE(Context().CurrentPlayingUnit, second) << "he means it: " << button;
        AwaitOrders();
    }
}

TEST_F(CombatScreenTest, BuffsLieOnNoOtherUnitInACrowd)
{
    Lead({{"Snow Lynx", {1, 1}}, {"Umbral Dragon", {1, 3}}, {"Rime Wolf", {1, 5}}, {"Pit Spider", {2, 2}}},
         {{"Elder Mammoth", {3, 3}}, {"War Rhino", {2, 4}}});
    const Camera& camera = *Game.Find("BattleCanvas").Get<Canvas>()->SeenBy();
    for (IUnit* unit : Context().Units)
    {
        // Buffs are added one unit at a time and stay, so later units are checked among the icons
        // of the earlier ones. The frame that follows gives the new icon its place before its
        // corners are read.
        unit->AddBuff(Content::Load<UnitBuffTemplate>("Settings/Buffs/Defense")->CreateBuff(2, 5), false);
        Game.Step();
        // Each corner is taken from the world to the screen and the topmost graphic there is
        // looked up. Nothing at all under a corner is fine; a part of another unit is not.
        for (const auto& corner : Game.Find<UIPlace>(Seen(*unit, "Plate/Buffs/Buff")).WorldCorners())
            if (const Graphic* below = Canvas::HitAt(glm::vec2(camera.WorldToScreen(corner))))
                for (const IUnit* other : Context().Units)
                    EXPECT_TRUE(other == unit || !below->Owner().IsBelow(Game.Find(other->Identification())))
                        << unit->Name() << " on " << other->Name();
    }
}

TEST_F(CombatScreenTest, EveryTokenAndCountInACrowdIsTappedWhereItIsSeen)
{
    Lead({{"Snow Lynx", {1, 3}}, {"Umbral Dragon", {2, 4}}, {"Rime Wolf", {1, 5}}, {"Elder Mammoth", {2, 2}}},
         {{"Pit Spider", {3, 4}}, {"War Rhino", {2, 3}}});
    Game.Pass(1.0);
    Context().Action.Suppressed = true;
    // Nothing is compared here: the check is that Tap finds each part and can press it without
    // throwing.
    for (const IUnit* unit : Context().Units)
        for (const char* part : {"Figure/Body", "Plate/Count"})
            EXPECT_NO_THROW(Game.Tap(Seen(*unit, part)));
}

TEST_F(CombatScreenTest, WordsOverNeighboursCoverNoOthers)
{
    Lead({{"Snow Lynx", {0, 0}}, {"Rime Wolf", {0, 1}}, {"Pit Spider", {0, 2}}}, {{"War Rhino", {7, 3}}});
    Game.Pass(2.0);
    // Three captions over each of three neighbours, all in the same frame, make the nine labels
    // counted below.
    for (std::size_t unit = 0; unit < 3; unit++)
        for (const char* caption : {"+12 attack", "+12 defence", "-153"})
            Own(unit).OnUnitCombatEffect(caption, Colour::White);
    Game.Step();

    std::vector<Label*> words = Game.Find("View/Texts").GetAllBelow<Label>();
    ASSERT_EQ(words.size(), 9U);
    for (Label* one : words)
        for (Label* other : words)
        {
            // Two boxes are clear of each other once their middles are at least half the sum of
            // their sizes apart in one direction. Labels 100 and 60 wide need 80 between them
            // sideways; two of size 30 need 30 up or down, less 1 for rounding.
            const glm::vec3 apart =
                glm::abs(one->Owner().GetPlace().LocalPosition() - other->Owner().GetPlace().LocalPosition());
            const float width = (one->WishedSize().x + other->WishedSize().x) / 2.0f;
            const float height = (one->Style().Size + other->Style().Size) / 2.0f;
            EXPECT_TRUE(one == other || apart.x >= width || apart.y >= height - 1.0f)
                << one->Text() << " and " << other->Text();
        }
}

TEST_F(CombatScreenTest, ACriticalHitShakesNoGroundOutOfTheWindow)
{
    Lead({{"Snow Lynx", {3, 3}}}, {{"Rime Wolf", {7, 3}}});
    Window::Open({.Width = 320, .Height = 180});
    // The vignette would darken the corners and the screen's own panels could cover them, so both
    // are hidden. What is left there is the white ground, and any other colour means that its edge
    // has come into view.
    Game.Find("Field/Vignette").SetActive(false);
    Game.Find<Image>("Field/Ground").SetPicture(nullptr); // white
    AttackResult critical;
    critical.IsCriticalHit = true;
    Playing::Service<ICombatEvents>().UnitAttacked({&Own(), &Foe(), critical});
    Game.Find("CombatScreen").SetActive(false);
    for (int frame = 0; frame < 60; frame++)
    {
        Game.Step();
        const Pixels picture = Window::ReadPixels();
        // Four bytes make a pixel, so a picture of 320 by 180 has rows of 1280 bytes and 230400 in
        // all. The corners then start at 0, 1276, 229120 and 230396, and the first byte of each is
        // compared.
        const std::size_t row = 4 * picture.Width, end = picture.Bytes.size();
        for (const std::size_t corner : {std::size_t{0}, row - 4, end - row, end - 4})
            ASSERT_EQ(picture.Bytes[corner], 255) << "frame " << frame;
    }
}

TEST_F(CombatScreenTest, TheBattleGoesOnBehindTheQuestionWhichGoesWithIt)
{
    Book.emplace_back(Spell("Ember Dart"), 1);
    Lead({{"Snow Lynx", {3, 3}}}, {{"Rime Wolf", {7, 3}}});
    Choose(1);
    Touch(Foe());
    AwaitCast();
    // The button goes round from 1 to 2, 4 and back to 1. The fourth tap leaves it at 2, which is
    // the speed the statistics must report.
    for (const float scale : {2.0f, 4.0f, 1.0f, 2.0f})
    {
        Game.Tap("Rail/Speed");
        EXPECT_EQ(Time::Scale(), scale);
    }
    Foe().Stack().Count = 1;
    Game.Tap("Rail/Auto");
    Game.Tap("CombatScreen/Leave");
    Game.WaitFor("GenericVardunPopup");
    EXPECT_TRUE(Game.Has("CombatScreen/Rail"));
    // The question stays open on purpose and is not answered. The battle has to reach its end
    // behind it, with plays that wait for the test ended here.
    Game.WaitUntil(
        "the end",
        [&] {
            if (IsWaitingForTest())
                FinishPlay();
            return Ending.has_value();
        },
        3000);
    Game.WaitUntilGone("GenericVardunPopup");

    const BattleStatistics& stats = *Ending;
    EXPECT_TRUE(stats.PlayerOneResult.Win && stats.AutoFight);
    EXPECT_EQ(stats.Speed, 2);
    EXPECT_EQ(stats.SpellsUsed.front(), Book[0].Card);
    EXPECT_EQ(stats.Player, &HeroOf(0));
    // The chosen speed belongs to the battle, so time must run at 1 again once it is over.
    EXPECT_EQ(Time::Scale(), 1.0f);
}

TEST_F(CombatScreenTest, TheChosenSpeedHoldsAsLongAsTheBattleGoesOn)
{
    Playing::Service<IPlayerSettingsService>().SetGameSpeed(2);
    // Pausing and going on sets the time scale twice at the very start, and the saved speed of 2
    // has to survive that.
    Orlamet::Messages::Subscribe(ChannelId::Combat::BATTLE_STARTED, [](BattleContext&) {
        Frames::Pause(true); // while the armies line up
        Frames::Pause(false);
    });
    const Hero& aldren = *Content::Load<Hero>("Settings/Vardun/Castle/AldrenVale");
    Leader = CardsPlayerHero::Create(aldren, -1, 10);
    Leader->Abilities = {{aldren.GetAbilities(7).at(2), 3, true}}; // he raises the first one to fall
    Lead({{"Snow Lynx", {3, 3}}}, {{"Rime Wolf", {7, 3}}});
    EXPECT_EQ(Time::Scale(), 2.0f);
    // The blow fells the only stack of side 0, so time drops to 1 as it does at the end of a
    // battle. The raised unit means the battle goes on after all, and the speed of 2 comes back.
    Wound(Own(), 5000.0f);
    EXPECT_EQ(Time::Scale(), 1.0f);
    Game.WaitUntil("the newcomer", [this] { return Newcomer() != nullptr; });
    EXPECT_EQ(Time::Scale(), 2.0f);
}

TEST_F(CombatScreenTest, WhoLeavesWhileTheLastFoeIsFallingHasWon)
{
    std::optional<bool> counted;
    Orlamet::Messages::Subscribe(ChannelId::Combat::BATTLE_FINISHED,
                                 [&](const CombatEndedArgs& end) { counted = end.PlayerWin; });
    Lead({{"Snow Lynx", {3, 3}}}, {{"Ember Hound", {7, 3}}});
    Game.Tap("CombatScreen/Leave");
    Game.WaitFor("GenericVardunPopup");
    Game.Pass(0.5);
    AttackResult blow = Foe().Attack().DamageCalculator().CalcResult(Foe(), 5000.0f);
    // The task is kept and not awaited, so the fall is still under way when Yes is tapped. The
    // assertion below makes sure of that, as otherwise the test would show nothing.
    const Task<> fall = Foe().Defend(nullptr, blow, {});
    Game.Tap("Buttons/Yes");
    ASSERT_FALSE(fall.IsDone());
    // The screen's event and the message reach the test by separate ways, so it waits for both
    // before comparing them.
    Game.WaitUntil("the end", [&] { return Ending && counted; });
    EXPECT_TRUE(Ending->PlayerOneResult.Win);
    EXPECT_TRUE(*counted);
}

TEST_F(CombatScreenTest, EachFallenStackIsHeardOnce)
{
    // Two of the three foes fall, and the third keeps the battle from ending, whose sounds would
    // be counted too.
    Lead({{"Snow Lynx", {3, 3}}}, {{"Rime Wolf", {7, 3}}, {"Pit Spider", {7, 5}}, {"Ember Hound", {7, 1}}});
    Sounds::Open();
    int heard = 0;
    for (const std::size_t index : {0, 1})
    {
        IUnit& foe = Foe(index);
        AttackResult blow{.StackDead = foe.Stack().Count};
        foe.Hit(nullptr, blow);
        const Task<> fall = foe.Die(blow);
        Game.Pass(0.2);
        // With -1 this gives the number of channels that are playing, so a death heard twice would
        // add 2. All are halted afterwards, or the first sound could be counted again with the
        // second foe.
        heard += Mix_Playing(-1);
        Mix_HaltChannel(-1);
        Game.WaitUntil("it has fallen", [&] { return fall.IsDone(); });
    }
    Sounds::Close();
    EXPECT_EQ(heard, 2);
}

TEST_F(CombatScreenTest, ADeveloperMayKillAll)
{
    // Set before the screen opens, so that the panel is there when it is looked for.
    VardunGameContext::Instance()->GameState().SetDebug(true);
    Lead({{"Snow Lynx", {3, 3}}}, {{"Rime Wolf", {7, 3}}, {"Pit Spider", {7, 5}}});
    EXPECT_THAT(Game.Text("DebugPanel/FoePower"), HasSubstr("Army: "));
    Game.Tap("DebugPanel/KillAll");
    Game.WaitUntil("the end", [&] { return Ending.has_value(); });
    EXPECT_TRUE(Ending->PlayerOneResult.Win);
}

TEST(AddSubstractAnimationTextTest, ChangesItsNumberWhileTheDifferenceIsSeen)
{
    Driver game;
    SceneObject& object = MakeObject("Number");
    object.Add<UIPlace>();
    object.Add<Label>().SetText("10");
    auto& number = object.Add<AddSubstractAnimationText>();
    number.AnimateSubstract("3", "7", 40.0f);
    game.Pass(0.2);
    // At 0.2 seconds the old number and the difference are read together, at 0.4 the label itself
    // already holds 7, and by 1.1 the difference has faded out.
    EXPECT_EQ(game.Text("Number"), "10 - 3");
    game.Pass(0.2);
    EXPECT_EQ(number.Text(), "7");
    game.Pass(0.7);
    EXPECT_EQ(game.Find<Label>("AditionLabel").Tint().A, 0.0f);
}
