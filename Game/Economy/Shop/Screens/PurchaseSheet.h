/*
 * Joins the buttons of a purchase sheet to a waiting coroutine: Buy and Cancel complete one shared
 * answer, and Ask resumes with it.
 */
#pragma once

#include "Engine/Platform/Store.h"
#include "Engine/Tasks/TaskSource.h"
#include "Engine/UI/Button.h"
#include "Engine/UI/Label.h"
#include "Packages/Screens/Overlay.h"

namespace Vardun
{

/// Where the store on this machine asks the player. With any other store it never opens.
class PurchaseSheet final : public Orlamet::Overlay
{
public:
    void Buy() { m_Answer.Complete(true); }
    void Cancel() { m_Answer.Complete(false); }

private:
    void Created() override;
    void Destroyed() override;
    // Going back counts as a no, so that Ask does not wait for ever.
    void OnBack() override { Cancel(); }
    Engine::Task<bool> Ask(Engine::StoreProduct product, std::string purse);

    Engine::Ref<Engine::Label> m_Product;
    Engine::Ref<Engine::Label> m_Price;
    Engine::Ref<Engine::Label> m_Purse;
    Engine::Ref<Engine::Label> m_Note;
    Engine::Ref<Engine::Button> m_Buy;
    // Ask replaces it before each opening; a press completes it once.
    Engine::TaskSource<bool> m_Answer;

    BOOST_DESCRIBE_CLASS(PurchaseSheet, (Orlamet::Overlay), (Buy, Cancel), (),
                         (m_Product, m_Price, m_Purse, m_Note, m_Buy))
};

}
