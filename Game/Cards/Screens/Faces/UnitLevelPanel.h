#pragma once

#include "Engine/Objects/Component.h"

namespace Engine
{
class Label;
}

namespace Vardun
{

class GameCardRarity;
class IConcreteCard;
class IGameCard;

/// The level on a card.
class UnitLevelPanel final : public Engine::Component
{
public:
    static int GetVisualLevel(const IConcreteCard& card);
    /// What the player reads for any level of a card.
    static int GetVisualLevel(const IGameCard& card, int level);

    /// "MAX" at its highest level. A hero's panel is left to the hero's header.
    void Show(const IConcreteCard& card);
    void SetLevel(int level);
    /// Where a card of this rarity begins.
    void SetLevel(const GameCardRarity& rarity);

private:
    Engine::Ref<Engine::Label> LevelText;
    bool isHeroPanel = false;

    BOOST_DESCRIBE_CLASS(UnitLevelPanel, (Engine::Component), (), (), (LevelText, isHeroPanel))
};

}
