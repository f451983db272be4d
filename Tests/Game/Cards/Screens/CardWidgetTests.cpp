/*
 * Shows single widgets of the cards screens through the driver, hands them made-up data and
 * compares the text, row of stars or set of slots that comes out. The data is chosen so that a
 * gain, a loss and an unchanged value stand side by side, which shows what a widget must leave out
 * as well as what it must print. Several tests fill the same widget twice, so anything left over
 * from the first filling would spoil the second result. Each test ends by expecting that the
 * driver counted no errors.
 */
#include <gmock/gmock.h>

#include "Engine/Content/Content.h"
#include "Engine/Types/Clone.h"
#include "Engine/UI/Label.h"
#include "Game/Cards/Screens/Details/AbilityPrefab.h"
#include "Game/Cards/Screens/Details/PromotionUpgradedAbilitiesPanel.h"
#include "Game/Cards/Screens/Details/UnitPromotionStatsPanel.h"
#include "Game/Cards/Screens/Details/UnitStatsPanel.h"
#include "Game/Cards/Screens/Faces/ConcreteCardPrefab.h"
#include "Game/Cards/Screens/Heroes/RankStars.h"
#include "Game/Cards/Screens/Lists/UnitCardsPanel.h"
#include "Game/Cards/Screens/Spells/SpellCardInfoPanel.h"
#include "Game/Cards/Screens/Spells/SpellLibraryPanel.h"
#include "Game/Cards/Screens/Stacks/HeroSlotsPanels.h"
#include "Game/Cards/Spells/VardunSpellCard.h"
#include "Game/Cards/Units/VardunUnitCard.h"
#include "Game/Core/Widgets/ITooltipService.h"
#include "Tests/Driver/Driver.h"

using namespace Vardun;
using testing::ElementsAre;
using testing::HasSubstr;

namespace
{

/// Single widgets, without the game.
class CardWidgets : public testing::Test
{
protected:
    void TearDown() override { EXPECT_EQ(game.Errors(), 0); }

    template <class T>
    T& Show(const std::string& path)
    {
        // The path is relative to Cards, and the widget may sit anywhere below the shown object.
        // The result is dereferenced at once, so a prefab without a T is a mistake in the test.
        return *game.Show("Cards/" + path).GetBelow<T>();
    }

    std::string Markup(const std::string& path) { return game.Find<Engine::Label>(path).Text(); }

    static const UnitCard& Unit(const std::string& path)
    {
        return *Engine::Content::Load<UnitCard>("Settings/UnitCards/" + path);
    }

    // Only the number of copies matters to the callers. The state is shared with the card, and the
    // progression is fixed at ten cards for the next level and five levels at most.
    static std::shared_ptr<VardunUnitCard> Owned(const std::string& path, int count)
    {
        auto state = std::make_shared<VardunUnitCardDynamicStats>();
        state->Count = count;
        auto card = std::make_shared<VardunUnitCard>();
        card->Setup(Unit(path), state, {.CardsNeededForNextLevel = 10, .MaxLevel = 5});
        return card;
    }

    Driver game;
};

// Keeps the text of the last tooltip. Hide leaves it alone, so a test can still read it after the
// tooltip would have closed.
struct HeardTooltips final : ITooltipService
{
    void Show(const std::string& text, const Engine::Place&, bool, bool) override { Last = text; }
    void Show(Engine::UIPlace&, const Engine::Place&) override {}
    void Hide() override {}

    std::string Last;
};

}

TEST_F(CardWidgets, UnitStatsShowOnlyWhatGrows)
{
    UnitStats now;
    now.Health = 12.5f;
    now.Attack = 5.0f;
    now.Defense = 9.63f;
    now.Damage = {2.14f, 3.0f};
    UnitStats next = now;
    // Attack falls from 5 to 4 and must show no change. The gain in defence is taken between the
    // rounded numbers, 10.3 - 9.6 = 0.7, where the raw difference of 0.64 would read 0.6 and not
    // add up for the player.
    next.Health = 14.1f;
    next.Attack = 4.0f;
    next.Defense = 10.27f;
    next.Damage.y = 5.0f;

    auto& stats = Show<UnitStatsPanel>("Details/UnitStats");
    stats.SetStats(now, &next);
    stats.SetPower(12345.0f, 900.0f);
    EXPECT_EQ(Markup("Health/Value"), "12.5 <color=green>+ 1.6</color> ");
    EXPECT_EQ(Markup("Attack/Value"), "5");
    EXPECT_EQ(Markup("Defence/Value"), "9.6 <color=green>+ 0.7</color> ") << "10.3 is what comes next";
    EXPECT_EQ(Markup("Damage/Value"), "2.1 - 3 <color=green>+ (0 - 2)</color>");
    EXPECT_EQ(Markup("Power/Value"), "12.3k");
}

