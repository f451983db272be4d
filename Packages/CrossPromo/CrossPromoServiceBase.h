#pragma once

#include <concepts>
#include <memory>
#include <vector>

#include "Packages/CrossPromo/AndroidAppDetector.h"
#include "Packages/Services/IService.h"

namespace Orlamet
{

/// Another application that players are told about.
class ICrossPromoItem
{
public:
    virtual ~ICrossPromoItem() = default;

    virtual const std::string& Id() const = 0;
};

template <class TItem>
class ICrossPromoService : public virtual IService
{
public:
    /// Chosen anew with each call; none when there is nothing to tell. It lives as long as the service.
    virtual const TItem* TryGetActivePromoItem() = 0;
    virtual bool IsApplicationInstalled(const std::string& appId) const = 0;
};

/// Promotes the first of its items that is active.
template <std::derived_from<ICrossPromoItem> TItem>
class CrossPromoServiceBase : public virtual ICrossPromoService<TItem>
{
public:
    explicit CrossPromoServiceBase(std::unique_ptr<ICrossPromoInstallDetector> detector)
        : m_AppInstallDetector(std::move(detector))
    {
    }

    const TItem* TryGetActivePromoItem() override
    {
        for (TItem& item : m_CrossPromoItems)
            if (IsItemActive(item))
            {
                OnActiveItemSelected(item);
                return &item;
            }
        return nullptr;
    }
    bool IsApplicationInstalled(const std::string& appId) const override
    {
        return m_AppInstallDetector->IsApplicationInstalled(appId);
    }

protected:
    virtual bool IsItemActive(const TItem& item) const = 0;
    virtual void OnActiveItemSelected(TItem& item) {}

    std::vector<TItem> m_CrossPromoItems; // filled once

private:
    const std::unique_ptr<ICrossPromoInstallDetector> m_AppInstallDetector;
};

}
