/*
 * Turns records into CSV text, into tables of strings and into other record types, and back.
 * CsvDataReader and CSVMapper go by the order of described members, index mappers by column
 * numbers, and auto mappers by matching members plus explicit rules. The structs at the top are
 * shared by these tests, so a change to their members, order or defaults changes the expected
 * texts and numbers below.
 */
#include <gmock/gmock.h>

#include "Engine/Time/TimeSpan.h"
#include "Engine/Types/Describe.h"
#include "Packages/Tables/BaseAutoMapper.h"
#include "Packages/Tables/BaseIndexMapper.h"
#include "Packages/Tables/CSVMapper.h"
#include "Packages/Tables/CsvDataReader.h"
#include "Tests/Driver/Driver.h"

namespace TableTests
{

using namespace Orlamet;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::ThrowsMessage;

enum class Wood
{
    Oak,
    Ash
};
BOOST_DESCRIBE_ENUM(Wood, Oak, Ash)

struct Bow
{
    std::string Name;
    // This default and the one of Reach are not zero, so a test can tell a member left alone from
    // one set to zero.
    float Weight = 7.0f;
    Wood Stave = Wood::Oak;
    Engine::TimeSpan Draw;
    int Reach = 3;

    // The order of the members here is the order of the CSV columns, for reading as well as
    // writing.
    BOOST_DESCRIBE_CLASS(Bow, (), (Name, Weight, Stave, Draw, Reach), (), ())
};

struct Lot
{
    int Amount = 0;

    bool operator==(const Lot&) const = default;
    BOOST_DESCRIBE_CLASS(Lot, (), (Amount), (), ())
};

struct Cask
{
    std::string Name;
    Lot Lid;
    std::vector<Lot> Coins;
    std::vector<Lot> Gems;

    bool operator==(const Cask&) const = default;
    BOOST_DESCRIBE_CLASS(Cask, (), (Name, Lid, Coins, Gems), (), ())
};

struct PriceTag
{
    std::string Name;
    // Has the name of Bow's Reach but another type, so the auto mapper does not copy it.
    std::int64_t Reach = 0;
    std::optional<int> Price;
    int Weight = 0;

    BOOST_DESCRIBE_CLASS(PriceTag, (), (Name, Reach, Price, Weight), (), ())
};

struct LotMapper : BaseIndexMapper<Lot>
{
    // The column counts within the whole row of four cells, because a sub mapper works on the same
    // row as its parent.
    explicit LotMapper(std::size_t column) : BaseIndexMapper(4) { Map(&Lot::Amount, column); }
};

// Serves as the key of a row: neighbouring rows with the same first cell form one record. The row
// must have at least one cell.
std::string FirstCell(const TableRow& row)
{
    return row.front();
}

struct CaskMapper : BaseIndexMapper<Cask>
{
    CaskMapper() : BaseIndexMapper({"Name", "Lid", "Coins", "Gems"})
    {
        Map(&Cask::Name, 0);
        // Added without a key, so a record has one Lid, repeated in each of its rows. The two
        // collections below get a key and take one element per row.
        AddSubMapper(&Cask::Lid, std::make_shared<LotMapper>(1));
        AddSubMapper(&Cask::Coins, std::make_shared<LotMapper>(2), &FirstCell);
        AddSubMapper(&Cask::Gems, std::make_shared<LotMapper>(3), &FirstCell);
    }
};

struct Csv : testing::Test
{
    std::string FileOf(std::string_view text)
    {
        // Overwrites the same file on each call, so a path returned earlier then leads to the new
        // text.
        Engine::DataFolder().Write("table.csv", text);
        return *Engine::DataFolder().FullPath("table.csv");
    }

