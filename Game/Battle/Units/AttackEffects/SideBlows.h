#pragma once

#include <vector>

#include "Engine/Tasks/Task.h"
#include "Engine/Tasks/TaskSource.h"

namespace Vardun
{

class BattleContext;

/// Blows that land beside the main one and go on together with it. The attack is over only when they are, too: whoever
/// they hit may strike back or fall, and that belongs to this play.
class SideBlows
{
public:
    void Start(BattleContext& context, Engine::Task<> blow);
    Engine::Task<> WaitForAll();

private:
    std::vector<Engine::TaskSource<>> m_Ends;
};

}
