#pragma once

#include "Engine/Objects/Component.h"
#include "Engine/Tasks/Task.h"
#include "Game/Core/IVardunGameContext.h"

namespace Engine
{
class Label;
}

namespace Vardun
{

class ISavePoint;

/// A plate above all screens that takes no taps. It stays while the disk refuses the save, and comes for a while when
/// another device has saved a newer game.
class SavingNotice final : public Engine::Component, public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

private:
    void Refresh();
    void NewerProfileFound();
    Engine::Task<> TellOfNewerProfile();

    Engine::Ref<Engine::SceneObject> m_Plate;
    Engine::Ref<Engine::Label> m_Text;
    float m_Seconds = 10.0f;

    ISavePoint* m_SavePoint = nullptr;
    bool m_IsTellingOfNewerProfile = false;

    BOOST_DESCRIBE_CLASS(SavingNotice, (Engine::Component), (), (), (m_Plate, m_Text, m_Seconds))
};

}
