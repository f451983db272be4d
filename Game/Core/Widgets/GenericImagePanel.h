#pragma once

#include "Engine/UI/Image.h"
#include "Game/Core/Widgets/RecyclablePrefabPanel.h"

namespace Vardun
{

/// A row of pictures: those of a list, or so many of its template's. The framework has a panel of the same name, so
/// templates call this one "Vardun.GenericImagePanel".
class GenericImagePanel final : public RecyclablePrefabPanel<Engine::Image>
{
public:
    using RecyclablePrefabPanel::Create;
    void Create(std::vector<const Engine::Sprite*> graphics);

private:
    void SetupPrefab(Engine::Image& instance, int index) override;

    std::vector<const Engine::Sprite*> m_Images;

    BOOST_DESCRIBE_CLASS(GenericImagePanel, (RecyclablePrefabPanel<Engine::Image>), (), (), ())
};

}
