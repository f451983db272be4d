/*
 * Renders meshes to a picture on the processor, and computes the normals and surface colours this
 * needs. A photograph first gathers the meshes with their vertices in world space, then fits a
 * square around them as seen from the camera, and only then draws. Drawing goes triangle by
 * triangle through Sketch::Cover, with one depth buffer shared by all models, so the nearest
 * surface wins whatever the order. Each visible pixel gets its material's colour, darkened or
 * brightened by a fixed sun.
 */
#include "MapGenerator/Preview/Mesh.h"

#include <glm/geometric.hpp>

#include "Engine/Numbers/Interpolation.h"
#include "Engine/Objects/Place.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Types/Describe.h"
#include "MapGenerator/Pipeline/Array2D.h"
#include "MapGenerator/Preview/Sketch.h"

ENGINE_TYPE(Generator::MeshHolder);
ENGINE_TYPE(Generator::MeshView);
ENGINE_TYPE(Generator::MeshGround);

namespace Generator
{

namespace
{

/// A picture repeats; none is white.
Engine::Colour Sample(const Engine::Pixels& picture, const glm::vec2& uv)
{
    if (picture.Bytes.empty())
        return Engine::Colour::White;
    // A share of 1.25 on a picture 4 pixels wide repeats to 0.25 and gives pixel 1. The minimum
    // catches a share just below 1 whose product rounds up to the size.
    const auto pixel = [](float share, int size) {
        return std::min(static_cast<int>(Engine::Repeat(share, 1.0f) * static_cast<float>(size)), size - 1);
    };
    return PixelOf(picture, pixel(uv.x, picture.Width), pixel(uv.y, picture.Height));
}

/// x and y in the plane of the photograph, z away from it.
glm::vec3 AsSeen(const glm::vec3& world)
{
    // A view tilted by about 45 degrees, without perspective. Height moves a point up in the
    // picture and also nearer: (3, 2, 4) becomes (3, 4.2, 1.4), and a smaller z is closer to the
    // camera.
    return {world.x, world.z * 0.7f + world.y * 0.7f, world.z * 0.7f - world.y * 0.7f};
}

Engine::Colour Lit(const Engine::Colour& colour, const glm::vec3& normal)
{
    // Level ground gets 0.45 + 0.65 * 0.8 = 0.97. A surface turned away from the sun, or one with
    // a zero normal, keeps 0.45. The normal is brought back to length 1 because mixing three
    // corner normals shortens it.
    const glm::vec3 sun(-0.5f, 0.8f, -0.33f);
    const float light = 0.45f + 0.65f * std::max(glm::dot(DirectionOf(normal), sun), 0.0f);
    return colour * Engine::Colour{light, light, light};
}

/// A mesh where it stands in the world.
struct Model
{
    // Both pointers are borrowed from the components, which must outlive the model. World runs
    // parallel to the vertices of Shape, so the same index serves both.
    const Mesh* Shape;
    const PreviewMaterial* Material;
    std::vector<glm::vec3> World;
};

std::vector<Model> ModelsBelow(const Engine::SceneObject& root)
{
    std::vector<Model> models;
    // A view whose object has no holder, or whose holder has no mesh, is left out.
    for (const MeshView* view : root.GetAllBelow<MeshView>())
        if (const auto* holder = view->Owner().Get<MeshHolder>(); holder && holder->Mesh)
        {
            Model& model = models.emplace_back(Model{holder->Mesh.get(), view->Material.get()});
            for (const glm::vec3& vertex : holder->Mesh->Vertices)
                model.World.push_back(view->Owner().GetPlace().ToWorld(vertex));
        }
    return models;
}

Sketch SketchAround(const std::vector<Model>& models, int size)
{
    // The limits start inverted so that the first vertex replaces both.
    glm::vec2 low(std::numeric_limits<float>::max());
    glm::vec2 high(std::numeric_limits<float>::lowest());
    for (const Model& model : models)
        for (const glm::vec3& vertex : model.World)
        {
            low = glm::min(low, glm::vec2(AsSeen(vertex)));
            high = glm::max(high, glm::vec2(AsSeen(vertex)));
        }
    // The longer extent sets the side and the picture is centred on the other: extents from (0, 0)
    // to (10, 4) give side 10 and low corner (0, -3). The minimum of 1 avoids dividing by zero for
    // a single point, and also yields a usable sketch when there are no models.
    const float side = std::max({high.x - low.x, high.y - low.y, 1.0f});
    return Sketch(size, (low + high - side) / 2.0f, side);
}

void DrawModel(const Model& model, Sketch& sketch, Array2D<float>& depths)
{
    const Mesh& mesh = *model.Shape;
    for (std::size_t i = 0; i + 2 < mesh.Triangles.size(); i += 3)
    {
        const auto a = static_cast<std::size_t>(mesh.Triangles[i]);
        const auto b = static_cast<std::size_t>(mesh.Triangles[i + 1]);
        const auto c = static_cast<std::size_t>(mesh.Triangles[i + 2]);
        // Runs for each covered pixel. The shares mix positions, texture coordinates and normals
        // alike, so Uvs and Normals need an entry for every vertex used.
        const auto shade = [&](const glm::ivec2& pixel, const glm::vec3& shares) {
            const auto mix = [&](const auto& values) {
                return values[a] * shares.x + values[b] * shares.y + values[c] * shares.z;
            };
            const glm::vec3 world = mix(model.World);
            // At equal depth the surface drawn first stays. The buffer can be indexed directly
            // because Cover visits only pixels inside the picture, which has the same size.
            if (AsSeen(world).z >= depths[pixel])
                return;
            depths[pixel] = AsSeen(world).z;
            sketch.Plot(pixel, Lit(model.Material->ColourAt(world, mix(mesh.Uvs)), mix(mesh.Normals)));
        };
        sketch.Cover(AsSeen(model.World[a]), AsSeen(model.World[b]), AsSeen(model.World[c]), shade);
    }
}

}

glm::vec3 DirectionOf(const glm::vec3& vector)
{
    const float length = glm::length(vector);
    // Dividing by a length near zero would give infinite or undefined parts.
    return length < 1e-5f ? glm::vec3(0.0f) : vector / length;
}

glm::vec3 SurfaceNormal(const glm::vec3& a, const glm::vec3& b, const glm::vec3& c)
{
    // The order of the corners decides the side: (0,0,0), (0,0,1), (1,0,0) gives (0,1,0), which
    // points up.
    return DirectionOf(glm::cross(b - a, c - a));
}

void Mesh::RecalculateNormals()
{
    Normals.assign(Vertices.size(), glm::vec3(0.0f));
    const auto vertexAt = [&](std::size_t i) { return static_cast<std::size_t>(Triangles[i]); };
    for (std::size_t i = 0; i + 2 < Triangles.size(); i += 3)
    {
        // Each triangle adds a normal of length 1, so large and small ones weigh the same. at()
        // throws on an index without a vertex, before the unchecked writes to Normals below.
        const glm::vec3 normal =
            SurfaceNormal(Vertices.at(vertexAt(i)), Vertices.at(vertexAt(i + 1)), Vertices.at(vertexAt(i + 2)));
        for (std::size_t corner = i; corner < i + 3; corner++)
            Normals[vertexAt(corner)] += normal;
    }
    std::ranges::transform(Normals, Normals.begin(), DirectionOf);
}

Engine::Colour PreviewMaterial::ColourAt(const glm::vec3& world, const glm::vec2& uv) const
{
    Engine::Colour colour = Sample(mainTexture, uv);
    const float height = Engine::InverseLerp(minHeight, maxHeight, world.y);
    // Layers are painted over each other in order, so a later one hides the earlier where it
    // covers fully. Each list needs at least layerCount entries.
    for (std::size_t i = 0; i < static_cast<std::size_t>(layerCount); i++)
    {
        const float half = baseBlends[i] / 2.0f;
        // The layer fades in around its start height: with start 0.5 and blend 0.2 the cover is 0
        // near height 0.4, about a half at 0.5 and 1 at 0.6. The small extra keeps the range from
        // being empty when the blend is 0.
        const float cover = Engine::InverseLerp(-half - 1e-4f, half, height - baseStartHeights[i]);
        const glm::vec2 place = glm::vec2(world.x, world.z) / std::max(baseTextureScales[i], 1e-4f);
        // Strength 0 shows the texture alone, 1 the plain colour.
        const Engine::Colour layer =
            Engine::Lerp(Sample(baseTextures[i], place), baseColours[i], baseColourStrength[i]);
        colour = Engine::Lerp(colour, layer, cover);
    }
    return colour;
}

Engine::Pixels PhotographMeshes(const Engine::SceneObject& root, int size)
{
    const std::vector<Model> models = ModelsBelow(root);
    Sketch sketch = SketchAround(models, size);
    // Begins at the farthest possible depth, so the first surface at a pixel is drawn.
    Array2D<float> depths(size, size, std::numeric_limits<float>::max());
    for (const Model& model : models)
        DrawModel(model, sketch, depths);
    return sketch.Picture();
}

}
