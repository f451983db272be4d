#pragma once

#include <memory>
#include <string>
#include <tuple>
#include <vector>

#include "Game/Core/CommandCategories.h"
#include "Packages/Commands/Command.h"
#include "Packages/Screens/IScreenHolder.h"

namespace Vardun
{

class IScreenHolderLocator;

/// What a screen command waits for before the next command may run.
enum class ScreenWait
{
    Show,
    Hide
};

/// What all screen commands share, whatever their screen.
class ShowScreenCommandBase : public Orlamet::Command
{
public:
    /// "ShowRateUsPopupCommand - RateUsPopup"
    std::string CMDName() const override;

protected:
    ShowScreenCommandBase(const Engine::Type& screen, int priority, const std::vector<CommandCategories>& categories,
                          std::shared_ptr<Orlamet::Condition> condition, bool repeatable, bool blocking,
                          bool important);

    /// Who overrides it calls this one, too.
    void OnSetContexts(Orlamet::ILocator& locator) override;
    Engine::Task<> OnExecute() override;
    /// The command ends with it. A failure is logged and lets the next command run.
    virtual Engine::Task<> ShowScreen() = 0;

    Orlamet::IScreenHolder& Screens() const;

private:
    const Engine::Type& m_Screen;
    IScreenHolderLocator* m_ScreenHolderLocator = nullptr;
};

/// Puts a screen on top of the others, with data if it takes some, and waits until it is there or has gone again:
///     std::make_shared<ShowScreenCommand<CreditsPopup>>(CreditsPopup::ID, ScreenWait::Hide, 20,
///                                                       std::vector{EnterMainScreen}, condition);
/// A command that has more to do derives from it and overrides `ShowScreen`.
template <class TScreen, class... TData>
class ShowScreenCommand : public ShowScreenCommandBase
{
public:
    ShowScreenCommand(Orlamet::ScreenId<TScreen, TData...>, TData... data, ScreenWait wait, int priority,
                      const std::vector<CommandCategories>& categories, std::shared_ptr<Orlamet::Condition> condition,
                      bool repeatable = false, bool blocking = false, bool important = true)
        : ShowScreenCommandBase(Engine::TypeOf<TScreen>(), priority, categories, std::move(condition), repeatable,
                                blocking, important),
          m_Data(std::move(data)...), m_Wait(wait)
    {
    }

protected:
    /// For those that override `ShowScreen`.
    ShowScreenCommand(int priority, const std::vector<CommandCategories>& categories,
                      std::shared_ptr<Orlamet::Condition> condition, bool repeatable = false, bool blocking = false,
                      bool important = true)
        : ShowScreenCommandBase(Engine::TypeOf<TScreen>(), priority, categories, std::move(condition), repeatable,
                                blocking, important)
    {
    }

    Engine::Task<> ShowScreen() override
    {
        if constexpr (!std::is_same_v<std::remove_const_t<decltype(TScreen::ID)>, Orlamet::ScreenId<TScreen, TData...>>)
            throw std::logic_error(CMDName() + " has no data for its screen");
        else
        {
            const auto show = [this](const TData&... data) { return Screens().Show(TScreen::ID, data...); };
            const Orlamet::ScreenOperation<TScreen> operation = std::apply(show, m_Data);
            if (m_Wait == ScreenWait::Show)
                co_await operation.WaitForShow();
            else if (m_Wait == ScreenWait::Hide)
                co_await operation.WaitForHide();
            else
                throw std::invalid_argument("Unknown wait state " + std::to_string(static_cast<int>(m_Wait)));
        }
    }

    std::tuple<TData...> m_Data;

private:
    ScreenWait m_Wait = ScreenWait::Show;
};

}
