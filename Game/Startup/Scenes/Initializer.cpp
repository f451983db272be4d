/*
 * Passes each call on to the listed objects in list order, skipping empty entries and objects
 * without a fitting component.
 */
#include "Game/Startup/Scenes/Initializer.h"

#include "Engine/Types/Describe.h"

namespace Vardun
{

ENGINE_TYPE(Initializer);
ENGINE_TYPE(Starter);

void Initializer::Initialize(IVardunGameContext& context)
{
    for (const auto& object : m_InitializableObjects)
        if (auto* part = object ? object->Get<IInitializableContext>() : nullptr)
            part->Initialize(context);
}

void Initializer::DeInitialize()
{
    // Looks the components up again instead of keeping them, so an entry that has become empty is
    // passed over.
    for (const auto& object : m_InitializableObjects)
        if (auto* part = object ? object->Get<IInitializableContext>() : nullptr)
            part->DeInitialize();
}

void Starter::OnStart()
{
    for (const auto& object : m_StarteableObjects)
        if (auto* part = object ? object->Get<Orlamet::IStarteable>() : nullptr)
            part->OnStart();
}

}
