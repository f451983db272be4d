#pragma once

#include "Engine/Objects/Component.h"
#include "Game/Core/IVardunGameContext.h"

namespace Vardun
{

class ISavePoint;

/// A plate above all screens that takes no taps. It stays while the disk refuses the save.
class SavingNotice final : public Engine::Component, public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

private:
    void Refresh();

    Engine::Ref<Engine::SceneObject> m_Plate;
    ISavePoint* m_SavePoint = nullptr;

    BOOST_DESCRIBE_CLASS(SavingNotice, (Engine::Component), (), (), (m_Plate))
};

}
