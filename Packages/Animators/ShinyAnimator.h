#pragma once

#include "Engine/Numbers/Gradient.h"
#include "Packages/Animators/TimeAnimatorEngine.h"
#include "Packages/DynamicMaterials/DynamicMaterial.h"
#include "Packages/DynamicMaterials/ShinyWrapper.h"

namespace Orlamet
{

/// Lets a band of light cross the picture beside it, through its DynamicMaterial:
///     "DynamicMaterial": {}, "ShinyAnimator": {"globalTimeSettings": {"delay": 3}}
class ShinyAnimator : public TimeAnimatorEngine
{
public:
    Orlamet::ShinyType ShinyType = Orlamet::ShinyType::CLASSIC;
    std::string ShinyTexture; // a way of the designer's own makes the type CUSTOM
    glm::vec2 ShinyMove{1.18f, 0.0f};
    Engine::Gradient ShinyColor;
    ShinySettings Settings;

    /// After its fields were changed.
    void SetAllValues();

    void SwitchedOn() override;

protected:
    void UpdateProgress(float progressValue, bool turnOff) override;

private:
    Engine::Ref<DynamicMaterial> m_DynamicMaterial;
    ShinyWrapper m_ShinyWrapper;
    std::string m_CustomTexture; // comes back with the type CUSTOM

    BOOST_DESCRIBE_CLASS(ShinyAnimator, (TimeAnimatorEngine),
                         (ShinyType, ShinyTexture, ShinyMove, ShinyColor, Settings), (), ())
};

}
