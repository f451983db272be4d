/*
 * Passes one value on to each material in a list. Saturation and contrast replace the materials'
 * own values, not their offsets.
 */
#include "Packages/DynamicMaterials/DynamicMaterialGroupHandler.h"

#include "Engine/Types/Describe.h"

namespace Orlamet
{

void DynamicMaterialGroupHandler::SetSaturation(float saturation)
{
    for (const auto& material : MaterialComponents)
        material->SetSaturation(saturation);
}

// Alpha goes through the tint, so working materials show it at once.
void DynamicMaterialGroupHandler::SetAlpha(float alpha)
{
    for (const auto& material : MaterialComponents)
        material->SetAlpha(alpha);
}

void DynamicMaterialGroupHandler::SetContrast(float contrast)
{
    for (const auto& material : MaterialComponents)
        material->SetContrast(contrast);
}

}

ENGINE_TYPE(Orlamet::DynamicMaterialGroupHandler);
