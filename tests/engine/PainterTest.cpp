/*
 * Draws lists of quads into a picture of 100 by 60 pixels and reads single pixels back. A
 * TestCanvas owns the meshes, the list and the picture; Draw sorts the list and hands it to a
 * Painter, and At fetches the result. Besides colours, the tests watch the painter's counters, to
 * see that unchanged pictures are not drawn again and that many widgets share a call. Lists hold
 * plain pointers to meshes, textures and materials, so these must live until the last Draw that
 * uses them.
 */
#include "engine/Painter.h"

#include "Support.h"
#include "engine/TextLayout.h"

using namespace engine;

namespace {

constexpr int kWidth = 100, kHeight = 60;
// Turns y around, because the rows of a picture count from the top: y = 0 goes to 60, y = 60 to 0.
const Affine kUpright{{1, 0, 0}, {0, -1, 0}, {0, 0, 1}, {0, kHeight, 0}};  // one unit a pixel, from the lower left corner

std::shared_ptr<Texture> Filled(int width, int height, Color32 color) {
    Pixels pixels{width, height, {}};
    for (int i = 0; i < width * height; ++i) pixels.bytes.insert(pixels.bytes.end(), {color.r, color.g, color.b, color.a});
    return std::make_shared<Texture>(std::move(pixels));
}

struct TestCanvas {
    // Held by pointer, so that a mesh stays where it is when the vector grows and the items
    // pointing at it remain valid.
    std::vector<std::unique_ptr<Mesh>> meshes;
    DrawList list;
    RenderTexture picture{kWidth, kHeight};

    DrawItem Quad(Rect r, Color32 color = {}, const Texture* texture = nullptr) {
        Mesh& mesh = *meshes.emplace_back(std::make_unique<Mesh>());
        // Clockwise from the upper left corner. The texture's v is 0 at the top edge, which keeps
        // pictures upright.
        mesh.AddQuad({{r.x, r.Top()}, color, {0, 0}}, {{r.Right(), r.Top()}, color, {1, 0}}, {{r.Right(), r.y}, color, {1, 1}}, {{r.x, r.y}, color, {0, 1}});
        DrawItem item;
        item.mesh = &mesh;
        item.texture = texture;
        return item;
    }
    void Draw(Painter& painter = Painter::Instance()) {
        // Items are added in arbitrary order; the layers, orders and depths take effect here.
        list.Sort();
        DrawPass pass{&list, kUpright};
        painter.Draw(picture, {&pass, 1});
    }
    // Counted from the lower left corner.
    Color32 At(int x, int y) {
        Pixels pixels = Painter::Instance().Read(picture);
        // Four bytes a pixel, rows from the top: (5, 5) lies in row 54, at byte (54 * 100 + 5) * 4
        // = 21620.
        const std::uint8_t* p = &pixels.bytes[static_cast<std::size_t>((kHeight - 1 - y) * kWidth + x) * 4];
        return {p[0], p[1], p[2], p[3]};
    }
};

const Color32 kBlack(0, 0, 0), kRed(255, 0, 0), kGreen(0, 255, 0), kBlue(0, 0, 255);

}  // namespace

namespace engine {
// GoogleTest finds this through the namespace of Color32, so it must stand in engine. The
// conversions to int print numbers where bytes would come out as characters.
void PrintTo(Color32 c, std::ostream* out) { *out << int{c.r} << " " << int{c.g} << " " << int{c.b} << " " << int{c.a}; }
}  // namespace engine

