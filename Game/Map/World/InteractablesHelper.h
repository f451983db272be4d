#pragma once

#include "Engine/Objects/SceneObject.h"
#include "Game/Map/Objects/InteractionBehaviours.h"

namespace Vardun
{

struct InteractablesHelper
{
    /// Hands the settings to the components of the object that take them, and sets it up anew.
    template <class TSettings>
    static void LoadSettingsForObject(IMapInteractable& instance, const TSettings& settings)
    {
        for (auto* target : instance.MonoObject().Owner().template GetAll<ISettingsTarget<TSettings>>())
            target->LoadFrom(settings);
        instance.Initialize();
    }

    /// The cells of the points a tile apart, from the box's lower left corner on.
    static std::vector<glm::ivec2> GetCellsInBox(const glm::vec2& centre, const glm::vec2& size);
    /// Those at most so many cells from the centre's own.
    static std::vector<glm::ivec2> GetCellsInCircle(const glm::vec2& centre, int radius);
};

}
