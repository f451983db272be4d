#include "Engine/Objects/Object.h"

#include <deque>

namespace Engine
{

namespace
{

struct SlotStore
{
    std::deque<Detail::LifeSlot> All;
    std::vector<Detail::LifeSlot*> Free;
};

SlotStore& Slots()
{
    static auto* slots = new SlotStore(); // a Ref in a static object may look at its slot after main
    return *slots;
}

Detail::LifeSlot* Lend(Object* object)
{
    SlotStore& slots = Slots();
    Detail::LifeSlot* slot;
    if (slots.Free.empty())
        slot = &slots.All.emplace_back();
    else
    {
        slot = slots.Free.back();
        slots.Free.pop_back();
    }
    slot->Borrower = object;
    return slot;
}

void GiveBack(Detail::LifeSlot* slot)
{
    slot->Generation++;
    slot->Borrower = nullptr;
    Slots().Free.push_back(slot);
}

std::uint64_t g_LastId = 0;

}

Object::Object() : m_Slot(Lend(this)), m_Id(++g_LastId) {}

Object::~Object()
{
    if (!m_IsBuried)
        GiveBack(m_Slot);
}

void Object::Bury()
{
    m_IsBuried = true;
    GiveBack(m_Slot);
    if (m_Holds == 0)
        delete this;
}

void Object::Release()
{
    if (--m_Holds == 0 && m_IsBuried)
        delete this;
}

}
