/*
 * Checks how a card turns its colour values into a material for the picture beside it, and how
 * groups do the same for a whole hierarchy. Values reach the picture through a setter, on the next
 * frame, or when the material is asked for, so some tests step a frame before they look. Materials
 * are compared by pointer, because sharing one between cards that look alike is part of what is
 * promised.
 */
#include "Packages/DynamicMaterials/DynamicMaterial.h"

#include "Engine/Debug/Logger.h"
#include "Engine/Drawing/Material.h"
#include "Engine/Drawing/SpriteView.h"
#include "Engine/UI/Label.h"
#include "Tests/Engine/CanvasTest.h"

using namespace Engine;
using namespace Orlamet;

namespace
{

constexpr Colour Red{1.0f, 0.0f, 0.0f, 1.0f};

class DynamicMaterialTest : public CanvasTest
{
protected:
    DynamicMaterial& Make(const std::string& name = "Card")
    {
        return MakePicture(name, {}, {100.0f, 100.0f}).Add<DynamicMaterial>();
    }
    // Dereferences without a check, so the component's owner must have a drawable, as the objects
    // from Make do.
    static Drawable& Picture(const Component& component) { return *component.Owner().Get<Drawable>(); }
};

}

TEST_F(DynamicMaterialTest, TakesTheCheapestMaterial)
{
    auto& card = Make();
    const Drawable& picture = Picture(card);
    // Without effects the card uses the shared fast material, and a colour alone moves it to the
    // shared tint material. An effect such as saturation needs a material with properties.
    EXPECT_EQ(picture.Look(), SharedMaterial::GetFast(BlendModeFast::BlendMode::Alpha));
    card.SetColor(Red);
    EXPECT_EQ(picture.Look(), SharedMaterial::GetTint(BlendModeFast::BlendMode::Alpha));
    EXPECT_EQ(picture.Tint(), Red);

    card.SetSaturation(-1.0f);
    Frame();
    const std::shared_ptr<Material> grey = picture.Look();
    EXPECT_FLOAT_EQ(grey->Float("_Saturation"), 1.0f);
    EXPECT_TRUE(grey->IsSwitched("SATURATION"));
    auto& other = Make();
    other.Saturation = -1.0f;
    EXPECT_EQ(other.GetMaterial(), grey) << "cards that are grey alike are drawn together";
    // Changing this card must give it another material. Altering the shared one in place would
    // change the first card as well, which the check on grey below rules out.
    other.Saturation = 0.5f;
    EXPECT_FLOAT_EQ(other.GetMaterial()->Float("_Saturation"), -1.5f);
    EXPECT_FLOAT_EQ(grey->Float("_Saturation"), 1.0f);

    // The flagged value works on top of the card's own -1 instead of replacing it: 0.5 alone would
    // show as -1.5, as it did on the other card. A flagged 0 leaves the plain -1 again.
    card.SetSaturation(0.5f, true);
    EXPECT_FLOAT_EQ(card.GetMaterial()->Float("_Saturation"), 0.5f);
    card.SetSaturation(0.0f, true);
    EXPECT_EQ(card.GetMaterial(), grey) << "the game's own value is back";

    struct Value
    {
        float DynamicMaterial::* Field;
        float Given;
        const char* Property;
        float Shown;
    };
    // Inputs and material properties differ in scale, and by sign. Contrast -0.5 shows as 1 - 0.5
    // = 0.5, but 0.2 rises to 3; additive brightness passes unchanged, and a hue of 1 becomes pi.
    const Value values[] = {{&DynamicMaterial::Contrast, 0.2f, "_Contrast", 3.0f},
                            {&DynamicMaterial::Contrast, -0.5f, "_Contrast", 0.5f},
                            {&DynamicMaterial::BrightnessMultiply, 0.2f, "_BrightnessMultiply", 2.0f},
                            {&DynamicMaterial::BrightnessMultiply, -0.2f, "_BrightnessMultiply", 0.8f},
                            {&DynamicMaterial::BrightnessAddictive, -0.3f, "_BrightnessAdditive", -0.3f},
                            {&DynamicMaterial::Hue, 1.0f, "_Hue", 3.14159f}};
    for (const Value& value : values)
    {
        // The values pile up on one card, which does no harm because each row reads back just the
        // property it has set.
        card.*value.Field = value.Given;
        EXPECT_FLOAT_EQ(card.GetMaterial()->Float(value.Property), value.Shown) << value.Property;
    }

    card.SetOn(false);
    EXPECT_EQ(picture.Look(), nullptr);
}

