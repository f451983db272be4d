/*
 * Moves values between described records and comma-separated text, going through the fields and
 * the cells in step. Fill takes each cell from the reader and hands it to ReadCell, which chooses
 * the conversion by the kind of the field's value. Append goes the other way through WrittenCell.
 * A failure is caught cell by cell, so one wrong cell does not stop the rest of the record from
 * being filled.
 */
#include "Packages/Tables/CSVMapper.h"

#include <boost/algorithm/string/replace.hpp>

#include "Engine/Text/Unicode.h"
#include "Engine/Time/TimeSpan.h"
#include "Engine/Types/Text.h"
#include "Packages/Logging/LoggingConfiguration.h"
#include "Packages/Tables/CsvDataReader.h"
#include "Packages/Utilities/Text/Separated.h"

namespace Orlamet
{

namespace
{

// The no-break space between groups of digits. ReadCell takes it out, so that 1 234,5 is read as
// 1234,5.
constexpr std::string_view GroupMark = "\u00A0";

/// Seconds, a full stop or a colon, and hundredths: "1.25". Any other form leaves the span as it is.
bool ReadSpan(std::string_view cell, Engine::TimeSpan& span)
{
    TableRow parts = Split(cell, ".");
    if (parts.size() != 2)
        parts = Split(cell, ":");
    if (parts.size() != 2)
        return true;
    const std::optional<int> seconds = Engine::FromText<int>(parts[0]);
    // The added zero turns hundredths into milliseconds: "1.25" gives 1 second and "250", which is
    // 1250 milliseconds in all.
    const std::optional<int> milliseconds = Engine::FromText<int>(parts[1] + "0");
    if (seconds && milliseconds)
        span = Engine::TimeSpan(0, 0, 0, *seconds, *milliseconds);
    return seconds && milliseconds;
}

/// False when the cell does not fit the value. What no cell can hold is passed over.
bool ReadCell(const std::string& cell, void* value, const Engine::ValueType& type)
{
    switch (type.Kind)
    {
    case Engine::ValueKind::Real:
        // A number with a full stop is refused here and reported by Fill as a wrong cell.
        return cell.find('.') == std::string::npos &&
               Engine::ValueFromText(boost::replace_all_copy(cell, GroupMark, ""), value, type);
    case Engine::ValueKind::Bool:
    case Engine::ValueKind::Integer:
    case Engine::ValueKind::Enumeration:
    case Engine::ValueKind::Text:
        return Engine::ValueFromText(Engine::Trim(cell), value, type);
    default:
        // The cast is reached just for a TimeSpan; a value of another type counts as fitting and
        // stays untouched.
        return *type.Info != typeid(Engine::TimeSpan) || ReadSpan(cell, *static_cast<Engine::TimeSpan*>(value));
    }
}

std::string WrittenCell(const void* value, const Engine::ValueType& type)
{
    std::string cell = Engine::ValueToText(value, type);
    // This must come before the quoting: 1.5 becomes 1,5, and its new comma then makes
    // StringToCSVCell put quotes around it.
    if (type.Kind == Engine::ValueKind::Real)
        std::ranges::replace(cell, '.', ',');
    return CSVMapper::StringToCSVCell(cell);
}

}

bool CSVMapper::Fill(void* record, const Engine::Type& type, const CsvDataReader& reader)
{
    const Engine::Logger& log = LogOf<CSVMapper>();
    bool isSound = true;
    int column = 0;
    for (const Engine::Field& field : type.Fields())
    {
        std::string cell;
        try
        {
            // FieldCount counts the headers. In a row with fewer cells than that, GetValue throws,
            // and the cell counts as wrong instead of just being warned about.
            if (column >= reader.FieldCount())
                log.Warn("Column ", field.Name, " was not included in results");
            else if (cell = reader.GetValue(column); cell.empty())
                log.Warn("Column ", field.Name, " is empty");
            else if (!ReadCell(cell, field.In(record), *field.Value))
                throw std::invalid_argument("The cell does not fit its column");
        }
        catch (const std::exception& error)
        {
            log.Error("prop : ", field.Name, " ", cell, "\n ", error.what());
            isSound = false;
        }
        // Outside the try block, so that a failed cell does not shift the fields after it.
        column++;
    }
    return isSound;
}

void CSVMapper::Append(std::string& text, const void* record, const Engine::Type& type, bool includeHeaders)
{
    TableRow names;
    TableRow cells;
    for (const Engine::Field& field : type.Fields())
    {
        names.emplace_back(field.Name);
        cells.push_back(WrittenCell(field.In(record), *field.Value));
    }
    if (includeHeaders)
        text += Join(names, ",");
    // The break stands before the row, so the text does not end with one and the next call can
    // simply append.
    text += '\n' + Join(cells, ",");
}

std::string CSVMapper::StringToCSVCell(std::string_view text)
{
    if (text.find_first_of(",\"\r\n") == std::string_view::npos)
        return std::string(text);
    return '"' + boost::replace_all_copy(std::string(text), "\"", "\"\"") + '"';
}

}
