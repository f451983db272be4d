/*
 * Times the start of a tween, a frame with a thousand tweens and a frame with a thousand
 * particles. Time passes only by the seconds given to Frames::Step, and Frames::Reset ends each
 * run, so that nothing keeps moving into the next.
 */
#include <benchmark/benchmark.h>

#include "Engine/Animation/Motions.h"
#include "Engine/Art/Sprite.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Objects/Place.h"
#include "Engine/Objects/Scenes.h"
#include "Engine/Particles/ParticleEffect.h"
#include "Engine/Particles/WorldParticles.h"

using namespace Engine;

namespace
{

void StartTween(benchmark::State& state)
{
    Place& place = MakeObject("Token").GetPlace();
    int started = 0;
    for (auto _ : state)
    {
        MoveLocalTo(place, glm::vec3(1.0f), 0.001f).SetEase(Ease::OutBack).After(0.0f);
        // A tween lasts 0.001 s, so one step of 0.01 s carries the last hundred past their end.
        // Without it they would pile up and slow down later rounds.
        if (++started % 100 == 0)
        {
            state.PauseTiming();
            Frames::Step(0.01);
            state.ResumeTiming();
        }
    }
    Frames::Reset();
}
BENCHMARK(StartTween);

void StepThousandTweens(benchmark::State& state)
{
    // A single move of one second would be over after 1.0 / 0.016 = 62.5 steps, and longer runs
    // would then step idle objects.
    for (int i = 0; i < 1000; i++)
        MoveLocalTo(MakeObject("Token").GetPlace(), glm::vec3(100.0f), 1.0f).BackAndForth();
    for (auto _ : state)
        Frames::Step(0.016);
    Frames::Reset();
}
BENCHMARK(StepThousandTweens)->Unit(benchmark::kMicrosecond);

/// With their corners, as a frame needs them.
void StepThousandParticles(benchmark::State& state)
{
    ParticleEffect effect;
    effect.IsLooped = true;
    // With a life of one second, 1,000 new particles a second level off at about 1,000 alive,
    // which is also the limit.
    effect.Rate = 1000.0f;
    effect.Limit = 1000;
    effect.Life = glm::vec2(1.0f);
    effect.Speed = glm::vec2(20.0f, 90.0f);
    effect.Pictures = {Sprite::Load("fx/spark")};
    effect.SizeOverLife = Curve({{0.0f, 0.0f}, {0.3f, 1.0f}, {1.0f, 0.0f}});
    effect.ColoursOverLife.Alphas = {{0.0f, 1.0f}, {1.0f, 0.0f}};
    WorldParticles& particles = MakeObject("Source").Add<WorldParticles>();
    particles.SetEffect(&effect);
    particles.Play();
    // These 100 steps make 1.6 s, more than one life, so the number of particles has settled
    // before the timing starts.
    for (int i = 0; i < 100; i++)
        Frames::Step(0.016);
    for (auto _ : state)
    {
        Frames::Step(0.016);
        benchmark::DoNotOptimize(particles.Corners(1.0f, 1.0f));
    }
    Frames::Reset();
}
BENCHMARK(StepThousandParticles)->Unit(benchmark::kMicrosecond);

}
