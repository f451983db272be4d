/*
 * Drives a stack of screens through showing, covering, closing, failing and being torn down, and
 * compares what happened with an expected diary. Pages, widgets and the stack's own hooks write to
 * one shared Book, so the diary also proves the order between them. Static wishes tell each page
 * class how long its steps last and where it fails, and have to be set before the step they
 * concern. Requests without pauses are carried out inside the call; otherwise the tests step
 * frames. What is visible is read from the active children of the canvas root.
 */
#include "Packages/Screens/ScreenHolder.h"

#include <functional>

#include "Engine/Debug/Logger.h"
#include "Engine/Objects/Scenes.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Sheet.h"
#include "Packages/Screens/CloseButtonWidget.h"
#include "Packages/Screens/IScreenBackground.h"
#include "Packages/Screens/IWidgetProvider.h"
#include "Packages/Screens/ScreenLoadingOverlay.h"
#include "Packages/Screens/ScreenView.h"
#include "Tests/Engine/CanvasTest.h"

using namespace Engine;
using namespace Orlamet;
using testing::ElementsAre;
using testing::IsEmpty;

namespace
{

// Reading empties the diary, so each expectation covers what was written since the last Read.
struct Book
{
    std::vector<std::string> Diary;

    std::string Read()
    {
        std::string all;
        for (const std::string& line : std::exchange(Diary, {}))
            all += (all.empty() ? "" : ", ") + line;
        return all;
    }
};

/// What a test wants of the screens of a class.
struct Wishes
{
    bool IsTransparent = false;
    bool StaysOpen = false;
    int FadeFrames = 0;
    int LoadFrames = 0;
    int SetupFrames = 0;
    // Compared with the step's own name, so a name that no step uses makes nothing fail.
    std::string FailsAt; // "load", "initialize", "setup", "show", "fade in", "fade out", "hide"
};

// Each letter makes a separate class with its own static wishes, so a test can set them before a
// screen of that class exists. They outlive the screens and the test, which is why SetUp clears
// them.
template <char Letter>
class Page final : public ScreenView<Page<Letter>, std::string>, public IInitializable<Book>
{
    using Base = ScreenView<Page<Letter>, std::string>;

public:
    static inline Wishes Wanted;

    void Initialize(Book& book) override
    {
        m_Book = &book;
        Note("initialize");
    }
    void DeInitialize() override { Note("end"); }
    bool OnCanHideScreen(bool isTopScreen) override { return !Wanted.StaysOpen; }

    std::string Text;

private:
    // Writes first and throws afterwards, so a step that fails still appears in the diary.
    void Note(const std::string& what)
    {
        // The brackets matter: they make a string first, to which the letter is added. Without
        // them, the letter would be added to a pointer as a number.
        m_Book->Diary.push_back(Letter + (" " + what));
        if (Wanted.FailsAt == what)
            throw std::runtime_error("No " + what);
    }
    // The text comes by value because the coroutine may pause before it stores it, when the
    // caller's string could be gone.
    Task<> OnSetupBeforeShow(std::string text) override
    {
        for (int i = 0; i < Wanted.SetupFrames; i++)
            co_await NextFrame();
        Text = text;
        Note("setup");
    }
    void OnShow(bool isOnTop) override { Note(isOnTop ? "show" : "show below"); }
    Task<> OnFadeIn() override { return Fade("fade in"); }
    Task<> OnFadeOut() override { return Fade("fade out"); }
    // Fades leave no line in the diary, so expected texts do not mention them. A fade that is to
    // fail does so after its frames have passed.
    Task<> Fade(std::string what)
    {
        for (int i = 0; i < Wanted.FadeFrames; i++)
            co_await NextFrame();
        if (Wanted.FailsAt == what)
            throw std::runtime_error("No " + what);
    }
    void OnHide(bool stayOnStack, bool isOnTop) override { Note(stayOnStack ? "cover" : "hide"); }

    Book* m_Book = nullptr;

