/*
 * Empties the view and puts a copy of a scene or template there; a template goes under the Canvas
 * of a copied stage.
 */
#include "Game/Startup/Preview.h"

#include "Engine/Content/Content.h"
#include "Engine/Objects/Scenes.h"

namespace Vardun
{

using namespace Engine;

SceneObject* Preview(const std::string& path)
{
    Scenes::ReplaceByEmpty("Preview");
    if (Content::Exists("Scenes/" + path))
        return &MakeCopy(*Content::SceneTemplate(path));
    const SceneObject* shown = Content::Template(path);
    const SceneObject* stage = Content::Template("UI/Stage");
    return shown && stage ? &MakeCopy(*shown, MakeCopy(*stage).Child("Canvas")) : nullptr;
}

}
