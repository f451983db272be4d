/*
 * Shows the notice of a pending clear while the current data id is marked Untold.
 */
#include "Game/Online/Cloud/Screens/ShowPendingClearCommand.h"

#include "Game/Core/Saving/SavingTerms.h"
#include "Game/Online/Cloud/DeviceProfile.h"
#include "Game/Online/Cloud/Screens/SavingMessages.h"

namespace Vardun
{

bool PendingClearIsUntold::IsTrue()
{
    return DeviceProfile::ClearOf(DeviceProfile::DataId()) == PendingClear::Untold;
}

Engine::Task<> ShowPendingClearCommand::ShowScreen()
{
    namespace Terms = LocalizedTerms::Saving;
    // Marked before the message opens, so the condition is already false while it waits.
    DeviceProfile::SetClearOf(DeviceProfile::DataId(), PendingClear::Told);
    return TellOfSaving(&Screens(), Terms::Clear_pending_caption, Terms::Clear_pending, "Icons/scroll-unfurled");
}

}
