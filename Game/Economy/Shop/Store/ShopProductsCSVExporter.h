#pragma once

#include <string>
#include <vector>

namespace Vardun
{

class ShopProduct;

/// Writes the catalogue as the console of a store reads it.
struct ShopProductsCSVExporter
{
    static std::string CreateCsv(const std::vector<const ShopProduct*>& products);
};

}
