/*
 * Feeds the lines of a text file to its caller as rows of cells, holding one row at a time. The
 * constructor takes the header line, and each Read then takes one more line, adds the static
 * values and cuts it at the commas outside quotes. There are no cells before the first Read.
 */
#include "Packages/Tables/CsvDataReader.h"

#include "Engine/Text/Unicode.h"
#include "Packages/Utilities/Text/Separated.h"

namespace Orlamet
{

namespace
{

constexpr std::string_view ByteOrderMark = "\xEF\xBB\xBF";

std::string WithoutOuterQuotes(std::string_view cell)
{
    // A cell of nothing but quotes is empty. Otherwise a letter is sure to be found from the end
    // too.
    const std::size_t first = cell.find_first_not_of('"');
    if (first == std::string_view::npos)
        return {};
    return std::string(cell.substr(first, cell.find_last_not_of('"') + 1 - first));
}

/// A comma with an odd number of quotes after it lies inside a cell.
TableRow CellsOf(std::string_view line)
{
    TableRow cells;
    // In "1,5",2 one of the two quotes is left at the first comma, which is odd, so it belongs to
    // the cell; none is left at the second, which splits.
    auto quotesLeft = std::ranges::count(line, '"');
    std::size_t start = 0;
    for (std::size_t at = 0; at < line.size(); at++)
    {
        if (line[at] == '"')
            quotesLeft--;
        else if (line[at] == ',' && quotesLeft % 2 == 0)
        {
            cells.push_back(WithoutOuterQuotes(line.substr(start, at - start)));
            start = at + 1;
        }
    }
    cells.push_back(WithoutOuterQuotes(line.substr(start)));
    return cells;
}

}

CsvDataReader::CsvDataReader(const std::filesystem::path& file, const StaticColumns& staticColumns) : m_Stream(file)
{
    // On some platforms a directory can be opened as a stream, so the stream's state alone does
    // not tell.
    if (!std::filesystem::is_regular_file(file) || !m_Stream)
        throw std::runtime_error(file.string() + " cannot be read");
    std::string header;
    if (!ReadLine(header))
        throw std::runtime_error(file.string() + " is empty");
    // Left in place, the mark would become part of the first column's name, and GetOrdinal would
    // not find that column.
    if (header.starts_with(ByteOrderMark))
        header.erase(0, ByteOrderMark.size());
    for (const auto& [name, value] : staticColumns)
    {
        header += "," + name;
        m_StaticValues += "," + value;
    }
    m_Headers = Split(header, ",");
}

bool CsvDataReader::Read()
{
    std::string line;
    if (!ReadLine(line))
        return false;
    m_CurrentRow = CellsOf(line + m_StaticValues);
    return true;
}

int CsvDataReader::GetOrdinal(std::string_view name) const
{
    for (int column = 0; column < FieldCount(); column++)
        if (Engine::EqualIgnoringCase(GetName(column), name))
            return column;
    throw std::out_of_range("The column " + std::string(name) + " could not be found in the results");
}

/// It ends at a line feed, a carriage return, or both.
bool CsvDataReader::ReadLine(std::string& line)
{
    // Looking ahead keeps a line break at the end of the file from giving one more, empty line.
    if (m_Stream.peek() == std::ifstream::traits_type::eof())
        return false;
    char letter = 0;
    while (m_Stream.get(letter) && letter != '\n' && letter != '\r')
        line += letter;
    // Without this, the line feed of a pair would be read as an empty line of its own.
    if (letter == '\r' && m_Stream.peek() == '\n')
        m_Stream.ignore();
    return true;
}

}
