#pragma once

#include <string>
#include <string_view>

namespace Orlamet
{

/// Letters, digits, "_" and ".", as in "org.example.game".
bool IsPackageName(std::string_view text);
/// Where a store shows an application. Empty without the store's address, and for what is no package name.
std::string StorePageOf(const std::string& storeAddress, const std::string& packageName);

}
