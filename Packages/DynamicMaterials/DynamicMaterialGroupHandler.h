/*
 * Declares a component whose setters share one list of dynamic materials; list and setters are
 * described to Boost.Describe as public members, so their names can be read there.
 */
#pragma once

#include "Packages/DynamicMaterials/DynamicMaterial.h"

namespace Orlamet
{

/// Changes several dynamic materials at once.
class DynamicMaterialGroupHandler : public Engine::Component
{
public:
    std::vector<Engine::Ref<DynamicMaterial>> MaterialComponents;

    void SetSaturation(float saturation);
    void SetAlpha(float alpha);
    void SetContrast(float contrast);

private:
    BOOST_DESCRIBE_CLASS(DynamicMaterialGroupHandler, (Engine::Component),
                         (MaterialComponents, SetSaturation, SetAlpha, SetContrast), (), ())
};

}
