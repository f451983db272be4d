#pragma once

#include "Game/Core/IVardunGameContext.h"
#include "Game/Economy/Shop/Products/ShopProduct.h"
#include "Packages/Utilities/Collections/Searches.h"

namespace Vardun
{

/// Those that want the game context among some products, some buy actions and the products' own; each once.
inline std::vector<IInitializableContext*> InitializableParts(const std::vector<const ShopProduct*>& products,
                                                              const std::vector<const BuyAction*>& actions)
{
    std::vector<IInitializableContext*> parts;
    const auto add = [&](const Engine::Asset* asset) {
        if (auto* part = asset ? Orlamet::AnyObject(asset).As<IInitializableContext>() : nullptr)
            Orlamet::AddUnique(parts, part);
    };
    std::ranges::for_each(products, add);
    std::ranges::for_each(actions, add);
    std::ranges::for_each(products, add, &ShopProduct::BuyAction);
    return parts;
}

}
