#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "Game/Developer/Tables/RowModels.h"

namespace Vardun
{

/// The designers' tables as files. What goes wrong throws std::runtime_error with a sentence for them.
class TableFiles
{
public:
    /// One for each level of each unit card.
    static std::vector<CsvUnitCardRepresentation> UnitCardRows();
    static void WriteUnitCards(const std::filesystem::path& file);

    /// Each row as the JSON of a record of the named class.
    static std::vector<std::string> ReadAsJson(const std::string& model, const std::filesystem::path& file);
};

}
