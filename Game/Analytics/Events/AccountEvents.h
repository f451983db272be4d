#pragma once

#include "Packages/Analytics/AnalyticsEventBase.h"

namespace Vardun
{

class IBattleProgressService;
class IMapService;
struct SignInServiceInfo;
struct ZorvIdChangeInfo;

/// How far the player had come when he threw it all away.
class ClearProfileAnalyticsEvent final : public Orlamet::AnalyticsEventBase
{
public:
    using AnalyticsEventBase::AnalyticsEventBase;
    void Initialize(Orlamet::IGameContext& context) override;

private:
    void HandleClearProfile();

    IBattleProgressService* m_BattleProgress = nullptr;
    IMapService* m_MapService = nullptr;
};

/// He has signed in or out.
class SignInServiceAnalyticsEvent final : public Orlamet::AnalyticsEventBase
{
public:
    using AnalyticsEventBase::AnalyticsEventBase;
    void Initialize(Orlamet::IGameContext& context) override;

private:
    void OnSignInServiceAction(const SignInServiceInfo& info);
};

/// That has made him somebody else for analytics.
class ZorvIdChangeAnalyticsEvent final : public Orlamet::AnalyticsEventBase
{
public:
    using AnalyticsEventBase::AnalyticsEventBase;
    void Initialize(Orlamet::IGameContext& context) override;

private:
    void OnZorvIdChanged(const ZorvIdChangeInfo& info);
};

}
