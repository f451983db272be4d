/*
 * Turns saved records into rows of text tables, with one type for each table. AppendData() adds a
 * row made of the key and of what Columns() gives, and Text() later puts the header above the
 * rows. Tables with card levels need all profiles before Text() is called, since their last
 * columns are the cards found in any of them. A missing record leaves columns blank or filled with
 * a stand-by figure, while a record that contradicts itself throws.
 */
#include "Game/Developer/Profiles/ExportSavers.h"

#include "Engine/Types/Describe.h"
#include "Engine/Types/Json.h"
#include "Game/Cards/Collection/PlayerCardsDatabase.h"
#include "Game/Map/State/MapData.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Packages/Utilities/Text/Separated.h"

namespace Vardun
{

/// As much of the saved records as the tables need, of whatever version.
namespace Exported
{

struct UnitData
{
    int CardId = 0;

    BOOST_DESCRIBE_CLASS(UnitData, (), (CardId), (), ())
};

struct VardunData
{
    std::string HeroName; // in the first form of the record
    int Id = 0;           // in the second
    int Level = 0;
    std::vector<UnitData> Units;

    BOOST_DESCRIBE_CLASS(VardunData, (), (HeroName, Id, Level, Units), (), ())
};

// Takes both forms of the record. The first names the chosen hero by HeroName, the second by
// SelectedHero, which is matched with the Id of a hero; members that a form lacks keep their
// defaults.
struct ArmyDetail
{
    std::string HeroName;
    int SelectedHero = 0;
    std::vector<VardunData> Vardun;

    BOOST_DESCRIBE_CLASS(ArmyDetail, (), (HeroName, SelectedHero, Vardun), (), ())
};

struct DungeonData
{
    static constexpr int Unlocked = 2;
    static constexpr int Finished = 3;

    int Id = 0;
    int State = 0;
    float Progress = 0.0f;

    BOOST_DESCRIBE_CLASS(DungeonData, (), (Id, State, Progress), (), ())
};

struct DungeonDetail
{
    std::vector<DungeonData> Data;

