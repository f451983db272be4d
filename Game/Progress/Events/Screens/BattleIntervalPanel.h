#pragma once

#include "Engine/Events/Event.h"
#include "Engine/UI/Label.h"
#include "Engine/UI/UIPlace.h"
#include "Game/Progress/Opponents/GeneratedOpponent.h"
#include "Packages/Panels/GenericItemPanel.h"
#include "Packages/Utilities/Text/LocalizedTermId.h"

namespace Vardun
{

class VardunImagePanel;

struct BattleInterval
{
    int Index = 0;
    std::vector<bool> BattlesCompleted;
    std::vector<GeneratedOpponent> Oppoenents;

    int BattlesWon() const { return static_cast<int>(std::ranges::count(BattlesCompleted, true)); }
    bool Completed() const { return BattlesWon() >= std::ssize(Oppoenents); }
};

/// One interval in the strip, with a medal for each win.
class BattleIntervalView final : public Engine::Component
{
public:
    Engine::Event<int> OnClick; // with its index

    void Setup(const BattleInterval& interval);
    void Click() { OnClick(m_Index); }

private:
    Engine::Ref<Engine::Label> Number;
    Engine::Ref<Engine::SceneObject> Completed;
    Engine::Ref<VardunImagePanel> Medals;
    int m_Index = 0;

    BOOST_DESCRIBE_CLASS(BattleIntervalView, (Engine::Component), (Click), (), (Number, Completed, Medals))
};

/// The strip of an event's intervals. They share its width equally, and two markers lie over them.
class BattleIntervalPanel final : public Orlamet::GenericItemPanel<BattleInterval, BattleIntervalView>
{
public:
    /// Who wants to hear of it listens before `Create`.
    Engine::Event<int> Clicked;

    void SetCurrentInterval(int index);
    void SelectInterval(int index) { Mark(*SelectedInterval, index); }

private:
    using GenericItemPanel::SetupPrefab;
    void SetupPrefab(const BattleInterval& interval, BattleIntervalView& view) override;
    void Mark(Engine::UIPlace& marker, int index) const;

    Orlamet::LocalizedTermId m_IntervalWord; // "Day"
    Engine::Ref<Engine::Label> CurrenIntervalCaption;
    Engine::Ref<Engine::UIPlace> CurrentInterval;
    Engine::Ref<Engine::UIPlace> SelectedInterval;

    BOOST_DESCRIBE_CLASS(BattleIntervalPanel, (GenericItemPanel), (), (),
                         (m_IntervalWord, CurrenIntervalCaption, CurrentInterval, SelectedInterval))
};

}
