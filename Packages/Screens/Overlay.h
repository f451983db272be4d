#pragma once

#include "Packages/Screens/ScreenMotion.h"

namespace Orlamet
{

/// Lies above all screens for a while without being one of them, as a window of the device does: the screens below are
/// told nothing, and the back key is not theirs. Its view is switched off while it is closed.
class Overlay : public Engine::Component
{
public:
    static bool IsAnyOpen() { return s_Open > 0; }

    bool IsOpen() const { return m_IsOpen; }

protected:
    Engine::Task<> Open();
    Engine::Task<> Close();
    virtual void OnBack() = 0;

    void EachFrame() override;
    void Destroyed() override { SetOpen(false); }

private:
    void SetOpen(bool isOpen);

    static inline int s_Open = 0;

    Engine::Ref<ScreenMotion> m_View;
    bool m_IsOpen = false;

    BOOST_DESCRIBE_CLASS(Overlay, (Engine::Component), (), (), (m_View))
};

}
