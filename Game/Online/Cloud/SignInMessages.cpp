/*
 * Turns enum values into lower-case names, so renaming an enumerator also changes the text: Login
 * gives "login".
 */
#include "Game/Online/Cloud/SignInMessages.h"

#include "Engine/Text/Unicode.h"
#include "Engine/Types/ValueType.h"

namespace Vardun
{

std::string SignInServiceInfo::Service() const
{
    return Engine::ToLower(Engine::EnumName(Type));
}

std::string SignInServiceInfo::Action() const
{
    return Engine::ToLower(Engine::EnumName(ServiceAction));
}

std::string ZorvIdChangeInfo::Origin() const
{
    return Engine::ToLower(Engine::EnumName(OriginType));
}

}
