#pragma once

#include <tuple>
#include <utility>

namespace Orlamet
{

/// Names a screen class, and what it is shown with, to the screen holder: `MapScreen::ID`.
template <class TScreen, class... TData>
struct ScreenId
{
};

class IScreenData
{
public:
    virtual ~IScreenData() = default;
};

/// Carries a value from the request to the screen.
template <class TData1, class... TMore>
class ScreenData final : public IScreenData
{
public:
    explicit ScreenData(TData1 data1, TMore... more) : Data1(std::move(data1)), More(std::move(more)...) {}

    TData1 Data1;
    std::tuple<TMore...> More;
};

}
