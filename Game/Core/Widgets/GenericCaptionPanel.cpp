/*
 * Keeps the captions before the base class builds the copies, because it calls SetupPrefab for
 * each of them while building.
 */
#include "Game/Core/Widgets/GenericCaptionPanel.h"

#include "Engine/Types/Describe.h"

namespace Vardun
{

ENGINE_TYPE(LabelHolder);
ENGINE_TYPE(GenericCaptionPanel);

void GenericCaptionPanel::Create(std::vector<std::string> captions)
{
    m_Captions = std::move(captions);
    RecyclablePrefabPanel::Create(static_cast<int>(m_Captions.size()));
}

void GenericCaptionPanel::SetupPrefab(LabelHolder& instance, int index)
{
    // A copy without a caption keeps its text.
    if (index < std::ssize(m_Captions))
        instance.Label->SetText(m_Captions[index]);
}

}
