#pragma once

#include "Engine/Drawing/Drawable.h"
#include "Engine/Objects/SceneObject.h"
#include "Packages/Legacy/Materials/DynamicShaderCoreOld.h"

namespace Orlamet
{

/// The older colour effects for all pictures and texts on its object and below. New templates take
/// DynamicMaterialGroup.
class DynamicMaterialMultiOld : public Engine::Component
{
public:
    BLEND_MODE BlendMode = BLEND_MODE::NORMAL;
    float Grey = 0.0f;
    Engine::Colour Color; // multiplied with that of each picture
    float Brightness = 0.0f;
    float Contrast = 1.0f;
    bool MaskGuiMode = false;
    std::vector<Engine::Ref<Engine::SceneObject>> IngonreList; // these stay as they are
    bool RefreshPropertyInUpdate = false;

    void SetBlendMode(BLEND_MODE type) { Set(BlendMode, type); }
    void SetGrey(float grey) { Set(Grey, grey); }
    void SetColor(const Engine::Colour& color) { Set(Color, color); }
    void SetAlpha(float alpha) { Set(Color.A, alpha); }
    void SetBrightness(float brightness) { Set(Brightness, brightness); }
    void SetContrast(float contrast) { Set(Contrast, contrast); }
    void SetMaskGui(bool mask) { Set(MaskGuiMode, mask); }
    void SetIgnoreIngnoreList(bool ignoreIgnoreList) { Set(m_IgnoreIgnoreList, ignoreIgnoreList); }

    void Refresh();
    /// Takes the effects off.
    void SetDefault();

    void SwitchedOn() override { Refresh(); }
    void SwitchedOff() override { SetDefault(); }
    void EachFrame() override;

private:
    template <class T>
    void Set(T& field, const T& value)
    {
        field = value;
        if (IsWorking())
            Refresh();
    }
    OldEffects EffectsFor(const Engine::Colour& tint) const;
    std::shared_ptr<Engine::Material> MaterialFor(Engine::Drawable& drawable);

    bool m_IgnoreIgnoreList = false;
    DynamicShaderCoreOld m_MainMaterial;
    DynamicShaderCoreOld m_TextMaterial;
    std::unordered_map<std::uint64_t, DynamicShaderCoreOld> m_OwnMaterials; // by id, of pictures in other colours

    BOOST_DESCRIBE_CLASS(DynamicMaterialMultiOld, (Engine::Component),
                         (BlendMode, Grey, Color, Brightness, Contrast, MaskGuiMode, IngonreList,
                          RefreshPropertyInUpdate),
                         (), ())
};

}
