/*
 * Shows the outcome that SaveRecovery keeps, and clears it only once the message is done.
 */
#include "Game/Online/Cloud/Screens/ShowSaveDamageCommand.h"

#include "Game/Core/Saving/SavingTerms.h"
#include "Game/Online/Cloud/SaveRecovery.h"
#include "Game/Online/Cloud/Screens/SavingMessages.h"

namespace Vardun
{

bool SaveWasDamaged::IsTrue()
{
    return SaveRecovery::Untold() != SaveRecovery::Outcome::None;
}

Engine::Task<> ShowSaveDamageCommand::ShowScreen()
{
    namespace Terms = LocalizedTerms::Saving;
    const bool isRestored = SaveRecovery::Untold() == SaveRecovery::Outcome::Restored;
    const Engine::Ref<Orlamet::IScreenHolder> screens = &Screens();
    co_await TellOfSaving(screens.Get(), Terms::Damaged, isRestored ? Terms::Damaged_restored : Terms::Damaged_lost,
                          "Icons/scroll-unfurled");
    // TellOfSaving also ends when the screens are gone. The outcome then stays untold, and the
    // condition will hold again.
    if (screens) // else a restart has closed it
        SaveRecovery::Told();
}

}