    BOOST_DESCRIBE_CLASS(Page, (Base), (), (), ())
};
using A = Page<'A'>;
using B = Page<'B'>;
using C = Page<'C'>;
using D = Page<'D'>;
ENGINE_TYPE(A);
ENGINE_TYPE(B);
ENGINE_TYPE(C);
ENGINE_TYPE(D);

// Builds screens in code instead of loading them. It obeys the wishes for loading and takes any
// name other than A, B or C for D.
class Printer final : public IScreenLoader
{
public:
    Task<Screen*> LoadScreen(const Type& screenType, SceneObject& parent) override
    {
        // A copy, so changes that a test makes during the pauses do not affect a load under way.
        const Wishes wishes = screenType.Name() == "A"   ? A::Wanted
                              : screenType.Name() == "B" ? B::Wanted
                              : screenType.Name() == "C" ? C::Wanted
                                                         : D::Wanted;
        const Ref<SceneObject> place = &parent;
        for (int i = 0; i < wishes.LoadFrames; i++)
            co_await NextFrame();
        // Failing to load is reported by a null screen, not by an exception.
        if (wishes.FailsAt == "load")
            co_return nullptr;
        SceneObject& object = MakeObject(std::string(screenType.Name()), &*place);
        // Inactive, so a screen that is loaded but not yet shown does not count in Seen.
        object.SetActive(false);
        object.Add<UIPlace>();
        auto& screen = static_cast<Screen&>(object.Add(screenType));
        // A page has several bases, so a Screen pointer need not be the start of the object. The
        // cast to void gives the address of the whole object, which the field lookup works from.
        void* whole = dynamic_cast<void*>(&screen);
        *static_cast<bool*>(screenType.FindField("m_IsTransparentScreen")->In(whole)) = wishes.IsTransparent;
        co_return &screen;
    }
    void UnloadScreen(Screen& screen) override { Destroy(&screen.Owner()); }
};

// Turns the hooks of the holder into diary lines and makes SetLoadingOverlay reachable for the
// tests.
class Stack final : public ScreenHolder<Book>
{
public:
    void Begin(Book& book)
    {
        m_Book = &book;
        SetUp(book, std::make_unique<Printer>());
    }
    using ScreenHolderBase::SetLoadingOverlay;

private:
    void OnCloseLastScreen() override { m_Book->Diary.push_back("last"); }
    void OnTopScreenChanged(const Type* from, const Type& to) override
    {
        // There is no previous screen at the first show, which gives "->A"; later changes read
        // like "A>B".
        m_Book->Diary.push_back((from ? std::string(from->Name()) : "-") + ">" + std::string(to.Name()));
    }
    void OnScreenClosed(const Type& closed, const Type& top) override
    {
        m_Book->Diary.push_back(std::string(closed.Name()) + " closed under " + std::string(top.Name()));
    }

    Book* m_Book = nullptr;

    BOOST_DESCRIBE_CLASS(Stack, (ScreenHolder<Book>), (), (), ())
};
ENGINE_TYPE(Stack);

class ScreenHolderTest : public CanvasTest
{
protected:
    void SetUp() override
    {
        CanvasTest::SetUp();
        // The wishes are static and would otherwise carry over from the test before.
        A::Wanted = B::Wanted = C::Wanted = D::Wanted = {};
        SceneObject& object = MakeObject("Stack");
        Stack& stack = object.Add<Stack>();
        const Field* root = stack.GetType().FindField("m_ScreenRootTransform");
        // The root is a field of the holder that is reached by its name, and it is linked before
        // Begin sets the holder up.
        root->Value->LinkTo(root->In(dynamic_cast<void*>(&stack)), &CanvasTest::Root->GetPlace());
        stack.Begin(Book);
        Holder = &stack;
    }

    void Open(auto... ids)
    {
        (Holder->Show(ids, "text"), ...);
        // Thirty frames outlast the pauses that the tests ask for, and the Read after them throws
        // away the lines written while opening.
        Frame(30);
        Book.Read();
    }
    /// In drawing order.
    std::string Seen() const
    {
        std::string all;
        for (SceneObject* object : CanvasTest::Root->Children())
            if (object->IsActive())
                all += object->Name;
        return all;
    }

