#pragma once

#include <set>

#include "Engine/Tasks/TaskScope.h"
#include "Game/Developer/Offers/InAppsCsvParser.h"
#include "Game/Developer/Offers/OfferMetadata.h"

namespace Vardun
{

class ISpecialOffer;
class ISpecialOfferWithPrefab;

/// Prepares the store's listing of special offers. It starts every offer that sells a product named in
/// "requestedProducts.txt", takes a picture of its popup as that comes up at home, and joins it with the product's row
/// in the store's table, in "m_OffersMetadata_out.json". The folders are in the `DeveloperSettings`.
class PurchasesInfoGenerator
{
public:
    ~PurchasesInfoGenerator();

    /// Begins a run, unless one is under way. It throws, and starts no offer, when one of the two files cannot be read.
    void GenerateInfo();
    bool IsRunning() const { return m_IsRunning; }

    /// Letters, digits, "-", "_" and "." stay, all else becomes "_". Throws for an id with "..".
    static std::string ScreenshotName(std::string offerId);

private:
    Engine::Task<> Run();
    void OnSpecialOfferShown(ISpecialOfferWithPrefab& offer);
    Engine::Task<> HandleOffer(const ISpecialOffer& offer);
    void Capture(const ISpecialOffer& offer);
    void AddMetadata(const ISpecialOffer& offer, const std::string& screenshotPath);
    void LogCounts() const;

    OfferMetadataList m_OffersMetadata;
    std::map<std::string, std::string> m_OfferProductIds; // the offer of each product
    std::vector<CsvRecord> m_CsvInAppsRecords;
    std::vector<std::string> m_RequestedByAppProductIds;
    std::vector<std::string> m_AllOfferIds;
    std::set<std::string> m_Captured;
    bool m_IsRunning = false;
    Engine::TaskScope m_Steps;
};

}
