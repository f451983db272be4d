#pragma once

#include <memory>
#include <optional>

#include "Engine/Objects/Ref.h"
#include "Packages/Components/FocusedRectView.h"

namespace Engine
{
class Material;
class Place;
class Sprite;
}

namespace Vardun
{

/// A picture on a screen whose shape is cut out of the dark.
struct ImageMask
{
    Engine::Ref<Engine::Image> Image;
    const Engine::Sprite* OverrideSprite = nullptr;
    std::optional<glm::vec3> OverrideScale;

    const Engine::Sprite* Sprite() const;
    glm::vec3 Scale() const;
};

/// Brings things of any canvas, also of one with a camera of its own, into the space of an overlay.
namespace TutorialHelper
{

/// The point of the parent that lies over a point of the other, which is given in the world.
glm::vec2 PointOver(const Engine::Place& parent, const Engine::Place& other, const glm::vec3& worldPosition);
/// What the target covers of the parent. A scale that is not zero counts in place of the target's own.
Orlamet::FocusRect TargetRect(const Engine::Place& parent, const Engine::UIPlace& target,
                              const glm::vec3& overrideScale = {});
/// A copy of the mask's picture that lies over it, as the first child of the area. No material is the one that cuts.
Engine::Image& CreateImageMask(const ImageMask& mask, Engine::SceneObject& area,
                               std::shared_ptr<Engine::Material> material = nullptr);
/// Lays such a copy over its picture again.
void PlaceImageMask(const ImageMask& mask, Engine::Image& copy);

}

}
