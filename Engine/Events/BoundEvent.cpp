/*
 * Runs the calls that content has bound to an event, in order; a target that is gone is skipped,
 * and one that throws is logged without stopping the rest.
 */
#include "Engine/Events/BoundEvent.h"

#include "Engine/Objects/Component.h"
#include "Engine/Types/Describe.h"

namespace Engine
{

void BoundCalls::CallAll(const void* argument) const
{
    for (const BoundCall& call : m_Calls)
        if (Component* target = call.Target.Get())
            try
            {
                // Offset counts from the start of the whole object, which dynamic_cast to void*
                // yields.
                call.Operation->Call(static_cast<char*>(dynamic_cast<void*>(target)) + call.Operation->Offset,
                                     call.Constant ? call.Constant.get() : argument);
            }
            catch (...)
            {
                Detail::LogListenerFailure();
            }
}

}

ENGINE_TYPE(Engine::BoundCall);
ENGINE_TYPE(Engine::BoundCalls);