    ::Book Book;
    Ref<Stack> Holder;
};

TEST_F(ScreenHolderTest, LeadsScreensThroughTheirLife)
{
    Holder->Show(A::ID, "first");
    // No wish asks for a pause here, so the whole show is over when the call returns and no frame
    // has to be stepped.
    EXPECT_EQ(Book.Read(), "A initialize, A setup, A show, ->A");
    Holder->Show(B::ID, "second");
    EXPECT_EQ(Book.Read(), "B initialize, B setup, B show, A cover, A>B");
    EXPECT_EQ(Holder->GetOnStack<B>(true)->Text, "second");
    EXPECT_EQ(Holder->GetOnStack<A>(true), nullptr);
    EXPECT_EQ(Holder->GetTopOnStack(), Holder->GetOnStack<B>(false));
    EXPECT_EQ(Seen(), "B");

    Holder->Close(B::ID);
    EXPECT_EQ(Book.Read(), "A show, B hide, B>A, B closed under A");
    Holder->Close(A::ID);
    // The last screen is not hidden: the holder reports it and leaves it on top, so showing A
    // again changes nothing.
    EXPECT_EQ(Book.Read(), "last");
    Holder->Show(A::ID, "again");
    EXPECT_EQ(Book.Read(), "") << "is on top already";

    // Directly under the top: seen only through a transparent one, and no change of the top.
    Holder->Show(C::ID, "below", false);
    EXPECT_EQ(Book.Read(), "C initialize, C setup, C show below, C cover");
    Holder->Show(B::ID, "third");
    EXPECT_EQ(Book.Read(), "B setup, B show, A cover, A>B") << "it is kept, not made again";
    // The stack is C, A, B from bottom to top. Showing A moves it up from the middle and gives C,
    // B, A.
    Holder->Show(A::ID, "from the middle");
    EXPECT_EQ(Book.Read(), "A setup, A show, B cover, B>A");
    Holder->Show(C::ID, "the first one");
    // C lies at the bottom, and asking for it there does not bring it to the top.
    EXPECT_EQ(Holder->GetTopOnStack()->Owner().Name, "A");
}

TEST_F(ScreenHolderTest, ShowsWhatLiesBelowTransparentScreens)
{
    B::Wanted.IsTransparent = C::Wanted.IsTransparent = true;
    C::Wanted.FadeFrames = 3;
    struct Window final : IScreenTransparency
    {
        void SetTransparency(bool transparent) override { Told.push_back(transparent); }
        std::vector<bool> Told;
    } window;
    Holder->RegisterTransparency(window);
    Open(A::ID, B::ID, C::ID);
    EXPECT_EQ(Seen(), "ABC");
    Holder->Close(C::ID);
    EXPECT_EQ(Seen(), "ABC") << "is on top while it fades out";
    Frame(5);
    EXPECT_EQ(Seen(), "AB");
    // D is not transparent, so it hides the three others; without a fade, closing it brings them
    // back at once.
    Open(D::ID);
    EXPECT_EQ(Seen(), "D");
    Holder->Close(D::ID);
    EXPECT_EQ(Seen(), "AB");
    EXPECT_THAT(window.Told, ElementsAre(true, false));
}

TEST_F(ScreenHolderTest, ClosesUntilAScreenIsOnTop)
{
    Open(A::ID, B::ID, C::ID, D::ID);
    Holder->CloseUntil(A::ID);
    // The lower screens go first, still hidden under D, so B and C are not shown on the way. A
    // comes up once, when D leaves.
    EXPECT_EQ(Book.Read(), "B closed under D, C closed under D, A show, D hide, D>A, D closed under A");
    Open(B::ID, C::ID);
    // With false, screens close one by one from the top, and each one below is shown before its
    // own turn comes.
    Holder->CloseUntil(A::ID, false);
    EXPECT_EQ(Book.Read(), "B show, C hide, C>B, C closed under B, A show, B hide, B>A, B closed under A");
    Open(B::ID);
    Holder->CloseUntil(B::ID);
    // B is on top already and C is not on the stack, so neither call closes anything.
    Holder->CloseUntil(C::ID);
    EXPECT_EQ(Book.Read(), "");
}

TEST_F(ScreenHolderTest, CarriesOutTenRequestsOfOneFrameInOrder)
{
    A::Wanted.FadeFrames = B::Wanted.FadeFrames = 2;
    C::Wanted.LoadFrames = 3;
    Holder->Show(A::ID, "1");
    Holder->Show(B::ID, "2");
    Holder->Close(A::ID);
    Holder->Show(C::ID, "3");
    Holder->Close(B::ID);
    Holder->Show(D::ID, "4");
    Holder->CloseUntil(C::ID);
    Holder->Show(A::ID, "5", false);
    Holder->Close(D::ID);
    // Traced from bottom to top, the stack is A; A B; B; B C; C; C D; C. Then A slips in under C,
    // closing D finds nothing to close, and closing A leaves C alone.
    const Task<> last = Holder->Close(A::ID).WaitForFinish();
    // Stops when input is free again, or after 60 frames, so a request that hangs fails the test
    // instead of blocking it.
    for (int i = 0; i < 60 && InputBlock::IsOn(); i++)
        Frame();
    Frame();
    EXPECT_TRUE(last.IsDone()) << "input comes back when all is done, not before";
    EXPECT_EQ(Seen(), "C");
    Holder->Close(C::ID);
    EXPECT_THAT(Book.Diary, testing::Contains("last"));
}

TEST_F(ScreenHolderTest, NothingChangesWhileTheStackIsHeld)
{
    Open(A::ID);
    Holder->Hold(0.5f);
    Holder->Show(B::ID, "later");
    // Twenty frames are still within the half second of the hold, and forty are beyond it. Input
    // stays blocked while the request waits.
    Frame(20);
    EXPECT_EQ(Seen(), "A");
    EXPECT_TRUE(InputBlock::IsOn());
    Frame(20);
    EXPECT_EQ(Seen(), "B");
    EXPECT_FALSE(InputBlock::IsOn());
}

TEST_F(ScreenHolderTest, GivesEachShowItsData)
{
    Open(D::ID);
    // The fade of B keeps the stack busy, so both shows of A have to wait, and the later data must
    // win.
    B::Wanted.FadeFrames = 1;
    Holder->Show(B::ID, "busy");
    Holder->Show(A::ID, "early");
    Holder->Show(A::ID, "late");
    Frame(5);
    EXPECT_EQ(Holder->GetOnStack<A>(true)->Text, "late");

    Holder->CloseUntil(D::ID, false);
    Holder->Show(A::ID, "one");
    // The close between the two shows must not take the data of the second one with it.
    Holder->Close(A::ID);
    Holder->Show(A::ID, "two");
    Frame(10);
    EXPECT_EQ(Holder->GetOnStack<A>(true)->Text, "two");
}

TEST_F(ScreenHolderTest, GoesOnWhenAScreenFails)
{
    struct Case
    {
        const char* FailsAt;
        bool CanFailLater; // when the screen was there before, too
    };
    Open(A::ID);
    // The order matters: loading and initializing happen while B does not exist yet. The first
    // "setup" case then mends B and opens it, so the later cases meet a screen that is kept.
    for (const auto& [failsAt, isKnown] : {Case{"load", false}, Case{"initialize", false}, Case{"setup", false},
                                           Case{"setup", true}, Case{"show", true}, Case{"fade in", true}})
    {
        SCOPED_TRACE(failsAt);
        B::Wanted.FailsAt = failsAt;
        const int errors = Logger::Errors();
        const auto failed = Holder->Show(B::ID, "fails").WaitForHide();
        // Asked for before the failure is dealt with, so it proves that a failed request does not
        // hold up the next one.
        const auto next = Holder->Show(C::ID, "comes all the same").WaitForShow();
        Frame(2);
        EXPECT_TRUE(failed.HasFailed());
        EXPECT_TRUE(next.IsDone());
        EXPECT_FALSE(InputBlock::IsOn());
        EXPECT_EQ(Logger::Errors(), errors + 1);
        EXPECT_EQ(Seen(), "C");
        Holder->Close(C::ID);
        // C closes straight onto A, so the failed B has left no entry on the stack.
        EXPECT_EQ(Seen(), "A");
        if (failsAt == std::string("setup"))
        {
            B::Wanted.FailsAt = "";
            Open(B::ID);
            EXPECT_EQ(Seen(), "B") << "works when it is mended";
            Holder->Close(B::ID);
        }
    }
    EXPECT_EQ(CanvasTest::Root->Children().Count(), 3) << "what could not be used is not left behind";

    // Screens that fail to go are gone all the same.
    for (const char* failsAt : {"fade out", "hide"})
    {
        B::Wanted.FailsAt = "";
        Open(B::ID);
        // Set after B has opened, so that closing is what fails.
        B::Wanted.FailsAt = failsAt;
        const Task<> closed = Holder->Close(B::ID).WaitForFinish();
        Frame();
        // The failure does not reach the one who waits: closing counts as done.
        EXPECT_TRUE(closed.IsDone() && !closed.HasFailed());
        EXPECT_EQ(Seen(), "A");
    }
}

TEST_F(ScreenHolderTest, TellsWhenItIsDone)
{
    Open(A::ID);
    B::Wanted.FadeFrames = 2;
    const auto shown = Holder->Show(B::ID, "").WaitForShow();
    // This second show of B is there to wait for its end, while the first reports when the fade is
    // over.
    const auto hidden = Holder->Show(B::ID, "").WaitForHide();
    Frame();
    // One frame is too short for a fade of two; after three, B counts as shown.
    EXPECT_FALSE(shown.IsDone());
    Frame(2);
    EXPECT_TRUE(shown.IsDone());
    EXPECT_FALSE(hidden.IsDone());
    Open(C::ID);
    EXPECT_FALSE(hidden.IsDone()) << "is only covered";
    B::Wanted.FadeFrames = 0;
    Holder->Close(B::ID);
    // B closes and opens again before the next frame, yet the wait for its end has to notice the
    // gap.
    Holder->Show(B::ID, "");
    Frame();
    EXPECT_TRUE(hidden.IsDone()) << "was gone, if only for a moment";
}

TEST_F(ScreenHolderTest, ListensToTheBackKey)
{
    Open(A::ID, B::ID, C::ID);
    // Set after opening, so it slows down the closing of C by 5 frames. The second strike falls
    // into that time.
    C::Wanted.FadeFrames = 5;
    Strike(Key::Back);
    Strike(Key::Back);
    Frame(10);
    EXPECT_EQ(Seen(), "B") << "while C faded out, the key did nothing";
    B::Wanted.StaysOpen = true;
    Strike(Key::Back);
    EXPECT_EQ(Seen(), "B");
    B::Wanted.StaysOpen = false;
    // From here on the holder leaves the key alone. The first strike closes the tip, and the
    // second must not reach B.
    Holder->SetBackAction(false);
    SceneObject& tip = MakeObject("Tip");
    tip.Add<Sheet>().OnLeave.Add(&tip, [&tip] { tip.SetActive(false); });
    Strike(Key::Back);
    EXPECT_FALSE(tip.IsActive());
    Strike(Key::Back);
    EXPECT_EQ(Seen(), "B");
    Holder->SetBackAction(true);
    Strike(Key::Back);
    // One strike closes B. The other meets A as the last screen, which stays.
    Strike(Key::Back);
    EXPECT_EQ(Seen(), "A");
}

TEST_F(ScreenHolderTest, HidesWhatIsSeenDuringAPause)
{
    B::Wanted.IsTransparent = true;
    Open(B::ID);
    for (const char* expected : {"B cover", "B show"})
    {
        const bool paused = expected == std::string("B cover");
        Holder->ApplicationPause(paused);
        // Each state is announced twice, but the screen must be told once.
        Holder->ApplicationPause(paused);
        EXPECT_EQ(Book.Read(), expected);
    }
    Open(A::ID, C::ID);
    Holder->ApplicationPause(true);
    Holder->ApplicationPause(false);
    // Covered screens know already that they are hidden, so C alone hears of the pause.
    EXPECT_EQ(Book.Read(), "C cover, C show");

    // B is still in its setup when the pause comes, so C remains the screen to be told.
    B::Wanted.SetupFrames = 5;
    Holder->Show(B::ID, "");
    Frame(2);
    Holder->ApplicationPause(true);
    Holder->ApplicationPause(false);
    EXPECT_EQ(Book.Read(), "C cover, C show") << "not the one that is still being set up";
}

TEST_F(ScreenHolderTest, EndsWithItsScene)
{
    // With screens open, one fading out, one loading, one never loaded, and somebody waiting.
    Open(A::ID, B::ID, C::ID);
    C::Wanted.FadeFrames = D::Wanted.LoadFrames = 5;
    const Task<> closed = Holder->Close(C::ID).WaitForFinish();
    const auto shown = Holder->Show(D::ID, "").WaitForShow();
    Frame();
    Book.Read();
    const int errors = Logger::Errors();
    Scenes::ReplaceByEmpty("Next");
    // A was covered, so it ends without another hide. B had come up under the fading C, and both
    // are hidden first. D was not loaded yet and leaves no line.
    EXPECT_EQ(Book.Read(), "B hide, C hide, A end, B end, C end");
    EXPECT_FALSE(InputBlock::IsOn());
    // Ten frames give the abandoned load of D time to run out. Both waits must end as failed
    // instead of hanging.
    Frame(10);
    EXPECT_TRUE(closed.HasFailed() && shown.HasFailed());

    SetUp();
    // Comes after SetUp, which clears the wishes.
    D::Wanted.LoadFrames = 5;
    Open(A::ID, B::ID);
    Holder->Show(D::ID, "");
    Frame();
    // The same end by another way: a reset of the frames instead of a change of scene.
    Frames::Reset();
    EXPECT_EQ(Book.Read(), "B hide, A end, B end");
    EXPECT_EQ(Logger::Errors(), errors);
}

// A background that draws nothing and counts its clean-ups, which tells whether the overlay was
// used.
class Curtain final : public Component, public IScreenBackground
{
public:
    void Init() override {}
    void CleanUp(const Type& screenType) override { TimesCleaned++; }
    Task<> RenderBackground(const Type& screenType) override { return {}; }
    void RenderBackgroundInstant(const Type& screenType) override {}

