/*
 * Checks that all three goal settings are assigned, then installs the quest service with
 * references to them.
 */
#include "Game/Progress/Quests/QuestSystemsInstaller.h"

#include "Engine/Types/Describe.h"
#include "Game/Progress/Quests/VardunQuestSystemService.h"
#include "Packages/Services/Guard.h"

namespace Vardun
{

ENGINE_TYPE(VardunGoalSettings);
ENGINE_TYPE(QuestSystemsInstaller);

void QuestSystemsInstaller::RegisterServices(IVardunGameContext& context)
{
    // The pointers start as null and are dereferenced below, so these checks have to come first.
    Orlamet::Guard::ThrowIfNull(DailyGoals);
    Orlamet::Guard::ThrowIfNull(WeeklyGoals);
    Orlamet::Guard::ThrowIfNull(MonthlyGoals);
    Install<VardunQuestSystemService>(context, *DailyGoals, *WeeklyGoals, *MonthlyGoals);
}

}
