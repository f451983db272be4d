/*
 * Gives the drawables on and below its object a material for the older effects. Refresh fills one
 * core for pictures and one for texts, then lets MaterialFor pick for each drawable, while
 * SetDefault takes the looks off again. Setters refresh at once while the component is working; a
 * field written directly waits for the next Refresh.
 */
#include "Packages/Legacy/Materials/DynamicMaterialMultiOld.h"

#include "Engine/Types/Describe.h"
#include "Engine/UI/Label.h"

namespace Orlamet
{

void DynamicMaterialMultiOld::EachFrame()
{
    if (RefreshPropertyInUpdate)
        Refresh();
}

OldEffects DynamicMaterialMultiOld::EffectsFor(const Engine::Colour& tint) const
{
    return {.BlendMode = BlendMode,
            .Color = tint,
            .Grey = Grey,
            .Brightness = Brightness,
            .Contrast = Contrast,
            .Mask = MaskGuiMode};
}

void DynamicMaterialMultiOld::Refresh()
{
    m_MainMaterial.Set(EffectsFor(Color));
    // Texts get brightness through their colour: red 0.5 with brightness 0.2 becomes 0.7.
    m_TextMaterial.Set({.Color = {Color.R + Brightness, Color.G + Brightness, Color.B + Brightness, Color.A},
                        .Grey = Grey,
                        .Mask = MaskGuiMode,
                        .OnlyDynamicShaderVertex = true});
    // Comes before the loop, so that the object's own drawable matches Color in MaterialFor and
    // takes the main material.
    if (auto* own = Owner().Get<Engine::Drawable>())
        own->SetTint(Color);
    for (Engine::Drawable* drawable : Owner().GetAllBelow<Engine::Drawable>(Engine::Search::All))
        drawable->SetLook(MaterialFor(*drawable));
}

std::shared_ptr<Engine::Material> DynamicMaterialMultiOld::MaterialFor(Engine::Drawable& drawable)
{
    if (!m_IgnoreIgnoreList && std::ranges::find(IngonreList, &drawable.Owner()) != IngonreList.end())
        return nullptr;
    if (dynamic_cast<Engine::Label*>(&drawable))
        return m_TextMaterial.GetMaterial();
    if (drawable.Tint() == Color)
        return m_MainMaterial.GetMaterial();
    // A picture in another tint needs a core of its own, kept by id; the flag forces an unshared
    // material even without further effects.
    OldEffects effects = EffectsFor(drawable.Tint() * Color);
    effects.OnlyDynamicShaderVertex = true;
    DynamicShaderCoreOld& core = m_OwnMaterials[drawable.Id()];
    core.Set(effects);
    return core.GetMaterial();
}

void DynamicMaterialMultiOld::SetDefault()
{
    for (Engine::Drawable* drawable : Owner().GetAllBelow<Engine::Drawable>(Engine::Search::All))
        drawable->SetLook(nullptr);
}

}

ENGINE_TYPE(Orlamet::DynamicMaterialMultiOld);
