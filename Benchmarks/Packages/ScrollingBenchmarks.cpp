/*
 * Measures what one frame of a scrolling list costs. An inactive copy of the list's template gets
 * its row sample and its list component, is switched on and then filled, in that order. Rounds
 * before the measurement let the list settle; each round then sets the speed, steps the frames by
 * a sixtieth of a second and reads the corners of the drawables. Allocations are counted over the
 * measured rounds alone.
 */
#include <benchmark/benchmark.h>

#include "Benchmarks/Allocations.h"
#include "Engine/Content/Content.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Label.h"
#include "Game/Startup/Preview.h"
#include "Packages/Scrolling/GenericInfinityScrollView.h"

using namespace Engine;
using namespace Orlamet;

namespace
{

class ScoreRow : public DynamicInfinityScrollItem<int>
{
public:
    void ReloadData(const int& score) override
    {
        char text[16];
        std::snprintf(text, sizeof text, "%d", score);
        m_Value->SetText(text);
    }

    Ref<Label> m_Value;

    BOOST_DESCRIBE_CLASS(ScoreRow, (DynamicInfinityScrollItem<int>), (m_Value), (), ())
};

using ScoreListBase = GenericInfinityScrollView<int, ScoreRow>;

class ScoreList : public ScoreListBase
{
    BOOST_DESCRIBE_CLASS(ScoreList, (ScoreListBase), (), (), ())
};

/// A list of 10,000 entries flies by at so many units a second: frames with everything but the calls to the
/// device.
void ScrollLongList(benchmark::State& state)
{
    SceneObject& object =
        MakeCopy(*Content::Template("UI/LongList"), Vardun::Preview("UI/Table"), Keep::LocalPlace, Copied::Inactive);
    SceneObject& sample = MakeTemplateCopy(*Content::Template("UI/Row"));
    ScoreRow& row = sample.Add<ScoreRow>();
    row.m_Value = sample.Child("Value")->Get<Label>();
    object.Get<ScrollerItemDetails>()->ItemReference = &sample;
    ScoreList& list = object.Add<ScoreList>();
    list.CheckFields();
    object.SetActive(true);
    list.Setup(std::vector<int>(10'000, 48'250));

    // Gathered once, so that neither the search nor its vector counts towards a frame.
    const std::vector<Drawable*> pictures = object.GetAllBelow<Drawable>();
    ScrollArea& area = *list.Details().ScrollRect;
    const auto fly = [&] {
        // Read before the speed is set anew, so this is what the last step left of it; a list that
        // has come to rest starts over at index 0.
        if (std::abs(area.Velocity().y) < 1.0f)
            list.SetCurrentIndex(0);
        area.SetVelocity({0.0f, static_cast<float>(state.range(0))});
        Frames::Step(1.0 / 60.0);
        for (Drawable* drawn : pictures)
            benchmark::DoNotOptimize(drawn->Corners(1.0f, 1.0f).data());
    };
    for (int i = 0; i < 100; i++)
        fly();
    // Taken after the first 100 rounds, so that what they allocate stays out of the average.
    const int before = Allocations();
    for (auto _ : state)
        fly();
    state.counters["allocations"] = benchmark::Counter(Allocations() - before, benchmark::Counter::kAvgIterations);
    Frames::Reset();
}
BENCHMARK(ScrollLongList)->Arg(0)->Arg(1000)->Arg(6000)->Unit(benchmark::kMicrosecond);

}

ENGINE_TYPE(ScoreRow);
ENGINE_TYPE(ScoreList);
