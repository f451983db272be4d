#pragma once

#include "Engine/Tasks/Task.h"

namespace Engine
{
class Type;
}

namespace Orlamet
{

/// What a screen shows behind itself: a component beside it. Pictures are kept by screen class.
class IScreenBackground
{
public:
    virtual ~IScreenBackground() = default;

    /// Once, when the screen was loaded.
    virtual void Init() = 0;
    /// The screen has left the stack.
    virtual void CleanUp(const Engine::Type& screenType) = 0;
    /// Before the screen comes on top.
    virtual Engine::Task<> RenderBackground(const Engine::Type& screenType) = 0;
    /// The screen is uncovered: shows what was rendered.
    virtual void RenderBackgroundInstant(const Engine::Type& screenType) = 0;
};

}