    BOOST_DESCRIBE_CLASS(DungeonDetail, (), (Data), (), ())
};

ENGINE_TYPE(UnitData);
ENGINE_TYPE(VardunData);
ENGINE_TYPE(ArmyDetail);
ENGINE_TYPE(DungeonData);
ENGINE_TYPE(DungeonDetail);

}

namespace
{

constexpr int CampaignMaps[] = {1, 2, 3, 4, 5, 6, 7, 11, 12, 13, 14};
constexpr std::size_t UnitColumns = 6;
constexpr std::size_t DungeonsOfAClass = 11;

// Points into the records, so it holds only as long as they do; null when the key is missing.
const std::string* RecordOf(const ExportSaver::Records& records, const std::string& key)
{
    const auto found = records.find(key);
    return found == records.end() ? nullptr : &found->second;
}

template <class T>
T ShapeOf(const std::string& record)
{
    return Engine::Json::Read<T>(record, Engine::JsonNames::AnyCase).value_or(T());
}

/// To seven digits.
std::string ShareText(float share)
{
    // Quotients of zero by zero end up here: a player without battles has a win rate of 0 / 0,
    // which is written as NaN.
    if (!std::isfinite(share))
        return std::isnan(share) ? "NaN" : "Infinity";
    char text[32];
    // Gives a decimal point whatever the locale is. A third becomes 0.3333333, and 0.00001 becomes
    // 1e-05, then 1E-05 after the replacement.
    const auto end = std::to_chars(std::begin(text), std::end(text), share, std::chars_format::general, 7).ptr;
    std::replace(text, end, 'e', 'E');
    return {text, end};
}

float ProgressOf(const MapData& map)
{
    // With 12 active, 2 of them ignored, and 40 in all, 10 are left and the progress is 1 - 10 /
    // 40 = 0.75. std::ssize keeps the difference signed, so more ignored than active ones give a
    // negative number, which the clamp turns into full progress.
    const auto left = static_cast<float>(std::ssize(map.ActiveInteractables) - map.ProgressIgnore);
    return 1.0f - std::clamp(left / static_cast<float>(map.ProgresInteractablesCount), 0.0f, 1.0f);
}

std::string DungeonColumns(std::span<const Exported::DungeonData> dungeons)
{
    int opened = 0;
    int finished = 0;
    float progress = 0.0f;
    for (const Exported::DungeonData& dungeon : dungeons)
    {
        // A finished dungeon counts as opened too, but only finished ones add progress. States 1,
        // 2 and 3, the last with progress 0.5, give " 2 1 0.5". With none finished the mean is set
        // to 0 rather than divided by zero.
        opened += dungeon.State >= Exported::DungeonData::Unlocked;
        if (dungeon.State < Exported::DungeonData::Finished)
            continue;
        finished++;
        progress += dungeon.Progress;
    }
    const float mean = finished > 0 ? progress / static_cast<float>(finished) : 0.0f;
    return Engine::Format(" {0} {1} {2}", opened, finished, ShareText(mean));
}

}

void ExportSaver::AppendData(const std::string& key, const Records& records)
{
    // Needs no separator, because Columns() starts each column with a blank.
    m_Rows.push_back(key + Columns(records));
}

std::string ExportSaver::Text() const
{
    std::string text = std::string(Header()) + '\n';
    for (const std::string& row : m_Rows)
        text += row + '\n';
    return text;
}

void CardLevelsSaver::AppendData(const std::string& key, const Records& records)
{
    ExportSaver::AppendData(key, records);
    // Added before the early return, so that a profile without cards still has its empty map.
    // Text() pairs m_Levels and m_Rows by index, and a skipped entry would give later players the
    // levels of others.
    std::map<int, int>& levels = m_Levels.emplace_back();
    const std::string* cards = Cards(records);
    if (!cards)
        return;
    for (const CardStatsData& card : ShapeOf<MigrationCardData>(*cards).CardStats)
    {
        if (!levels.emplace(card.Id, card.Level).second)
            throw std::runtime_error(Engine::Format("{0} has card {1} twice", key, card.Id));
        m_CardIds.insert(card.Id);
    }
}

std::string CardLevelsSaver::Text() const
{
    // Header and rows walk the same sorted set, which keeps their columns in step. If one profile
    // has card 3 at level 5 and another has card 7 at level 2, the header ends in "3 7" and the
    // rows in "5 -1" and "-1 2".
    std::string text = Engine::Format("{0} {1}\n", Header(), Orlamet::Join(m_CardIds, " "));
    for (std::size_t row = 0; row < m_Rows.size(); row++)
    {
        std::vector<int> levels;
        for (const int id : m_CardIds)
            levels.push_back(m_Levels[row].contains(id) ? m_Levels[row].at(id) : -1);
        text += Engine::Format("{0} {1}\n", m_Rows[row], Orlamet::Join(levels, " "));
    }
    return text;
}

std::string_view ResourcesExportSaver::Header() const
{
    return "user_index Gold Gem Wood Ore Iron Sulphur Acid Diamond Ruby Amber";
}

std::string ResourcesExportSaver::Columns(const Records& records) const
{
    // Today's profiles name them otherwise, and have no record of a currency that the player never had.
    const std::string prefix = records.contains("Currency_Gold") ? "Currency_" : "";
    std::string columns;
    // The order must follow the header, although the keys differ from it in places, as Gems does
    // from Gem.
    for (const char* key : {"Gold", "Gems", "Wood", "Ore", "Iron", "Sulphur", "Acid", "Diamond", "Ruby", "Amber"})
    {
        const std::string* amount = RecordOf(records, prefix + key);
        // In the unprefixed form a missing amount leaves the key alone in its row. In the prefixed
        // form it counts as 0, so a profile with only 500 gold gives " 500" and nine zeros.
        if (!amount && prefix.empty())
            return {};
        columns += " " + (amount ? *amount : "0");
    }
    return columns;
}

std::string_view ArmyDetailsSaver::Header() const
{
    return "user_index main_hero_name main_hero_level max_hero_level vardun_over_ten unit_1 unit_2 unit_3 unit_4 "
           "unit_5 unit_6";
}

const std::string* ArmyDetailsSaver::Cards(const Records& records) const
{
    // Unit cards count only beside a hero record. Columns() and the card levels both ask here, so
    // they agree on which profiles are left blank.
    const bool hasHeroes = records.contains("Player_Army_Details") || records.contains("Player_Hero_Cards");
    return hasHeroes ? RecordOf(records, "Player_Unit_Cards") : nullptr;
}

std::string ArmyDetailsSaver::Columns(const Records& records) const
{
    // Ten blanks stand for ten empty columns, four about heroes and six for units, so that the
    // card levels appended after them stay under their headings.
    if (!Cards(records))
        return std::string(UnitColumns + 4, ' ');
    const std::string* firstForm = RecordOf(records, "Player_Army_Details");
    // Without the first form the second must be there, since Cards() has found one of the two;
    // that makes the dereference valid.
    auto army = ShapeOf<Exported::ArmyDetail>(firstForm ? *firstForm : *RecordOf(records, "Player_Hero_Cards"));
    const auto main = std::ranges::find_if(army.Vardun, [&](const Exported::VardunData& hero) {
        return firstForm ? hero.HeroName == army.HeroName : hero.Id == army.SelectedHero;
    });
    // Also stops an empty list of heroes, for which std::ranges::max below would be undefined.
    if (main == army.Vardun.end())
        throw std::runtime_error("A profile lacks its chosen hero");

    // Missing units stay -1: cards 4 and 9 give "4 9 -1 -1 -1 -1".
    std::vector<int> units(std::max(main->Units.size(), UnitColumns), -1);
    std::ranges::transform(main->Units, units.begin(), &Exported::UnitData::CardId);
    const int highest = std::ranges::max(army.Vardun, {}, &Exported::VardunData::Level).Level;
    const auto overTen = std::ranges::count_if(army.Vardun, [](const auto& hero) { return hero.Level >= 10; });
    // A blank in the name would split the column. This has to follow the search for the chosen
    // hero, which compares the name as it was saved.
    std::ranges::replace(army.HeroName, ' ', '_');
    return Engine::Format(" {0} {1} {2} {3} {4}", firstForm ? army.HeroName : std::to_string(army.SelectedHero),
                          main->Level, highest, overTen, Orlamet::Join(units, " "));
}

std::string MapDetailSaver::Columns(const Records& records) const
{
    const std::string* record = RecordOf(records, "Map_Data_v2");
    if (!record)
        return {};
    const auto maps = ShapeOf<MapsData>(*record);
    int count = 0;
    float progress = 0.0f;
    // Maps outside the campaign list change neither the count nor the mean. Two campaign maps at
    // 0.5 and 1 give a count of 2 and a progress of 0.75.
    for (const MapData& map : maps.Maps)
        if (std::ranges::count(CampaignMaps, map.MapId) > 0)
        {
            count++;
            progress += ProgressOf(map);
        }
    return Engine::Format(" {0} {1} {2}", maps.CurrentMapId, count, ShareText(progress / static_cast<float>(count)));
}

std::string ArenaDetailSaver::Columns(const Records& records) const
{
    const std::string* record = RecordOf(records, "Battle_Progress");
    if (!record)
        return {};
    const auto battles = ShapeOf<BattleProgressState>(*record);
    // Both are cast first, as whole numbers would divide to 0 for 3 wins in 4 battles instead of
    // 0.75.
    const float winRate = static_cast<float>(battles.BattlesWon) / static_cast<float>(battles.BattlesFought);
    return Engine::Format(" {0} {1}", battles.ArenaProgres.ArenaRank, ShareText(winRate));
}

const std::string* SpellDetailSaver::Cards(const Records& records) const
{
    return RecordOf(records, "Player_Spell_Cards");
}

std::string_view DungeonDetailSaver::Header() const
{
    return "user_index bronze_opened bronze_finished bronze_progressed silver_opened silver_finished "
           "silver_progressed gold_opened gold_finished gold_progressed";
}

std::string DungeonDetailSaver::Columns(const Records& records) const
{
    const std::string* record = RecordOf(records, "Dungeon_Data");
    if (!record)
        return {};
    std::vector<Exported::DungeonData> dungeons = ShapeOf<Exported::DungeonDetail>(*record).Data;
    // The classes are cut by position, so the ids must be in order first: the first 11 are bronze,
    // the next 11 silver, the rest up to 11 gold.
    std::ranges::stable_sort(dungeons, {}, &Exported::DungeonData::Id);
    std::span<const Exported::DungeonData> left = dungeons;
    std::string columns;
    for (int dungeonClass = 0; dungeonClass < 3; dungeonClass++)
    {
        // Keeps the cut within what is left: 25 dungeons split into 11, 11 and 3. A class that
        // gets none still writes " 0 0 0", so the columns stay complete.
        const std::size_t count = std::min(left.size(), DungeonsOfAClass);
        columns += DungeonColumns(left.first(count));
        left = left.subspan(count);
    }
    return columns;
}

}
