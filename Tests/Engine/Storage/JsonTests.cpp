/*
 * Checks that described classes turn into JSON text and back, and that simple values do the same
 * with plain text. Record gathers the kinds of member to be covered, and its default values show
 * which members a reading left alone. Text of an older form is read leniently, while a value that
 * cannot fit its member throws a JsonError that names the place. JsonValue covers documents that
 * have no class.
 */
#include "Engine/Types/Json.h"

#include <gtest/gtest.h>

#include "Engine/Numbers/Gradient.h"
#include "Engine/Numbers/OrderedMap.h"
#include "Engine/Time/DateTime.h"
#include "Engine/Types/Describe.h"
#include "Engine/Types/Text.h"

using namespace Engine;

namespace
{

enum class Rarity
{
    Common,
    Rare,
    Epic
};
BOOST_DESCRIBE_ENUM(Rarity, Common, Rare, Epic)

enum class Doors : std::uint8_t
{
    // The values are single bits, so they can be combined: 5 is North and South.
    None = 0,
    North = 1,
    East = 2,
    South = 4
};
BOOST_DESCRIBE_ENUM(Doors, None, North, East, South)

struct Reward
{
    // A virtual function makes the type polymorphic, which the dynamic cast to GoldReward below
    // needs.
    virtual ~Reward() = default;
    int Amount = 1;
    BOOST_DESCRIBE_CLASS(Reward, (), (Amount), (), ())
};
ENGINE_TYPE(Reward);

struct GoldReward : Reward
{
    bool IsDoubled = false;
    BOOST_DESCRIBE_CLASS(GoldReward, (Reward), (IsDoubled), (), ())
};
ENGINE_TYPE(GoldReward);

template <class T>
struct Row
{
    int Id = 0;
    T Value{};
    BOOST_DESCRIBE_CLASS(Row, (), (Id, Value), (), ())
};

class Record
{
public:
    // StoredNames gives the key that is written instead of the member's name. FormerNames gives
    // keys that are still understood when reading but no longer written.
    static constexpr StoredName StoredNames[] = {{"Ticks", "_ticks"}};
    static constexpr StoredName FormerNames[] = {{"Ticks", "time"}, {"m_Small", "Small"}};

    std::int64_t Ticks = 5;
    std::string Name = "Åse \"the\"\n";
    float Share = 0.1f;
    bool IsOpen = true;
    Rarity Kind = Rarity::Epic;
    std::vector<Row<std::string>> Rows;
    OrderedMap<std::string, int> Counts;
    std::optional<int> Place;
    std::shared_ptr<Reward> Prize;
    Colour Tint{1.0f, 0.5f, 0.0f, 1.0f};
    glm::vec2 At{1.0f, -2.5f};
    DateTime Began{2024, 2, 29};

private:
    Gradient m_Glow{{{0.5f, Colour::Black}}, {}, true};
    std::uint8_t m_Small = 7;

    // The members are written in the order of these lists, so changing it changes the text that
    // the first test expects.
    BOOST_DESCRIBE_CLASS(Record, (), (Ticks, Name, Share, IsOpen, Kind, Rows, Counts, Place, Prize, Tint, At, Began),
                         (), (m_Glow, m_Small))
};
ENGINE_TYPE(Record);

}

TEST(Json, RecordsKeepTheirFormAndComeBack)
{
    Record record;
    record.Ticks = std::numeric_limits<std::int64_t>::min();
    record.Rows = {{3, "three"}, {1, ""}};
    // "b" goes in before "a" and must come out first: the map keeps the order of insertion and
    // does not sort.
    record.Counts["b"] = 1;
    record.Counts["a"] = 2;
    auto gold = std::make_shared<GoldReward>();
    gold->IsDoubled = true;
    record.Prize = gold;

    const std::string text = Json::Write(record);
    EXPECT_EQ(
        text,
        R"({"_ticks":-9223372036854775808,"Name":"Åse \"the\"\n","Share":0.1,"IsOpen":true,"Kind":2,)"
        R"("Rows":[{"Id":3,"Value":"three"},{"Id":1,"Value":""}],"Counts":{"b":1,"a":2},"Place":null,)"
        R"("Prize":{"type":"GoldReward","Amount":1,"IsDoubled":true},"Tint":{"r":1,"g":0.5,"b":0,"a":1},)"
        R"("At":{"x":1,"y":-2.5},"Began":"2024-02-29T00:00:00",)"
        R"("m_Glow":{"Colours":[{"Time":0.5,"Colour":{"r":0,"g":0,"b":0,"a":1}}],"Alphas":[],"IsStepped":true},"m_Small":7})");

    const std::optional<Record> read = Json::Read<Record>(text);
    ASSERT_TRUE(read);
    // Comparing the two texts covers the described members at once, without an equality operator
    // for Record.
    EXPECT_EQ(Json::Write(*read), text);
    EXPECT_TRUE(std::dynamic_pointer_cast<GoldReward>(read->Prize));
    EXPECT_EQ(Json::Write(*Json::Read<Record>(Json::Indent(text))), text);
}

TEST(Json, StrayLettersNeitherPassNorThrowOutOfIndenting)
{
    // The length is given because a plain literal would end at the zero byte: 2 + 1 + 4 = 7.
    EXPECT_THROW(Json::Parse(std::string("{}\0rest", 7)), JsonError);
    // The stray bracket must not push the depth below zero; the 1 after it is still indented by
    // one level of four spaces.
    EXPECT_EQ(Json::Indent("}[1]"), "\n}[\n    1\n]");
}

