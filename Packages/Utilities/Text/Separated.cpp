/*
 * Cuts a text by shrinking a view from the front, so "a,,b" gives "a", "" and "b".
 */
#include "Packages/Utilities/Text/Separated.h"

namespace Orlamet
{

std::vector<std::string> Split(std::string_view text, std::string_view separator)
{
    std::vector<std::string> pieces;
    for (std::size_t end = text.find(separator); end != std::string_view::npos; end = text.find(separator))
    {
        pieces.emplace_back(text.substr(0, end));
        text.remove_prefix(end + separator.size());
    }
    // What follows the last separator is a piece too, so even an empty text gives one.
    pieces.emplace_back(text);
    return pieces;
}

}
