#pragma once

#include <string>

#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Packages/Screens/IMessage.h"
#include "Packages/Screens/ScreenView.h"

namespace Vardun
{

class VardunRewardChest;

struct MigrationPopupData
{
    std::string UpdateMessage;
    const VardunRewardChest* MigrationChest = nullptr;
    int MaxArenaReached = -1; // in the records of the first version; -1 for any other update
};

/// Tells the player what has changed while he was away, and shows the chest that its command has for him.
class MigrationGenericPopup final : public Orlamet::ScreenView<MigrationGenericPopup, MigrationPopupData>,
                                    public Orlamet::IMessage
{
    Engine::Task<> OnSetupBeforeShow(MigrationPopupData data) override;

    Engine::Ref<Engine::Label> UpdateMessage;
    Engine::Ref<Engine::SceneObject> m_Seal; // without a chest
    Engine::Ref<Engine::SceneObject> m_Gift; // with one
    Engine::Ref<Engine::Image> m_ChestImage;

    BOOST_DESCRIBE_CLASS(MigrationGenericPopup, (View), (), (), (UpdateMessage, m_Seal, m_Gift, m_ChestImage))
};

}
