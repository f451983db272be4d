#pragma once

#include <memory>
#include <string>

#include "Game/Core/StaticArgs.h"

namespace Vardun
{

class VardunGoal;
template <class T>
class GoalValue;

/// A quest is done.
struct QuestFinishedArgs : StaticArgs<QuestFinishedArgs>
{
    std::shared_ptr<GoalValue<VardunGoal>> Quest;
    std::string QuestType;

    static const QuestFinishedArgs& Create(std::shared_ptr<GoalValue<VardunGoal>> quest, std::string questType)
    {
        QuestFinishedArgs& args = Instance();
        args.Quest = std::move(quest);
        args.QuestType = std::move(questType);
        return args;
    }
};

}
