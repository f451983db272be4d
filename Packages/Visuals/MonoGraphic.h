/*
 * Gives other code and animations one way to tint, fade or swap the picture of an object. Every
 * call goes through a private wrapper that is bound when first needed.
 */
#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/Objects/Component.h"
#include "Packages/DynamicMaterials/RendererWrapper.h"

namespace Orlamet
{

/// Colour and picture of whatever its object shows, in a scene or on a screen.
class MonoGraphic : public Engine::Component
{
public:
    Engine::Colour GetColor() { return Wrapper().GetColor(); }
    void SetColor(const Engine::Colour& color) { Wrapper().SetColor(color); }
    const Engine::Sprite* GetSprite() { return Wrapper().GetSprite(); }
    void SetSprite(const Engine::Sprite* sprite) { Wrapper().SetSprite(sprite); }

    Engine::Tween DOColor(const Engine::Colour& color, float animationTime);
    Engine::Tween DOFade(float value, float animationTime);

private:
    RendererWrapper& Wrapper();

    // Empty until `Wrapper` is first called, so reach it through that method and not directly.
    RendererWrapper m_Wrapper;

    BOOST_DESCRIBE_CLASS(MonoGraphic, (Engine::Component), (SetColor), (), ())
};

}
