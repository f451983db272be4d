#pragma once

#include <memory>
#include <vector>

#include "Engine/Numbers/OrderedMap.h"

namespace Engine
{
class SceneObject;
class Type;
}

namespace Orlamet::Legacy
{

/// The template of each class of views; none where it is missing.
using ScreenPrefabs = Engine::OrderedMap<const Engine::Type*, const Engine::SceneObject*>;

class IScreenLoader
{
public:
    virtual ~IScreenLoader() = default;
    virtual ScreenPrefabs GetScreenPrefabs() const = 0;
};

/// Finds every class of the program that has a ViewAttribute.
class ProjectAssemblyScreenLoader final : public IScreenLoader
{
public:
    /// By their `LoadOrder`.
    static std::vector<const Engine::Type*> GetScreenTypes();
    ScreenPrefabs GetScreenPrefabs() const override;
};

}
