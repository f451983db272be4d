#pragma once

#include <boost/describe/enum.hpp>

#include "Engine/Numbers/Colour.h"

namespace Engine
{
class Canvas;
class Type;
}

namespace Orlamet::Legacy
{

enum class FadeType
{
    ImageFade,
    MoveScreen
};

BOOST_DESCRIBE_ENUM(FadeType, ImageFade, MoveScreen)

/// What a view knows of its manager.
class IScreenManager
{
public:
    virtual ~IScreenManager() = default;

    virtual Legacy::FadeType FadeType() const = 0;
    virtual Engine::Canvas& Canvas() const = 0;
    virtual Engine::Colour GetFadeColor(float alfa) const = 0;
    virtual void CloseLastPopup() = 0;
    /// The first open one of exactly this class.
    virtual void ClosePopup(const Engine::Type& type) = 0;
};

}
