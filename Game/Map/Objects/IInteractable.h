#pragma once

#include <string>

#include <glm/vec3.hpp>

namespace Vardun
{

/// Something on the map that the player's figure can use.
class IInteractable
{
public:
    virtual ~IInteractable() = default;

    virtual std::string Name() const = 0;
    virtual glm::vec3 WorldPosition() const = 0;
    /// Where the figure goes to use it.
    virtual glm::vec3 InteractionPoint() const = 0;
    virtual float InteractionRadius() const = 0;
};

}
