#pragma once

#include <filesystem>
#include <fstream>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "Packages/Tables/Table.h"

namespace Orlamet
{

/// Reads a file of comma-separated values row by row, after its header. A cell may be quoted, but cannot span lines,
/// and quotes inside it stay doubled.
class CsvDataReader
{
public:
    /// Names and values of columns that every row gets behind its own.
    using StaticColumns = std::vector<std::pair<std::string, std::string>>;

    /// Throws std::runtime_error when the file is missing or empty.
    explicit CsvDataReader(const std::filesystem::path& file, const StaticColumns& staticColumns = {});

    /// False at the end of the file, where the last row stays.
    bool Read();

    int FieldCount() const { return static_cast<int>(m_Headers.size()); }
    /// These throw std::out_of_range.
    const std::string& GetValue(int column) const { return m_CurrentRow.at(static_cast<std::size_t>(column)); }
    const std::string& GetName(int column) const { return m_Headers.at(static_cast<std::size_t>(column)); }
    /// In any letter case.
    int GetOrdinal(std::string_view name) const;

private:
    bool ReadLine(std::string& line);

    std::ifstream m_Stream;
    TableRow m_Headers;
    TableRow m_CurrentRow;
    std::string m_StaticValues;
};

}
