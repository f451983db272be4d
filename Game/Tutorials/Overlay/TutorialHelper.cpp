/*
 * Translates points, rectangles and pictures between canvases that may be seen by different
 * cameras. PointOver carries a single point across, TargetRect does so for two opposite corners,
 * and the mask functions use that rectangle to lay a copy exactly over its source.
 */
#include "Game/Tutorials/Overlay/TutorialHelper.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>

#include "Engine/Drawing/Material.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Image.h"

namespace Vardun
{

namespace
{

/// That of its outermost canvas.
const Engine::Camera* CameraOver(const Engine::Place& place)
{
    // Each canvas on the way up replaces the camera of the one before, so the outermost wins. The
    // main camera remains when there is no canvas.
    const Engine::Camera* camera = Engine::Camera::Main();
    for (const Engine::SceneObject* object = &place.Owner(); object; object = object->Parent())
        if (const auto* canvas = object->Get<Engine::Canvas>())
            camera = canvas->SeenBy();
    return camera;
}

/// By how much a scale is larger than the own one of a place, mirrored or not.
glm::vec2 GrowthTo(const glm::vec3& scale, const Engine::Place& place)
{
    // Keeps a place that is scaled to zero from causing a division by zero.
    constexpr float least = 1e-5f;
    return glm::abs(glm::vec2(scale)) / glm::max(glm::abs(glm::vec2(place.LocalScale())), least);
}

}

const Engine::Sprite* ImageMask::Sprite() const
{
    return OverrideSprite ? OverrideSprite : Image->Picture();
}

glm::vec3 ImageMask::Scale() const
{
    return OverrideScale.value_or(Image->Rect().LocalScale());
}

glm::vec2 TutorialHelper::PointOver(const Engine::Place& parent, const Engine::Place& other,
                                    const glm::vec3& worldPosition)
{
    const Engine::Camera* from = CameraOver(other);
    const Engine::Camera* to = CameraOver(parent);
    // If either side has no camera, there is nothing to project with, and the world point is used
    // as it is.
    const bool isSameView = from == to || !from || !to;
    return parent.ToLocal(isSameView ? worldPosition : to->ScreenToWorld(from->WorldToScreen(worldPosition)));
}

Orlamet::FocusRect TutorialHelper::TargetRect(const Engine::Place& parent, const Engine::UIPlace& target,
                                              const glm::vec3& overrideScale)
{
    // Chosen for each axis: a Size of (200, 0) and a SizeBeyondAnchors of (50, 40) give (200, 40).
    const glm::vec2 size =
        glm::mix(target.SizeBeyondAnchors(), target.Size(), glm::greaterThan(target.Size(), glm::vec2(0.0f)));
    const auto corner = [&](float share) {
        return PointOver(parent, target, target.ToWorld({(share - target.Pivot()) * size, 0.0f}));
    };
    const glm::vec2 low = corner(0.0f);
    const glm::vec2 high = corner(1.0f);
    const bool hasOverride = glm::dot(overrideScale, overrideScale) >= 1e-10f;
    // The corners already contain the target's own scale, so only the ratio is applied: own 0.5
    // and override 1 give 2.
    const glm::vec2 growth = hasOverride ? GrowthTo(overrideScale, target) : glm::vec2(1.0f);
    return {0.5f * (low + high), glm::abs(high - low) * growth};
}

Engine::Image& TutorialHelper::CreateImageMask(const ImageMask& mask, Engine::SceneObject& area,
                                               std::shared_ptr<Engine::Material> material)
{
    Engine::SceneObject& object = Engine::MakeObject("mask" + mask.Image->Owner().Name, &area);
    object.Add<Engine::UIPlace>();
    auto& copy = object.Add<Engine::Image>();
    // The source's settings come first, so that the lines below can overrule them.
    copy.TakeSettings(*mask.Image);
    copy.SetPicture(mask.Sprite());
    copy.SetLook(material ? std::move(material) : Engine::Material::Load("MaskMaterial"));
    copy.SetAlpha(1.0f);
    copy.SetCatchesPointer(false);
    copy.Owner().ToBack();
    // Needs the parent that the copy got when it was made.
    PlaceImageMask(mask, copy);
    return copy;
}

void TutorialHelper::PlaceImageMask(const ImageMask& mask, Engine::Image& copy)
{
    const Engine::UIPlace& source = mask.Image->Rect();
    const Orlamet::FocusRect covered = TargetRect(copy.Owner().Parent()->GetPlace(), source, mask.Scale());
    // The covered size has lost its sign, so a mirrored picture gets its flip back here.
    const glm::vec2 mirror = glm::sign(glm::vec2(mask.OverrideScale.value_or(source.Scale())));
    copy.Rect().Resize(source.Size());
    // A source 100 wide that covers 150 gets 1.5, or -1.5 when mirrored. The lower limit of 1
    // prevents a division by zero.
    copy.Rect().SetLocalScale({mirror * covered.Size / glm::max(source.Size(), 1.0f), 1.0f});
    copy.Rect().SetLocalPosition({covered.Centre, 0.0f});
}

}
