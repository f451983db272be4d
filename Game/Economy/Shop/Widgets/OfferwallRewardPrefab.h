/*
 * Shows a tile that passes its click on to OnRewardAction and can be shown as locked.
 */
#pragma once

#include "Engine/Events/Callback.h"
#include "Engine/Objects/SceneObject.h"
#include "Game/Online/Ads/OfferwallType.h"

namespace Vardun
{

/// Leads to an offerwall ("Shop/OfferwallTile").
class OfferwallRewardPrefab final : public Engine::Component
{
public:
    Vardun::OfferwallType OfferwallType = Vardun::OfferwallType::TapJoy;
    Engine::Callback<> OnRewardAction;

    // LockedObject is used without a check, so the prefab has to name one.
    void Refresh(bool enabled) { LockedObject->SetActive(!enabled); }
    void Click() { OnRewardAction(); }

private:
    Engine::Ref<Engine::SceneObject> LockedObject;

    BOOST_DESCRIBE_CLASS(OfferwallRewardPrefab, (Engine::Component), (OfferwallType, Click), (), (LockedObject))
};

}
