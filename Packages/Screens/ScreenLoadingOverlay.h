#pragma once

#include <boost/describe/class.hpp>

#include "Engine/Objects/Component.h"
#include "Engine/Tasks/Task.h"

namespace Engine
{
class FadeGroup;
}

namespace Orlamet
{

class IScreenBackground;
class ScreenItem;

/// Covers the screens while one is loaded for the first time, for templates that take long.
class ScreenLoadingOverlay final : public Engine::Component
{
public:
    void Init();
    /// Ends when the overlay has faded in, or was hidden meanwhile.
    Engine::Task<> Show(ScreenItem& screenItem);
    /// The background that it has rendered is left to a screen with one of its own.
    void Hide(bool hasOwnBackground);

private:
    Engine::Ref<Engine::FadeGroup> m_CanvasGroup; // the object's own when none is named
    float m_FadeInTime = 0.1f;
    bool m_FadeIn = true;

    Engine::Ref<IScreenBackground> m_ScreenBackground;
    const Engine::Type* m_Type = nullptr;
    bool m_Visible = false;

    BOOST_DESCRIBE_CLASS(ScreenLoadingOverlay, (Engine::Component), (), (), (m_CanvasGroup, m_FadeInTime, m_FadeIn))
};

}