    int TimesCleaned = 0;

private:
    BOOST_DESCRIBE_CLASS(Curtain, (Component, IScreenBackground), (), (), ())
};
ENGINE_TYPE(Curtain);

TEST_F(ScreenHolderTest, CoversTheScreensWhileOneIsLoaded)
{
    Open(A::ID);
    SceneObject& overlay = MakeObject("Overlay");
    const auto& curtain = overlay.Add<Curtain>();
    Holder->SetLoadingOverlay(overlay.Add<ScreenLoadingOverlay>());
    EXPECT_FALSE(overlay.IsActive());
    B::Wanted.LoadFrames = 3;
    // The cover has to go away whether loading fails or succeeds. As the failed B is not kept, the
    // second round loads it again.
    for (const char* failsAt : {"load", ""})
    {
        B::Wanted.FailsAt = failsAt;
        Holder->Show(B::ID, "");
        // Two frames are inside the 3 that loading takes; with three more it is over.
        Frame(2);
        EXPECT_TRUE(overlay.IsActive());
        Frame(3);
        EXPECT_FALSE(overlay.IsActive());
    }

    const int timesCleaned = curtain.TimesCleaned;
    EXPECT_GT(timesCleaned, 0);
    Holder->Close(B::ID);
    Frame();
    // B was closed but kept, so this show loads nothing and the count of clean-ups must not move.
    Open(B::ID);
    EXPECT_EQ(curtain.TimesCleaned, timesCleaned) << "a screen that is there already needs no cover";
}

// A widget that notes its life in the diary: built, filled, lit, out, broken. Its updates are
// counted instead of noted, as there are too many to spell out.
class Lamp final : public ScreenWidget, public IInitializeWithContextAsync<Book>
{
public:
    Task<> Initialize(Book& book) override
    {
        m_Book = &book;
        m_Book->Diary.push_back("built");
        for (int i = 0; i < Frames; i++)
            co_await NextFrame();
    }
    void DeInitialize() override { m_Book->Diary.push_back("broken"); }

