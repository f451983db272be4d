#pragma once

#include "Game/Cards/Screens/Lists/UnitTierCardsPanel.h"
#include "Game/Core/IVardunGameContext.h"

namespace Vardun
{

/// Owned cards in blocks, one below the other.
class UnitCardsPanel final : public Engine::Component
{
public:
    Engine::Ref<Engine::Label> Caption;
    Engine::Event<ConcreteCardPrefab&> OnUnitClick;
    Engine::Event<const IConcreteCard&> OnUnitInfoClick;

    /// Each call adds a block.
    void Initialise(const ConcreteCards& cards);
    /// The first block of all cards, if there is one.
    void Refresh(const ConcreteCards& cards);

    void SwitchedOn() override;

private:
    void FitHeight();

    Engine::Ref<UnitTierCardsPanel> CardsPrefab;
    Engine::Ref<Engine::UIPlace> Parent;
    std::vector<Engine::Ref<UnitTierCardsPanel>> m_Blocks;

    BOOST_DESCRIBE_CLASS(UnitCardsPanel, (Engine::Component), (Caption), (), (CardsPrefab, Parent))
};

/// Marks the object that holds the lists of all cards, and says how far apart their rows are.
class AllCardsPanel final : public Engine::Component, public IInitializableContext
{
public:
    float RowSpacing = 0.0f;

    void Initialize(IVardunGameContext& context) override {}
    void DeInitialize() override {}

private:
    BOOST_DESCRIBE_CLASS(AllCardsPanel, (Engine::Component), (RowSpacing), (), ())
};

}
