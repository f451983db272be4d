#pragma once

#include "Engine/Content/Asset.h"
#include "Engine/Events/Event.h"
#include "Packages/Utilities/Text/TextReference.h"

namespace Vardun
{

class GameProduct;

/// Hands over what a product promises.
class BuyAction : public Engine::Asset
{
public:
    /// False when it has not what this action hands over.
    virtual bool ProcessPurchase(const GameProduct& product) const = 0;

private:
    BOOST_DESCRIBE_CLASS(BuyAction, (Engine::Asset), (), (), ())
};

/// Something to buy.
class GameProduct : public Engine::Asset
{
public:
    const std::string& ProductId() const { return m_ProductId; }
    virtual std::string ProductName() const { return m_ProductName.Value(); }

    /// The player sees it.
    void ShowProduct() const { OnProductShowImpression(*this); }
    mutable Engine::Event<const GameProduct&> OnProductShowImpression;

protected:
    std::string m_ProductId;
    Orlamet::TextReference m_ProductName;

private:
    BOOST_DESCRIBE_CLASS(GameProduct, (Engine::Asset), (), (m_ProductId, m_ProductName), ())
};

}
