/*
 * Joins an offer with its row of the store's table and keeps the results in a JSON file. `Of`
 * builds one entry, `Exists` lets a caller avoid a second entry for a product, and `Save` and
 * `Load` pass the whole list through the described members of both structs.
 */
#include "Game/Developer/Offers/OfferMetadata.h"

#include "Engine/Storage/Files.h"
#include "Engine/Types/Describe.h"
#include "Engine/Types/Json.h"
#include "Game/Developer/Offers/InAppsCsvParser.h"
#include "Game/Economy/Offers/ISpecialOffer.h"

namespace Vardun
{

ENGINE_TYPE(OfferMetadata);
ENGINE_TYPE(OfferMetadataList);

namespace
{

std::string TextUnder(const std::map<std::string, std::string>& texts, const std::string& key)
{
    const auto found = texts.find(key);
    // Looking up with `find` leaves the map as it is, and a missing key gives an empty text
    // instead of an error.
    return found == texts.end() ? std::string() : found->second;
}

Engine::Files FolderOf(const std::filesystem::path& file)
{
    // A bare file name has an empty parent path; made absolute first, it gives the current folder.
    return Engine::Files(std::filesystem::absolute(file).parent_path(), false);
}

}

OfferMetadata OfferMetadata::Of(const ISpecialOffer& offer, const CsvRecord* row, std::string screenshotPath,
                                bool isRequested)
{
    OfferMetadata data{.OfferId = offer.Id(),
                       .OfferName = offer.Name(),
                       .ScreenshotPath = std::move(screenshotPath),
                       .RequestedByApp = isRequested};
    if (!row)
        return data;
    data.ProductId = data.ReferenceName = row->ProductId.Value;
    // Only the reference name changes, so "gold_pack_1" becomes "gold pack 1" there, while
    // `ProductId` keeps the spelling by which `Exists` finds it.
    std::ranges::replace(data.ReferenceName, '_', ' ');
    data.CustomerPrice = TextUnder(row->Price.Value.LocalizedPrices, "US");
    data.LocalizedDisplayName = TextUnder(row->Description.Value.LocalizedTitles, "en_US");
    data.LocalizedDescription = data.ReviewNote = TextUnder(row->Description.Value.LocalizedDescriptions, "en_US");
    return data;
}

bool OfferMetadataList::Exists(const std::string& productId) const
{
    return std::ranges::count(Offers, productId, &OfferMetadata::ProductId) > 0;
}

void OfferMetadataList::Save(const std::filesystem::path& jsonFilePath) const
{
    if (!FolderOf(jsonFilePath)
             .Write(jsonFilePath.filename().native(), Engine::Json::Indent(Engine::Json::Write(*this))))
        throw std::runtime_error(jsonFilePath.string() + " cannot be written");
}

void OfferMetadataList::Load(const std::filesystem::path& jsonFilePath)
{
    const std::optional<std::string> text = FolderOf(jsonFilePath).ReadText(jsonFilePath.filename().native());
    if (!text)
        throw std::runtime_error(jsonFilePath.string() + " cannot be read");
    Engine::Json::ReadInto(*text, *this);
}

}
