/*
 * Reports profile resets, sign-in actions and changes of the player's id. Each class subscribes to
 * one channel in Initialize, and its handler turns the message into parameters and sends them.
 */
#include "Game/Analytics/Events/AccountEvents.h"

#include "Game/Core/ChannelId.h"
#include "Game/Map/State/IMapService.h"
#include "Game/Online/Cloud/SignInMessages.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

namespace
{

// Shared by both sign-in events, so that their common parameters keep the same names.
Orlamet::AnalyticsParams SignInParams(const SignInServiceInfo& info)
{
    return {{"service", info.Service()},
            {"action", info.Action()},
            {"from_zorv_id", info.FromZorvId},
            {"to_zorv_id", info.ToZorvId}};
}

}

void ClearProfileAnalyticsEvent::Initialize(Orlamet::IGameContext& context)
{
    // Must come before Listen, because the handler uses both services without a null check. If it
    // throws, the event never subscribes.
    Orlamet::Require(context.ServiceLocator(), m_BattleProgress, m_MapService);
    Listen(ChannelId::CLEAR_PROFILE, this, &ClearProfileAnalyticsEvent::HandleClearProfile);
}

void ClearProfileAnalyticsEvent::HandleClearProfile()
{
    // Null when there is no such map; the name is then sent empty and the arena still goes out.
    const MapSettings* map = m_MapService->GetMaxRankMapIdReached();
    SendEvent({{"max_arena_id", m_BattleProgress->MaxArenaReached()}, {"max_map_name", map ? map->SceneName : ""}});
}

void SignInServiceAnalyticsEvent::Initialize(Orlamet::IGameContext&)
{
    Listen(ChannelId::SIGN_IN_SERVICE, this, &SignInServiceAnalyticsEvent::OnSignInServiceAction);
}

void SignInServiceAnalyticsEvent::OnSignInServiceAction(const SignInServiceInfo& info)
{
    SendEvent(SignInParams(info));
}

void ZorvIdChangeAnalyticsEvent::Initialize(Orlamet::IGameContext&)
{
    Listen(ChannelId::ZORV_ID_CHANGED, this, &ZorvIdChangeAnalyticsEvent::OnZorvIdChanged);
}

void ZorvIdChangeAnalyticsEvent::OnZorvIdChanged(const ZorvIdChangeInfo& info)
{
    // The common parameters come first, then the origin that this event alone adds.
    Orlamet::AnalyticsParams params = SignInParams(info);
    params.push_back({"zorv_id_origin", info.Origin()});
    SendEvent(std::move(params));
}

}
