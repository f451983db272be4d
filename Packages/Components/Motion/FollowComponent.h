#pragma once

#include <optional>

#include "Engine/Animation/Tween.h"
#include "Engine/Objects/Place.h"

namespace Orlamet
{

/// Keeps its object at another one, at once or trailing behind.
class FollowComponent : public Engine::Component
{
public:
    Engine::Ref<Engine::Place> ObjectToFollow;
    float FolowingTime = 0.0f;  // seconds that it takes to catch up
    bool ResetOnEnable = false; // it begins at the other one
    bool ZIgnore = false;

    void SetObjectToFollow(Engine::Place& target, const glm::vec3& offset);
    void SetDefaultPosition();
    /// Where it belongs now.
    glm::vec3 GetPosition() const;
    /// Sets out for where it last saw the other one.
    void Folow();

    void SwitchedOn() override { SetDefaultPosition(); }
    void EachFrame() override;

private:
    glm::vec3 m_Offset{0.0f};
    std::optional<glm::vec3> m_Target;
    Engine::Tween m_FollowingTween;

    BOOST_DESCRIBE_CLASS(FollowComponent, (Engine::Component), (ObjectToFollow, FolowingTime, ResetOnEnable, ZIgnore),
                         (), (m_Offset))
};

}