TEST_F(DynamicMaterialTest, BlendsInManyWays)
{
    using namespace BlendModeFast;
    auto& card = Make();
    card.SetBlendMode(BlendMode::Additive);
    EXPECT_EQ(card.GetMaterial(), SharedMaterial::GetFast(BlendMode::Additive));
    // The shared additive material has no place for contrast, so the blend mode now travels as two
    // numbers in a material with effects.
    card.Contrast = 0.1f;
    EXPECT_EQ(card.GetMaterial()->Float("MySrcMode"), 5.0f);
    EXPECT_EQ(card.GetMaterial()->Float("MyDstMode"), 1.0f);

    card.SetBlendMode(BlendMode_::LinearDodge);
    EXPECT_TRUE(card.GetMaterial()->IsSwitched("BLENDMODES_MODE_LINEARDODGE"));
    card.SetBlendMode(BlendMode_::Overlay);
    const std::shared_ptr<Material> overlay = card.GetMaterial();
    EXPECT_TRUE(overlay->IsSwitched("BLENDMODES_MODE_OVERLAY"));
    // The switch of the earlier mode must be gone, or two blend modes would be on at once.
    EXPECT_FALSE(overlay->IsSwitched("BLENDMODES_MODE_LINEARDODGE"));
    EXPECT_TRUE(overlay->IsSwitched("ADVANCED"));
    // Contrast is still 0.1 here, yet under this mode the material carries ADVANCED and not the
    // separate CONTRAST switch.
    EXPECT_FALSE(overlay->IsSwitched("CONTRAST"));

    card.SetBlendMode(BlendMode::Alpha);
    card.SetShiny(true);
    const std::shared_ptr<Material> shiny = card.GetMaterial();
    EXPECT_TRUE(shiny->IsSwitched("SHINY"));
    auto& other = Make();
    other.Contrast = 0.1f;
    other.SetShiny(true);
    // Both cards have contrast 0.1 and shine, so equal values would normally share. A shiny
    // material belongs to one card, and a later change is written into it in place.
    EXPECT_NE(other.GetMaterial(), shiny) << "each moves its own light";
    card.Contrast = 0.2f;
    EXPECT_EQ(card.GetMaterial(), shiny) << "which is not lost with a change";
    EXPECT_FLOAT_EQ(shiny->Float("_Contrast"), 3.0f);
}

TEST_F(DynamicMaterialTest, ThePictureAndItsTintAreOne)
{
    SceneObject& object = MakePicture("Card", {}, {100.0f, 100.0f});
    object.Get<Image>()->SetTint(Red);
    auto& card = object.Add<DynamicMaterial>();
    EXPECT_EQ(card.Color, Red) << "one that is added on demand changes nothing";
    // The tint is synchronised both ways: a change made on the picture reaches the card with the
    // next frame, and a change to the card's field goes back the same way.
    Picture(card).SetTint({0.0f, 1.0f, 0.0f, 1.0f});
    Frame();
    EXPECT_EQ(card.Color, (Colour{0.0f, 1.0f, 0.0f, 1.0f}));
    card.Color = Red;
    Frame();
    EXPECT_EQ(Picture(card).Tint(), Red);

    card.SetOn(false);
    // While the card is off it keeps the request without applying it. On switching on, whichever
    // side changed since then wins: first the card's white, then the picture's red.
    card.SetColor(Colour::White);
    card.SetOn(true);
    EXPECT_EQ(Picture(card).Tint(), Colour::White) << "what was asked for while it was off counts";
    card.SetOn(false);
    Picture(card).SetTint(Red);
    card.SetOn(true);
    EXPECT_EQ(card.Color, Red) << "and so does what others did meanwhile";

    card.DoColor(Colour::Black, 0.1f);
    // Had the first animation gone on, the colour would end up black. Red with no alpha shows that
    // the second one took its place.
    card.DoAlpha(0.0f, 0.5f, 0.1f);
    Frame(60);
    EXPECT_EQ(Picture(card).Tint(), Red.WithAlpha(0.0f)) << "the later one alone";
}

