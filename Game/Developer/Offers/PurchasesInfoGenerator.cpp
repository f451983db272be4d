/*
 * Pictures the popups of special offers and writes a list of the products they sell.
 * `GenerateInfo` loads the input and resets the results, then `Run` subscribes to the popups and
 * starts the offers. Each popup that shows gets its own `HandleOffer` task, which takes the
 * picture, adds the metadata and closes the popup. The tasks meet in `m_Captured`: `Run` waits
 * until it holds as many ids as were started.
 */
#include "Game/Developer/Offers/PurchasesInfoGenerator.h"

#include "Engine/Drawing/Screening.h"
#include "Engine/Drawing/Texture.h"
#include "Engine/Storage/Files.h"
#include "Engine/Tasks/Waits.h"
#include "Game/Developer/DeveloperTools.h"
#include "Game/Developer/Offers/OfferCheats.h"
#include "Game/Economy/Offers/Screens/SpecialOfferPopup.h"
#include "Packages/Screens/IScreenHolder.h"
#include "Packages/Utilities/Collections/Searches.h"

namespace Vardun
{

PurchasesInfoGenerator::~PurchasesInfoGenerator()
{
    // The event refers to this object, and a run may still be under way when it goes.
    SpecialOfferPopup::OnSpecialOfferShow.Remove(this, &PurchasesInfoGenerator::OnSpecialOfferShown);
}

void PurchasesInfoGenerator::GenerateInfo()
{
    if (m_IsRunning)
        return;
    const DeveloperSettings& settings = DeveloperSettings::Get();
    const std::filesystem::path data = settings.OfferDataFolder;
    std::filesystem::create_directories(settings.OfferScreenshotsFolder);
    std::filesystem::create_directories(data);

    // Both files are read before the state of the last run is cleared, so a failure here leaves
    // those results in place.
    m_RequestedByAppProductIds = LinesOf(data / "requestedProducts.txt");
    m_CsvInAppsRecords =
        InAppsCsvParser(data / ("in_app_products_" + settings.StorePackageId + ".csv")).ParseRecords(true);
    m_AllOfferIds = OfferCheats::Scheduler().ListAllOfferIdsWithFilter(m_RequestedByAppProductIds);
    m_OfferProductIds = OfferCheats::Scheduler().GenerateAllProductsWithOffers(m_RequestedByAppProductIds);
    m_OffersMetadata = {};
    m_Captured.clear();
    m_Steps.Run(Run());
}

Engine::Task<> PurchasesInfoGenerator::Run()
{
    m_IsRunning = true;
    // Subscribing comes before the offers start, so that no popup can show unheard.
    SpecialOfferPopup::OnSpecialOfferShow.Add(this, &PurchasesInfoGenerator::OnSpecialOfferShown);
    for (const std::string& id : m_AllOfferIds)
        OfferCheats::AddOffer(id);
    // An id counts as soon as its picture is tried, so a failed one does not hold up the run.
    // Without offers, 0 >= 0 ends the wait at once.
    co_await Engine::WaitUntil([this] { return m_Captured.size() >= m_AllOfferIds.size(); });
    // The last id is entered before its popup closes, which takes another 0.2 seconds; this second
    // leaves time for that.
    co_await Engine::WaitGame(1.0f);
    SpecialOfferPopup::OnSpecialOfferShow.Remove(this, &PurchasesInfoGenerator::OnSpecialOfferShown);
    m_IsRunning = false;
    LogCounts();
}

void PurchasesInfoGenerator::OnSpecialOfferShown(ISpecialOfferWithPrefab& offer)
{
    m_Steps.Run(HandleOffer(offer));
}

/// Offers that come up meanwhile by themselves are only closed.
Engine::Task<> PurchasesInfoGenerator::HandleOffer(const ISpecialOffer& offer)
{
    co_await Engine::WaitGame(1.5f);
    // The order matters: a foreign offer is turned away before `insert` and so never counts.
    // `second` is false for an id that was there already, so an offer that shows twice is pictured
    // once.
    if (Orlamet::Contains(m_AllOfferIds, offer.Id()) && m_Captured.insert(offer.Id()).second)
        try
        {
            Capture(offer);
            Engine::Logger::Plain().Info("####[", m_Captured.size(), "] ", offer.Id(), " captured");
        }
        catch (const std::exception& error)
        {
            Engine::Logger::Plain().Error("The offer ", offer.Id(), " was not captured: ", error.what());
        }
    // Captured, failed or foreign, the offer gets here, and its popup is closed.
    co_await Engine::WaitGame(0.2f);
    DeveloperTools::Screens().Close(SpecialOfferPopup::ID);
}

void PurchasesInfoGenerator::Capture(const ISpecialOffer& offer)
{
    const DeveloperSettings& settings = DeveloperSettings::Get();
    const std::filesystem::path folder = settings.OfferScreenshotsFolder;
    // An id that cannot name a file throws here, before a picture is taken.
    const std::string name = ScreenshotName(offer.Id());
    const std::vector<std::uint8_t> png = Engine::EncodePng(Engine::Screening::Capture());
    if (!Engine::Files(std::filesystem::absolute(folder), false).Write(name, png))
        throw std::runtime_error(name + " cannot be written");
    AddMetadata(offer, folder / name);
    // The list is written anew after each offer, so a run that breaks off keeps what it had.
    m_OffersMetadata.Save(std::filesystem::path(settings.OfferDataFolder) / "m_OffersMetadata_out.json");
}

void PurchasesInfoGenerator::AddMetadata(const ISpecialOffer& offer, const std::string& screenshotPath)
{
    for (const CsvRecord& row : m_CsvInAppsRecords)
    {
        const auto seller = m_OfferProductIds.find(row.ProductId.Value);
        // An offer may sell several products, and each gets an entry with the same picture.
        // `Exists` keeps out a product whose row comes twice.
        if (seller != m_OfferProductIds.end() && seller->second == offer.Id() &&
            !m_OffersMetadata.Exists(seller->first))
            m_OffersMetadata.Offers.push_back(OfferMetadata::Of(offer, &row, screenshotPath, true));
    }
}

std::string PurchasesInfoGenerator::ScreenshotName(std::string offerId)
{
    // Dots stay in the name, so ".." would otherwise pass through unchanged.
    if (offerId.find("..") != std::string::npos)
        throw std::invalid_argument("its id is no name for a file");
    const auto isOdd = [](unsigned char letter) {
        // Works on bytes: a letter of two bytes in UTF-8 becomes "__", and "arena offer/1" gives
        // "arena_offer_1.png".
        return letter > 127 || !(std::isalnum(letter) || letter == '-' || letter == '.');
    };
    std::ranges::replace_if(offerId, isOdd, '_');
    return offerId + ".png";
}

void PurchasesInfoGenerator::LogCounts() const
{
    const Engine::Logger& log = Engine::Logger::Plain();
    log.Info("#### m_AllOfferIds.Count = ", m_AllOfferIds.size());
    log.Info("#### m_OfferProductIds.Count = ", m_OfferProductIds.size());
    log.Info("#### m_CsvInAppsRecords.Count = ", m_CsvInAppsRecords.size());
    log.Info("#### m_RequestedByAppProductIds.Count = ", m_RequestedByAppProductIds.size());
    log.Info("#### m_OffersMetadata.Count = ", m_OffersMetadata.Offers.size());
}

}
