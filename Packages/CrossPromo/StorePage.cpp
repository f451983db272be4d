/*
 * Builds a store link, but only for a name whose length and characters pass the check.
 */
#include "Packages/CrossPromo/StorePage.h"

#include <algorithm>

namespace Orlamet
{

bool IsPackageName(std::string_view text)
{
    const auto isAllowed = [](char letter) {
        return (letter >= 'a' && letter <= 'z') || (letter >= 'A' && letter <= 'Z') ||
               (letter >= '0' && letter <= '9') || letter == '_' || letter == '.';
    };
    return !text.empty() && text.size() <= 255 && std::ranges::all_of(text, isAllowed);
}

std::string StorePageOf(const std::string& storeAddress, const std::string& packageName)
{
    // Letters, digits, "_" and "." mean nothing special in a query, so the name goes in unescaped.
    return !storeAddress.empty() && IsPackageName(packageName) ? storeAddress + "?id=" + packageName : "";
}

}