TEST_F(DynamicMaterialTest, AGroupColoursAllButLeavesTextsTheirMaterial)
{
    SceneObject& panel = MakePicture("Panel", {}, {300.0f, 300.0f});
    Drawable& icon = *MakePicture("Icon", {}, {50.0f, 50.0f}, &panel).Get<Drawable>();
    SceneObject& spared = MakePicture("Spared", {}, {50.0f, 50.0f}, &panel);
    SceneObject& words = MakeObject("Words", &panel);
    words.Add<UIPlace>();
    Label& text = words.Add<Label>();
    text.SetTint(Red);

    RendererWrapperGroup group;
    EXPECT_EQ(group.GetColor(), Colour::White);
    // The spared picture lies under the panel like the others, but must keep its white tint
    // through the changes below.
    group.SetIgnoreListGameObjects({&spared});
    group.SetGameObject(panel);
    EXPECT_EQ(group.GetColor(), Colour::White) << "its own picture's";
    const auto look = std::make_shared<Material>("plain");
    group.SetMaterial(look);
    group.SetColor(Colour::Black);
    EXPECT_EQ(icon.Look(), look);
    EXPECT_EQ(text.Look(), nullptr);
    EXPECT_EQ(text.Tint(), Colour::Black);
    EXPECT_EQ(spared.Get<Drawable>()->Tint(), Colour::White);
    // Going back to default restores the tint each member had before, which is why the text is red
    // again and not white.
    group.SetMaterialDefault();
    EXPECT_EQ(text.Tint(), Red);
    EXPECT_EQ(icon.Look(), nullptr);

    auto& grey = panel.Add<DynamicMaterialGroup>();
    grey.Saturation = -1.0f;
    Frame();
    EXPECT_EQ(icon.Look(), grey.GetMaterial());
    EXPECT_EQ(text.Tint(), Red);
    // A member may vanish while the group still lists it. Colouring the rest afterwards must still
    // work.
    Destroy(&icon.Owner());
    Frame();
    grey.SetColor(Colour::Black);
    EXPECT_EQ(text.Tint(), Colour::Black);
    grey.SetOn(false);
    EXPECT_EQ(text.Tint(), Red);
    grey.SetOn(true);
    EXPECT_EQ(text.Tint(), Colour::Black);
}

TEST_F(DynamicMaterialTest, ItsValuesAreALineOfText)
{
    auto& card = Make();
    // Nine fields separated by bars. Mode names are read in either case and written back in their
    // own spelling, and colours are RGBA in hex, so FF0000FF is red.
    EXPECT_EQ(card.GetColorCode(), "On|Alpha|0|FFFFFFFF|0|0|0|0|Off");
    card.SetColorCode("Off|screen|-0.5|FF0000FF|0.1|0.2|0.3|0.4|On");
    EXPECT_EQ(card.GetColorCode(), "Off|Screen|-0.5|FF0000FF|0.1|0.2|0.3|0.4|On");
    // Reading the text sets the values alone; the picture follows on the next frame.
    EXPECT_EQ(Picture(card).Tint(), Colour::White);
    Frame();
    EXPECT_EQ(Picture(card).Tint(), Red);
    // This line has eight fields instead of nine. It is refused as a whole, so the earlier text
    // stays.
    card.SetColorCode("On|Alpha|0|FFFFFFFF|0|0|0|Off");
    EXPECT_EQ(card.ColorCode, "Off|Screen|-0.5|FF0000FF|0.1|0.2|0.3|0.4|On");
}
