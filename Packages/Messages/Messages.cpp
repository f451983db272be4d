#include "Packages/Messages/Messages.h"

#include "Engine/Objects/Frames.h"

namespace Orlamet
{

std::unordered_map<std::int32_t, std::unique_ptr<BaseSignal>>& Messages::Table()
{
    static auto* table = new std::unordered_map<std::int32_t, std::unique_ptr<BaseSignal>>();
    return *table;
}

void Messages::ClearAll()
{
    for (auto& [hash, signal] : Table())
        signal->RemoveListenerAll();
}

namespace
{
const Engine::RestartStep g_Empty{&Messages::ClearAll};
}

}
