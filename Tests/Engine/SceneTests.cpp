/*
 * Checks the life of scene objects by the trace their hooks leave: components append to one log,
 * and tests step frames and compare the text gathered since the last look. Besides the order of
 * hooks, the tests cover references to destroyed objects, copies, scene changes, places and
 * events. Destroying is put off to the end of a frame, so many checks come in pairs, before and
 * after a step. Frames::Reset ends each scene test and clears away what it left.
 */
#include "Engine/Events/Event.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Objects/Place.h"
#include "Engine/Objects/Scenes.h"
#include "Engine/Types/Describe.h"

#include <gtest/gtest.h>

using namespace Engine;

namespace
{

std::string g_Log;

// Is no component itself, so it lets the tests refer to components and search for them through an
// interface alone.
class INamed
{
public:
    virtual ~INamed() = default;
    virtual std::string Say() const = 0;
};

/// Writes every hook down as its letter and the object's name.
class Witness : public Component, public INamed
{
public:
    Ref<Witness> Friend;
    std::vector<Ref<SceneObject>> Others;
    bool Fails = false;

    void Created() override { Note('C'); }
    void SwitchedOn() override { Note('+'); }
    void SwitchedOff() override { Note('-'); }
    void FirstFrame() override { Note('F'); }
    void EachFrame() override
    {
        // Noted before the throw, so a failing frame still shows up in the log.
        Note('E');
        if (Fails)
            throw std::runtime_error("on purpose");
    }
    void Destroyed() override { Note('D'); }
    void ApplicationPaused(bool paused) override { Note('P'); }
    std::string Say() const override { return "I am " + Owner().Name; }

private:
    void Note(char hook) { g_Log += hook + Owner().Name + ' '; }

    // Lists the two reference fields as public members, so that reflection can find them.
    BOOST_DESCRIBE_CLASS(Witness, (Component), (Friend, Others), (), ())
};

/// Does something when its object goes.
class LastWill : public Component
{
public:
    std::function<void()> AtSwitchOff;
    std::function<void()> AtEnd;

    void SwitchedOff() override { Call(AtSwitchOff); }
    void Destroyed() override { Call(AtEnd); }

private:
    // Skips a will that was not set, as calling an empty std::function throws.
    static void Call(const std::function<void()>& will)
    {
        if (will)
            will();
    }

    BOOST_DESCRIBE_CLASS(LastWill, (Component), (), (), ())
};

/// Makes another in its first frame.
class Forerunner : public Component
{
public:
    bool HasHeir = true;

    void FirstFrame() override { g_Log += "F "; }
    void EachFrame() override
    {
        // The exchange lets this happen once, and the heir is told at once to have none, so the
        // chain ends after two objects.
        if (std::exchange(HasHeir, false))
            MakeObject("Heir").Add<Forerunner>().HasHeir = false;
    }
    void AfterFrame() override { g_Log += "A "; }

private:
    BOOST_DESCRIBE_CLASS(Forerunner, (Component), (), (), ())
};

ENGINE_TYPE(Forerunner);
ENGINE_TYPE(Witness);
ENGINE_TYPE(LastWill);

class SceneTest : public testing::Test
{
protected:
    void SetUp() override { g_Log.clear(); }
    void TearDown() override { Frames::Reset(); }

    // Empties the log as it hands it over, so each comparison sees just the hooks since the last
    // one.
    static std::string Taken() { return std::exchange(g_Log, {}); }

    static Witness& MakeWitness(const std::string& name, SceneObject* parent = nullptr)
    {
        return MakeObject(name, parent).Add<Witness>();
    }

    /// a with the children b and c, active or not from the start.
    static SceneObject& MakeFamily(bool active)
    {
        SceneObject& a = MakeObject("a");
        // Comes before any component is added: under an inactive object no hook runs until it is
        // switched on.
        a.SetActive(active);
        a.Add<Witness>();
        MakeWitness("b", &a);
        MakeWitness("c", &a);
        return a;
    }
};

}

TEST_F(SceneTest, HooksKeepTheirOrder)
{
    SceneObject& a = MakeFamily(false);
    EXPECT_EQ(Taken(), "");
    a.SetActive(true);
    // All are created before the first is switched on, each time parent before children, so a
    // SwitchedOn hook can count on the whole family.
    EXPECT_EQ(Taken(), "Ca Cb Cc +a +b +c ");
    Frames::Step(0.1);
    EXPECT_EQ(Taken(), "Fa Fb Fc Ea Eb Ec ");
    a.Child("b")->SetActive(false);
    a.Child("b")->SetActive(true);
    Frames::Step(0.1);
    // Switching off and on again moves b to the end of the frame order, and FirstFrame does not
    // come twice.
    EXPECT_EQ(Taken(), "-b +b Ea Ec Eb ");
    Frames::Pause(true);
    EXPECT_EQ(Taken(), "Pb Pc Pa ");
    // Both stay alive until the end of the next frame, which is why they still get their E.
    // Destroying c on its own as well as with its parent ends it just once. All are switched off
    // before the first is destroyed.
    Destroy(&a);
    Destroy(a.Child("c"));
    EXPECT_EQ(Taken(), "");
    Frames::Step(0.1);
    EXPECT_EQ(Taken(), "Ea Ec Eb -a -b -c Da Db Dc ");
}

