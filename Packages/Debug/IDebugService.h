#pragma once

#include <functional>
#include <string_view>

#include "Packages/Services/IService.h"

namespace Orlamet
{

/// The developers' menu, for services that add buttons of their own to it. A shipped game has none: whoever looks it up
/// goes on without.
class IDebugService : public virtual IService
{
public:
    virtual bool IsEnabled() const = 0;
    /// On its main group.
    virtual void ShowScreen() = 0;
    virtual void CloseScreen() = 0;
    /// A button in the named group.
    virtual void RegisterGenericKey(std::string_view group, std::string_view name, std::function<void()> callback) = 0;

    /// The values are kept with the button and passed at every press.
    template <class Callback, class... Values>
        requires(sizeof...(Values) > 0)
    void RegisterGenericKey(std::string_view group, std::string_view name, Callback callback, Values... values)
    {
        RegisterGenericKey(group, name,
                           std::function<void()>([callback = std::move(callback), ... values = std::move(values)] {
                               callback(values...);
                           }));
    }
};

}
