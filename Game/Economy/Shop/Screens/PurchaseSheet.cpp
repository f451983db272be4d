/*
 * Lets the store on this machine ask its question through this sheet: the sheet hooks Ask into the
 * store when created, and Ask fills the labels, opens, waits for the answer and closes.
 */
#include "Game/Economy/Shop/Screens/PurchaseSheet.h"

#include "Engine/Platform/Local/LocalStore.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Game/Core/Widgets/WaitText.h"
#include "Game/Economy/Shop/ShopTerms.h"

namespace Vardun
{

ENGINE_TYPE(PurchaseSheet);

namespace
{

/// For who must wait until his purse holds enough.
std::string NoteFor(Engine::TimeSpan wait)
{
    if (wait == Engine::TimeSpan())
        return LocalizedTerms::Shop::Sheet_note;
    // Rounded up to whole hours, so 1.2 hours reads as 2 and the player is not sent back too
    // early.
    const auto hours = Engine::TimeSpan::FromHours(std::ceil(wait.TotalHours()));
    return Engine::Format(LocalizedTerms::Shop::Sheet_too_light, WaitText(hours));
}

}

void PurchaseSheet::Created()
{
    // Another kind of store gives null here, and then nothing is hooked.
    if (auto* store = dynamic_cast<Engine::LocalStore*>(Engine::Platform::Current().Store.get()))
        store->Sheet = std::bind_front(&PurchaseSheet::Ask, this);
}

void PurchaseSheet::Destroyed()
{
    Overlay::Destroyed();
    if (auto* store = dynamic_cast<Engine::LocalStore*>(Engine::Platform::Current().Store.get()))
        store->Sheet = nullptr;
}

Engine::Task<bool> PurchaseSheet::Ask(Engine::StoreProduct product, std::string purse)
{
    m_Product->SetText(product.Title);
    m_Price->SetText(product.PriceText);
    m_Purse->SetText(purse);
    const Engine::TimeSpan wait = Engine::LocalStore::TimeUntil(product.Price);
    m_Note->SetText(NoteFor(wait));
    m_Buy->SetUsable(wait == Engine::TimeSpan());
    // A fresh answer for each question, or the last one's would still count.
    m_Answer = {};
    co_await Open();
    const bool isWanted = co_await m_Answer;
    co_await Close();
    co_return isWanted;
}

}