TEST_F(CardWidgets, APromotionListsItsGains)
{
    UnitStats plain;
    UnitStats promoted;
    promoted.Damage = {1.0f, 2.0f};
    // Only what differs is listed. Damage goes from the default to 1 - 2 and appears as one
    // number, the middle of that range, 1.5. The power of 15600 is rounded to whole thousands,
    // 16k.
    Show<UnitPromotionStatsPanel>("Details/PromotionStats").SetStats(plain, promoted, 15600.0f);
    EXPECT_EQ(game.Text("PromotionStats"), "Power + 16k  Damage + 1.5");
}

TEST_F(CardWidgets, APromotionListsTheAbilitiesThatGrow)
{
    const UnitCard& warden = Unit("Castle/GateWarden");
    UnitCard promoted;
    // The promoted card has a single level, copied from the warden's last one. Its first ability
    // gets a new value and a second ability is borrowed from the archer; the panel is expected to
    // name only the first, which both cards have.
    promoted.CardLevelAttributes = {warden.CardLevelAttributes.back()};
    promoted.CardLevelAttributes[0].Abilities[0].Value = 0.5f;
    promoted.CardLevelAttributes[0].Abilities.push_back(Unit("Castle/DawnArcher").GetCardAttributes(1).Abilities[0]);

    HeardTooltips tooltips;
    auto& panel = Show<PromotionUpgradedAbilitiesPanel>("Details/PromotedAbilities");
    panel.SetupAbilities(warden, promoted, &tooltips);
    game.Step();
    EXPECT_EQ(game.Text("PromotedAbilities"), "Pavise");
    game.Tap("Ability");
    // The value 0.5 reads as 50 in the tooltip, in green because it has changed.
    EXPECT_THAT(tooltips.Last, HasSubstr("<color=green>50</color>"));
}

TEST_F(CardWidgets, ASpellShowsOnlyRealGains)
{
    struct Case
    {
        SpellCardStats Next;
        std::string Mana, Amount, Duration;
    };
    // The numbers are the amount, the shortest and longest duration, and the mana. In the first
    // case mana falls from 5 to 4, which counts as a gain. The second is worse in everything. The
    // third widens 2 - 3 to 1 - 4, whose middle stays at 2.5, so no gain may appear.
    const SpellCardStats now{{}, 10.0f, 2, 3, 5};
    const Case cases[] = {{{{}, 12.0f, 3, 4, 4}, "5  - 1", "10  + 2", "2 - 3  + 1"},
                          {{{}, 8.0f, 1, 2, 6}, "5", "10", "2 - 3"},
                          {{{}, 10.0f, 1, 4, 5}, "5", "10", "2 - 3"}};

    auto& panel = Show<SpellCardInfoPanel>("Details/SpellDetails");
    // Each case writes its own levels into the card, so the test works on a clone and the loaded
    // asset keeps its values.
    const auto spell = Engine::CloneAsset(*Engine::Content::Load<SpellCard>("Settings/SpellCards/FlintCoat"));
    for (const Case& each : cases)
    {
        spell->CardLevelAttributes = {now, each.Next};
        const auto card = std::make_shared<VardunSpellCard>();
        card->Setup(*spell, std::make_shared<GameCardDynamicStats>(), {.MaxLevel = 2});
        panel.SetSpell(card);
        EXPECT_EQ(game.Text("Mana/Value"), each.Mana);
        EXPECT_EQ(game.Text("Amount/Value"), each.Amount);
        EXPECT_EQ(game.Text("Duration/Value"), each.Duration);
    }
}

TEST_F(CardWidgets, StarsShowRankPreviewAndLimit)
{
    auto& stars = Show<RankStars>("Heroes/Stars");
    const auto paint = [&](const RankStarsSetup& setup) {
        stars.Repaint(setup);
        std::string row;
        // Filled is asked first, so a star that is filled counts as owned whatever its preview
        // says. Rank 2 with a preview of 3 and a limit of 4 gives two owned, one promised and one
        // open star.
        for (const RankStar* star : stars.Owner().GetAllBelow<RankStar>())
            row += star->Owner().Child("Filled")->IsActive()          ? '*'
                   : star->Owner().Child("PreviewFilled")->IsActive() ? '+'
                                                                      : '.';
        return row;
    };
    EXPECT_EQ(paint(RankStarsSetup(2).WithPreviewRank(3).WithMaxRank(4)), "**+.");
    // Without a limit the row has seven stars, and nothing of the earlier preview may remain.
    EXPECT_EQ(paint(RankStarsSetup(1)), "*......");
}

