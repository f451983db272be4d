#pragma once

#include <string>
#include <vector>

#include <boost/describe/class.hpp>

namespace Orlamet
{

/// The cells of one row of a designer's table, as text.
using TableRow = std::vector<std::string>;
using Table = std::vector<TableRow>;

/// Which spreadsheet, and which of its cells, an import reads.
struct SheetLoaderBase
{
    std::string SheetID;
    std::string SheetPage;
    bool ExportOtherLocation = false;
    std::string SheetID2;
    std::string SheetPage2;
    std::string StartCell = "A1";
    std::string EndCell = "Z99";

    BOOST_DESCRIBE_CLASS(SheetLoaderBase, (),
                         (SheetID, SheetPage, ExportOtherLocation, SheetID2, SheetPage2, StartCell, EndCell), (), ())
};

struct CustomSheetLoader : SheetLoaderBase
{
    BOOST_DESCRIBE_CLASS(CustomSheetLoader, (SheetLoaderBase), (), (), ())
};

}