    // Zero makes Initialize finish at once. A copy takes the number from its form, which the test
    // uses to get a slow widget.
    int Frames = 0;

private:
    Task<> OnSetupBeforeShow() override
    {
        m_Book->Diary.push_back("filled");
        co_return;
    }
    void OnShow(bool isOnTop) override { m_Book->Diary.push_back("lit"); }
    void OnHide(bool stayOnStack, bool isOnTop) override { m_Book->Diary.push_back("out"); }
    void OnUpdate(float time, bool isTopScreen) override { Burnt++; }

    Book* m_Book = nullptr;

public:
    int Burnt = 0;

private:
    BOOST_DESCRIBE_CLASS(Lamp, (ScreenWidget), (Frames), (), ())
};
ENGINE_TYPE(Lamp);

TEST_F(ScreenHolderTest, LetsWidgetsLiveWithTheirScreen)
{
    Open(A::ID);
    auto* provider = Holder->Owner().Get<IWidgetProvider>();
    SceneObject& form = MakeObject("Lamp");
    // An inactive form gives an inactive copy, which is built and filled but not lit before the
    // test switches it on.
    form.SetActive(false);
    Lamp& lamp = provider->InstantiateWidget(form.Add<Lamp>(), &Holder->GetOnStack<A>(true)->Owner());
    EXPECT_EQ(Book.Read(), "built, filled") << "is ready at once while the screen is there";
    lamp.Owner().SetActive(true);
    Frame();
    Open(B::ID);
    const int burnt = lamp.Burnt;
    EXPECT_GT(burnt, 0);
    Frame();
    // Under a covered screen, the widget gets no more updates.
    EXPECT_EQ(lamp.Burnt, burnt);
    Holder->Close(B::ID);
    // The lines of the first lighting went with Open, so this starts with B closing: the lamp is
    // lit again right after its screen is shown.
    EXPECT_EQ(Book.Read(), "A show, lit, B hide, B>A, B closed under A");

    form.Get<Lamp>()->Frames = 1;
    const int errors = Logger::Errors();
    const auto slow = provider->InstantiateWidgetAsync(*form.Get<Lamp>(), &lamp.Owner());
    EXPECT_FALSE(slow.IsDone());
    Frame(2);
    EXPECT_TRUE(slow.IsDone());
    EXPECT_EQ(Logger::Errors(), errors);
    // This form needs one frame to be built, which a call that does not wait cannot give it, hence
    // the one error.
    provider->InstantiateWidget(*form.Get<Lamp>(), &lamp.Owner());
    EXPECT_EQ(Logger::Errors(), errors + 1) << "should have been awaited";
    Frame(2);
    Book.Read();
    provider->DestroyWidget(lamp);
    // The two later widgets hang below the lamp, so destroying it ends all three, each put out
    // before it is broken.
    EXPECT_EQ(Book.Read(), "out, broken, out, broken, out, broken");

    SceneObject& cross = MakeObject("Cross");
    cross.Add<Button>();
    SceneObject& screen = Holder->GetOnStack<A>(true)->Owner();
    // Made and destroyed without a frame in between, which must not add an error.
    provider->DestroyWidget(provider->InstantiateWidget(cross.Add<CloseButtonWidget>(), &screen));
    EXPECT_EQ(Logger::Errors(), errors + 1) << "it may go before it was ever shown";
}

}
