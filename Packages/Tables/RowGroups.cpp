/*
 * Helps BaseIndexMapper with whole rows: joining the rows of several grouped members, telling a
 * header from data and logging a failed row.
 */
#include "Packages/Tables/RowGroups.h"

#include "Engine/Debug/Logger.h"
#include "Engine/Text/Unicode.h"
#include "Packages/Tables/PropertyHelper.h"
#include "Packages/Utilities/Text/Separated.h"

namespace Orlamet
{

namespace
{

/// False when no cell of the two agrees or fills a gap.
bool MergeCells(TableRow& gathered, const TableRow& row)
{
    bool isMerged = false;
    // Cells that differ keep what was gathered first: A,,3 and A,2,4 give A,2,3. Columns that one
    // of the rows lacks are left alone.
    for (std::size_t column = 0; column < std::min(gathered.size(), row.size()); column++)
        if (gathered[column].empty() || gathered[column] == row[column])
        {
            gathered[column] = row[column];
            isMerged = true;
        }
    return isMerged;
}

}

void MergeRows(Table& block, const Table& rows, GroupKey keyOf)
{
    for (std::size_t place = 0; place < rows.size(); place++)
    {
        // The first rows laid into an empty block find no partner and are appended. Of 3 rows laid
        // over 2, the third is appended.
        const bool hasPartner = place < block.size() && keyOf(block[place]) == keyOf(rows[place]);
        if (!hasPartner || !MergeCells(block[place], rows[place]))
            block.push_back(rows[place]);
    }
}

bool IsHeaderRow(const TableRow& row, const TableRow& headers)
{
    // A row with a single cell does not count as a header. The sizes are checked first, because
    // front() needs a cell.
    return !headers.empty() && row.size() >= 2 && Engine::EqualIgnoringCase(row.front(), headers.front());
}

void LogFailedRow(std::size_t position, const TableRow& row, std::string_view recordName, const std::exception& error)
{
    const Engine::Logger& log = Engine::Logger::For("BaseIndexMapper");
    // This exception already names the record, the member and the value, so the row's cells are
    // left out of the message.
    if (dynamic_cast<const PropertyMappingException*>(&error))
        log.Error("Failed to map row ", position + 2, " ", error.what());
    else
        log.Error("Failed to map row ", position + 2, " for ", recordName, " values = ", Join(row, ", "), " e ",
                  error.what());
}

}
