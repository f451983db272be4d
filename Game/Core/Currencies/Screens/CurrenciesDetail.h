#pragma once

#include "Engine/Objects/Component.h"
#include "Engine/UI/UIPlace.h"

namespace Vardun
{

/// A panel that unfolds to show more currencies.
class CurrenciesDetail final : public Engine::Component
{
public:
    Engine::Ref<Engine::UIPlace> Panel;
    Engine::Ref<Engine::Place> Detail;
    Engine::Ref<Engine::Place> Arrow; // optional
    float Height = 73.9f;             // of the open panel

    /// Opens or closes it.
    void Click();

private:
    void Created() override;
    void SwitchedOff() override;

    void TurnArrow();

    bool m_Visible = false;
    float m_ClosedHeight = 0.0f;

    BOOST_DESCRIBE_CLASS(CurrenciesDetail, (Engine::Component), (Panel, Detail, Arrow, Height, Click), (), ())
};

}