TEST(Painter, DrawsInTheOrderOfTheList) {
    TestCanvas canvas;
    // The quads overlap from x to x + 30, so each pixel checked below shows which of its
    // neighbours lies on top.
    auto add = [&](float x, Color32 color, int layer, int order, float z) {
        DrawItem item = canvas.Quad({x, 10, 30, 30}, color);
        item.sortingLayer = layer;
        item.order = order;
        item.world.origin.z = z;
        canvas.list.Add(item);
    };
    add(0, kRed, 0, 1, 5);     // above the green one by its order
    add(10, kGreen, 0, 0, 0);  // above the blue one, which is farther away
    add(20, kBlue, 0, 0, 9);
    add(0, kBlue, -1, 30'000, 0);  // below all by its layer
    canvas.Draw();
    EXPECT_EQ(kRed, canvas.At(15, 20));
    EXPECT_EQ(kGreen, canvas.At(35, 20));
    EXPECT_EQ(kBlue, canvas.At(45, 20));
    EXPECT_EQ(kBlack, canvas.At(45, 5));
}

TEST(Painter, ClipsTintsAndGreys) {
    TestCanvas canvas;
    auto red = Filled(40, 40, kRed);
    DrawItem clipped = canvas.Quad({0, 0, 40, 40}, {}, red.get());
    // Cuts to x from 10 to 20 and y from 10 up. Pixel 10 is still inside, pixel 20 is not.
    clipped.clip = Rect{10, 10, 10, 100};
    canvas.list.Add(clipped);
    DrawItem gray = canvas.Quad({50, 0, 20, 40}, {}, red.get());
    gray.gray = true;
    canvas.list.Add(gray);
    DrawItem half = canvas.Quad({80, 0, 20, 40}, {}, red.get());
    half.color = {1, 1, 1, 0.5f};
    canvas.list.Add(half);
    canvas.Draw();
    EXPECT_EQ(kRed, canvas.At(10, 10));
    EXPECT_EQ(kBlack, canvas.At(9, 10));
    EXPECT_EQ(kBlack, canvas.At(20, 10));
    EXPECT_EQ(kBlack, canvas.At(15, 9));
    Color32 shown = canvas.At(60, 20);
    EXPECT_TRUE(shown.r < shown.g && shown.g < shown.b && shown.r > 60 && shown.b < 110) << "a blue grey: " << int{shown.r} << " " << int{shown.b};
    // Half of 255 over black, give or take the rounding.
    EXPECT_NEAR(127, canvas.At(90, 20).r, 2);
}

TEST(Painter, ActorsShowOnlyInTheVisibleArea) {
    TestCanvas canvas;
    Material light, actor;
    // The quad with this material marks the visible area, x from 0 to 50. The ground keeps its 200
    // inside and darkens outside.
    light.SetFloat("_LightRadius", 1000);
    actor.SetFloat("_StencilComp", 3);
    canvas.list.Add(canvas.Quad({0, 0, 100, 60}, {200, 200, 200}));
    DrawItem area = canvas.Quad({0, 0, 50, 60});
    area.material = &light;
    canvas.list.Add(area);
    // Reaches from 40 to 60 across the edge of the area at 50, so one half shows and the other
    // does not.
    DrawItem hidden = canvas.Quad({40, 0, 20, 30}, kRed);
    hidden.material = &actor;
    canvas.list.Add(hidden);
    canvas.list.Add(canvas.Quad({40, 40, 20, 20}, kGreen));
    canvas.Draw();
    EXPECT_EQ(kRed, canvas.At(45, 10));
    EXPECT_GT(100, canvas.At(55, 10).r) << "the ground lies in the dark there";
    EXPECT_EQ(Color32(200, 200, 200), canvas.At(10, 10));
    EXPECT_EQ(kGreen, canvas.At(55, 50)) << "what has no such material always shows";

    // The list still points at this material, so the new value counts at the next Draw without
    // adding the item again.
    actor.SetFloat("_StencilComp", 0);
    canvas.Draw();
    EXPECT_EQ(kRed, canvas.At(55, 10));
}

TEST(Painter, APictureThatStaysTheSameIsNotDrawnAgain) {
    TestCanvas canvas;
    auto written = Filled(8, 8, kRed);
    written->Apply();
    canvas.list.Add(canvas.Quad({0, 0, 10, 10}, {}, written.get()));
    canvas.Draw();
    // The painter is shared with the other tests, so only differences from this count mean
    // something.
    const std::uint64_t drawn = Painter::Instance().PicturesDrawn();
    canvas.Draw();
    EXPECT_EQ(drawn, Painter::Instance().PicturesDrawn());

    // Fills the green byte of each pixel, which turns red into yellow. Apply then announces the
    // change, and the picture is drawn once more.
    for (std::size_t i = 0; i < written->Write().bytes.size(); i += 4) written->Write().bytes[i + 1] = 255;
    written->Apply();
    canvas.Draw();
    EXPECT_EQ(drawn + 1, Painter::Instance().PicturesDrawn());
    EXPECT_EQ(Color32(255, 255, 0), canvas.At(5, 5));
}

TEST(Painter, ShowsWhatWasDrawnIntoATexture) {
    TestCanvas inner, outer;
    inner.list.Add(inner.Quad({0, 40, 50, 20}, kGreen));
    inner.Draw();
    outer.list.Add(outer.Quad({0, 0, 100, 60}, {}, &inner.picture));
    outer.Draw();
    EXPECT_EQ(kGreen, outer.At(10, 50));
    EXPECT_EQ(kBlack, outer.At(10, 10));
    inner.list.Add(inner.Quad({0, 0, 50, 20}, kBlue));
    inner.Draw();
    // The outer list is unchanged, yet it has to be drawn again because the picture it shows has a
    // new content.
    outer.Draw();
    EXPECT_EQ(kBlue, outer.At(10, 10));

    Material gray;
    gray.EnableKeyword("GRAY_ON");
    Painter::Instance().Copy(inner.picture, outer.picture, &gray);
    Color32 copied = outer.At(10, 50);
    EXPECT_TRUE(copied.r > 100 && copied.b > copied.r);
    Painter::Instance().Copy(inner.picture, outer.picture);
    // A plain copy replaces the grey one and keeps top and bottom where they were.
    EXPECT_EQ(kGreen, outer.At(10, 50));
}

TEST(Painter, ManyWidgetsTakeFewCalls) {
    TestCanvas canvas;
    std::vector<std::shared_ptr<Texture>> icons;
    // Made in full size at once: the items point at the quads inside these layouts, which would
    // move if the vector grew.
    std::vector<TextLayout> texts(300);
    for (int i = 0; i < 300; ++i) {
        auto at = [&](int cell) { return static_cast<float>(cell); };
        if (i % 10 == 0) icons.push_back(Filled(32, 32, {static_cast<std::uint8_t>(i / 2), 100, 0}));
        // Twenty columns of 5 by fifteen rows of 4 fill the picture exactly.
        canvas.list.Add(canvas.Quad({at(i % 20 * 5), at(i / 20 * 4), 5, 4}, {}, icons[static_cast<std::size_t>(i / 10)].get()));
        TextLayout& text = texts[static_cast<std::size_t>(i)];
        text.Build("村" + std::to_string(i), {}, {0, 0, 60, 30});
        DrawItem item;
        item.mesh = &text.Quads();
        item.gray = i % 3 == 0;
        item.clip = Rect{0, 0, at(50 + i % 7), 60};
        canvas.list.Add(item);
    }
    const std::uint64_t before = Painter::Instance().DrawCalls();
    canvas.Draw();
    // Thirty textures, 300 texts, grey and coloured items and seven clip widths must all go into a
    // single call.
    EXPECT_EQ(1u, Painter::Instance().DrawCalls() - before);
}

TEST(Painter, DrawsMorePicturesThanTheAtlasHolds) {
    TestCanvas canvas;
    Painter small(128);
    std::vector<std::shared_ptr<Texture>> textures;
    // Twenty pictures of 40 by 40 come to 32,000 pixels, while a square of 128 has 16,384, so they
    // cannot all be held at once.
    for (int i = 0; i < 20; ++i) {
        textures.push_back(Filled(40, 40, {static_cast<std::uint8_t>(10 * i), 0, 255}));
        canvas.list.Add(canvas.Quad({static_cast<float>(5 * i), 0, 5, 60}, {}, textures.back().get()));
    }
    for (int round = 0; round < 3; ++round) {
        canvas.Draw(small);
        // Each strip is 5 wide and is read near its middle; picture 3 is looked for at x = 17 with
        // a red of 30.
        for (int i = 0; i < 20; ++i) EXPECT_EQ(Color32(static_cast<std::uint8_t>(10 * i), 0, 255), canvas.At(5 * i + 2, 30));
    }
}

TEST(Painter, NewPicturesTakeTheRoomOfOldOnes) {
    TestCanvas canvas;
    Painter small(128);
    std::vector<std::shared_ptr<Texture>> textures;
    for (int round = 0; round < 40; ++round) {
        // Comes before the textures are dropped, since the items of the last round still point at
        // them.
        canvas.list.Clear();
        // Two stay, four are new; heights and widths differ each time.
        textures.resize(std::min<std::size_t>(textures.size(), 2));
        while (textures.size() < 6) {
            const int i = static_cast<int>(textures.size());
            // Sides run from 10 to 49: round 1 makes picture 2 with 10 + 29 = 39 by 10 + 23 = 33.
            // The first two date from round 0, hence the red of 0 expected of them.
            textures.push_back(Filled(10 + (7 * round + 11 * i) % 40, 10 + (13 * round + 5 * i) % 40,
                                      {static_cast<std::uint8_t>(6 * round), static_cast<std::uint8_t>(40 * i), 9}));
        }
        for (std::size_t i = 0; i < 6; ++i) canvas.list.Add(canvas.Quad({static_cast<float>(10 * i), 0, 10, 60}, {}, textures[i].get()));
        canvas.Draw(small);
        for (int i = 0; i < 6; ++i)
            EXPECT_EQ(Color32(static_cast<std::uint8_t>(i < 2 ? 0 : 6 * round), static_cast<std::uint8_t>(40 * i), 9), canvas.At(10 * i + 5, 30)) << round;
        test::StepSeconds(1);
    }
}

TEST(Painter, LeavesOutWhatMakesNoSense) {
    TestCanvas canvas;
    // Its loader delivers no pixels, so the quad that uses it must leave the picture black.
    Texture broken(16, 16, [](auto) { return Pixels{}; });
    Mesh wrong;
    wrong.vertices.resize(3);
    wrong.vertices[0].position = {std::nanf(""), 1e30f, 0};
    // The mesh has three vertices, so the index 70,000 points far past them.
    wrong.indices = {0, 1, 70'000};
    DrawItem item;
    item.mesh = &wrong;
    canvas.list.Add(item);
    item.mesh = nullptr;
    canvas.list.Add(item);
    canvas.list.Add(canvas.Quad({0, 0, 10, 10}, {}, &broken));
    // A copy of the quad, so the glyph number set below does not touch the mesh the canvas owns.
    Mesh letter = *canvas.Quad({20, 0, 10, 10}).mesh;
    for (Vertex& vertex : letter.vertices) vertex.glyph = 0xFFFFFFFF;
    item.mesh = &letter;
    canvas.list.Add(item);
    canvas.Draw();
    EXPECT_EQ(kBlack, canvas.At(5, 5));
}
