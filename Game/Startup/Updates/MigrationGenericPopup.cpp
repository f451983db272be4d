#include "Game/Startup/Updates/MigrationGenericPopup.h"

#include "Engine/Types/Describe.h"
#include "Engine/UI/Label.h"

namespace Vardun
{

ENGINE_TYPE(MigrationGenericPopup);

Engine::Task<> MigrationGenericPopup::OnSetupBeforeShow(MigrationPopupData data)
{
    UpdateMessage->SetText(std::move(data.UpdateMessage));
    return {};
}

}
