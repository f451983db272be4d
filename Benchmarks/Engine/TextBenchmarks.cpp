/*
 * Times the layout of a short text in a plain and in a decorated style, and the making of one
 * letter's field from its outline.
 */
#include <benchmark/benchmark.h>

#include "Engine/Fonts/FontFile.h"
#include "Engine/Fonts/TextLayout.h"
#include "Engine/Storage/Files.h"

using namespace Engine;

namespace
{

/// Another text each time, 20 letters long, of letters that were used before.
void SetNewText(benchmark::State& state, const char* style)
{
    TextLayout layout;
    const TextBox box{.Size = {400.0f, 60.0f}, .SmallestSize = 20.0f};
    std::string text = "Losses of the day: 0";
    for (auto _ : state)
    {
        // Only the order of the 20 characters changes, so each round has a different text but
        // needs no new letter.
        std::next_permutation(text.begin(), text.end());
        // The style is looked up by name in each round, and that counts too.
        layout.Set(text, TextStyle::Named(style), box, 1.0f);
        benchmark::DoNotOptimize(layout.Corners().data());
    }
}
BENCHMARK_CAPTURE(SetNewText, Plain, "bodyInk")->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(SetNewText, WithOutlineAndShadow, "button")->Unit(benchmark::kMicrosecond);

/// Happens once for each letter on a device.
void MakeLetterField(benchmark::State& state)
{
    // The path leads out of the content folder to an installed font package, which has to be
    // there.
    FontFile font(ContentFolder().Root() +
                  "/../node_modules/@fontsource/alegreya-sans/files/alegreya-sans-latin-800-normal.woff");
    const Outline outline = font.OutlineOf(font.Glyph('g'));
    for (auto _ : state)
        benchmark::DoNotOptimize(LetterField::Make(outline, 64));
}
BENCHMARK(MakeLetterField)->Unit(benchmark::kMicrosecond);

}