TEST_F(SceneTest, TheFirstFrameComesBeforeAllOthers)
{
    MakeObject("Forerunner").Add<Forerunner>();
    Frames::Step(0.1);
    // The heir is made during EachFrame, too late for its first frame, so it must not get
    // AfterFrame either. In the next step it logs its F before both objects log an A.
    EXPECT_EQ(Taken(), "F A ");
    Frames::Step(0.1);
    EXPECT_EQ(Taken(), "F A A ");
}

TEST_F(SceneTest, AFailingHookStopsNobodyElse)
{
    MakeWitness("a").Fails = true;
    MakeWitness("b");
    Frames::Step(0.1);
    Frames::Step(0.1);
    // The throw from a neither keeps b from its turn nor takes a out of the next frame.
    EXPECT_EQ(Taken(), "Ca +a Cb +b Fa Fb Ea Eb Ea Eb ");
}

TEST_F(SceneTest, ReferencesDieWithTheirObject)
{
    Witness& witness = MakeWitness("a");
    const Ref<INamed> named = static_cast<INamed*>(&witness);
    const Ref<SceneObject> object = &witness.Owner();
    EXPECT_EQ(named->Say(), "I am a");
    Destroy(&witness.Owner());
    EXPECT_TRUE(object && named) << "until the frame ends";
    Frames::Step(0.1);
    EXPECT_FALSE(object || named);
    // Using a dead reference throws instead of touching freed memory.
    EXPECT_THROW(object->Path(), DeadReference);
    MakeWitness("b"); // takes the old one's slot
    EXPECT_FALSE(named);
}

TEST_F(SceneTest, ACopysReferencesPointIntoTheCopy)
{
    SceneObject& a = MakeFamily(true);
    Witness& outside = MakeWitness("outside");
    // Sets up both kinds of reference: those within the family must lead to the copied objects,
    // those to the outsider must stay as they are. The list mixes the two.
    a.Get<Witness>()->Friend = a.Child("c")->Get<Witness>();
    a.Child("b")->Get<Witness>()->Friend = &outside;
    a.Child("b")->Get<Witness>()->Others = {&a, &outside.Owner()};
    Taken();

    // As the copy starts inactive, its references can be checked before any of its hooks has run.
    Witness& copy = MakeCopy(*a.Get<Witness>(), nullptr, Keep::LocalPlace, Copied::Inactive);
    EXPECT_EQ(Taken(), "");
    EXPECT_EQ(copy.Friend, copy.Owner().Child("c")->Get<Witness>());
    const Witness& b = *copy.Owner().Child("b")->Get<Witness>();
    EXPECT_EQ(b.Friend, &outside);
    EXPECT_EQ(b.Others[0], &copy.Owner());
    EXPECT_EQ(b.Others[1], &outside.Owner());
    copy.Owner().SetActive(true);
    EXPECT_EQ(Taken(), "Ca Cb Cc +a +b +c ");

    SceneObject& model = MakeTemplateCopy(a);
    EXPECT_TRUE(model.IsTemplate());
    EXPECT_EQ(Taken(), "") << "no hook runs in a template";
    MakeCopy(model);
    EXPECT_EQ(Taken(), "Ca Cb Cc +a +b +c ");
    Destroy(&model);
    Frames::Step(0.1);
}

TEST_F(SceneTest, ScenesGoBeforeNewOnesComeAndSurvivorsStay)
{
    MakeWitness("old");
    Scenes::SurviveScenes(MakeWitness("survivor").Owner());
    Taken();
    Scenes::ReplaceByEmpty("Next");
    // The survivor logs nothing, and is still the one object found through the interface.
    EXPECT_EQ(Taken(), "-old Dold ");
    EXPECT_EQ(Scenes::AllOf<INamed>().size(), 1u);
    EXPECT_EQ(Scenes::Active().Name(), "Next");
    Frames::Reset();
    EXPECT_EQ(Taken(), "-survivor Dsurvivor ");
}

