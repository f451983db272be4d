/*
 * Runs a product's buy action and reports the outcome through its events. Nothing is charged or
 * refunded here, so a caller that took a price must act on the false result itself.
 */
#include "Game/Economy/Shop/Products/GameProduct.h"

#include "Engine/Art/Sprite.h"
#include "Engine/Types/Describe.h"
#include "Packages/Logging/LoggingConfiguration.h"

namespace Vardun
{

ENGINE_TYPE(BuyAction);
ENGINE_TYPE(GameProduct);

bool GameProduct::ProcessPurchase() const
{
    const Engine::Logger& log = Orlamet::LogOf<GameProduct>();
    // Without a buy action the purchase succeeds, but no bought event is raised.
    if (!m_BuyAction)
    {
        log.Debug("Processing purchase product with no purchase action ", Name());
        return true;
    }
    log.Debug("Processing purchase action ", m_BuyAction->Name());
    if (!m_BuyAction->ProcessPurchase(*this))
    {
        // This raises the failed event, so callers need not report the failure again.
        PurchaseFailed(m_BuyAction->Name() + " process failed");
        return false;
    }
    log.Debug("Processing purchase action ", m_BuyAction->Name(), " completed sucesfully");
    OnProductBought({this, {}});
    return true;
}

void GameProduct::PurchaseFailed(const std::string& reason) const
{
    Orlamet::LogOf<GameProduct>().Debug("Processing purchase ", Name(), " of product failed reason ", reason);
    OnProductBuyFailed({this, reason});
}

void GameProduct::FireProductBoughtAction() const
{
    Orlamet::LogOf<GameProduct>().Debug("FireProductBoughtAction");
    OnProductBought({this, {}});
}

}
