#pragma once

#include <memory>
#include <string>

#include <boost/describe/class.hpp>

#include "Engine/Tasks/TaskSource.h"
#include "Engine/Types/ValueType.h"

namespace Engine
{

enum class LinkState
{
    None,
    Loading,
    Loaded,
    Failed
};

/// What content knows of a link, whatever it leads to.
class AssetLinkBase
{
public:
    using DescribedAs = AssetLinkBase;

    const std::string& Path() const { return m_Path; }
    bool HasPath() const { return !m_Path.empty(); }
    /// The type of pointer that the link gives.
    const ValueType& Pointer() const { return m_Pointer(); }

protected:
    using PointerType = const ValueType& (*)();
    AssetLinkBase(PointerType pointer, std::string path) : m_Path(std::move(path)), m_Pointer(pointer) {}

    /// Fills a pointer of the link's type; false, and a log line, when that fails.
    static bool LoadInto(void* pointer, const ValueType& type, const std::string& path);

private:
    std::string m_Path;
    PointerType m_Pointer;

    BOOST_DESCRIBE_CLASS(AssetLinkBase, (), (), (), (m_Path))
};

/// Leads to an asset, a picture, a material or a template (T is one of its components) that is loaded when it is first
/// wanted. In content it is the path alone.
template <class T>
class AssetLink : public AssetLinkBase
{
    static auto Empty()
    {
        if constexpr (std::is_base_of_v<Object, T>)
            return Ref<T>();
        else if constexpr (requires { T::Load(std::string()); })
            return decltype(T::Load(std::string()))();
        else
            return static_cast<const T*>(nullptr);
    }

public:
    /// A Ref to a template's component, a material's std::shared_ptr, else `const T*`.
    using Result = decltype(Empty());

    explicit AssetLink(std::string path = {}) : AssetLinkBase(&ValueTypeOf<Result>, std::move(path)) {}

    LinkState State() const { return m_Work->State; }
    /// None until it is loaded.
    Result Get() const { return m_Work->Loaded; }

    /// Ends in a later turn, with none when it fails. Who comes meanwhile waits for the same work; what has failed is
    /// not tried again.
    Task<Result> Load() const { return Load(m_Work, Path()); }
    /// To be called once for each `Load`; the last one lets the thing go.
    void Release() const
    {
        m_Work->Users--;
        m_Work->LetGo();
    }

private:
    struct Work
    {
        LinkState State = LinkState::None;
        int Users = 0;
        Result Loaded = Empty();
        TaskSource<> Done;

        /// Nobody uses it any more.
        void LetGo()
        {
            if (Users <= 0 && State == LinkState::Loaded)
                *this = Work();
        }
    };

    static Task<Result> Load(std::shared_ptr<Work> work, std::string path)
    {
        work->Users++;
        if (work->State == LinkState::None)
        {
            work->State = LinkState::Loading;
            co_await NextTurn();
            const bool isLoaded = LoadInto(&work->Loaded, ValueTypeOf<Result>(), path);
            work->State = isLoaded ? LinkState::Loaded : LinkState::Failed;
            work->Done.Complete();
            work->LetGo(); // all who waited may have given up meanwhile
        }
        else if (work->State == LinkState::Loading)
            co_await work->Done;
        co_return work->Loaded;
    }

    std::shared_ptr<Work> m_Work = std::make_shared<Work>(); // copies are the same link
};

}
