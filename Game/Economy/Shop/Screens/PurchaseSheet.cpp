#include "Game/Economy/Shop/Screens/PurchaseSheet.h"

#include "Engine/Platform/Local/LocalStore.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Types/Describe.h"

namespace Vardun
{

ENGINE_TYPE(PurchaseSheet);

void PurchaseSheet::Created()
{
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
    m_Answer = {};
    co_await Open();
    const bool isWanted = co_await m_Answer;
    co_await Close();
    co_return isWanted;
}

}
