#pragma once

#include "Engine/Tasks/TaskSource.h"
#include "Engine/UI/Button.h"
#include "Engine/UI/Label.h"
#include "Packages/Screens/Overlay.h"

namespace Vardun
{

/// One line of the notice board. The offerwall knows it by the name of its object.
class LocalErrand final : public Engine::Component
{
public:
    void Do();

private:
    void SwitchedOn() override { Refresh(); }
    void Refresh();

    int m_Credits = 0;
    Engine::Ref<Engine::Label> m_Pay;
    Engine::Ref<Engine::SceneObject> m_Open;
    Engine::Ref<Engine::SceneObject> m_Done;

    BOOST_DESCRIBE_CLASS(LocalErrand, (Engine::Component), (Do), (), (m_Credits, m_Pay, m_Open, m_Done))
};

/// What the offerwall on this machine shows. With any other offerwall it never opens.
class LocalNoticeBoard final : public Orlamet::Overlay
{
public:
    void Leave() { m_Left.Complete(); }

private:
    void Created() override;
    void Destroyed() override;
    void OnBack() override { Leave(); }
    Engine::Task<> Show();

    Engine::TaskSource<> m_Left;

    BOOST_DESCRIBE_CLASS(LocalNoticeBoard, (Orlamet::Overlay), (Leave), (), ())
};

}
