#pragma once

#include <functional>
#include <string>
#include <type_traits>
#include <typeinfo>

namespace Engine
{

struct ValueType;

/// How content gets things by path that are no assets: pictures, materials. Fields of the very type that the function
/// returns are filled by it. One line in the source file of the room that has them:
///     const ContentSource g_Source(&Sprite::Load, &Sprite::Exists);
class ContentSource
{
public:
    template <class Load>
    explicit ContentSource(Load load, std::function<bool(const std::string& path)> exists = {})
    {
        using Pointer = std::invoke_result_t<Load, const std::string&>;
        Enter(typeid(Pointer), [load, exists](const std::string& path, void* field) {
            if (exists && !exists(path))
                return false;
            auto& pointer = *static_cast<Pointer*>(field);
            pointer = load(path);
            return pointer != nullptr;
        });
    }

    using Function = std::function<bool(const std::string& path, void* field)>;
    /// None when things of that type are assets.
    static const Function* For(const ValueType& type);

private:
    static void Enter(const std::type_info& pointer, Function function);
};

}
