#pragma once

#include "Engine/Objects/Component.h"

namespace Engine
{
class Label;
class ParticleSystem;
}

namespace Vardun
{

class GameCardHeader;
class IConcreteCard;
class IGameCard;
class UnitLevelPanel;

/// The large card of a popup, with its description.
class CardDetail final : public Engine::Component
{
public:
    Engine::Ref<Engine::Label> Description;

    void SetCard(const IConcreteCard& card);
    /// One that is not owned, at the level where it would begin.
    void SetCard(const IGameCard& card);
    /// The card leaps, and stars burst from it.
    void Celebrate();

private:
    Engine::Ref<GameCardHeader> CardHeader;
    Engine::Ref<UnitLevelPanel> LevelPanel;
    Engine::Ref<Engine::Label> m_Title; // of the popup
    Engine::Ref<Engine::ParticleSystem> m_Burst;

    BOOST_DESCRIBE_CLASS(CardDetail, (Engine::Component), (Description), (), (CardHeader, LevelPanel, m_Title, m_Burst))
};

}
