#pragma once

#include <memory>
#include <vector>

#include "Engine/Events/Event.h"
#include "Engine/Objects/Component.h"

namespace Engine
{
class Label;
class UIPlace;
}

namespace Vardun
{

class ConcreteCardPrefab;
class GameCardRarity;
class IConcreteCard;

using ConcreteCards = std::vector<std::shared_ptr<const IConcreteCard>>;

/// A block of owned cards under a caption. A card without copies is locked.
class UnitTierCardsPanel final : public Engine::Component
{
public:
    Engine::Event<ConcreteCardPrefab&> OnUnitClick;
    Engine::Event<const IConcreteCard&> OnUnitInfoClick;

    /// 0 for the block of all cards, else the value of its rarity.
    int TierId() const { return m_TierId; }
    const std::vector<Engine::Ref<ConcreteCardPrefab>>& Faces() const { return m_Faces; }
    float GetHeight() const;

    /// Those with the most copies first, and of them the commonest.
    void Initialise(const ConcreteCards& cards, int id);
    /// In the order given.
    void Initialise(const ConcreteCards& cards, const GameCardRarity& rarity);
    /// Shows again those that have a face, and orders all.
    void Refresh(const ConcreteCards& cards);

private:
    void AddFaces(const ConcreteCards& cards);
    void OrderFaces();

    Engine::Ref<ConcreteCardPrefab> CardPrefab;
    Engine::Ref<Engine::SceneObject> Background;
    Engine::Ref<Engine::UIPlace> Parent;
    Engine::Ref<Engine::Label> Caption;

    int m_TierId = 0;
    std::vector<Engine::Ref<ConcreteCardPrefab>> m_Faces;

    BOOST_DESCRIBE_CLASS(UnitTierCardsPanel, (Engine::Component), (), (), (CardPrefab, Background, Parent, Caption))
};

}
