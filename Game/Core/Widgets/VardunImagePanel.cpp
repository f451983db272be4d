/*
 * Keeps a list of pictures and gives the instance at each index its own.
 */
#include "Game/Core/Widgets/VardunImagePanel.h"

#include "Engine/Types/Describe.h"

namespace Vardun
{

ENGINE_TYPE(VardunImagePanel);

void VardunImagePanel::Create(std::vector<const Engine::Sprite*> graphics)
{
    m_Images = std::move(graphics);
    Create(static_cast<int>(m_Images.size()));
}

void VardunImagePanel::SetupPrefab(Engine::Image& instance, int index)
{
    // Past the list's end the instance keeps its picture.
    if (index < std::ssize(m_Images))
        instance.SetPicture(m_Images[index]);
}

}
