/*
 * Notes the real time at the first frame and compares it at each later one, so the object goes at
 * the first check past two seconds.
 */
#include "Packages/Utilities/Components/DestroyTimer.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Time/Time.h"
#include "Engine/Types/Describe.h"

namespace Orlamet
{

void DestroyTimer::FirstFrame()
{
    m_Start = Engine::Time::Real();
}

void DestroyTimer::EachFrame()
{
    if (Engine::Time::Real() - m_Start > 2.0)
        Engine::Destroy(&Owner());
}

}

ENGINE_TYPE(Orlamet::DestroyTimer);
