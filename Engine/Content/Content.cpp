#include "Engine/Content/Content.h"

namespace Engine
{

const SceneObject* Content::SceneTemplate(std::string_view name)
{
    return nullptr;
}

}
