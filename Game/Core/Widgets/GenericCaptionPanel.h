/*
 * Joins a component that holds a label to a panel that shows one copy of it for each caption.
 */
#pragma once

#include <string>

#include "Engine/UI/Label.h"
#include "Game/Core/Widgets/RecyclablePrefabPanel.h"

namespace Vardun
{

/// A view that is only there for its text.
class LabelHolder : public Engine::Component
{
public:
    Engine::Ref<Engine::Label> Label;

private:
    BOOST_DESCRIBE_CLASS(LabelHolder, (Engine::Component), (Label), (), ())
};

/// A list of texts.
class GenericCaptionPanel final : public RecyclablePrefabPanel<LabelHolder>
{
public:
    // Hides the base class's Create, so a caller of this type gives texts and neither a count nor
    // a click handler.
    void Create(std::vector<std::string> captions);

private:
    void SetupPrefab(LabelHolder& instance, int index) override;

    // Kept because SetupPrefab is told only the index.
    std::vector<std::string> m_Captions;

    BOOST_DESCRIBE_CLASS(GenericCaptionPanel, (RecyclablePrefabPanel<LabelHolder>), (), (), ())
};

}
