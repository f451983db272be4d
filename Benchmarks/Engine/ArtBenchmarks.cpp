/*
 * Times two costs of pictures: asking a loaded sprite for its frame, and fetching a whole screen's
 * pieces after the atlas was emptied. Both go through Sprite::Load and Frame; the second also
 * counts the clearing before and the collecting after, so each of its rounds is a complete pass.
 */
#include <array>

#include <benchmark/benchmark.h>

#include "Engine/Art/Atlas.h"
#include "Engine/Art/Sprite.h"
#include "Engine/Art/Studio.h"

using namespace Engine;

/// Asked whenever a picture is laid out anew.
static void FindFrame(benchmark::State& state)
{
    // Loaded before the loop, so that only the call to Frame is timed.
    const Sprite* panel = Sprite::Load("panel-leather");
    for (auto _ : state)
        benchmark::DoNotOptimize(&panel->Frame(1.0f));
}
BENCHMARK(FindFrame);

/// The pieces and icons of the home screen at the second start, when all lie in the cache.
static void TakeScreenFromCache(benchmark::State& state)
{
    // These 40 pieces are the measured work: adding or removing one shifts the time and makes it
    // incomparable with earlier results.
    constexpr std::array pieces{"panel-leather",
                                "panel-ink",
                                "nav-bar",
                                "nav-on",
                                "ribbon",
                                "round-leather",
                                "badge",
                                "bar-track",
                                "bar-fill",
                                "button-battle",
                                "button-confirm",
                                "button-action",
                                "slot-empty",
                                "slot-chosen",
                                "hero-ring",
                                "hero-field-castle",
                                "banner-castle",
                                "seal-gold",
                                "currency/gold",
                                "currency/gems",
                                "currency/movement",
                                "currency/clock",
                                "currency/trophies",
                                "chests/iron-open",
                                "chests/golden-closed",
                                "chests/wooden-closed",
                                "chests/killer-closed",
                                "tokens/token-castle",
                                "tokens/token-shadow",
                                "map/castle",
                                "map/mountains",
                                "map/pines",
                                "map/oaks",
                                "map/village",
                                "fx/glow",
                                "Icons/scroll-quill",
                                "Icons/calendar",
                                "Icons/cog",
                                "Icons/shop",
                                "Icons/crossed-swords"};
    for (auto _ : state)
    {
        // Without this, a later round could find the pictures still in the atlas and would measure
        // less.
        Atlas::Clear();
        for (const char* piece : pieces)
            Sprite::Load(piece)->Frame(1.0f);
        // Inside the timed part, so its work counts too, and the next round clears the atlas only
        // after it has returned.
        Studio::CollectAll();
    }
}
// By default the CPU time of the main thread decides. Real time also covers the stretches in which
// this thread waits for others.
BENCHMARK(TakeScreenFromCache)->Unit(benchmark::kMillisecond)->UseRealTime();
