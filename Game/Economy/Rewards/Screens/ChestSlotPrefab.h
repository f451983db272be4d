#pragma once

#include <optional>

#include "Engine/Animation/ClipPlayer.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Game/Economy/Rewards/Chests/IVardunChestSlotsService.h"

namespace Vardun
{

/// One slot of the home screen: empty, waiting to be started, counting down, or ready.
class ChestSlotPrefab final : public Engine::Component
{
public:
    /// The chest with all that stands on it. It carries the button.
    Engine::Ref<Engine::SceneObject> ChestHolder;

    /// Costs nothing while nothing has changed.
    void Show(const ChestSlot& slot);

private:
    void ShowState(const ChestSlot& slot);
    void ShowChange(const ChestSlot& from, const ChestSlot& to);

    Engine::Ref<Engine::Image> m_Picture;
    Engine::Ref<Engine::Label> m_Countdown;
    std::vector<Engine::Ref<Engine::Label>> m_WholeTime;
    // What belongs to one state only.
    std::vector<Engine::Ref<Engine::SceneObject>> m_WhenEmpty;
    std::vector<Engine::Ref<Engine::SceneObject>> m_WhenStartable;
    std::vector<Engine::Ref<Engine::SceneObject>> m_WhenWaiting;
    std::vector<Engine::Ref<Engine::SceneObject>> m_WhenUnlocking;
    std::vector<Engine::Ref<Engine::SceneObject>> m_WhenReady;
    Engine::Ref<Engine::ClipPlayer> m_Rattle;

    std::optional<ChestSlot> m_Shown;

    BOOST_DESCRIBE_CLASS(ChestSlotPrefab, (Engine::Component), (ChestHolder), (),
                         (m_Picture, m_Countdown, m_WholeTime, m_WhenEmpty, m_WhenStartable, m_WhenWaiting,
                          m_WhenUnlocking, m_WhenReady, m_Rattle))
};

}
