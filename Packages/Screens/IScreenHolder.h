#pragma once

#include "Engine/Types/Type.h"
#include "Engine/UI/UIPlace.h"
#include "Packages/Screens/ScreenId.h"
#include "Packages/Screens/ScreenOperation.h"

namespace Orlamet
{

/// Hears whether all screens on the stack are transparent, so that what lies behind them is seen.
class IScreenTransparency
{
public:
    virtual ~IScreenTransparency() = default;
    virtual void SetTransparency(bool transparent) = 0;
};

/// The stack of screens and popups. Requests return at once and are carried out one after the other, in the order of
/// their coming; meanwhile the game takes no input. Each class has one screen, which is kept when it is closed.
///     holder->Show(ShopScreen::ID);
///     co_await holder->Show(GenericVardunPopup::ID, data).WaitForHide();
class IScreenHolder
{
public:
    virtual ~IScreenHolder() = default;

    /// Where the screens are.
    virtual Engine::UIPlace& GetTransform() const = 0;

    /// None when it is not there.
    template <class TScreen>
    TScreen* GetOnStack(bool onlyTopPosition) const
    {
        return dynamic_cast<TScreen*>(FindOnStack(Engine::TypeOf<TScreen>(), onlyTopPosition));
    }
    /// None when the stack is empty.
    virtual Screen* GetTopOnStack() const = 0;
    /// The classes of what lies on the stack, or is about to come on top of it, from the top.
    virtual std::vector<const Engine::Type*> GetStackToBe() const = 0;

    /// Brings the screen to the top, also from below others. When it is on top already, it stays as it is. Without
    /// `addOnTop` it comes directly under the top, unless it is somewhere on the stack.
    template <class TScreen>
    ScreenOperation<TScreen> Show(ScreenId<TScreen> id, bool addOnTop = true)
    {
        return ScreenOperation<TScreen>(ShowScreen(Engine::TypeOf<TScreen>(), nullptr, addOnTop));
    }
    /// Of several requests that wait for the same screen, the latest data count.
    template <class TScreen, class TData1>
    ScreenOperation<TScreen> Show(ScreenId<TScreen, TData1> id, std::type_identity_t<TData1> data1,
                                  bool addOnTop = true)
    {
        return ScreenOperation<TScreen>(
            ShowScreen(Engine::TypeOf<TScreen>(), std::make_unique<ScreenData<TData1>>(std::move(data1)), addOnTop));
    }

    /// Nothing happens when the screen is not there or refuses to go. The last one on the stack stays.
    virtual CloseScreenOperation Close(const Engine::Type& screenType) = 0;
    template <class TScreen, class... TData>
    CloseScreenOperation Close(ScreenId<TScreen, TData...> id)
    {
        return Close(Engine::TypeOf<TScreen>());
    }
    /// Closes every screen above this one; with `fast` only the top one fades out.
    virtual CloseScreenOperation CloseUntil(const Engine::Type& screenType, bool fast = true) = 0;
    template <class TScreen, class... TData>
    CloseScreenOperation CloseUntil(ScreenId<TScreen, TData...> id, bool fast = true)
    {
        return CloseUntil(Engine::TypeOf<TScreen>(), fast);
    }

    /// The stack stays as it is for so long, in real time; what is asked for meanwhile comes afterwards.
    virtual void Hold(float seconds) = 0;

    /// Whether the back key closes the top screen.
    virtual void SetBackAction(bool enabled) = 0;

    /// The receiver is told the present state at once.
    virtual void RegisterTransparency(IScreenTransparency& receiver) = 0;
    virtual void UnregisterTransparency(IScreenTransparency& receiver) = 0;

protected:
    virtual Screen* FindOnStack(const Engine::Type& screenType, bool onlyTopPosition) const = 0;
    virtual ScreenOperationBase ShowScreen(const Engine::Type& screenType, std::unique_ptr<IScreenData> data,
                                           bool addOnTop) = 0;
};

}
