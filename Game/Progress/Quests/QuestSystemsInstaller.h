/*
 * Declares the installer that hands the daily, weekly and monthly goal settings to the quest
 * service.
 */
#pragma once

#include "Game/Core/ServiceInstaller.h"

namespace Vardun
{

class VardunGoalSettings;

class QuestSystemsInstaller final : public ServiceInstaller
{
public:
    void RegisterServices(IVardunGameContext& context) override;

private:
    /* All three must be set before RegisterServices runs, which rejects a null one. */
    const VardunGoalSettings* DailyGoals = nullptr;
    const VardunGoalSettings* WeeklyGoals = nullptr;
    const VardunGoalSettings* MonthlyGoals = nullptr;

    BOOST_DESCRIBE_CLASS(QuestSystemsInstaller, (ServiceInstaller), (), (), (DailyGoals, WeeklyGoals, MonthlyGoals))
};

}
