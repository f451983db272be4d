#pragma once

#include <stdexcept>
#include <unordered_map>

#include <boost/describe/class.hpp>

#include "Engine/Content/Asset.h"
#include "Engine/Objects/Component.h"

namespace Orlamet
{

/// Gives the assets of its list by name, wherever the game is. The newest loader replaces the one before.
class ScriptableObjectLoader final : public Engine::Component
{
public:
    /// None before the first one is created.
    static ScriptableObjectLoader* Instance() { return s_Instance.Get(); }

    /// Throws when the name is missing or belongs to an asset of another class.
    template <class T>
    const T& Get(const std::string& name) const
    {
        return dynamic_cast<const T&>(Find(name));
    }
    template <class T>
    std::vector<const T*> GetAll() const
    {
        std::vector<const T*> all;
        for (const Engine::Asset* asset : RuntimeScriptableObjects)
            if (const T* found = dynamic_cast<const T*>(asset))
                all.push_back(found);
        return all;
    }

private:
    void Created() override;
    const Engine::Asset& Find(const std::string& name) const;

    static inline Engine::Ref<ScriptableObjectLoader> s_Instance;

    std::vector<const Engine::Asset*> RuntimeScriptableObjects;
    std::unordered_map<std::string, const Engine::Asset*> m_Objects;

    BOOST_DESCRIBE_CLASS(ScriptableObjectLoader, (Engine::Component), (), (), (RuntimeScriptableObjects))
};

}
