#pragma once

#include "Game/Core/IAnalyticsService.h"

namespace Vardun
{

class AppsFlyerSettings;

/// Knows the player; nothing is sent anywhere yet.
class AnalyticsService final : public IAnalyticsService
{
public:
    explicit AnalyticsService(const AppsFlyerSettings&) {}

    std::string ZorvId() override;
    void SetZorvId(const std::string& id, bool setBackends) override;
};

}
