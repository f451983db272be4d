#pragma once

#include <optional>

#include <glm/vec2.hpp>

#include "Engine/Events/Event.h"
#include "Packages/Services/IService.h"
#include "Packages/Services/Lifecycle.h"

namespace Vardun
{

struct PointerData
{
    glm::vec2 Position{0.0f}; // on the screen
    bool IsOverUI = false;
};

/// What the player does beside all buttons.
class IInputService : public virtual Orlamet::IService
{
public:
    /// A tap, with where it began. Dragging is none.
    Engine::Event<const PointerData&> OnClick;

    virtual bool IsPointerOverUI() const = 0;
};

class EngineInputService final : public IInputService, public Orlamet::IUpdateable
{
public:
    bool IsPointerOverUI() const override;
    void OnUpdate() override;

private:
    std::optional<PointerData> m_Press;
};

}
