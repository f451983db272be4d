#pragma once

#include <memory>

#include "Game/Core/IServiceInstaller.h"

namespace Vardun
{

class IShopCardOffersService;
struct PlayerMovedArenaArgs;

/// Brings the card offers of the shop, and opens them when the player reaches the arena that they wait for.
class ShopCardOfferManagerInstaller final : public IServiceInstaller,
                                            public virtual Orlamet::IService,
                                            public IInitializableContext
{
public:
    ShopCardOfferManagerInstaller();
    ~ShopCardOfferManagerInstaller() override;

    void RegisterServices(IVardunGameContext& context) override;
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;

private:
    void HandleArenaMove(const PlayerMovedArenaArgs& move);

    std::unique_ptr<IShopCardOffersService> m_CardOffers;
};

}
