#pragma once

#include "Packages/Analytics/AnalyticsEventWithStorageBase.h"

namespace Engine
{
class Type;
}

namespace Vardun
{

/// Another screen is on top.
class ScreenTransitionAnalyticsEvent final : public Orlamet::AnalyticsEventBase
{
public:
    using AnalyticsEventBase::AnalyticsEventBase;
    void Initialize(Orlamet::IGameContext& context) override;

private:
    void OnScreenChange(const Engine::Type* from, const Engine::Type* to);
};

}
