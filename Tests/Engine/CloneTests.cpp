/*
 * Checks that CloneGraph copies a web of shared and weak pointers with its shape intact, and that
 * CloneAsset copies the described fields of an asset while pointers to other assets stay as they
 * are. Person and its heir Hero let both tests see that a copy keeps its real type. Rules mixes
 * described fields with some that the description leaves out.
 */
#include "Engine/Types/Clone.h"

#include <gtest/gtest.h>

#include "Engine/Content/Asset.h"
#include "Engine/Types/Describe.h"

using namespace Engine;

namespace
{

struct Person
{
    virtual ~Person() = default;
    int Age = 0;
    std::weak_ptr<Person> Parent;
    std::weak_ptr<Person> Stranger;
    std::vector<std::shared_ptr<Person>> Children;
    std::shared_ptr<Person> Favourite;
    BOOST_DESCRIBE_CLASS(Person, (), (Age, Parent, Stranger, Children, Favourite), (), ())
};
ENGINE_TYPE(Person);

struct Hero : Person
{
    std::string Name;
    BOOST_DESCRIBE_CLASS(Hero, (Person), (Name), (), ())
};
ENGINE_TYPE(Hero);

class Rules : public Asset
{
public:
    int Limit = 1;
    const Rules* Next = nullptr;
    std::shared_ptr<Person> Judge;
    // Not described, and still 0 in the test's original, so an 8 in the copy shows that
    // FieldsReady has run on it.
    int Doubled = 0;
    mutable int Uses = 0;

    void FieldsReady() override { Doubled = 2 * Limit; }
    BOOST_DESCRIBE_CLASS(Rules, (Asset), (Limit, Next, Judge), (), ())
};
ENGINE_TYPE(Rules);

}

TEST(Clone, AGraphKeepsItsShape)
{
    const auto stranger = std::make_shared<Person>();
    const auto parent = std::make_shared<Person>();
    const auto hero = std::make_shared<Hero>();
    hero->Name = "Ilse";
    hero->Parent = parent;
    hero->Stranger = stranger;
    parent->Children = {std::make_shared<Person>(), hero};
    parent->Favourite = hero;

    const std::shared_ptr<Person> copy = CloneGraph(parent);
    ASSERT_NE(copy, parent);
    const auto copied = std::dynamic_pointer_cast<Hero>(copy->Favourite);
    ASSERT_TRUE(copied);
    EXPECT_NE(copied, hero);
    // Favourite and the second child were one object, so they must be one object in the copy.
    EXPECT_EQ(copied, copy->Children.at(1));
    EXPECT_EQ(copied->Name, "Ilse");
    EXPECT_EQ(copied->Parent.lock(), copy);
    // Nothing in the graph owns the stranger, so the copy keeps pointing to the original one.
    EXPECT_EQ(copied->Stranger.lock(), stranger);
}

TEST(Clone, AnAssetSharesAssetsAndLosesPlayState)
{
    Rules next;
    Rules rules;
    rules.SetName("Hard");
    rules.Limit = 4;
    rules.Next = &next;
    rules.Judge = std::make_shared<Hero>();
    rules.Uses = 3;

    const std::unique_ptr<Asset> copy = CloneAsset<Asset>(rules);
    const auto& same = dynamic_cast<const Rules&>(*copy);
    EXPECT_EQ(same.Name(), "Hard");
    EXPECT_EQ(same.Doubled, 8);
    EXPECT_EQ(same.Next, &next);
    EXPECT_EQ(same.Uses, 0);
    EXPECT_NE(same.Judge, rules.Judge);
    EXPECT_TRUE(std::dynamic_pointer_cast<Hero>(same.Judge));
}
