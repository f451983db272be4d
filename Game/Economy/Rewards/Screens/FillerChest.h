#pragma once

#include <memory>
#include <optional>

#include "Engine/Animation/ClipPlayer.h"
#include "Engine/Time/TimeSpan.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Game/Core/IVardunGameContext.h"

namespace Orlamet
{
class FillBar;
}

namespace Vardun
{

class ITooltipService;
class KillChest;
class VardunRewardChest;

/// How a kill chest stands: filling, full, or locked.
class ChestFillBar final : public Engine::Component
{
public:
    /// Costs nothing while nothing has changed.
    void Show(const KillChest& chest);

private:
    Engine::Ref<Engine::Image> m_Picture;
    Engine::Ref<Orlamet::FillBar> m_Bar;
    Engine::Ref<Engine::Label> m_Countdown;
    std::vector<Engine::Ref<Engine::SceneObject>> m_WhenLocked;
    std::vector<Engine::Ref<Engine::SceneObject>> m_WhenFull;
    Engine::Ref<Engine::ClipPlayer> m_Rattle;

    struct Shown
    {
        int Kills;
        bool IsLocked;
        int Seconds;

        bool operator==(const Shown&) const = default;
    };
    std::optional<Shown> m_Shown;

    BOOST_DESCRIBE_CLASS(ChestFillBar, (Engine::Component), (), (),
                         (m_Picture, m_Bar, m_Countdown, m_WhenLocked, m_WhenFull, m_Rattle))
};

/// A kill chest on the home screen, which initialises and starts it. Once started it counts, seen or not.
class FillerChest final : public Engine::Component
{
public:
    FillerChest();
    ~FillerChest() override;

    void Initialize(IVardunGameContext& context);
    void DeInitialize();
    /// Loads and shows it; may be called again.
    void OnStart();

    /// Opens it, or says what is missing.
    void Click();
    /// After `Initialize`.
    KillChest& Rule() const { return *m_Rule; }

private:
    void EachFrame() override;

    std::string PersistentDataKey;
    const VardunRewardChest* Chest = nullptr;
    int KillsNeeded = 1;
    Engine::TimeSpan LockTime;
    Engine::Ref<ChestFillBar> m_FillBar;

    std::unique_ptr<KillChest> m_Rule;
    ITooltipService* m_Tooltips = nullptr;

    BOOST_DESCRIBE_CLASS(FillerChest, (Engine::Component), (Click), (),
                         (PersistentDataKey, Chest, KillsNeeded, LockTime, m_FillBar))
};

}
