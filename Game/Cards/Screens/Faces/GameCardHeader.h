#pragma once

#include "Engine/Objects/Component.h"

namespace Engine
{
class Icon;
class Image;
class Label;
}

namespace Vardun
{

class IConcreteCard;
class IGameCard;
class RarityBasedComponents;
struct GameCardDynamicStats;

/// What any card shows of itself: name, kind, picture and rarity. Every part but the rarity may be left out.
class GameCardHeader final : public Engine::Component
{
public:
    Engine::Ref<Engine::Icon> UnitIcon;
    Engine::Ref<Engine::Image> Field; // the ground of its faction
    Engine::Ref<RarityBasedComponents> RarityComponents;

    /// Without stats, level and count stay as they are.
    void Show(const IGameCard& card, const GameCardDynamicStats* stats = nullptr);
    /// With what the player has of it.
    void ShowOwned(const IConcreteCard& card);

private:
    void ShowPicture(const IGameCard& card);

    Engine::Ref<Engine::Label> Caption;
    Engine::Ref<Engine::Icon> TypeIcon; // its parent is the plate, which goes when there is no icon
    Engine::Ref<Engine::Label> Type;
    Engine::Ref<Engine::Image> Bust; // a hero's, in place of the icon
    Engine::Ref<Engine::Label> CardLevel;
    Engine::Ref<Engine::Label> CardCount;

    BOOST_DESCRIBE_CLASS(GameCardHeader, (Engine::Component), (UnitIcon, Field, RarityComponents), (),
                         (Caption, TypeIcon, Type, Bust, CardLevel, CardCount))
};

}
