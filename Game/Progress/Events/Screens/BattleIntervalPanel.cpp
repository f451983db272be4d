/*
 * Fills the strip of intervals and places its two markers. Create makes a view for each interval
 * through SetupPrefab; the markers are placed by the number of those views, so the strip must be
 * filled before an interval is marked.
 */
#include "Game/Progress/Events/Screens/BattleIntervalPanel.h"

#include "Engine/Text/Format.h"
#include "Game/Core/Widgets/VardunImagePanel.h"

namespace Vardun
{

ENGINE_TYPE(BattleIntervalView);
ENGINE_TYPE(BattleIntervalPanel);

void BattleIntervalView::Setup(const BattleInterval& interval)
{
    m_Index = interval.Index;
    Number->SetText(Engine::Format("{0}", interval.Index + 1));
    Completed->SetActive(interval.Completed());
    Medals->Create(interval.BattlesWon());
}

void BattleIntervalPanel::SetupPrefab(const BattleInterval& interval, BattleIntervalView& view)
{
    view.Owner().Name = Engine::Format("Interval{0}", interval.Index + 1);
    view.Setup(interval);
    // The view gets the listeners known at this moment, so one added to Clicked later is not in
    // this copy.
    Clicked.CopyTo(view.OnClick);
}

void BattleIntervalPanel::SetCurrentInterval(int index)
{
    CurrenIntervalCaption->SetText(Engine::Format("{0} {1}", m_IntervalWord.GetTranslation(), index + 1));
    Mark(*CurrentInterval, index);
}

/// By its anchors, so that it is right whenever the strip is laid out.
void BattleIntervalPanel::Mark(Engine::UIPlace& marker, int index) const
{
    // With 4 intervals a share is 0.25, and index 2 spans 0.5 to 0.75. The maximum keeps an empty
    // strip from dividing by zero.
    const float share = 1.0f / static_cast<float>(std::max<std::size_t>(Instances().size(), 1));
    marker.SetAnchors({share * static_cast<float>(index), 0.0f}, {share * static_cast<float>(index + 1), 1.0f});
}

}
