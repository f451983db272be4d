#pragma once

#include "Packages/Screens/ScreenView.h"

namespace Engine
{
class Label;
}

namespace Vardun
{

class VardunRewardChest;

struct MigrationPopupData
{
    std::string UpdateMessage;
    const VardunRewardChest* MigrationChest = nullptr;
};

/// Tells the player what has changed while he was away.
class MigrationGenericPopup final : public Orlamet::ScreenView<MigrationGenericPopup, MigrationPopupData>
{
    Engine::Task<> OnSetupBeforeShow(MigrationPopupData data) override;

    Engine::Ref<Engine::Label> UpdateMessage;

    BOOST_DESCRIBE_CLASS(MigrationGenericPopup, (View), (), (), (UpdateMessage))
};

}
