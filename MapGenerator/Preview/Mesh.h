#pragma once

#include <memory>
#include <vector>

#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

#include "Engine/Drawing/Texture.h"
#include "Engine/Objects/Component.h"

// The game is flat, so the few things of three dimensions that the previews need are here. y is up.

namespace Generator
{

/// Triangles, clockwise from the front.
struct Mesh
{
    std::vector<glm::vec3> Vertices;
    std::vector<int> Triangles; // three vertices each
    std::vector<glm::vec2> Uvs;
    std::vector<glm::vec3> Normals;

    /// Each is the mean of the triangles that meet at its vertex.
    void RecalculateNormals();
};

/// Of length 1; zero for a triangle without area.
glm::vec3 SurfaceNormal(const glm::vec3& a, const glm::vec3& b, const glm::vec3& c);
/// Of length 1; zero for one too short to have a direction.
glm::vec3 DirectionOf(const glm::vec3& vector);

/// The colour of a surface: a picture if it has one, else layers of terrain that follow each other by height.
struct PreviewMaterial
{
    Engine::Pixels mainTexture;

    int layerCount = 0;
    std::vector<Engine::Colour> baseColours;
    std::vector<float> baseStartHeights; // 0 at minHeight, 1 at maxHeight
    std::vector<float> baseBlends;
    std::vector<float> baseColourStrength; // the colour's share beside the texture
    std::vector<float> baseTextureScales;  // world units a texture
    std::vector<Engine::Pixels> baseTextures;
    float minHeight = 0.0f;
    float maxHeight = 0.0f;

    Engine::Colour ColourAt(const glm::vec3& world, const glm::vec2& uv) const;
};

class MeshHolder : public Engine::Component
{
public:
    std::shared_ptr<const Generator::Mesh> Mesh;

    BOOST_DESCRIBE_CLASS(MeshHolder, (Engine::Component), (), (), ())
};

/// Shows the mesh that its object holds to `PhotographMeshes`.
class MeshView : public Engine::Component
{
public:
    std::shared_ptr<PreviewMaterial> Material = std::make_shared<PreviewMaterial>();

    BOOST_DESCRIBE_CLASS(MeshView, (Engine::Component), (), (), ())
};

/// The ground that one could stand on; it only keeps its mesh.
class MeshGround : public Engine::Component
{
public:
    std::shared_ptr<const Generator::Mesh> Mesh;

    BOOST_DESCRIBE_CLASS(MeshGround, (Engine::Component), (), (), ())
};

/// All active meshes below an object, from the south and above, in a square picture.
Engine::Pixels PhotographMeshes(const Engine::SceneObject& root, int size);

}
