/*
 * Checks particle systems by moving time with Frames::Step, then counting what lives or measuring
 * where it is. The fixture gives one object a system and an effect. The system is handed the
 * effect's address, so a test can change the effect after SetEffect and the system follows.
 */
#include "Engine/Art/Sprite.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Objects/Place.h"
#include "Engine/Objects/Scenes.h"
#include "Engine/Particles/CanvasParticles.h"
#include "Engine/Particles/ParticleEffect.h"
#include "Engine/Particles/WorldParticles.h"

using namespace Engine;

namespace
{

class ParticleTests : public testing::Test
{
protected:
    ParticleTests() : m_Source(MakeObject("Source")), m_Particles(m_Source.Add<WorldParticles>())
    {
        m_Effect.Pictures = {Sprite::Load("fx/spark")};
        m_Effect.Size = glm::vec2(2.0f);
        m_Particles.SetEffect(&m_Effect);
    }
    // This body runs before m_Effect is destroyed, so the effect that the system was given still
    // exists during the reset.
    ~ParticleTests() override { Frames::Reset(); }

    static glm::vec2 Middle(Drawable& particles, std::size_t index = 0)
    {
        // Corners come four to a particle, so 4 * index and 4 * index + 2 lie opposite each other
        // and their mean is the middle. Particle 1 uses corners 4 and 6; a missing particle makes
        // at() throw.
        const auto& corners = particles.Corners(1.0f, 1.0f);
        return (corners.at(4 * index).Position + corners.at(4 * index + 2).Position) * 0.5f;
    }

    ParticleEffect m_Effect;
    // Must stay above m_Particles, whose initializer uses it.
    SceneObject& m_Source;
    WorldParticles& m_Particles;
};

TEST_F(ParticleTests, TheyComeInBurstsAndOneAfterTheOther)
{
    m_Effect.Rate = 10.0f;
    m_Effect.Bursts = {{0.0f, 3}, {0.5f, 4}};
    m_Effect.Life = glm::vec2(0.95f);
    m_Particles.Play();
    // A rate of 10 gives 2.5 in a quarter of a second; the half is not born yet.
    Frames::Step(0.25);
    EXPECT_EQ(m_Particles.Count(), 3 + 2);
    Frames::Step(0.5);
    EXPECT_EQ(m_Particles.Count(), 3 + 4 + 7);
    EXPECT_TRUE(m_Particles.IsPlaying());
    Frames::Step(0.25); // the effect is over, the first burst has lived its time
    EXPECT_FALSE(m_Particles.IsPlaying());
    // The rate has given 10 by now, the oldest of them aged about 0.9, which is below the life of
    // 0.95.
    EXPECT_EQ(m_Particles.Count(), 4 + 10);
    Frames::Step(1.0);
    EXPECT_EQ(m_Particles.Count(), 0);

    m_Effect.IsLooped = true;
    m_Effect.Limit = 8;
    m_Particles.Play();
    Frames::Step(3.0);
    EXPECT_EQ(m_Particles.Count(), 8);
    // Stopping ends only the births; those that fly live out their time.
    m_Particles.Stop();
    Frames::Step(0.01);
    EXPECT_EQ(m_Particles.Count(), 8);
    Frames::Step(1.0);
    EXPECT_EQ(m_Particles.Count(), 0);
}

TEST_F(ParticleTests, ExactlyAsManyAsAskedFly)
{
    m_Effect.Spread = 0.0f;
    m_Effect.Direction = 0.0f;
    m_Effect.Speed = glm::vec2(100.0f);
    m_Effect.Gravity = {0.0f, -20.0f};
    m_Particles.SetLife(0.5f);
    m_Particles.Emit(1);
    m_Source.GetPlace().SetPosition({10.0f, 0.0f, 0.0f});
    Frames::Step(0.25);
    // Particles go along with their source: 10 from its move and 100 * 0.25 from their speed.
    EXPECT_FLOAT_EQ(Middle(m_Particles).x, 35.0f);
    EXPECT_LT(Middle(m_Particles).y, 0.0f);
    Frames::Step(0.25);
    EXPECT_EQ(m_Particles.Count(), 0);

    m_Effect.StaysBehind = true;
    m_Effect.Speed = glm::vec2(0.0f);
    m_Particles.SetRadius(5.0f);
    m_Particles.Emit(20);
    // Those that stay behind remain around x = 10, where they were emitted; the 0.01 allows for
    // rounding.
    m_Source.GetPlace().SetPosition({500.0f, 0.0f, 0.0f});
    for (std::size_t i = 0; i < 20; i++)
        EXPECT_LE(glm::distance(Middle(m_Particles, i), glm::vec2(10.0f, 0.0f)), 5.01f);
}

TEST_F(ParticleTests, AnotherEffectBeginsWithoutTheOldOnes)
{
    m_Effect.Pictures.push_back(m_Effect.Pictures.front());
    m_Effect.IsLooped = true;
    m_Particles.Play();
    m_Particles.Emit(20);
    ParticleEffect other;
    other.Pictures = {m_Effect.Pictures.front()};
    m_Particles.SetEffect(&other);
    EXPECT_TRUE(m_Particles.Corners(1.0f, 1.0f).empty());
    EXPECT_TRUE(m_Particles.IsPlaying());
    // This also lets go of the local effect, which ends before the fixture does.
    m_Particles.SetEffect(nullptr);
    Frames::Step(0.1);
    EXPECT_FALSE(m_Particles.IsPlaying());
}

TEST_F(ParticleTests, ThoseBelowPlayAlongOnCanvasesToo)
{
    m_Effect.IsLooped = true;
    SceneObject& child = MakeObject("Child", &m_Source);
    Ref<ParticleSystem> below = &child.Add<CanvasParticles>();
    below->SetEffect(&m_Effect);
    m_Particles.Play();
    EXPECT_TRUE(below->IsPlaying());
    m_Particles.Stop();
    EXPECT_FALSE(below->IsPlaying() || m_Particles.IsPlaying());
    below->Emit(5);
    // Switching the object off drops the five at once, without a step.
    child.SetActive(false);
    EXPECT_EQ(below->Count(), 0);
}

}
