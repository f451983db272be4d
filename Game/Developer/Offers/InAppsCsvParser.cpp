/*
 * Reads a delimited text table into product records. `ParseRecords` gets all lines at once from
 * `LinesOf`, cuts each at the delimiter and gives the whole row to five cells, which pick their
 * columns by index. The description and price cells then cut their text again, at "; ", into maps.
 */
#include "Game/Developer/Offers/InAppsCsvParser.h"

#include <fstream>

#include "Engine/Text/Unicode.h"
#include "Packages/Logging/LoggingConfiguration.h"
#include "Packages/Utilities/Text/Separated.h"

namespace Vardun
{

void LogMissingCell(std::size_t index, const Orlamet::TableRow& row)
{
    Orlamet::LogOf<CsvRecord>().Warn("The row has no cell ", index, "\n\r", Orlamet::Join(row, ","));
}

void CsvDescriptionData::ParseValue(const std::string& rawData)
{
    std::vector<std::string> items = Orlamet::Split(rawData, "; ");
    // Three items make one locale, and an incomplete group at the end is dropped: of seven items,
    // 0 to 2 and 3 to 5 are used, while 6 + 2 < 7 fails.
    for (std::size_t first = 0; first + 2 < items.size(); first += 3)
    {
        std::string& locale = items[first];
        std::ranges::replace(locale, '-', '_');
        LocalizedTitles[locale] = items[first + 1];
        LocalizedDescriptions[locale] = items[first + 2];
    }
}

void CsvPriceData::ParseValue(const std::string& rawData)
{
    const std::vector<std::string> items = Orlamet::Split(rawData, "; ");
    // A country that comes twice keeps its last price.
    for (std::size_t first = 0; first + 1 < items.size(); first += 2)
        LocalizedPrices[items[first]] = items[first + 1];
}

std::vector<CsvRecord> InAppsCsvParser::ParseRecords(bool skipHeader) const
{
    const std::vector<std::string> lines = LinesOf(m_CsvFilepath);
    std::vector<CsvRecord> records;
    // A short line gives a record too, with defaults for the cells it lacks.
    for (std::size_t line = skipHeader ? 1 : 0; line < lines.size(); line++)
    {
        // The delimiter is a lone char without a closing zero, so the view needs its length.
        const Orlamet::TableRow row = Orlamet::Split(lines[line], {&m_Delimiter, 1});
        CsvRecord& record = records.emplace_back();
        record.ProductId.ParseValue(row);
        record.PublishedState.ParseValue(row);
        record.Description.ParseValue(row);
        record.Price.ParseValue(row);
        record.PricingTemplateId.ParseValue(row);
    }
    return records;
}

std::vector<std::string> LinesOf(const std::filesystem::path& file)
{
    std::ifstream stream(file);
    if (!std::filesystem::is_regular_file(file) || !stream)
        throw std::runtime_error(file.string() + " cannot be read");
    std::vector<std::string> lines;
    for (std::string line; std::getline(stream, line);)
        lines.emplace_back(Engine::Trim(line));
    return lines;
}

}
