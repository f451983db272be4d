#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "Engine/Types/Type.h"

namespace Orlamet
{

class CsvDataReader;

/// Between described records and rows of comma-separated values: the n-th field belongs to the n-th cell, whatever the
/// header says. Numbers have a decimal comma, as the designers' sheets write them.
class CSVMapper
{
public:
    /// The reader's current row. A cell that is missing, empty or wrong is logged and leaves its field as it was.
    template <class T>
    static T CsvMap(const CsvDataReader& reader, const std::function<T(T)>& additinalMap = {})
    {
        T record{};
        Fill(&record, Engine::TypeOf<T>(), reader);
        return additinalMap ? additinalMap(std::move(record)) : record;
    }

    /// A line break and the row, after the header when that is wanted.
    template <class T>
    static void CsvMapAndAppend(std::string& text, const T& record, bool includeHeaders)
    {
        Append(text, &record, Engine::TypeOf<T>(), includeHeaders);
    }

    /// For a record whose type is only known at run time. False when a cell was wrong.
    static bool Fill(void* record, const Engine::Type& type, const CsvDataReader& reader);

    /// Quoted where it holds a comma, a quote or a line break.
    static std::string StringToCSVCell(std::string_view text);

private:
    static void Append(std::string& text, const void* record, const Engine::Type& type, bool includeHeaders);
};

}
