#pragma once

#include <string>

#include "Engine/Animation/Tween.h"
#include "Engine/Objects/Component.h"

namespace Engine
{
class Label;
}

namespace Vardun
{

/// Stands beside a label with a number. A gain rises from it and a loss sinks, while the number changes.
class AddSubstractAnimationText final : public Engine::Component
{
public:
    const std::string& Text() const;
    void SetText(const std::string& text);

    void AnimateAdd(const std::string& amount, std::string valueAfter, float distance);
    void AnimateSubstract(const std::string& amount, std::string valueAfter, float distance);

private:
    Engine::Label& Overlay();
    void Animate(const std::string& change, std::string valueAfter, float rise);

    Engine::Ref<Engine::Label> animationLabel; // none: one is made that looks like the label
    Engine::Tween m_Change;

    BOOST_DESCRIBE_CLASS(AddSubstractAnimationText, (Engine::Component), (), (), (animationLabel))
};

}
