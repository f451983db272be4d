#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>

#include "Engine/Debug/Logger.h"

namespace Engine
{

/// Makes classes that stored data name, with arguments. One line in the source file of each class:
///     const Factory<Effect, int>::Entry<Stun> g_Stun("StunEffect");
/// and then `Factory<Effect, int>::Make("StunEffect", 3)`.
template <class Base, class... Args>
class Factory
{
public:
    template <class T>
    struct Entry
    {
        explicit Entry(std::string name)
        {
            All()[std::move(name)] = [](Args... args) -> std::unique_ptr<Base> {
                return std::make_unique<T>(std::forward<Args>(args)...);
            };
        }
    };

    /// None, and a log line, for an unknown name.
    static std::unique_ptr<Base> Make(const std::string& name, Args... args)
    {
        const auto found = All().find(name);
        if (found != All().end())
            return found->second(std::forward<Args>(args)...);
        Logger::For("Factory").Error("There is no class \"", name, "\" to be made");
        return nullptr;
    }

private:
    using Function = std::unique_ptr<Base> (*)(Args...);

    static std::unordered_map<std::string, Function>& All()
    {
        static auto* all = new std::unordered_map<std::string, Function>(); // filled before main
        return *all;
    }
};

}
