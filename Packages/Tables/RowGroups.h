#pragma once

#include <exception>
#include <string>
#include <string_view>

#include "Packages/Tables/Table.h"

namespace Orlamet
{

/// Rows that follow each other and have the same key describe one record.
using GroupKey = std::string (*)(const TableRow& row);

/// Lays rows over those of the block at the same places; the ones that do not fit there are appended.
void MergeRows(Table& block, const Table& rows, GroupKey keyOf);

bool IsHeaderRow(const TableRow& row, const TableRow& headers);

/// With the row's number as a spreadsheet shows it below its header.
void LogFailedRow(std::size_t position, const TableRow& row, std::string_view recordName, const std::exception& error);

}
