#pragma once

#include <string>

namespace Engine
{
class SceneObject;
}

namespace Vardun
{

/// Shows a scene, or one template on the table ("Screens/HomeArena", "UI/Button"), in place of all that was there: for
/// design work and tests. None, and a log line, when there is neither.
Engine::SceneObject* Preview(const std::string& path);

}
