#include "Engine/Objects/Component.h"

#include "Engine/Objects/Frames.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/Waits.h"

namespace Engine
{

void Component::SetOn(bool on)
{
    m_IsOn = on;
    UpdateWorking();
}

void Component::UpdateWorking()
{
    const bool works = m_IsOn && m_IsCreated && m_Owner && m_Owner->IsActiveInScene();
    if (works == m_IsWorking)
        return;
    m_IsWorking = works;
    if (works)
    {
        Frames::Enlist(*this);
        Frames::Call(*this, &Component::SwitchedOn);
    }
    else
    {
        Frames::Delist(*this);
        if (m_HasRoutines)
            Tasks::EndRoutinesOf(*this);
        Frames::Call(*this, &Component::SwitchedOff);
    }
}

}
