#pragma once

#include <string_view>

#include "Engine/Events/Event.h"
#include "Packages/Services/IService.h"

namespace Vardun
{

class VardunCrossPromoItem;

/// Tells players of other games, and rewards them for trying one.
class IVardunCrossPromoService : public virtual Orlamet::IService
{
public:
    Engine::Event<const VardunCrossPromoItem&> InstallationClaimed;

    /// None when there is nothing to tell.
    virtual const VardunCrossPromoItem* TryGetActivePromoItem() const = 0;
    virtual bool IsApplicationInstalled(std::string_view appId) const = 0;
    /// The player has got its reward: the item is never active again.
    virtual void RecordInstallationClaimed(const std::string& promoItemId) = 0;
};

/// There is nothing to tell yet.
class VardunCrossPromoService final : public IVardunCrossPromoService
{
public:
    const VardunCrossPromoItem* TryGetActivePromoItem() const override { return nullptr; }
    bool IsApplicationInstalled(std::string_view) const override { return false; }
    void RecordInstallationClaimed(const std::string&) override {}
};

}
