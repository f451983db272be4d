/*
 * Decides when interval offers are due and runs the cycle of offers. OffersByDays compares the
 * time since the last addition with a number of days, then asks its live conditions, which
 * Initialize must have prepared. The cyclical kind adds an index that moves round its entries and
 * is stored in the preferences, and a check of ids for designers.
 */
#include "Game/Economy/Offers/Kinds/IntervalOfferSettings.h"

#include "Engine/Debug/Logger.h"
#include "Engine/Storage/Preferences.h"
#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Game/Economy/Shop/Products/GameProduct.h"

namespace Vardun
{

ENGINE_TYPE(OffersByDays);
ENGINE_TYPE(SingleSpecialOfferSettings);
ENGINE_TYPE(MultipleSpecialOfferSettings);
ENGINE_TYPE(CyclicalSpecialOffer);
ENGINE_TYPE(CyclicalMultipleSpecialOfferSettings);

namespace
{

bool EndsInParts(const std::string& id, const std::string& parts)
{
    // The underscore makes the number match as a whole: "offer_12" does not end in "_2".
    return id == parts || id.ends_with("_" + parts);
}

void CheckProductIds(const MultipleProductsSpecialOfferWithPrefab& offer, int number)
{
    constexpr const char* sizes[] = {"low", "middle", "high"};
    // Compares only as many products as there are size names, so a fourth is not checked and fewer
    // than three are accepted.
    for (std::size_t i = 0; i < std::min(std::size(sizes), offer.Products.size()); i++)
        if (const std::string& id = offer.Products[i]->ProductId();
            !EndsInParts(id, Engine::Format("{0}_{1}", sizes[i], number)))
            Engine::Logger::Plain().Error("Incorrect product id: ", id);
}

}

void OffersByDays::Initialize(IVardunGameContext& context)
{
    m_LiveConditions = m_Conditions.GetInstance();
    m_LiveConditions.SetContexts(context.GeneralLocator());
}

bool OffersByDays::ShouldAddOffer(Engine::DateTime now, const SpecialOfferConditionInput& input, const OfferList&) const
{
    // Exactly the set number of days is not enough. The conditions are asked only once the time
    // has passed.
    return now - input.LastOfferAdded > Engine::TimeSpan::FromDays(DaysFromLastOffer) && m_LiveConditions.IsTrue();
}

Engine::DateTime OffersByDays::GetFirstOfferAdded(Engine::DateTime now) const
{
    // Shifts the pretended last addition so that the usual wait ends after the safe zone. With 3
    // days between offers, a zone of 0 gives a date 3 days ago, due almost at once; a zone of 3
    // gives now.
    return FirstOfferSafeZone ? now.AddDays(*FirstOfferSafeZone - DaysFromLastOffer) : now;
}

void CyclicalMultipleSpecialOfferSettings::Initialize(IVardunGameContext& context)
{
    OffersByDays::Initialize(context);
    // Filled in the order of m_Offers, because SelectNewOffer uses one index for both.
    m_LiveEntryConditions.clear();
    for (const CyclicalSpecialOffer& entry : m_Offers)
        m_LiveEntryConditions.emplace_back(entry.Conditions.GetInstance()).SetContexts(context.GeneralLocator());
    // A negative number would stay negative after the modulo and point before the first entry.
    m_CurrentIndex = std::max(Engine::Preferences::GetNumber(INDEX_KEY), 0);
}

ISpecialOffer* CyclicalMultipleSpecialOfferSettings::SelectNewOffer(const std::vector<MultipleSpecialOffer>&,
                                                                    const OfferList&) const
{
    const int count = static_cast<int>(m_Offers.size());
    // Tries each entry at most once. If none qualifies, the index is back where it began and
    // nothing is stored.
    for (int passed = 0; passed < count; passed++)
    {
        // The stored index may exceed a list that has become shorter: 5 with 3 entries becomes 2.
        const int index = m_CurrentIndex % count;
        m_CurrentIndex = (index + 1) % count;
        if (!m_LiveEntryConditions[index].IsTrue())
            continue;
        Engine::Preferences::SetNumber(INDEX_KEY, m_CurrentIndex); // reaches the disk with the offer, after this frame
        const auto& offers = m_Offers[index].Offers;
        // An entry without offers still uses up its turn.
        return offers.empty() ? nullptr : offers.front().get();
    }
    return nullptr;
}

void CyclicalMultipleSpecialOfferSettings::CheckAllOffers() const
{
    const Engine::Logger& log = Engine::Logger::Plain();
    OfferList met;
    for (int i = 0; i < std::min(static_cast<int>(m_Offers.size()), 6); i++)
    {
        MultipleProductsSpecialOfferWithPrefab& offer = *m_Offers[i].Offers.at(0);
        if (FindOffer(met, offer.Id()))
            log.Error("Duplicate product id: ", offer.Id(), ", index: ", i);
        met.push_back(&offer);
        // Entries are numbered from 1, so index 0 needs the ending "_1".
        if (!EndsInParts(offer.Id(), std::to_string(i + 1)))
            log.Error("Incorrect product id: ", offer.Id(), ", index: ", i);
        CheckProductIds(offer, i + 1);
    }
    log.Info("all offers checked for: ", Name());
}

}
