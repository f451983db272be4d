#pragma once

#include "Engine/Objects/SceneObject.h"

namespace Vardun
{

/// The base of behaviours that can be kept from the player by other objects, for as long as those exist.
class GuardableBaseInteractionBehaviour : public Engine::Component
{
public:
    int Guardsleft() const;
    void AddGuard(Engine::SceneObject& guard) { m_Guards.emplace_back(&guard); }
    void ClearGuards() { m_Guards.clear(); }

protected:
    /// The guards that are left make themselves known.
    bool IsGuarded() const;

private:
    std::vector<Engine::Ref<Engine::SceneObject>> m_Guards;
    float m_GuardCheckRadius = 2.0f;

    BOOST_DESCRIBE_CLASS(GuardableBaseInteractionBehaviour, (Engine::Component), (), (), (m_Guards, m_GuardCheckRadius))
};

}