TEST(Json, ReadingIsForgivingWhereOldRecordsDiffer)
{
    // An unknown key is skipped with its whole value, 0 stands for false, and null leaves Share at
    // its default. Small is a former name, and 255 is the largest value its member holds.
    const auto record = Json::Read<Record>(R"({"Gone":[1,{"x":2}],"IsOpen":0,"Place":4,"Share":null,"Small":255})");
    ASSERT_TRUE(record);
    EXPECT_FALSE(record->IsOpen);
    EXPECT_EQ(record->Place, 4);
    EXPECT_EQ(Json::Read<Record>(R"({"time":9})")->Ticks, 9);
    EXPECT_EQ(record->Share, 0.1f);
    EXPECT_EQ(record->Ticks, 5);
    // Neither the repeated key nor the value 2 is an error here, whereas 3 is refused in the next
    // test.
    EXPECT_TRUE(Json::Read<Record>(R"({"isopen":2,"ISOPEN":2})", JsonNames::AnyCase)->IsOpen);
    // Blank text gives no record, but does not throw.
    EXPECT_FALSE(Json::Read<Record>(" \n"));
}

TEST(Json, WhatDoesNotFitIsAnError)
{
    // Each text comes with a part of the message it must cause. The numbers lie just outside their
    // ranges where that matters: 256 for eight bits, 9223372036854775808 for signed 64 bits. The
    // last case nests under an unknown key, so the depth limit must hold for skipped values too.
    const std::pair<std::string, std::string> cases[] = {
        {"{", "parse error"},
        {R"({"m_Small":256})", "m_Small is out of range"},
        {R"({"m_Small":-1})", "m_Small is out of range"},
        {R"({"Kind":4})", "Kind has no such value"},
        {R"({"Share":1e60})", "Share is out of range"},
        {R"({"_ticks":9223372036854775808})", "_ticks is out of range"},
        {R"({"IsOpen":3})", "IsOpen should be true or false"},
        {R"({"Rows":[{},{"Id":"x"}]})", "Rows[1].Id should be a whole number"},
        {R"({"Prize":{"type":"Record"}})", "Prize cannot be of the type \"Record\""},
        {R"({"Gone":)" + std::string(5000, '[') + std::string(5000, ']') + "}", "nested too deeply"},
    };
    for (const auto& [text, message] : cases)
        try
        {
            Json::Read<Record>(text);
            ADD_FAILURE() << text << " was read";
        }
        catch (const JsonError& error)
        {
            EXPECT_NE(std::string(error.what()).find(message), std::string::npos) << error.what();
        }
}

TEST(Json, WhatCannotBeWrittenIsNoBrokenText)
{
    Record record;
    // The literal is split because the hex escape would otherwise take the letter a as another
    // digit.
    record.Name = "\xFF"
                  "a\x01";
    // JSON has no infinity, so the member comes back with its default, 0.1.
    record.Share = std::numeric_limits<float>::infinity();
    const auto read = Json::Read<Record>(Json::Write(record));
    ASSERT_TRUE(read);
    EXPECT_EQ(read->Name, "\uFFFDa\x01");
    EXPECT_EQ(read->Share, 0.1f);
}

TEST(Json, DocumentsAreReadWithoutAClass)
{
    // The price is the largest unsigned 64-bit number. Number() rounds it to a double, but writing
    // the document must give back each digit.
    const JsonValue receipt = Json::Parse(R"({"Store":"Play","skus":[{"price":18446744073709551615}],"a":1.5})");
    EXPECT_EQ(receipt["Store"].Text(), "Play");
    EXPECT_EQ(receipt["skus"].Items().at(0)["price"].Number(), 18446744073709551615.0);
    // A missing key gives a value that can be indexed again, so a chain of lookups needs no checks
    // between.
    EXPECT_EQ(receipt["nothing"]["there"].Text(), "");
    EXPECT_EQ(Json::Write(receipt), R"({"Store":"Play","skus":[{"price":18446744073709551615}],"a":1.5})");
    EXPECT_THROW(Json::Parse("1 // one"), JsonError);
    EXPECT_EQ(Json::Parse("1 // one", JsonComments::Allowed).Whole(), 1);
}

TEST(Json, SimpleValuesHaveAText)
{
    EXPECT_EQ(ToText(true), "True");
    EXPECT_EQ(ToText(0.1f), "0.1");
    EXPECT_EQ(ToText(Rarity::Rare), "Rare");
    // 5 = 1 + 4, so two names are listed, and None is left out.
    EXPECT_EQ(ToText(static_cast<Doors>(5)), "North, South");
    EXPECT_EQ(ToText(std::numeric_limits<std::uint64_t>::max()), "18446744073709551615");

    EXPECT_EQ(FromText<bool>("false"), false);
    // Spaces around the number are ignored, and a comma serves as the decimal mark too.
    EXPECT_EQ(FromText<float>(" 2,5 "), 2.5f);
    EXPECT_EQ(FromText<Rarity>("epic"), Rarity::Epic);
    EXPECT_EQ(FromText<Rarity>("1"), Rarity::Rare);
    EXPECT_EQ(FromText<Doors>("south, North"), static_cast<Doors>(5));
    EXPECT_EQ(FromText<Colour>("#ff0000"), (Colour{1.0f, 0.0f, 0.0f, 1.0f}));
    EXPECT_EQ(FromText<std::int8_t>("128"), std::nullopt);
    EXPECT_EQ(FromText<int>("1.5"), std::nullopt);
    EXPECT_EQ(FromText<float>(""), std::nullopt);
}
