#pragma once

#include "Engine/Objects/SceneObject.h"

namespace Engine
{
class Sprite;
class SpriteView;
class WorldLabel;
}

namespace Vardun
{

class Fraction;

/// What a camp tells before it is attacked: its faction, its leader, and how strong it is.
class CampToken final : public Engine::Component
{
public:
    /// A bust takes the place of the icon. The faction may be none.
    void Show(const Fraction* faction, const Engine::Sprite* bust, float power);

private:
    Engine::Ref<Engine::SpriteView> m_Body;
    Engine::Ref<Engine::SceneObject> m_Icon;
    Engine::Ref<Engine::SpriteView> m_Field; // bust and ring lie on it
    Engine::Ref<Engine::SpriteView> m_Bust;
    Engine::Ref<Engine::WorldLabel> m_Power;

    BOOST_DESCRIBE_CLASS(CampToken, (Engine::Component), (), (), (m_Body, m_Icon, m_Field, m_Bust, m_Power))
};

}
