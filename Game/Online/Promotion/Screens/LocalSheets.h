/*
 * Two overlays that turn a button press into an awaited result: a yes or no for consent, a number
 * of stars for a review. Their buttons complete the answer source on which Ask waits.
 */
#pragma once

#include "Engine/Tasks/TaskSource.h"
#include "Engine/UI/Button.h"
#include "Packages/Screens/Overlay.h"

namespace Vardun
{

// Where the stand-ins on this machine ask the player. With the real services they never open.

class ConsentSheet final : public Orlamet::Overlay
{
public:
    void Agree() { m_Answer.Complete(true); }
    void Refuse() { m_Answer.Complete(false); }

private:
    void Created() override;
    void Destroyed() override;
    // Back must complete the answer too, or Ask would go on waiting.
    void OnBack() override { Refuse(); }
    Engine::Task<bool> Ask();

    Engine::TaskSource<bool> m_Answer;

    BOOST_DESCRIBE_CLASS(ConsentSheet, (Orlamet::Overlay), (Agree, Refuse), (), ())
};

class ReviewSheet final : public Orlamet::Overlay
{
public:
    // Only selects: the player may change the stars until Send passes on the last choice.
    void Choose(int stars);
    void Send() { m_Answer.Complete(m_Chosen); }
    void Leave() { m_Answer.Complete(0); }

private:
    void Created() override;
    void Destroyed() override;
    void OnBack() override { Leave(); }
    Engine::Task<int> Ask();

    std::vector<Engine::Ref<Engine::SceneObject>> m_LitStars;
    Engine::Ref<Engine::Button> m_Send;

    int m_Chosen = 0;
    // Gets 0 when the player leaves without rating.
    Engine::TaskSource<int> m_Answer;

    BOOST_DESCRIBE_CLASS(ReviewSheet, (Orlamet::Overlay), (Choose, Send, Leave), (), (m_LitStars, m_Send))
};

}
