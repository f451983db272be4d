/*
 * Runs five kinds of pools against small classes and checks which copy comes out, when a new one
 * is made and where an idle one rests. The fixture offers an inactive template, a home object for
 * pools and a field for copies in use, so a copy's whereabouts show in its parent and in the child
 * counts. Work that a pool spreads over time happens when a test steps frames, which the fixture
 * resets afterwards. The last test needs neither scene nor fixture.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Engine/Content/Content.h"
#include "Engine/Debug/Logger.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Objects/Place.h"
#include "Engine/Storage/Files.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Canvas.h"
#include "Packages/Pools/GameObjectPool.h"
#include "Packages/Pools/MonoPool.h"
#include "Packages/Pools/ObjectCache.h"
#include "Packages/Pools/PoolFast.h"
#include "Packages/Pools/PrefabPool.h"
#include "Tests/TestFolder.h"

using namespace Orlamet;
using Engine::Frames;

namespace
{

class Spark : public Engine::Component, public IIdentificable
{
public:
    int Id() const override { return m_Id; }
    void SetId(int id) override { m_Id = id; }

    int Resets = 0;

private:
    int m_Id = 0;

    BOOST_DESCRIBE_CLASS(Spark, (Component), (), (), ())
};
ENGINE_TYPE(Spark);

class SparkPool : public PrefabPool<Spark>
{
protected:
    // Counting lets a test see a reset that comes too often or not at all.
    void ResetInstance(Spark& instance) override { instance.Resets++; }

    BOOST_DESCRIBE_CLASS(SparkPool, (PrefabPool<Spark>), (), (), ())
};
ENGINE_TYPE(SparkPool);

class SparkMonoPool : public MonoPool<Spark>
{
    BOOST_DESCRIBE_CLASS(SparkMonoPool, (MonoPool<Spark>), (), (), ())
};
ENGINE_TYPE(SparkMonoPool);

class PoolTest : public testing::Test
{
protected:
    // Scale 2 marks the template, so a copy can prove that it took the scale over. As the template
    // is inactive, an active copy proves that the pool switched it on.
    PoolTest()
    {
        m_Template.GetPlace().SetLocalScale(2.0f);
        m_Template.SetActive(false);
    }
    ~PoolTest() override { Frames::Reset(); }

    Engine::SceneObject& m_Template = Engine::MakeObject("Spark");
    Spark& m_Prefab = m_Template.Add<Spark>();
    Engine::SceneObject& m_Home = Engine::MakeObject("Pool");
    Engine::SceneObject& m_Field = Engine::MakeObject("Field");
};

TEST_F(PoolTest, UsesCopiesAgainTheOldestFirst)
{
    auto& pool = m_Home.Add<SparkPool>();
    pool.EffectsPrefabs = {&m_Prefab};
    pool.PreloadCount = 2;
    // The preloaded copies are counted after this step, and they wait under the pool's own object.
    Frames::Step(0.1);
    ASSERT_EQ(m_Home.Children().Count(), 2);

    Spark& first = SparkPool::Instance->GetEffect(m_Prefab, m_Field);
    EXPECT_TRUE(first.Owner().IsActiveInScene());
    EXPECT_EQ(first.Owner().GetPlace().LocalScale().x, 2.0f);
    EXPECT_EQ(first.Id(), GetDeterministicHashCode("Spark"));
    Spark& second = pool.GetEffect(m_Prefab, m_Field);
    // Two copies were preloaded, so the third has to be made on demand.
    Spark& third = pool.GetEffect(m_Prefab, m_Field);
    EXPECT_EQ(m_Field.Children().Count(), 3);

    pool.Release(second);
    // A second release must not queue the copy twice, or both requests below would return second.
    pool.Release(second);
    pool.Release(first);
    // Up to here first was handed out once and released once, and two resets are expected in
    // total.
    EXPECT_EQ(first.Resets, 2);
    EXPECT_EQ(&pool.GetEffect(m_Prefab, m_Field), &second);
    EXPECT_EQ(&pool.GetEffect(m_Prefab, m_Field), &first);

    // An active copy stays in the field; it goes home once it is inactive and frames have passed.
    pool.ReleaseInactive(third);
    EXPECT_EQ(third.Owner().Parent(), &m_Field);
    third.Owner().SetActive(false);
    Frames::Step(0.1);
    Frames::Step(0.1);
    EXPECT_EQ(third.Owner().Parent(), &m_Home);
}

TEST_F(PoolTest, GrowsWhenItIsEmpty)
{
    auto& pool = m_Home.Add<SparkMonoPool>();
    pool.Prefab = &m_Prefab;
    Spark& item = pool.Get(m_Field);
    // The request finds nothing ready and makes 500 copies: one goes to the field and 499 stay.
    // The release brings the count back to 500.
    EXPECT_EQ(m_Home.Children().Count(), 499);
    pool.Release(item);
    EXPECT_FALSE(item.Owner().IsActive());
    EXPECT_EQ(m_Home.Children().Count(), 500);
}

TEST_F(PoolTest, PoolsByPath)
{
    const Engine::TestFolder folder;
    // The content folder is set for the whole program, so the old root is kept and put back at the
    // end.
    const std::string content = Engine::ContentFolder().Root();
    Engine::SetContentFolder(folder.Path);
    Engine::ContentFolder().Write("Templates/Coin.json", R"({"PoolableGameObject": {}})");

    m_Home.Add<GameObjectPool>();
    EXPECT_EQ(PoolableGameObjectFactory::GetInstance<PoolableGameObject>("Missing"), nullptr);
    auto* coin = PoolableGameObjectFactory::GetInstance<PoolableGameObject>("Coin", m_Field, glm::vec3(1, 2, 0));
    ASSERT_TRUE(coin);
    EXPECT_EQ(coin->Owner().GetPlace().LocalPosition(), glm::vec3(1, 2, 0));
    // Hands the coin back to the pool instead of destroying it, so the next request for this path
    // returns the same object.
    coin->_destroy();
    EXPECT_EQ(coin->Owner().Parent(), &m_Home);
    EXPECT_EQ(PoolableGameObjectFactory::GetInstance<PoolableGameObject>("Coin"), coin);
    EXPECT_NE(PoolableGameObjectFactory::GetInstance<PoolableGameObject>("Coin"), coin);

    Engine::SetContentFolder(content);
}

class SparkCache : public ObjectCache<int, Spark>
{
public:
    int Made = 0;

protected:
    void OnNewInstance(const int& name, Spark& newInstance) override { Made++; }
};

TEST_F(PoolTest, CachesCopiesByKey)
{
    SparkCache cache;
    cache.Initialize("Cache", true, false, true);
    cache.Allocate(1, m_Prefab, 5, false);
    // Without the last flag, a request for 5 is met by the 5 already there. With it, the next call
    // adds 5 more, which makes 10.
    cache.Allocate(1, m_Prefab, 5, false);
    EXPECT_EQ(cache.Count(1), 5);
    cache.Allocate(1, m_Prefab, 5, true);
    EXPECT_EQ(cache.Count(1), 10);
    Spark& spark = cache.Get(1);
    EXPECT_TRUE(spark.Owner().IsActive());
    cache.Return(1, spark, true);
    EXPECT_EQ(cache.Count(1), 10);
    EXPECT_EQ(cache.Made, 10);
    EXPECT_THROW(cache.Get(2), std::out_of_range);
}

TEST(PoolFastTest, TakesBackWhatItHandedOut)
{
    struct Shot : PoolObject
    {
        void Clean() override { Cleaned++; }
        int Cleaned = 0;
    };
    PoolFast<Shot> pool(1, 0);
    Shot& shot = pool.GetInstance();
    EXPECT_THROW(pool.GetInstance(), std::length_error);
    pool.SetToPool(shot);
    // With room for one object, the pool must neither clean nor store the same shot twice.
    pool.SetToPool(shot);
    EXPECT_EQ(shot.Cleaned, 1);
    EXPECT_EQ(&pool.GetInstance(), &shot);
}

}
