/*
 * Writes unit cards out as CSV and reads CSV tables back as JSON. Writing goes from the card
 * repository over RowOf, which makes one row for a card and level, to CSVMapper. Reading picks a
 * row type by name from RowModels and fills an object of it for each line, so it needs no code for
 * a single table.
 */
#include "Game/Developer/Tables/TableFiles.h"

#include "Engine/Content/Content.h"
#include "Engine/Storage/Files.h"
#include "Engine/Types/Json.h"
#include "Game/Cards/Collection/GameCardRepository.h"
#include "Game/Cards/Fraction.h"
#include "Game/Cards/Units/UnitCard.h"
#include "Packages/Tables/BaseAutoMapper.h"
#include "Packages/Tables/CSVMapper.h"
#include "Packages/Tables/CsvDataReader.h"
#include "Packages/Utilities/Text/Separated.h"

namespace Vardun
{

namespace
{

using UnitRow = CsvUnitCardRepresentation;

// Damage is one pair in the stats but two columns in the row, so these two need rules of their
// own.
struct UnitStatsMapper : Orlamet::BaseAutoMapper<UnitStats, UnitRow>
{
    UnitStatsMapper()
    {
        FromMap().From([](const UnitStats& stats) { return stats.Damage.x; }).To(&UnitRow::MinDamage);
        FromMap().From([](const UnitStats& stats) { return stats.Damage.y; }).To(&UnitRow::MaxDamage);
    }
};

// Base::Name is called by its full name because a card has a Name of its own, which would give a
// different text. No asset gives an empty one.
std::string AssetName(const Engine::Asset* asset)
{
    return asset ? asset->Engine::Asset::Name() : std::string();
}

void FillAbilities(UnitRow& row, const std::vector<UnitAbilityStats>& abilities)
{
    // Ties hold references, so writing through them changes the row although the array is const.
    const std::array columns = {std::tie(row.Ability1, row.AbilityChance1, row.AbilityValue1),
                                std::tie(row.Ability2, row.AbilityChance2, row.AbilityValue2),
                                std::tie(row.Ability3, row.AbilityChance3, row.AbilityValue3),
                                std::tie(row.Ability4, row.AbilityChance4, row.AbilityValue4)};
    // A fifth ability is dropped; with two, the columns of the third and fourth stay untouched.
    for (std::size_t place = 0; place < std::min(abilities.size(), columns.size()); place++)
    {
        const auto& [name, chance, value] = columns[place];
        name = AssetName(abilities[place].Ability);
        chance = abilities[place].Chance;
        value = abilities[place].Value;
    }
}

UnitRow RowOf(const UnitCard& card, int level)
{
    const UnitStats& stats = card.GetCardAttributes(level);
    UnitRow row = UnitStatsMapper().Map(stats);
    // Set after the mapping, so these values win over anything the mapper put there.
    row.Id = card.Id();
    row.SOIdentificator = AssetName(&card);
    row.Name = card.Name();
    row.Rarity = AssetName(card.Rarity());
    row.Icon = card.Icon() ? card.Icon()->Name() : "";
    row.Type = AssetName(card.UnitType());
    row.Decsription = card.Description();
    row.Fraction = AssetName(card.Fraction);
    row.Level = level;
    FillAbilities(row, stats.Abilities);
    return row;
}

}

std::vector<CsvUnitCardRepresentation> TableFiles::UnitCardRows()
{
    const auto* cards =
        Engine::Content::Load<GameCardRepositoryScriptableService<UnitCard>>("Settings/Cards/UnitRepository");
    if (!cards)
        throw std::runtime_error("The unit cards cannot be loaded");
    std::vector<UnitRow> rows;
    for (const UnitCard* card : cards->GetAllCards())
        for (int level = 1; level <= card->Levels(); level++)
            rows.push_back(RowOf(*card, level));
    return rows;
}

void TableFiles::WriteUnitCards(const std::filesystem::path& file)
{
    std::string text;
    // The text is empty only before the first row, so the last argument is true just once.
    for (const UnitRow& row : UnitCardRows())
        Orlamet::CSVMapper::CsvMapAndAppend(text, row, text.empty());
    // A bare "units.csv" has no parent path; made absolute, it has the folder that Files is opened
    // on. The file need not exist yet.
    const std::filesystem::path path = std::filesystem::weakly_canonical(std::filesystem::absolute(file));
    if (!Engine::Files(path.parent_path()).Write(path.filename().native(), text + '\n'))
        throw std::runtime_error(file.string() + " cannot be written");
}

std::vector<std::string> TableFiles::ReadAsJson(const std::string& model, const std::filesystem::path& file)
{
    const std::vector<const Engine::ValueType*> models = RowModels();
    const auto nameOf = [](const Engine::ValueType* type) { return type->Class->Name(); };
    // The name must match exactly, including case.
    const auto found = std::ranges::find(models, model, nameOf);
    if (found == models.end())
        throw std::runtime_error("A row is one of " + Orlamet::Join(models | std::views::transform(nameOf), ", "));

    const Engine::ValueType& type = **found;
    std::vector<std::string> rows;
    for (Orlamet::CsvDataReader reader(file); reader.Read();)
    {
        // The type is known only at run time, so the row is held as void; the shared pointer still
        // destroys it properly.
        const std::shared_ptr<void> row = type.Class->MakeShared();
        if (!Orlamet::CSVMapper::Fill(row.get(), *type.Class, reader))
            throw std::runtime_error(
                Engine::Format("Line {0} of {1} is no {2}", rows.size() + 2, file.string(), model));
        rows.push_back(Engine::Json::WriteValue(row.get(), type));
    }
    return rows;
}

}
