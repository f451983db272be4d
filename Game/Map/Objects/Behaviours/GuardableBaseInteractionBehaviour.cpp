/*
 * Counts the guards that still exist, and pings them whenever a behaviour asks whether it is
 * guarded.
 */
#include "Game/Map/Objects/Behaviours/GuardableBaseInteractionBehaviour.h"

#include "Game/Map/Objects/IInteractable.h"

namespace Vardun
{

ENGINE_TYPE(GuardableBaseInteractionBehaviour);

int GuardableBaseInteractionBehaviour::Guardsleft() const
{
    // A destroyed guard's reference reads as null: of three guards with one destroyed, two count.
    return static_cast<int>(std::ranges::count_if(m_Guards, [](const auto& guard) { return guard != nullptr; }));
}

bool GuardableBaseInteractionBehaviour::IsGuarded() const
{
    for (const Engine::Ref<Engine::SceneObject>& guard : m_Guards)
        if (IPingable* pingable = guard ? guard->GetBelow<IPingable>() : nullptr)
            pingable->Ping();
    return Guardsleft() > 0;
}

}
