#pragma once

#include <string>

#include "Packages/Services/IService.h"

namespace Engine
{
class Place;
class UIPlace;
}

namespace Vardun
{

/// The one tooltip of the game. It stands above what the player has touched and goes with his next press:
///     m_TooltipService->Show(ability.Description(), tile.GetPlace());
class ITooltipService : public virtual Orlamet::IService
{
public:
    /// `centerX` puts it over the middle of the origin, not over its pivot. The light version has smaller letters, for
    /// long texts.
    virtual void Show(const std::string& text, const Engine::Place& origin, bool centerX = true,
                      bool useLightVersion = false) = 0;
    /// The content belongs to the tooltip from now on, and is destroyed when the next one is shown.
    virtual void Show(Engine::UIPlace& tooltip, const Engine::Place& origin) = 0;
    virtual void Hide() = 0;
};

}
