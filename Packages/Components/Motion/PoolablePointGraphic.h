#pragma once

#include <functional>

#include "Engine/UI/Image.h"
#include "Packages/Components/Motion/MoveFromCircle.h"
#include "Packages/Pools/GameObjectPool.h"

namespace Orlamet
{

/// A small picture from the pool that flies somewhere and is gone: a coin on its way to its counter.
class PoolablePointGraphic : public PoolableGameObject
{
public:
    PoolablePointGraphic& SetSprite(const Engine::Sprite* sprite);
    PoolablePointGraphic& SetColor(const Engine::Colour& colour);
    PoolablePointGraphic& SetSize(const glm::vec2& size);
    glm::vec2 GetSize() const;

    // Both take points of the world.
    void Move(const glm::vec3& from, const glm::vec3& to, float acceleration);
    /// In the units of the canvas.
    void MoveLocal(const glm::vec3& from, const glm::vec3& to, float acceleration);

    /// Once, when the goal is near.
    PoolablePointGraphic& AddMoveStartCallback(std::function<void()> callback);
    /// Once, at the goal.
    PoolablePointGraphic& AddMoveFinishedCallback(std::function<void()> callback);

    void Created() override;

private:
    void Nearing(MoveFromCircle&);
    void Landed(MoveFromCircle&);

    Engine::Ref<Engine::Image> m_Graphic;
    Engine::Ref<MoveFromCircle> m_MoveFromCircleScript;

    std::function<void()> m_MoveCallback;
    std::function<void()> m_MoveFinishedCallback;

    BOOST_DESCRIBE_CLASS(PoolablePointGraphic, (PoolableGameObject), (), (), (m_Graphic, m_MoveFromCircleScript))
};

}
