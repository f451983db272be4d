/*
 * Stores the pictures and then has the base class build one copy for each, which calls
 * SetupPrefab.
 */
#include "Game/Core/Widgets/GenericImagePanel.h"

#include "Engine/Types/Describe.h"

namespace Vardun
{

ENGINE_TYPE(GenericImagePanel);

void GenericImagePanel::Create(std::vector<const Engine::Sprite*> graphics)
{
    m_Images = std::move(graphics);
    Create(static_cast<int>(m_Images.size()));
}

void GenericImagePanel::SetupPrefab(Engine::Image& instance, int index)
{
    // Create can also be given a bare count; copies beyond the list keep the picture they have.
    if (index < std::ssize(m_Images))
        instance.SetPicture(m_Images[index]);
}

}
