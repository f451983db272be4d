#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <vector>

#include "Packages/Tables/Table.h"

namespace Vardun
{

/// Warns of a cell that a row lacks.
void LogMissingCell(std::size_t index, const Orlamet::TableRow& row);

/// One cell of a row, by its column. `T` is text, or fills itself with `ParseValue(text)`.
template <class T>
class CsvDataType
{
public:
    explicit CsvDataType(std::size_t dataIndex, T defaultValue = {})
        : m_DataIndex(dataIndex), m_DefaultValue(std::move(defaultValue))
    {
    }

    T Value{};

    void ParseValue(const Orlamet::TableRow& rowData)
    {
        if (m_DataIndex >= rowData.size())
        {
            LogMissingCell(m_DataIndex, rowData);
            Value = m_DefaultValue;
        }
        else if constexpr (std::is_same_v<T, std::string>)
            Value = rowData[m_DataIndex];
        else
            (Value = T()).ParseValue(rowData[m_DataIndex]);
    }

private:
    std::size_t m_DataIndex;
    T m_DefaultValue;
};

/// "en-US; title; description; de-DE; ...", by locales that are spelled "en_US".
struct CsvDescriptionData
{
    std::map<std::string, std::string> LocalizedTitles;
    std::map<std::string, std::string> LocalizedDescriptions;

    void ParseValue(const std::string& rawData);
};

/// "US; price; DE; ...", by country.
struct CsvPriceData
{
    std::map<std::string, std::string> LocalizedPrices;

    void ParseValue(const std::string& rawData);
};

/// A product as the store knows it.
struct CsvRecord
{
    CsvDataType<std::string> ProductId{0};
    CsvDataType<std::string> PublishedState{1};
    CsvDataType<CsvDescriptionData> Description{4};
    CsvDataType<CsvPriceData> Price{6};
    CsvDataType<std::string> PricingTemplateId{7};
};

/// Reads the store's table of products. It knows no quotes: every delimiter ends a cell.
class InAppsCsvParser
{
public:
    explicit InAppsCsvParser(std::filesystem::path file, char delimiter = ',')
        : m_CsvFilepath(std::move(file)), m_Delimiter(delimiter)
    {
    }

    /// Throws std::runtime_error when the file cannot be read.
    std::vector<CsvRecord> ParseRecords(bool skipHeader) const;

private:
    std::filesystem::path m_CsvFilepath;
    char m_Delimiter;
};

/// The lines of a text file, without white space at their ends. Throws std::runtime_error when it cannot be read.
std::vector<std::string> LinesOf(const std::filesystem::path& file);

}
