#pragma once

#include <vector>

#include "Engine/Objects/Component.h"

namespace Engine
{
class Graphic;
class Image;
class Label;
}

namespace Orlamet
{
class IdBasedGraphic;
}

namespace Vardun
{

class GameCardRarity;

/// A decoration that only the cards of one rarity wear.
struct RarityComponent
{
    const GameCardRarity* Rarity = nullptr;
    Engine::Ref<Engine::SceneObject> Component;
};

BOOST_DESCRIBE_STRUCT(RarityComponent, (), (Rarity, Component))

/// Dresses a card in the colour, the pictures and the decorations of its rarity. Every part may be left out.
class RarityBasedComponents final : public Engine::Component
{
public:
    Engine::Ref<Engine::Image> RarityPanel;

    /// Without a rarity: the default pictures, no name, no colour and no decoration.
    void SetCardRarity(const GameCardRarity* cardRarity);

private:
    Engine::Ref<Engine::Label> RarityLabel;
    bool RarityTextColor = false;
    std::vector<Engine::Ref<Engine::Graphic>> RarityColored;
    const Orlamet::IdBasedGraphic* RarityPanelGraphics = nullptr;
    Engine::Ref<Engine::Image> RarityPanel2;
    const Orlamet::IdBasedGraphic* RarityPanel2Graphics = nullptr;
    Engine::Ref<Engine::Image> RarityLevel;
    const Orlamet::IdBasedGraphic* RarityLevelGraphics = nullptr;
    std::vector<RarityComponent> RarityComponents;

    BOOST_DESCRIBE_CLASS(RarityBasedComponents, (Engine::Component), (RarityPanel), (),
                         (RarityLabel, RarityTextColor, RarityColored, RarityPanelGraphics, RarityPanel2,
                          RarityPanel2Graphics, RarityLevel, RarityLevelGraphics, RarityComponents))
};

}
