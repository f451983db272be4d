#include "Game/Map/Walking/EngineInputService.h"

#include <glm/geometric.hpp>

#include "Engine/Input/Input.h"
#include "Engine/Platform/Device.h"
#include "Engine/Platform/Platform.h"

namespace Vardun
{

namespace
{

/// A finger never rests quite still.
constexpr float DragInches = 0.06f;

bool IsDrag(const glm::vec2& from, const glm::vec2& to)
{
    return glm::distance(from, to) > DragInches * Engine::Platform::Current().Device->DotsPerInch();
}

}

bool EngineInputService::IsPointerOverUI() const
{
    return Engine::Input::IsOverUI();
}

void EngineInputService::OnUpdate()
{
    if (Engine::Input::WentDown())
        m_Press = PointerData{Engine::Input::Position(), IsPointerOverUI()};
    if (m_Press && IsDrag(m_Press->Position, Engine::Input::Position()))
        m_Press.reset();
    if (!Engine::Input::WentUp())
        return;
    if (const auto press = std::exchange(m_Press, {}))
        OnClick(*press);
}

}
