// Draws lists of items into render textures, with as few calls as their order allows.
#pragma once
#include <cstdint>
#include <memory>
#include <span>
#include <unordered_map>
#include <vector>

#include "DrawList.h"
#include "RenderTexture.h"
#include "TextureAtlas.h"

namespace engine {

// What one camera adds to a picture.
struct DrawPass {
    const DrawList* list;
    Affine toPixels;             // from the world to pixels from the upper left corner of the picture
    std::uint32_t layers = ~0u;  // a bit for each node layer that shows
    bool clears = true;
    Color background{0, 0, 0, 1};
    std::size_t first = 0;  // of the list's items: those before it are hidden
    bool seesAll = false;   // nothing is hidden or dark outside the visible area
};

// One picture that fills another, as a material shows it. The pass holds as long as this.
class WholePicture {
public:
    explicit WholePicture(const Texture& picture, const Material* material = nullptr);
    WholePicture(const WholePicture&) = delete;
    DrawPass Over(const RenderTexture& other) const;

private:
    Mesh m_quad;
    DrawList m_list;
};

class Painter {
public:
    static Painter& Instance();
    explicit Painter(int atlasSide = 2048) : m_atlas(atlasSide) {}

    // Draws the passes over each other. False: the picture would not change, and is left as it is.
    bool Draw(const RenderTexture& picture, std::span<const DrawPass> passes);
    // For what may come into sight soon, the items before `end`: decodes and uploads a few of their pictures in each frame.
    void Prepare(const RenderTexture& picture, const DrawPass& pass, std::size_t end);
    // A whole texture over a whole picture, as a material shows it; for effects on finished pictures.
    void Copy(const Texture& from, const RenderTexture& to, const Material* material = nullptr);
    // For programs of their own: what follows goes into the picture. False: this machine cannot draw.
    bool Open(const RenderTexture& picture);
    // The graphics card's name of a picture; 0 when nothing was drawn yet.
    static std::uint32_t NameOf(const Texture& picture);
    // From the graphics card back to memory; black when nothing was drawn yet.
    Pixels Read(const RenderTexture& picture);
    // In the window.
    void Show(const RenderTexture& picture);

    // Since the start: calls that drew triangles, and pictures that were drawn anew.
    std::uint64_t DrawCalls() const { return m_drawCalls; }
    std::uint64_t PicturesDrawn() const { return m_picturesDrawn; }

private:
    enum class Stencil : std::uint8_t { Ignore, Mark, Inside, Outside };
    struct DrawnVertex {
        float x, y, u, v;
        Color32 color, highlight;
        std::int16_t clip[4];  // left, top, right, bottom
        std::uint8_t sheet, effects, unused[2];
    };
    struct Call {
        std::uint32_t first;  // of the indices
        Stencil stencil;
        bool startsPass, clears;
        Color background;
        const Texture* texture;  // beside the atlas
        std::uint32_t version;   // of the texture
        friend bool operator==(const Call&, const Call&) = default;
    };
    // All that makes a picture.
    struct Batch {
        std::vector<DrawnVertex> vertices;
        std::vector<std::uint32_t> indices;
        std::vector<Call> calls;
        int atlas = 0;  // its generation; 0: only a part of the picture
        bool operator==(const Batch& other) const;
    };
    // Where a picture or glyph stands on a sheet, in parts of the sheet's side.
    struct Source {
        Vec2 origin, scale;
        std::uint8_t sheet = 0;
    };
    struct GlyphSource {
        TextureAtlas::Place place;
        int left = 0, top = 0;  // from the pen to the upper left corner, in pixels
        int width = 0, height = 0;
        float seen = 0;
    };
    friend struct TextureCopy;

    bool Start();
    // Takes out of the atlas what was not seen for so many seconds. False: there is no such thing.
    bool MakeRoom(float unseen);
    Source SourceOf(TextureAtlas::Place place, int width, int height) const;
    void AddPass(const RenderTexture& picture, const DrawPass& pass);
    // False: the atlas is full. Then nothing was added. `Add` makes room first where it can.
    bool Add(const DrawItem& item, const DrawPass& pass, const RenderTexture& picture);
    bool AddItem(const DrawItem& item, const DrawPass& pass, Vec2 size);
    bool AddVertices(const DrawItem& item, const Affine& toPixels, DrawnVertex common);
    void AddFog(Vec2 size);
    void StartBatch();
    void Continue(Stencil stencil, const Texture* texture);
    bool Find(const Texture& texture, bool alone, Source& source, const Texture*& beside);
    const GlyphSource* Find(std::uint32_t glyph, int quarterPixels, int quarterShift);
    void Execute(const RenderTexture& picture);
    static void Bind(const RenderTexture& picture);
    static TextureCopy& CopyOf(const Texture& texture);
    Pixels Premultiplied(const Texture& texture);
    void Upload(const Texture& texture);
    void ForgetUnseen();

    std::uint32_t m_program = 0, m_vertexArray = 0, m_vertexBuffer = 0, m_indexBuffer = 0;
    std::int32_t m_size = 0;
    TextureAtlas m_atlas;
    Source m_white;
    std::unordered_map<std::uint64_t, GlyphSource> m_glyphs;
    std::vector<std::weak_ptr<TextureCopy>> m_beside;  // on the card, beside the atlas
    struct Placed {
        std::weak_ptr<TextureCopy> copy;
        TextureAtlas::Place place;
        int width;
    };
    std::vector<Placed> m_inAtlas;
    float m_now = 0, m_checked = 0, m_cleared = -1, m_roomLater = 0;
    int m_fetched = 0;                   // pixels, in this frame
    std::vector<std::uint8_t> m_memory;  // for decoding
    Batch m_batch;
    std::uint32_t m_lastVersion = 0;
    std::uint64_t m_drawCalls = 0, m_picturesDrawn = 0;
};

}  // namespace engine
