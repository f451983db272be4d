/*
 * Declares the festival screen and its panel of rules. The panel groups the games' battle rules by
 * the class of the game's definition, while the screen fills panel and booths in Initialize and
 * brings a booth up to date through ShowGame, both from Setup and from EachFrame.
 */
#pragma once

#include "Game/Cards/Screens/Stacks/CombatModificatorGroups.h"
#include "Game/Progress/Events/Screens/VardunEventVisualPrefab.h"

namespace Orlamet
{
class ITimeService;
}

namespace Vardun
{

class MultipleEventGameMode;
class TimedEventSetting;
class TimedEventView;

/// The rules of a festival's games, each once, below the parent that is named like the class of the game's definition.
class MultiEventModificatorsGroupPanel final
    : public CombatModificatorGroupPanelBase<const Engine::Type*, IconCombatModificationView>
{
public:
    using CombatModificatorGroupPanelBase::Setup;
    // Without the using line above, this overload would hide the inherited Setup that takes the
    // groups.
    void Setup(const MultipleEventGameMode& mode) { Setup(GetModificationsGroups(mode)); }

private:
    static std::vector<Group> GetModificationsGroups(const MultipleEventGameMode& mode);
    void SetupPrefab(IconCombatModificationView& view, const Group& group) override;
    std::string GetGroupingKey(const Engine::Type* const& key) const override;

    BOOST_DESCRIBE_CLASS(MultiEventModificatorsGroupPanel, (CombatModificatorGroupPanelBase), (), (), ())
};

/// A festival with its booths.
class MultipleTimedEventsPrefab final : public VardunEventVisualPrefab
{
public:
    // Must come before Setup, which reads m_Mode unchecked. Throws std::invalid_argument when the
    // numbers of booths and games differ.
    void Initialize(IVardunGameContext& context, MultipleEventGameMode& mode);
    void Setup(ITimedEvent& timedEvent) override;

private:
    void EachFrame() override;
    void ShowGame(TimedEventView& view);
    // Does nothing for a game that is not running.
    void HandleGameClick(int gameId);

    Engine::Ref<MultiEventModificatorsGroupPanel> ModifcatorsPanel;
    std::vector<Engine::Ref<TimedEventView>> EventGamePrefabs; // one for each game, in their order

    MultipleEventGameMode* m_Mode = nullptr;
    Orlamet::ITimeService* m_timeService = nullptr;

    BOOST_DESCRIBE_CLASS(MultipleTimedEventsPrefab, (VardunEventVisualPrefab), (), (),
                         (ModifcatorsPanel, EventGamePrefabs))
};

using MultipleTimedEventGameModeVisual = TimedEventPrefabVisualBase<MultipleTimedEventsPrefab, MultipleEventGameMode>;

}
