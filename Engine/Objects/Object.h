#pragma once

#include <cstdint>

namespace Engine
{

class Object;

namespace Detail
{

/// Tells whether the object it was lent to still lives. Slots are lent again, never freed, so a look at one is always
/// safe; the generation tells the borrowers apart.
struct LifeSlot
{
    std::uint32_t Generation = 0;
    Object* Borrower = nullptr;
};

}

/// What scenes own: scene objects and components. Its life ends with the frame in which it is destroyed; its memory
/// stays while one of its own awaited functions still runs.
class Object
{
public:
    Object();
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;
    virtual ~Object();

    /// Never used twice in a run.
    std::uint64_t Id() const { return m_Id; }
    /// True from `Destroy` on: no longer laid out, drawn or hit, gone when the frame ends.
    bool IsDoomed() const { return m_IsDoomed; }

    /// Member coroutines hold the memory of their object; see Task.
    void Hold() { m_Holds++; }
    void Release();

protected:
    friend class Scenes;
    friend class SceneObject;
    friend class TreeCopy;
    template <class T>
    friend class Ref;

    /// The end: every Ref is false from here on. Frees the memory unless it is held.
    void Bury();

    Detail::LifeSlot* m_Slot;
    std::uint64_t m_Id;
    std::uint32_t m_Holds = 0;
    bool m_IsDoomed = false;
    bool m_IsBuried = false;
    Object* m_Twin = nullptr; // while a tree is copied: the copy of this object
};

}
