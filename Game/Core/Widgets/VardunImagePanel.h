#pragma once

#include "Engine/UI/Image.h"
#include "Game/Core/Widgets/RecyclablePrefabPanel.h"

namespace Vardun
{

/// A row of pictures: those of a list, or so many of its template's.
class VardunImagePanel final : public RecyclablePrefabPanel<Engine::Image>
{
public:
    using RecyclablePrefabPanel::Create;
    void Create(std::vector<const Engine::Sprite*> graphics);

private:
    void SetupPrefab(Engine::Image& instance, int index) override;

    std::vector<const Engine::Sprite*> m_Images;

    BOOST_DESCRIBE_CLASS(VardunImagePanel, (RecyclablePrefabPanel<Engine::Image>), (), (), ())
};

}