TEST_F(SceneTest, LastHooksMayTakeThingsOutAndMakeNewOnes)
{
    SceneObject& pool = MakeObject("pool");
    SceneObject& list = MakeObject("list");
    SceneObject& row = MakeWitness("row").Owner();
    row.SetParent(&list);
    auto& will = list.Add<LastWill>();
    // The row leaves the list while the list is being switched off, so it escapes the destruction
    // that was meant for all children. The object made in the last hook gets a parent that is
    // already going, and none of its hooks run.
    will.AtSwitchOff = [&] { row.SetParent(&pool); };
    will.AtEnd = [&] { MakeObject("late", &list).Add<Witness>(); };
    Taken();
    Destroy(&list);
    Frames::Step(0.1);
    EXPECT_EQ(Taken(), "Frow Erow ") << "the row lives on and never stopped, what came late never did";
    Frames::Step(0.1);
    EXPECT_EQ(Taken(), "Erow ");

    pool.Add<LastWill>().AtEnd = [&] { MakeWitness("heir"); };
    Scenes::ReplaceByEmpty("Next");
    // The heir is made in the pool's Destroyed, which comes before that of its child row. It
    // already belongs to the next scene, so it lives on and has its first frame there.
    EXPECT_EQ(Taken(), "-row Cheir +heir Drow ");
    Frames::Step(0.1);
    EXPECT_EQ(Taken(), "Fheir Eheir ");
    EXPECT_EQ(Scenes::AllOf<Witness>().size(), 1u);
}

TEST_F(SceneTest, WhoQuitsDoesNotBeginAnew)
{
    bool hasBegun = false;
    Frames::Restart([&] { hasBegun = true; });
    // The restart waits for the next frame, and quitting before then cancels it.
    Frames::Quit();
    Frames::Step(0.1);
    EXPECT_TRUE(Frames::IsQuitting());
    EXPECT_FALSE(hasBegun);
}

TEST_F(SceneTest, PlacesFollowTheirParents)
{
    Place& parent = MakeObject("parent").GetPlace();
    Place& child = MakeObject("child", &parent.Owner()).GetPlace();
    parent.SetLocalPosition({10.0f, 0.0f, 0.0f});
    parent.SetLocalTurn(90.0f);
    parent.SetLocalScale(2.0f);
    child.SetLocalPosition({1.0f, 0.0f, 0.0f});
    // The child's offset (1, 0) is doubled to (2, 0), turned by 90 degrees to (0, 2) and moved to
    // (10, 2).
    EXPECT_NEAR(child.Position().x, 10.0f, 1e-4f);
    EXPECT_NEAR(child.Position().y, 2.0f, 1e-4f);
    EXPECT_NEAR(child.Turn(), 90.0f, 1e-3f);
    // Back the other way: (10, 4) lies (0, 2) from the child, which turns to (2, 0) and halves to
    // (1, 0).
    EXPECT_NEAR(child.ToLocal({10.0f, 4.0f, 0.0f}).x, 1.0f, 1e-4f);

    child.Owner().SetParent(nullptr, Keep::WorldPlace);
    EXPECT_NEAR(child.Position().y, 2.0f, 1e-4f);
    // Without its parent the child must carry the scale of 2 itself to look the same.
    EXPECT_NEAR(child.LocalScale().x, 2.0f, 1e-4f);
    child.Owner().SetParent(&parent.Owner(), Keep::WorldPlace);
    EXPECT_NEAR(child.LocalPosition().x, 1.0f, 1e-4f);
    // A scale of zero has no inverse, so the way back must avoid dividing by it.
    parent.SetLocalScale(0.0f);
    EXPECT_FALSE(std::isnan(child.ToLocal({1.0f, 1.0f, 0.0f}).x));
}

TEST_F(SceneTest, EventsSurviveChangesWhileTheyAreCalled)
{
    struct Listener
    {
        Event<int>& Source;
        Listener* Neighbour;
        int Heard = 0;
        void Hear(int value)
        {
            Heard += value;
            Source.Remove(this, &Listener::Hear);
            if (Neighbour)
                Source.Remove(Neighbour, &Listener::Hear);
            // Added during the call, so it is first heard in the next one: Heard stays 1 now and
            // becomes 101 then.
            Source.Add(this, &Listener::HearNothing);
        }
        void HearNothing() { Heard += 100; }
    };
    Event<int> event;
    Listener second{event, nullptr};
    Listener first{event, &second};
    event.Add(&first, &Listener::Hear);
    event.Add(&second, &Listener::Hear);
    event(1);
    EXPECT_EQ(first.Heard, 1);
    EXPECT_EQ(second.Heard, 1) << "removed during the call, so still called";
    event(1);
    EXPECT_EQ(first.Heard, 101);
    EXPECT_EQ(event.Count(), 2);
}

TEST_F(SceneTest, AnEventForgetsTheDestroyedAndGoesOnAfterFailures)
{
    Event<> event;
    Witness& a = MakeWitness("a");
    int calls = 0;
    event.Add(&a, [&] { calls++; });
    event.Add([] { throw std::runtime_error("on purpose"); });
    event.Add([&] { calls += 10; });
    event();
    // 1 from the first and 10 from the third, although the second throws between them.
    EXPECT_EQ(calls, 11);
    // This call stops at the failure: the first listener makes it 12 and the third is not reached.
    // With a destroyed, the last call adds 10 alone, which gives 22.
    EXPECT_THROW(event.CallStrictly(), std::runtime_error);
    Destroy(&a.Owner());
    Frames::Step(0.1);
    event();
    EXPECT_EQ(calls, 22);
}