    Vardun::Driver Game;
};

TEST_F(Csv, CellsAreReadByPositionAndAWrongOneSparesTheOthers)
{
    // The escape takes exactly four hex digits, so a no-break space is followed by 000,5 and the
    // cell reads as 1000.5. The quoted name keeps its comma but loses the outer spaces. A lone
    // carriage return ends a row too. The extra pair adds a fifth column, which fills Reach with
    // 9.
    CsvDataReader reader(FileOf("a,b,c,d\r\n\" Long, yew \",\"1\u00A0000,5\",ash,1.25\rShort,1.5,Ash,1:5\n"),
                         {{"Reach", "9"}});
    EXPECT_EQ(reader.GetOrdinal("REACH"), 4);
    EXPECT_THROW(reader.GetOrdinal("e"), std::out_of_range);

    ASSERT_TRUE(reader.Read());
    const Bow first = CSVMapper::CsvMap<Bow>(reader);
    EXPECT_EQ(std::tuple(first.Name, first.Weight, first.Stave, first.Draw.TotalMilliseconds(), first.Reach),
              std::tuple("Long, yew", 1000.5f, Wood::Ash, 1250.0, 9));

    ASSERT_TRUE(reader.Read());
    const Bow second = CSVMapper::CsvMap<Bow>(reader);
    // 1.5 is refused as a weight, since numbers are read with a decimal comma. This logs the one
    // error and leaves the default 7, while the later cells are still read.
    EXPECT_EQ(std::tuple(second.Weight, second.Stave, second.Draw.TotalMilliseconds()),
              std::tuple(7.0f, Wood::Ash, 1050.0));
    EXPECT_EQ(Game.Errors(), 1);
    EXPECT_FALSE(reader.Read());

    EXPECT_THROW(CsvDataReader(FileOf("")), std::runtime_error);
    EXPECT_THROW(CsvDataReader("no such file"), std::runtime_error);
}

TEST_F(Csv, RowsAreWrittenWithQuotesWhereTheyNeedThem)
{
    std::string text;
    // The header comes first if asked for. A further row puts a line break in front of itself, so
    // the text ends without one. The decimal comma in 1,5 makes quotes necessary, and quotes
    // inside a cell are doubled.
    CSVMapper::CsvMapAndAppend(text, Bow{"The \"Reed\"", 1.5f, Wood::Ash}, true);
    CSVMapper::CsvMapAndAppend(text, Bow{"Plain"}, false);
    EXPECT_EQ(text,
              "Name,Weight,Stave,Draw,Reach\n\"The \"\"Reed\"\"\",\"1,5\",Ash,00:00:00,3\nPlain,7,Oak,00:00:00,3");
}

TEST(PropertyHelper, ConvertsByTextAndFollowsPaths)
{
    Bow bow;
    PropertyHelper::SetPropertyValue(bow, 12, &Bow::Weight);
    // An empty text sets a number to 0 and does not leave the default 3.
    PropertyHelper::SetPropertyValue(bow, std::string(), &Bow::Reach);
    EXPECT_EQ(std::pair(bow.Weight, bow.Reach), std::pair(12.0f, 0));

    const Cask cask{.Lid = {5}};
    // The address points into cask itself, not at a copy, so it is good for as long as cask lives.
    EXPECT_EQ(PropertyHelper::GetDeepPropertyValue(cask, "Lid.Amount").Address, &cask.Lid.Amount);
    EXPECT_THAT([&] { PropertyHelper::GetDeepPropertyValue(cask, "Lid.Hinge"); },
                ThrowsMessage<std::invalid_argument>(HasSubstr("Path Lid.Hinge wrong for type Lot")));
}

TEST(IndexMapper, CollectionsShareTheirRowsAndARecordWithoutAnyKeepsItsOwn)
{
    // The longer collection decides the number of rows: two coins and three gems make three, with
    // a blank coin in the last. B has neither and still gets a row.
    const std::vector<Cask> casks{{"A", {1}, {{10}, {11}}, {{20}, {21}, {22}}}, {"B", {2}}};
    const Table table = CaskMapper().Map(casks);
    EXPECT_THAT(table, ElementsAre(ElementsAre("Name", "Lid", "Coins", "Gems"), ElementsAre("A", "1", "10", "20"),
                                   ElementsAre("A", "1", "11", "21"), ElementsAre("A", "1", "", "22"),
                                   ElementsAre("B", "2", "", "")));
    // The way back is not exact: a blank cell becomes a Lot of 0, so A ends with three coins and B
    // with one coin and one gem.
    EXPECT_THAT(CaskMapper().Map(table),
                ElementsAre(Cask{"A", {1}, {{10}, {11}, {0}}, {{20}, {21}, {22}}}, Cask{"B", {2}, {{0}}, {{0}}}));
}

TEST(IndexMapper, ElementsAndConversionsFindTheirColumns)
{
    struct Mapper : BaseIndexMapper<Cask>
    {
        Mapper() : BaseIndexMapper(4)
        {
            // The two conversions must undo each other for the round trip: A is written as #A, and
            // substr drops the sign again.
            Map(&Cask::Name, 0)
                .FromConversion([](const std::string& cell) { return cell.substr(1); })
                .ToConversion([](const std::string& name) { return "#" + name; });
            AddSubMapper(&Cask::Coins, std::make_shared<LotMapper>(1)).AsIndex(0);
            AddSubMapper(&Cask::Coins, std::make_shared<LotMapper>(2)).AsIndex(1);
            // The column holds the number of gems: two become a Lot of 2, and reading 2 gives two
            // default Lots. Their amounts are lost, so cask uses defaults there.
            AddSubMapper(&Cask::Gems, std::make_shared<LotMapper>(3))
                .FromConversion([](Lot count) { return std::vector<Lot>(static_cast<std::size_t>(count.Amount)); })
                .ToConversion([](const std::vector<Lot>& gems) { return Lot{static_cast<int>(gems.size())}; });
        }
    };
    const Cask cask{"A", {}, {{4}, {5}}, {{}, {}}};
    const TableRow row = Mapper().Map(cask);
    EXPECT_THAT(row, ElementsAre("#A", "4", "5", "2"));
    EXPECT_EQ(Mapper().Map(row), cask);
}

TEST(IndexMapper, ATableStopsAtItsFirstFaultyRow)
{
    // In the first case the top row is passed over as a header though it is shorter and "name"
    // differs in case; the error comes from the row of B. The second lacks a cell for column 3.
    const std::pair<Table, const char*> cases[] = {
        {{{"name", "x", ""}, {"A", "1", "2", "3"}, {"B", "much", "2", "3"}}, "Could not map Lot Amount value: much"},
        {{{"A", "1", "2"}}, "correct index for member mappping Lot.Amount"},
        {{{"", "1", "2", "3"}}, "The first row has no key"}};
    for (const auto& [table, error] : cases)
        EXPECT_THAT([&] { CaskMapper().Map(table); }, ThrowsMessage<std::exception>(HasSubstr(error)));
}

TEST(AutoMapper, CopiesWhatIsAlikeAndLeavesTheRestToRules)
{
    struct Mapper : BaseCollectionAutoMapper<Bow, PriceTag>
    {
        Mapper()
        {
            FromMap().From(&Bow::Name).To(&PriceTag::Weight); // does not fit, and spoils nothing
            // A later rule for the same member takes the place of an earlier one: the default
            // Reach of 3 gives a Weight of 6.
            FromMap().From(&Bow::Name).To(&PriceTag::Weight).As([](const Bow& bow) { return bow.Reach * 2; });
            // An empty Price sets nothing, so Reach keeps 3; a Price of 8 replaces it.
            ToMap().From(&PriceTag::Price).To(&Bow::Reach);
        }
    };
    const std::vector<PriceTag> tags = Mapper().Map(std::vector<Bow>{{"Yew"}, {"Elm"}});
    ASSERT_EQ(tags.size(), 2u);
    EXPECT_EQ(std::tuple(tags[1].Name, tags[1].Reach, tags[1].Weight), std::tuple("Elm", 0, 6));
    EXPECT_EQ(Mapper().Map(PriceTag{.Price = 8}).Reach, 8);
    EXPECT_EQ(Mapper().Map(PriceTag{}).Reach, 3);
}

}

ENGINE_TYPE(TableTests::Bow);
ENGINE_TYPE(TableTests::Lot);
ENGINE_TYPE(TableTests::Cask);
ENGINE_TYPE(TableTests::PriceTag);
