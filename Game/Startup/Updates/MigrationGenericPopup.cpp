/*
 * Fills the popup with its text and with either the seal or the chest, before it is shown.
 */
#include "Game/Startup/Updates/MigrationGenericPopup.h"

#include "Engine/Types/Describe.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"

namespace Vardun
{

ENGINE_TYPE(MigrationGenericPopup);

Engine::Task<> MigrationGenericPopup::OnSetupBeforeShow(MigrationPopupData data)
{
    UpdateMessage->SetText(data.UpdateMessage);
    m_Seal->SetActive(!data.MigrationChest);
    m_Gift->SetActive(data.MigrationChest != nullptr);
    if (data.MigrationChest)
        m_ChestImage->SetPicture(data.MigrationChest->Chest->Graphic);
    // Nothing above has to be waited for.
    return {};
}

}
