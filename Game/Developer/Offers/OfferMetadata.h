#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include <boost/describe/class.hpp>

namespace Vardun
{

class ISpecialOffer;
struct CsvRecord;

/// What a store wants to know of a product that an offer sells.
struct OfferMetadata
{
    std::string OfferId;
    std::string OfferName;
    std::string ProductId;
    std::string ReferenceName;
    std::string CustomerPrice;
    std::string ReviewNote;
    std::string LocalizedDisplayName;
    std::string LocalizedDescription;
    std::string ScreenshotPath;
    bool RequestedByApp = false;

    /// With the price and the texts for the United States. What the row lacks, or all without one, stays empty.
    static OfferMetadata Of(const ISpecialOffer& offer, const CsvRecord* row, std::string screenshotPath,
                            bool isRequested);

    BOOST_DESCRIBE_CLASS(OfferMetadata, (),
                         (OfferId, OfferName, ProductId, ReferenceName, CustomerPrice, ReviewNote, LocalizedDisplayName,
                          LocalizedDescription, ScreenshotPath, RequestedByApp),
                         (), ())
};

struct OfferMetadataList
{
    std::vector<OfferMetadata> Offers;

    bool Exists(const std::string& productId) const;
    /// Both throw when the file cannot be used.
    void Save(const std::filesystem::path& jsonFilePath) const;
    void Load(const std::filesystem::path& jsonFilePath);

    BOOST_DESCRIBE_CLASS(OfferMetadataList, (), (Offers), (), ())
};

}
