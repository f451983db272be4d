/*
 * Bundles a finished quest with the name of its period for publishing, refilling the object that
 * Instance() hands out.
 */
#pragma once

#include <memory>
#include <string>

#include "Game/Core/StaticArgs.h"
#include "Game/Progress/Quests/VardunGoal.h"

namespace Vardun
{

/// A quest is done.
struct QuestFinishedArgs : StaticArgs<QuestFinishedArgs>
{
    // Shared ownership keeps the quest alive for as long as these arguments hold it.
    std::shared_ptr<Vardun::Quest> Quest;
    std::string QuestType; // "Daily", "Weekly" or "Monthly"

    static const QuestFinishedArgs& Create(std::shared_ptr<Vardun::Quest> quest, std::string questType)
    {
        QuestFinishedArgs& args = Instance();
        args.Quest = std::move(quest);
        args.QuestType = std::move(questType);
        return args;
    }
};

}
