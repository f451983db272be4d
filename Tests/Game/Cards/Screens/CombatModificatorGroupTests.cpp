/*
 * Builds a small panel that groups combat modificators by a plain string, and checks below which
 * parent its views land. The panel fills copies of a real rule view with modificators loaded from
 * a map's settings, so the test covers the grouping base class and not a particular screen.
 */
#include <gtest/gtest.h>

#include "Engine/Content/Content.h"
#include "Engine/Types/Describe.h"
#include "Game/Battle/Setup/BattleEnvironmentSetup.h"
#include "Game/Cards/Screens/Stacks/CombatModificatorGroups.h"
#include "Tests/Driver/Driver.h"

namespace Vardun
{

// Makes Prefab and Parents public so that the test can set them. Each key is its own group.
class RulesByName final : public CombatModificatorGroupPanelBase<std::string, CombatModificatorView>
{
public:
    using Base = CombatModificatorGroupPanelBase;
    using Base::Parents;
    using Base::Prefab;

private:
    void SetupPrefab(CombatModificatorView& view, const Group& group) override
    {
        // One view stands for the whole group and shows its first modificator, so the group must
        // not be empty.
        view.SetModificator(*group.second.front());
    }
    std::string GetGroupingKey(const std::string& key) const override { return key; }

    BOOST_DESCRIBE_CLASS(RulesByName, (Base), (), (), ())
};

}

ENGINE_TYPE(Vardun::RulesByName);

using namespace Engine;
using namespace Vardun;

TEST(CombatModificatorGroups, GoBelowTheParentOfTheirKeyOrTheFirst)
{
    Driver game;
    auto* row = game.Show("Arena/Rule").GetBelow<CombatModificatorView>();
    SceneObject& first = MakeObject("First");
    SceneObject& second = MakeObject("Second");
    auto& panel = MakeObject("Rules").Add<RulesByName>();
    panel.Prefab = row;
    panel.Parents = {{"map", &first}, {"tower", &second}};
    const CombatModifications rules =
        Content::Load<BattleEnvironmentSetup>("Settings/Maps/Environments/Map_2")->GetHeroFactionModificators();

    // The second Setup replaces the views of the first. Map goes below its own parent, and
    // unknown, which has none, joins it there. The two entries for tower, one of them without
    // rules, give a single view.
    panel.Setup({{"tower", rules}, {"tower", rules}, {"map", rules}});
    panel.Setup({{"tower", rules}, {"tower", {}}, {"unknown", rules}, {"map", rules}});
    game.Step();
    EXPECT_EQ(first.Children().Count(), 2);
    EXPECT_EQ(second.Children().Count(), 1);
    EXPECT_EQ(game.Errors(), 0);
}
