#pragma once

#include <vector>

#include "Engine/Tasks/Task.h"

namespace Engine
{

/// Tasks that nobody awaits but that belong to somebody: they end with this, where they wait, and so does all that they
/// await. Never destroy or drop it from inside one of them.
class TaskScope
{
public:
    TaskScope() = default;
    TaskScope(const TaskScope&) = delete;
    ~TaskScope() { Drop(); }

    void Run(Task<> task);
    /// All have ended.
    bool IsAtRest();
    void Drop();

private:
    std::vector<Task<>> m_Running;
};

}
