#pragma once

#include <memory>

#include "Packages/Panels/GenericItemPanel.h"
#include "Packages/Utilities/Components/ColoredObject.h"

namespace Engine
{
class Icon;
class Label;
class Sprite;
}

namespace Vardun
{

class ICombatModification;

/// One rule of a battle: its icons and its captions, tinted by whether it helps. Every part may be left out.
class CombatModificatorView final : public Engine::Component
{
public:
    void SetModificator(const ICombatModification& modificator);
    void Clear();

private:
    void AddIcons(const std::vector<const Engine::Sprite*>& pictures,
                  const Engine::Ref<Engine::SceneObject>& container);

    Engine::Ref<Engine::SceneObject> GraphicVisuals;
    Engine::Ref<Engine::Label> Description;
    Engine::Ref<Engine::SceneObject> TextReplacementGraphicVisuals;
    Engine::Ref<Engine::Icon> ModificationIcon; // copied for each icon
    std::vector<Orlamet::ColoredObject> ColoriseObjects;
    Engine::Colour PositiveColor;
    Engine::Colour NegativeColor;

    BOOST_DESCRIBE_CLASS(CombatModificatorView, (Engine::Component), (), (),
                         (GraphicVisuals, Description, TextReplacementGraphicVisuals, ModificationIcon, ColoriseObjects,
                          PositiveColor, NegativeColor))
};

/// Rules of a battle, a view for each.
class CombatModifiersPanel final
    : public Orlamet::GenericItemPanel<std::shared_ptr<const ICombatModification>, CombatModificatorView>
{
public:
    /// Icons stand in for words where a rule has them.
    bool UseTextReplacementGraphics = true;

    void Add(const ICombatModification& modification);

private:
    void SetupPrefab(const std::shared_ptr<const ICombatModification>& item, CombatModificatorView& view) override;
    void Fill(CombatModificatorView& view, const ICombatModification& modification) const;

    BOOST_DESCRIBE_CLASS(CombatModifiersPanel, (GenericItemPanel), (UseTextReplacementGraphics), (), ())
};

}