TEST_F(CardWidgets, TiersPutTheMostCopiesFirstAndLockWhatHasNone)
{
    auto& tiers = Show<UnitCardsPanel>("Faces/Tiers");
    // Griffin and warden both have three copies, and they come out in the opposite order to this
    // list, so a tie is not settled by the order of arrival.
    tiers.Initialise({Owned("Castle/DawnArcher", 0), Owned("Castle/CrownGriffin", 3), Owned("Castle/GateWarden", 3)});
    const auto shown = [&] {
        std::vector<std::string> faces;
        for (const ConcreteCardPrefab* face : tiers.Owner().GetAllBelow<ConcreteCardPrefab>())
            faces.push_back(face->Card()->Name() + (face->Owner().Child("Face/Lock")->IsActive() ? " (locked)" : ""));
        return faces;
    };
    EXPECT_THAT(shown(), ElementsAre("Gate Warden", "Crown Griffin", "Dawn Archer (locked)"));

    // Refresh changes the cards that are already shown. The archer now has nine copies, moves to
    // the front and loses its lock; Oath Blade is not added despite its twenty, and the two cards
    // left out here stay.
    tiers.Refresh({Owned("Castle/DawnArcher", 9), Owned("Castle/OathBlade", 20)});
    EXPECT_THAT(shown(), ElementsAre("Dawn Archer", "Gate Warden", "Crown Griffin"));
}

TEST_F(CardWidgets, AHerosStacksAreFollowedByEmptyAndLockedSlots)
{
    const auto& definition = *Engine::Content::Load<UnitDefinition>("Settings/Units/Castle/DawnArcher");
    const auto stack =
        std::make_shared<CardUnitStack>(std::make_shared<VardunUnitTemplate>(definition, *definition.Card, 1), 7);
    auto& panel = Show<HeroArmyPanel>("Army/HeroStacks");
    int removed = 0;
    panel.OnRemoveClick.Add([&](const UnitStackDisplay::StackPtr& tapped) { removed += tapped->Count; });

    // The second call must replace the first. Two stacks with four open slots out of six leave 3
    // and 4 empty and 5 and 6 locked, counted from one.
    panel.Init({stack}, 1, 3);
    panel.Init({stack, stack}, 4, 6);
    game.Step();
    std::vector<int> slots; // locked ones negative
    for (const EmptyArmySlot* slot : panel.Owner().GetAllBelow<EmptyArmySlot>())
        slots.push_back(slot->Owner().Child("Face/Locked")->IsActive() ? -slot->Index : slot->Index);
    EXPECT_THAT(slots, ElementsAre(3, 4, -5, -6));
    game.Tap("Remove");
    // Both stacks hold seven, so 7 means that the tap was reported once and for one stack only.
    EXPECT_EQ(removed, 7);
}

TEST_F(CardWidgets, TheLibraryTurnsPagesAndCoversWhatIsBeyondTheHero)
{
    std::vector<DynamicHeroSpell> spells;
    for (const std::string name : {"EmberDart", "GallDrop", "RimePike", "GraveKnife", "NoonLance"})
        spells.emplace_back(*Engine::Content::Load<HeroSpell>("Settings/Spells/" + name), 1);
    auto& library = Show<SpellLibraryPanel>("Spells/Library");
    std::string chosen;
    library.OnSpellClick.Add([&](const DynamicHeroSpell& spell) { chosen += spell.Card->Name(); });
    // A page holds four spells, so the fifth of the third group begins a second page. The fourth
    // group has no spells but is still there to be covered, as a magic stat of 3 does not reach
    // it.
    library.Create({{3, spells}, {4, {}}});
    library.SetMagicStat(3);
    game.Step();
    EXPECT_FALSE(library.Instances()[0]->Owner().Child("Cover")->IsActive());
    EXPECT_TRUE(library.Instances()[1]->Owner().Child("Cover")->IsActive());

    game.Drag("Page/Fourth", {-700.0f, 0.0f});
    // Noon Lance is alone on the second page, so the place after it is empty.
    EXPECT_TRUE(library.Instances()[0]->Owner().Child("Page/Second/Empty")->IsActive());
    game.Tap("Page/First");
    EXPECT_EQ(chosen, "Noon Lance");
    game.Tap("Previous");
    EXPECT_EQ(game.Text("Page/First/Card/Face/Name"), "Ember Dart");
}
