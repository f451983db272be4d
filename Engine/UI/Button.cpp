#include "Engine/UI/Button.h"

#include "Engine/Types/Describe.h"

namespace Engine
{

void Button::PointerClicked(const Pointer&)
{
    if (IsUsable())
        Press();
}

}

ENGINE_TYPE(Engine::Button);
