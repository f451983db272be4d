#pragma once

#include "Packages/Screens/Screen.h"
#include "Packages/Screens/ScreenId.h"

namespace Orlamet
{

/// What every screen class derives from: `class ShopScreen : public Orlamet::ScreenView<ShopScreen>`, or with the type
/// of what it shows: `class MapScreen : public Orlamet::ScreenView<MapScreen, MapScreenData>`. In its description, the
/// screen calls this base `View`. It is shown by its ID:
///     co_await holder->Show(MapScreen::ID, data).WaitForHide();
template <class TScreen, class... TData>
class ScreenView;

template <class TScreen>
class ScreenView<TScreen> : public Screen
{
public:
    using View = ScreenView;
    static constexpr ScreenId<TScreen> ID{};

    Engine::Task<> SetupBeforeShow(IScreenData* data) final
    {
        m_ScreenOnStack = true;
        return OnSetupBeforeShow();
    }

protected:
    virtual Engine::Task<> OnSetupBeforeShow() { return {}; }

private:
    BOOST_DESCRIBE_CLASS(ScreenView, (Screen), (), (), ())
};

template <class TScreen, class TData1>
class ScreenView<TScreen, TData1> : public Screen
{
public:
    using View = ScreenView;
    static constexpr ScreenId<TScreen, TData1> ID{};

    Engine::Task<> SetupBeforeShow(IScreenData* data) final
    {
        m_ScreenOnStack = true;
        return OnSetupBeforeShow(dynamic_cast<ScreenData<TData1>&>(*data).Data1);
    }

protected:
    /// The screen keeps what it needs of the data.
    virtual Engine::Task<> OnSetupBeforeShow(TData1 data1) = 0;

private:
    BOOST_DESCRIBE_CLASS(ScreenView, (Screen), (), (), ())
};

}
