/*
 * Tests components that change the mesh of an image or a label, and the sounds of buttons. Windows
 * are made from short markup, and an attribute such as GradientColor.m_colorTop adds the component
 * and sets its field. The mesh is read back and its corners are compared with colours and places
 * worked out by hand. A mesh has four corners for each picture or letter, so letter n begins at
 * vertex 4n.
 */
#include "engine/Font.h"
#include "engine/Image.h"
#include "engine/Label.h"
#include "engine/TextEffects.h"
#include "engine/Window.h"
#include "ui/DUIUitl.h"
#include "ui/GradientColor.h"
#include "ui/UIButtonSound.h"
#include "ui/UIUtilImp.h"
#include "ui/VerticalText.h"

using namespace engine;

namespace {

// The attributes are put into the tag as they are. The size of 100 by 200 and the letters of size
// 20 are what the places in the test of columns are based on.
Ref<Label> ShowLabel(std::string_view attributes) {
    return test::ShowWindow("<Canvas name=\"W\"><Label name=\"l\" x=\"0\" y=\"0\" width=\"100\" height=\"200\" size=\"20\" " + std::string(attributes) +
                            "/></Canvas>")
        ->Get<Label>("l");
}

}  // namespace

TEST(GradientColor, TintsFromEdgeToEdge) {
    // The alpha is FE, 254, and not full, so the checks show that the gradient multiplies the
    // colour of the image and keeps its alpha.
    Ref<Node> window = test::ShowWindow(R"(<Canvas><Image name="i" x="0" y="0" width="10" height="10" color="#FFFFFFFE"/></Canvas>)");
    Ref<Image> image = window->Get<Image>("i");
    auto corner = [&](std::size_t i) { return image->GetMesh().vertices[i].color; };  // upper left, upper right, lower right, lower left
    DUIUitl::RegistImp(std::make_shared<UIUtilImp>());
    DUIUitl::SetGradientColor(&image->Owner(), {1, 0, 0, 1}, {0, 0, 1, 1});
    EXPECT_EQ(corner(0), Color32(255, 0, 0, 254));
    EXPECT_EQ(corner(2), Color32(0, 0, 255, 254));
    DUIUitl::SetGradientColor(&image->Owner(), {1, 0, 0, 1}, {0, 0, 1, 1}, {}, {}, false, 0.5f);
    EXPECT_EQ(corner(0), Color32(255, 0, 0, 254));
    // From red at the top to blue at the bottom, the lower corner stops halfway: 255 / 2 = 127.5,
    // rounded to 128 for both. The upper corner is the same as with the full gradient.
    EXPECT_EQ(corner(2), Color32(128, 0, 128, 254));  // half mixed
    DUIUitl::DisableGradientColor(&image->Owner());
    EXPECT_EQ(corner(2), Color32(255, 255, 255, 254));
    // A null node has to be accepted without effect.
    DUIUitl::SetGradientColor(nullptr, {}, {});
}

TEST(GradientColor, MayBeginAnewWithEachLetter) {
    Ref<Label> label = ShowLabel(R"(text="lx" GradientColor.m_colorTop="#FF0000" GradientColor.m_colorBottom="#0000FF")");
    // Vertex 4 is the upper left corner of the second letter. An x is lower than an l, so in a
    // gradient over the whole text its top is already mixed. With a gradient for each letter it is
    // pure red.
    auto topOfX = [&] { return label->GetMesh().vertices[4].color; };
    EXPECT_NE(topOfX(), Color32(255, 0, 0));
    label->Owner().Get<GradientColor>()->SetSplitTextGradient(true);
    EXPECT_EQ(topOfX(), Color32(255, 0, 0));
}

TEST(VerticalText, SetsColumns) {
    Ref<Label> label = ShowLabel(R"(align="UpperLeft" text="中中&#10;中" VerticalText.textSpacing="1")");
    // Four letters, the line feed included, fill the first four places in the mesh, and the copies
    // of the outline begin at letter 4.
    label->Owner().Add<Outline>()->SetColor({0, 0, 0, 1});  // its copies move along
    const Mesh& mesh = label->GetMesh();
    auto middle = [&](std::size_t letter) { return (mesh.vertices[4 * letter].position + mesh.vertices[4 * letter + 2].position) * 0.5f; };
    Font::CharacterInfo info;
    ASSERT_TRUE(Font::Instance().GetCharacterInfo(U'中', 20, false, info));
    // A glyph is seldom drawn exactly in the middle of its advance. With minX 2, maxX 19 and
    // advance 20 its middle is off by (2 + 19 - 20) / 2 = 0.5.
    const float inked = static_cast<float>(info.minX + info.maxX - info.advance) / 2;
    // The label reaches from -50 to 50 and from 100 down to -100. The first letter of size 20 is
    // centred at (-40, 90), the one below it 20 lower, and the next column 20 to the right.
    const Vec3 places[] = {{-40 + inked, 90}, {-40 + inked, 70}, {}, {-20 + inked, 90}};  // the third is the line feed
    for (std::size_t letter : {0, 1, 3}) {
        EXPECT_LT(Length(middle(letter) - places[letter]), 0.01f) << letter;
        // The copies are shifted by the outline, so they may lie up to 3 away.
        EXPECT_LT(Length(middle(letter + 4) - places[letter]), 3) << letter;
    }
}

TEST(UIButtonSound, TellsWhoPlaysSounds) {
    Ref<Node> window =
        test::ShowWindow(R"(<Canvas name="W"><Button name="b" x="0" y="0" width="90" height="90" color="#FF0000" UIButtonSound.m_clickSound="3"/></Canvas>)");
    // The types are added up, so a click that is reported twice would give 6.
    std::int32_t played = 0;
    DUIUitl::RegUIClickSound({&*window, [&](std::int32_t type) { played += type; }});  // nobody listens yet
    UIUtilImp().RegUIClickSound({&*window, [&](std::int32_t type) { played += type; }});
    test::Click("W/b");
    EXPECT_EQ(played, 3);
}
