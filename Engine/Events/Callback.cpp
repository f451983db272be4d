/*
 * Holds the parts of a callback that need no argument types: comparison, owner and kept function.
 */
#include "Engine/Events/Callback.h"

namespace Engine
{

bool CallbackBase::IsSame(const CallbackBase& other) const
{
    return m_Object == other.m_Object && m_Call == other.m_Call &&
           std::memcmp(m_Member, other.m_Member, sizeof m_Member) == 0;
}

void CallbackBase::SetOwner(Object* owner)
{
    m_Owner = owner;
    // Stays set after the owner dies, which tells such a callback from one without an owner.
    m_HasOwner = true;
}

void CallbackBase::Keep(void* function, void (*drop)(void*))
{
    m_Kept = std::shared_ptr<void>(function, drop);
    m_Object = function;
}

}
