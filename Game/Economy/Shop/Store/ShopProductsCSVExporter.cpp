/*
 * Writes the products as CSV text, one row each under a fixed header. Texts are quoted where
 * needed, and prices become whole millionths. A price set on the product goes first; without one,
 * the first number in its price text is used.
 */
#include "Game/Economy/Shop/Store/ShopProductsCSVExporter.h"

#include "Engine/Text/Culture.h"
#include "Game/Economy/Shop/Products/ShopProduct.h"
#include "Packages/Logging/LoggingConfiguration.h"

namespace Vardun
{

namespace
{

/// Quoted when it would else leave its column.
std::string CsvField(const std::string& text)
{
    if (text.find_first_of(",\"\r\n") == std::string::npos)
        return text;
    std::string quoted = "\"";
    // Quotes inside the text are doubled: 6" ring becomes "6"" ring".
    for (const char letter : text)
        quoted.append(letter == '"' ? 2 : 1, letter);
    return quoted + "\"";
}

/// With a comma or a point before its decimals.
std::optional<Engine::Decimal> FirstNumberIn(const std::string& text)
{
    constexpr std::string_view digits = "0123456789";
    const std::size_t start = text.find_first_of(digits);
    if (start == std::string::npos)
        return {};
    std::string number = text.substr(start);
    std::size_t end = number.find_first_not_of(digits);
    // Only a separator directly after the first digits counts as the decimal one: "€ 4,99" gives
    // 4.99.
    if (end != std::string::npos && (number[end] == ',' || number[end] == '.'))
    {
        number[end] = '.';
        end = number.find_first_not_of(digits, end + 1);
    }
    number = number.substr(0, end);
    // A number that ends in its separator, such as "5.", is completed to "5.0" before it is
    // parsed.
    return Engine::Decimal::Parse(number.ends_with('.') ? number + "0" : number);
}

std::string MillionthsOf(const ShopProduct& product)
{
    // A price of exactly 0 counts as not set, so the price text is tried.
    const auto price = product.Price() != Engine::Decimal() ? product.Price() : FirstNumberIn(product.PriceString());
    if (!price)
        Orlamet::LogOf<ShopProductsCSVExporter>().Warn(product.ProductId(), " has no price; 0 is written");
    // 4.99 becomes 4990000. The invariant culture keeps the player's language from changing how
    // the number is written.
    return (price.value_or(0) * 1'000'000).Text("F0", Engine::Culture::Invariant());
}

}

std::string ShopProductsCSVExporter::CreateCsv(const std::vector<const ShopProduct*>& products)
{
    std::string csv = "Product ID,Published State,Purchase Type,Auto Translate,Locale; Title; Description,"
                      "Auto Fill Prices,Price,Pricing Template ID\n";
    for (const ShopProduct* product : products)
    {
        // Locale, title and description share one column, parted by semicolons as in the header.
        const std::string texts = " en_US; " + product->ProductName() + "; " + product->Description();
        // The comma at the end leaves the last column, the pricing template, empty.
        csv += CsvField(product->ProductId()) + ", published, managed_by_android, false," + CsvField(texts) +
               ",true, " + MillionthsOf(*product) + ",\n";
    }
    return csv;
}

}
