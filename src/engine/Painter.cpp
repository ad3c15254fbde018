/*
 * Paints lists of items into render textures in few draw calls. Draw gathers the passes into one
 * batch: AddPass hands each visible item on to AddItem, which places its vertices, finds its
 * picture and letters on the shared atlas or as a texture beside it, and extends the calls;
 * Execute then sends the batch to the card. A batch equal to the one last drawn into the picture
 * is not sent. When the atlas is full, MakeRoom drops what was not seen lately, with ages measured
 * against m_now, which Draw sets.
 */
#include "Painter.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <bit>
#include <cstring>

#include "Clock.h"
#include "Font.h"
#include "GraphicsContext.h"
#include "PaintProgram.h"
#include "Picture.h"

namespace engine {
namespace {

constexpr Color kFogColor{0.035f, 0.045f, 0.08f, 0.62f};
constexpr int kLargestGlyph = 160;          // pixels; larger ones are stretched
constexpr float kUnseen = 2;                // seconds that a picture out of sight stays on the card
constexpr float kJustSeen = 0.2f;           // what was drawn so lately is likely to be drawn again
constexpr int kPreparedPixels = 1'500'000;  // in a frame

// The mask keeps the shift below 32. A node on layer 5 shows when bit 5 of the pass's layers is
// set.
bool Shows(const DrawItem& item, const DrawPass& pass) {
    return (pass.layers >> (item.nodeLayer & 31) & 1) && item.mesh && !item.mesh->indices.empty() && item.color.a > 0;
}

std::int16_t Pixel(float value) { return ToInteger<std::int16_t>(std::round(value)); }

}  // namespace

// What the card has of a texture.
struct TextureCopy {
    // 0 while the card has no such texture; Find and Bind go by this to make one.
    std::uint32_t name = 0;
    std::uint32_t revision = 0;  // of the texture's pixels
    std::uint32_t version = 0;   // never the same for two contents
    std::uint32_t frameBuffer = 0, stencil = 0;
    int width = 0, height = 0;  // beside the atlas
    bool isInAtlas = false;
    Painter::Source source;  // there
    float seen = 0;          // when it was drawn last
    // What was drawn into this picture last; Draw compares the new batch with it.
    Painter::Batch shown;

    TextureCopy() = default;
    // A second copy would delete the same names again.
    TextureCopy(const TextureCopy&) = delete;
    TextureCopy& operator=(const TextureCopy&) = delete;
    ~TextureCopy() {
        if (name) glDeleteTextures(1, &name);
        if (frameBuffer) glDeleteFramebuffers(1, &frameBuffer);
        if (stencil) glDeleteRenderbuffers(1, &stencil);
    }
};

// Sizes are compared first, so memcmp stays inside both lists, and it is left out for empty ones,
// whose data() may be null. It compares raw bytes, so unused bytes of a vertex count as well.
bool Painter::Batch::operator==(const Batch& other) const {
    return atlas == other.atlas && calls == other.calls && indices == other.indices && vertices.size() == other.vertices.size() &&
           (vertices.empty() || !std::memcmp(vertices.data(), other.vertices.data(), vertices.size() * sizeof(DrawnVertex)));
}

Painter& Painter::Instance() {
    // Never deleted, so no destructor calls the card while the process ends.
    static auto* renderer = new Painter;
    return *renderer;
}

// ---- setting up

bool Painter::Start() {
    // Set only once the context runs; until then each call tries again.
    if (m_program) return true;
    if (!GraphicsContext::Instance().Start()) return false;
    m_program = MakePaintProgram();
    glUseProgram(m_program);
    m_size = glGetUniformLocation(m_program, "size");
    // The texture units are fixed here: 0 for the atlas, 1 for textures beside it. Upload and Bind
    // work on unit 1 and leave unit 0 as it is.
    glUniform1i(glGetUniformLocation(m_program, "atlas"), 0);
    glUniform1i(glGetUniformLocation(m_program, "beside"), 1);

    glGenVertexArrays(1, &m_vertexArray);
    glGenBuffers(1, &m_vertexBuffer);
    glGenBuffers(1, &m_indexBuffer);
    glBindVertexArray(m_vertexArray);
    glBindBuffer(GL_ARRAY_BUFFER, m_vertexBuffer);
    // The vertex array remembers this binding but not that of GL_ARRAY_BUFFER, so Execute binds
    // only the latter again.
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, m_indexBuffer);
    auto at = [](std::size_t offset) { return reinterpret_cast<const void*>(offset); };
    const GLsizei size = sizeof(DrawnVertex);
    for (GLuint i = 0; i < 5; ++i) glEnableVertexAttribArray(i);
    glVertexAttribPointer(0, 4, GL_FLOAT, GL_FALSE, size, at(offsetof(DrawnVertex, x)));
    glVertexAttribPointer(1, 4, GL_UNSIGNED_BYTE, GL_TRUE, size, at(offsetof(DrawnVertex, color)));
    glVertexAttribPointer(2, 4, GL_UNSIGNED_BYTE, GL_TRUE, size, at(offsetof(DrawnVertex, highlight)));
    glVertexAttribIPointer(3, 4, GL_SHORT, size, at(offsetof(DrawnVertex, clip)));
    glVertexAttribIPointer(4, 2, GL_UNSIGNED_BYTE, size, at(offsetof(DrawnVertex, sheet)));

    glEnable(GL_BLEND);
    // For premultiplied colours: the source is added as it is.
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glPixelStorei(GL_PACK_ALIGNMENT, 1);
    m_atlas.Grow();
    m_white = SourceOf(*m_atlas.Add({8, 8, std::vector<std::uint8_t>(8 * 8 * 4, 255)}), 8, 8);
    // With no scale, every uv leads to the middle of the white square, 4 pixels from its edges and
    // as far from its neighbours as it can be.
    m_white.origin = m_white.origin + m_white.scale * 0.5f;
    m_white.scale = {};
    return true;
}

TextureCopy& Painter::CopyOf(const Texture& texture) {
    // The texture holds its copy; the painter's lists have weak pointers, so they do not keep the
    // card's side alive after the texture.
    if (!texture.copy) texture.copy = std::make_shared<TextureCopy>();
    return *texture.copy;
}

// ---- textures and glyphs

// The pixels of a texture as the card wants them. A picture that could not be decoded is clear.
Pixels Painter::Premultiplied(const Texture& texture) {
    // Lends out m_memory for the pixels; callers move it back when done, so the next picture can
    // use it again.
    Pixels pixels = texture.Read(std::move(m_memory));
    std::vector<std::uint8_t>& bytes = pixels.bytes;
    if (bytes.empty()) pixels = {texture.Width(), texture.Height(), {}};
    // What is missing is filled with zeros, which is clear.
    bytes.resize(static_cast<std::size_t>(pixels.width) * static_cast<std::size_t>(pixels.height) * 4);
    // Counts towards the frame's limit in Prepare.
    m_fetched += pixels.width * pixels.height;
    if (texture.opaque) return pixels;
    // The + 127 rounds to the nearest: 200 at alpha 128 gives 25727 / 255 = 100.
    for (std::size_t i = 0; i < bytes.size(); i += 4)
        if (unsigned alpha = bytes[i + 3]; alpha < 255)
            for (std::size_t k = i; k < i + 3; ++k) bytes[k] = static_cast<std::uint8_t>((bytes[k] * alpha + 127) / 255);
    return pixels;
}

// As a texture of its own, beside the atlas.
void Painter::Upload(const Texture& texture) {
    TextureCopy& copy = CopyOf(texture);
    Pixels pixels = Premultiplied(texture);
    // Full size and up to three halvings, but no more than the size allows: 5 pixels give 3 levels
    // (5, 2, 1), 100 pixels give 4.
    const int levels = std::min(static_cast<int>(std::bit_width(static_cast<unsigned>(std::max(pixels.width, pixels.height)))), 4);
    glActiveTexture(GL_TEXTURE1);
    // Storage made by glTexStorage2D cannot change its size, so another size needs another
    // texture.
    if (copy.name && (copy.width != pixels.width || copy.height != pixels.height)) {
        glDeleteTextures(1, &copy.name);
        copy.name = 0;
    }
    if (!copy.name) {
        m_beside.push_back(texture.copy);
        glGenTextures(1, &copy.name);
        glBindTexture(GL_TEXTURE_2D, copy.name);
        glTexStorage2D(GL_TEXTURE_2D, levels, GL_RGBA8, pixels.width, pixels.height);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_LINEAR);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
        copy.width = pixels.width;
        copy.height = pixels.height;
    }
    glBindTexture(GL_TEXTURE_2D, copy.name);
    for (int i = 0; i < levels; ++i) {
        // Each level is made from the one before, in place.
        if (i > 0) Halve(pixels);
        glTexSubImage2D(GL_TEXTURE_2D, i, 0, 0, pixels.width, pixels.height, GL_RGBA, GL_UNSIGNED_BYTE, pixels.bytes.data());
    }
    m_memory = std::move(pixels.bytes);
    copy.revision = texture.Revision();
    // Continue copies the version into the call, so a batch that shows the new pixels differs from
    // the one drawn before and is sent.
    copy.version = ++m_lastVersion;
}

// Only textures made by Upload are listed, so render textures keep their contents. With name 0,
// Find uploads a picture again when it comes back in sight. Entries whose texture is gone drop
// out.
void Painter::ForgetUnseen() {
    m_checked = m_now;
    std::erase_if(m_beside, [&](const std::weak_ptr<TextureCopy>& known) {
        const std::shared_ptr<TextureCopy> copy = known.lock();
        if (copy && m_now - copy->seen < kUnseen) return false;
        if (copy) {
            glDeleteTextures(1, &copy->name);
            copy->name = 0;
        }
        return true;
    });
}

// Takes from the atlas what was last seen more than `unseen` seconds ago; -1 takes everything, as
// even an age of 0 is above it. With kJustSeen, what the current batch uses stays, since Find has
// set its time to m_now. True only when the atlas's generation changed, so that Add tries again
// only then.
bool Painter::MakeRoom(float unseen) {
    const int before = m_atlas.Generation();
    std::erase_if(m_inAtlas, [&](const Placed& placed) {
        const std::shared_ptr<TextureCopy> copy = placed.copy.lock();
        if (copy && m_now - copy->seen <= unseen) return false;
        if (copy) copy->isInAtlas = false;
        m_atlas.Remove(placed.place, placed.width);
        return true;
    });
    std::erase_if(m_glyphs, [&](const auto& known) {
        const GlyphSource& glyph = known.second;
        if (m_now - glyph.seen <= unseen) return false;
        m_atlas.Remove(glyph.place, glyph.width, 0);
        return true;
    });
    return m_atlas.Generation() != before;
}

Painter::Source Painter::SourceOf(TextureAtlas::Place place, int width, int height) const {
    const float pixel = 1 / static_cast<float>(m_atlas.Side());
    return {Vec2{static_cast<float>(place.x), static_cast<float>(place.y)} * pixel, Vec2{static_cast<float>(width), static_cast<float>(height)} * pixel,
            place.sheet};
}

// False only when the atlas has no place left. `beside` is set only for a texture that stands
// alone; otherwise `source` says where on the atlas to look.
bool Painter::Find(const Texture& texture, bool alone, Source& source, const Texture*& beside) {
    TextureCopy& copy = CopyOf(texture);
    copy.seen = m_now;
    const bool drawn = dynamic_cast<const RenderTexture*>(&texture);
    // What is written to again and again stands alone, and so does the ground, which passes by.
    if (drawn || alone || texture.Revision() || !m_atlas.Suits(texture.Width(), texture.Height())) {
        // A render texture has no pixels to upload: Bind makes it and Execute fills it. Others go
        // up again when their name was dropped or their revision has changed.
        if (!drawn && texture.Width() > 0 && texture.Height() > 0 && (!copy.name || copy.revision != texture.Revision())) Upload(texture);
        source = {{}, {1, 1}, kBeside};
        beside = &texture;
        return true;
    }
    if (!copy.isInAtlas) {
        // Nothing to fetch: the item shows its plain colour.
        if (texture.Width() <= 0 || texture.Height() <= 0) return source = m_white, true;
        Pixels pixels = Premultiplied(texture);
        const auto place = m_atlas.Add(pixels);
        // Before the check, so that the memory comes back on failure, too.
        m_memory = std::move(pixels.bytes);
        if (!place) return false;
        copy.source = SourceOf(*place, pixels.width, pixels.height);
        copy.isInAtlas = true;
        // Place and width are kept here because the texture may be gone when MakeRoom gives them
        // back.
        m_inAtlas.push_back({texture.copy, *place, pixels.width});
    }
    source = copy.source;
    return true;
}

// The size and the shift to the right in quarters of a pixel. None: the atlas is full.
const Painter::GlyphSource* Painter::Find(std::uint32_t glyph, int quarterPixels, int quarterShift) {
    // Glyph in the low 32 bits, size in the next 16, shift above. Sizes go up to 160 * 4 = 640 and
    // shifts to 3, so the parts do not overlap.
    std::uint64_t key = glyph | static_cast<std::uint64_t>(quarterPixels) << 32 | static_cast<std::uint64_t>(quarterShift) << 48;
    if (auto known = m_glyphs.find(key); known != m_glyphs.end()) {
        known->second.seen = m_now;
        return &known->second;
    }
    Font::Bitmap bitmap = Font::Instance().Draw(glyph, static_cast<float>(quarterPixels) / 4, static_cast<float>(quarterShift) / 4);
    // The glyph's quad is larger than the glyph: around it the sheet is empty.
    const int edge = quarterPixels / 4 / 12 + 2, width = bitmap.width + 2 * edge, height = bitmap.height + 2 * edge;
    // Starts clear, so the edge stays empty: at 48 pixels it is 48 / 12 + 2 = 6 wide on each side.
    // Coverage goes into all four channels, which makes premultiplied white, ready to be tinted.
    Pixels pixels{width, height, std::vector<std::uint8_t>(static_cast<std::size_t>(width) * static_cast<std::size_t>(height) * 4)};
    for (int y = 0, from = 0; y < bitmap.height; ++y)
        for (int x = 0; x < bitmap.width; ++x, ++from)
            std::fill_n(&pixels.bytes[static_cast<std::size_t>((y + edge) * width + x + edge) * 4], 4, bitmap.coverage[static_cast<std::size_t>(from)]);
    const auto place = m_atlas.Add(pixels, 0);
    if (!place) return nullptr;
    // `left` and `top` are moved out by the edge, so they still count from the pen.
    return &(m_glyphs[key] = {*place, bitmap.left - edge, bitmap.top + edge, width, height, m_now});
}

// ---- gathering

bool Painter::Draw(const RenderTexture& picture, std::span<const DrawPass> passes) {
    if (!Start()) return false;
    // The first Draw at a new time opens the limit for fetched pixels again.
    if (m_now != Clock::UnscaledTime()) m_fetched = 0;
    m_now = Clock::UnscaledTime();
    if (m_now - m_checked >= 1) ForgetUnseen();
    m_batch.vertices.clear();
    m_batch.indices.clear();
    m_batch.calls.clear();
    m_batch.atlas = m_atlas.Generation();
    for (const DrawPass& pass : passes) AddPass(picture, pass);
    // Generation 0 marks a batch that was partly sent on the way. What is left of it does not
    // describe the whole picture, so it is sent without comparing.
    if (m_batch.atlas && m_batch == CopyOf(picture).shown) return false;
    Execute(picture);
    // A picture that shows this one holds its version in a call, so it will be drawn again as
    // well.
    CopyOf(picture).version = ++m_lastVersion;
    ++m_picturesDrawn;
    // Swapped rather than copied, so the old lists' memory serves the next batch.
    std::swap(CopyOf(picture).shown, m_batch);
    return true;
}

// A unit square with the picture's first row at y = 1. The list refers to m_quad inside this
// object.
WholePicture::WholePicture(const Texture& picture, const Material* material) {
    m_quad.AddQuad({{0, 1}, {}, {0, 0}}, {{1, 1}, {}, {1, 0}}, {{1, 0}, {}, {1, 1}}, {{0, 0}, {}, {0, 1}});
    DrawItem item;
    item.mesh = &m_quad;
    item.texture = &picture;
    item.material = material;
    m_list.Add(item);
}

// Turns y over: at a height of 600, y = 1 lands on pixel 0 and y = 0 on 600, so the first row
// stays first. The pass points to m_list, so this object must outlive it.
DrawPass WholePicture::Over(const RenderTexture& other) const {
    const auto width = static_cast<float>(other.Width()), height = static_cast<float>(other.Height());
    return {&m_list, Affine{{width, 0, 0}, {0, -height, 0}, {0, 0, 1}, {0, height, 0}}};
}

void Painter::Copy(const Texture& from, const RenderTexture& to, const Material* material) {
    const WholePicture picture(from, material);
    const DrawPass pass = picture.Over(to);
    Draw(to, {&pass, 1});
}

void Painter::AddPass(const RenderTexture& picture, const DrawPass& pass) {
    // Each pass begins with a call of its own, even without items, because Execute clears by it.
    m_batch.calls.push_back({static_cast<std::uint32_t>(m_batch.indices.size()), Stencil::Ignore, true, pass.clears, pass.background, nullptr, 0});
    for (const DrawItem& item : std::span(pass.list->Items()).subspan(pass.first)) {
        if (!Shows(item, pass)) continue;
        if (Add(item, pass, picture)) continue;
        // When all had to go in the last frames, too, one screen needs more than there is.
        if (m_now - m_cleared <= kJustSeen && m_atlas.Grow() && Add(item, pass, picture)) continue;
        m_cleared = m_now;
        // The order matters: the gathered vertices point to places on the atlas, so they must be
        // drawn before everything is thrown out. Then a new batch starts and the item gets a last
        // try.
        Execute(picture);
        MakeRoom(-1);
        StartBatch();
        Add(item, pass, picture);
    }
}

void Painter::StartBatch() {
    m_batch.vertices.clear();
    m_batch.indices.clear();
    // This call starts no pass, so Execute clears neither the colours nor the stencil marks of the
    // part already drawn.
    m_batch.calls.assign(1, {0, Stencil::Ignore, false, false, {}, nullptr, 0});
    m_batch.atlas = 0;
}

// Fetches pictures and letters ahead by gathering the first `end` items without drawing them; the
// next batch throws the vertices away. Once the atlas has no room, it rests for a second.
void Painter::Prepare(const RenderTexture& picture, const DrawPass& pass, std::size_t end) {
    if (m_now < m_roomLater) return;
    StartBatch();
    for (const DrawItem& item : std::span(pass.list->Items()).first(end)) {
        // Checked before an item, so the last one may go beyond: of pictures with 1,000,000 pixels
        // each, two are fetched.
        if (m_fetched >= kPreparedPixels) return;
        if (!Shows(item, pass) || Add(item, pass, picture)) continue;
        m_roomLater = m_now + 1;  // what is in sight needs it now
        return;
    }
}

bool Painter::Add(const DrawItem& item, const DrawPass& pass, const RenderTexture& picture) {
    const Vec2 size{static_cast<float>(picture.Width()), static_cast<float>(picture.Height())};
    // A failed AddItem leaves no vertices behind, so the second try starts clean.
    return AddItem(item, pass, size) || (MakeRoom(kJustSeen) && AddItem(item, pass, size));
}

// The last call goes on when it can draw this too; otherwise the next one begins.
void Painter::Continue(Stencil stencil, const Texture* texture) {
    // An empty call takes over the stencil asked for. Items without a texture beside the atlas fit
    // any call of their stencil, and a call that has none yet can still take one; two different
    // ones need two calls.
    Call& last = m_batch.calls.back();
    const bool isEmpty = last.first == m_batch.indices.size();
    if (isEmpty) last.stencil = stencil;
    if (last.stencil != stencil || (texture && last.texture && last.texture != texture))
        m_batch.calls.push_back({static_cast<std::uint32_t>(m_batch.indices.size()), stencil, false, false, {}, nullptr, 0});
    if (texture) {
        m_batch.calls.back().texture = texture;
        m_batch.calls.back().version = CopyOf(*texture).version;
    }
}

// True when the item is in the batch or has nothing to show; false only when the atlas is full,
// and then none of its vertices stay.
bool Painter::AddItem(const DrawItem& item, const DrawPass& pass, Vec2 size) {
    const Material* material = item.material;
    DrawnVertex common{};
    if (material) {
        common.effects = material->Effects();
        common.highlight = material->HighlightColor();
    }
    if (item.gray) common.effects |= Material::Gray;
    Vec2 shownFrom, shownTo = size;
    if (item.clip) {
        Vec2 a = pass.toPixels.Point({item.clip->x, item.clip->y}).Flat(), b = pass.toPixels.Point({item.clip->Right(), item.clip->Top()}).Flat();
        // The transform may turn y over, so the corners are sorted before they are cut to the
        // picture.
        shownFrom = {std::max(0.0f, std::min(a.x, b.x)), std::max(0.0f, std::min(a.y, b.y))};
        shownTo = {std::min(size.x, std::max(a.x, b.x)), std::min(size.y, std::max(a.y, b.y))};
        if (!(shownFrom.x < shownTo.x && shownFrom.y < shownTo.y)) return true;
        common.effects |= kClips;
        const std::int16_t clip[4] = {Pixel(shownFrom.x), Pixel(shownFrom.y), Pixel(shownTo.x), Pixel(shownTo.y)};
        std::copy(clip, clip + 4, common.clip);
    }

    const float radius = material ? material->VisibleRadius() : 0;
    // Where everything is seen, there are neither marks nor fog.
    if (radius > 0 && pass.seesAll) return true;
    const std::size_t first = m_batch.vertices.size();
    const Affine toPixels = pass.toPixels * item.world;
    if (!AddVertices(item, toPixels, common)) {
        m_batch.vertices.resize(first);
        return false;
    }
    // Starts inside out, so that a mesh without vertices counts as out of sight.
    Vec2 from{1e9f, 1e9f}, to{-1e9f, -1e9f};
    for (std::size_t i = first; i < m_batch.vertices.size(); ++i) {
        const DrawnVertex& vertex = m_batch.vertices[i];
        from = {std::min(from.x, vertex.x), std::min(from.y, vertex.y)};
        to = {std::max(to.x, vertex.x), std::max(to.y, vertex.y)};
    }
    const bool shows = to.x > shownFrom.x && to.y > shownFrom.y && from.x < shownTo.x && from.y < shownTo.y;
    // Pictures are decoded for those who see them only.
    Source source = m_white;
    const Texture* beside = nullptr;
    const bool isFull = shows && item.texture && radius <= 0 && !Find(*item.texture, item.sortingLayer < 0, source, beside);
    // A visible area outside the picture goes on all the same: the dark around it must still be
    // drawn.
    if (isFull || (!shows && radius <= 0)) {
        m_batch.vertices.resize(first);
        return !isFull;
    }
    for (std::size_t i = first; i < m_batch.vertices.size(); ++i) {
        DrawnVertex& vertex = m_batch.vertices[i];
        // AddVertices has added one vertex for each of the mesh, in order, so the two match.
        const Vertex& own = item.mesh->vertices[i - first];
        if (radius > 0) {
            // With a radius of 5, a vertex at (3, 4) gets (0.6, 0.8), whose length 1 is the rim,
            // where the fog is full.
            vertex.u = own.position.x / radius;
            vertex.v = own.position.y / radius;
            vertex.color = kFogColor;
            vertex.effects = static_cast<std::uint8_t>(kFog | (vertex.effects & kClips));
            vertex.sheet = source.sheet;
        } else if (!own.glyph) {
            vertex.sheet = source.sheet;
            vertex.u = source.origin.x + own.uv.x * source.scale.x;
            vertex.v = source.origin.y + own.uv.y * source.scale.y;
        }
    }
    // Must come before the indices are added, as a new call begins at their present count. The
    // visible area leaves marks, against which later items of the pass are tested.
    Continue(radius > 0 ? Stencil::Mark : material && material->OnlyInVisibleArea() && !pass.seesAll ? Stencil::Inside : Stencil::Ignore, beside);
    // An index beyond the mesh is held to its last vertex: with 4 vertices, 9 becomes 3.
    for (std::uint32_t index : item.mesh->indices)
        m_batch.indices.push_back(static_cast<std::uint32_t>(first + std::min<std::size_t>(index, item.mesh->vertices.size() - 1)));
    if (radius > 0) AddFog(size);
    return true;
}

// Appends the item's vertices. Those of letters get their uv and sheet here, the others later in
// AddItem. When a glyph finds no place it stops halfway, and the caller removes what was added.
bool Painter::AddVertices(const DrawItem& item, const Affine& toPixels, DrawnVertex common) {
    const float unit = Length(toPixels.y.Flat()), fontPixels = item.mesh->glyphSize * unit;
    // Sizes go in steps of a quarter pixel, so a growing text does not need new glyphs for each
    // tiny change. A size of 200 is drawn at 160 and scaled up.
    const int quarterPixels = std::clamp(ToInteger<int>(fontPixels * 4 + 0.5f), 4, kLargestGlyph * 4);
    const float drawnPixels = static_cast<float>(quarterPixels) / 4;
    // Upright letters take their places in whole pixels, or they blur.
    const bool upright = std::abs(toPixels.x.y) + std::abs(toPixels.y.x) < 0.001f * unit && toPixels.x.x > 0 && toPixels.y.y < 0 &&
                         std::abs(toPixels.x.x - unit) < 0.01f * unit && fontPixels < kLargestGlyph;
    const bool tinted = !(item.color == Color{});
    // 256 stands for 1, so the shift by 8 leaves a full part unchanged: 255 * 256 >> 8 = 255. At
    // 0.5, 200 becomes 200 * 128 >> 8 = 100.
    const auto part = [](float color) { return static_cast<std::uint32_t>(std::clamp(color, 0.0f, 1.0f) * 256); };
    const std::uint32_t tint[4] = {part(item.color.r), part(item.color.g), part(item.color.b), part(item.color.a)};

    const auto side = static_cast<float>(m_atlas.Side());
    std::uint32_t glyph = 0;  // of the vertex before, with its pen and what was found for them
    Vec2 pen;
    float left = 0, top = 0;
    const GlyphSource* source = nullptr;
    const Rect* box = nullptr;
    for (const Vertex& vertex : item.mesh->vertices) {
        DrawnVertex& drawn = m_batch.vertices.emplace_back(common);
        Vec2 place = toPixels.Point(vertex.position).Flat();
        drawn.x = place.x;
        drawn.y = place.y;
        drawn.color = vertex.color;
        if (tinted) {
            drawn.color.r = static_cast<std::uint8_t>(vertex.color.r * tint[0] >> 8);
            drawn.color.g = static_cast<std::uint8_t>(vertex.color.g * tint[1] >> 8);
            drawn.color.b = static_cast<std::uint8_t>(vertex.color.b * tint[2] >> 8);
            drawn.color.a = static_cast<std::uint8_t>(vertex.color.a * tint[3] >> 8);
        }
        if (!vertex.glyph) continue;

        if (vertex.glyph != glyph) box = &Font::Instance().Box(vertex.glyph);
        // The corner's way from the pen in parts of the font size, with y downwards as in the
        // picture.
        const Vec2 fromPen{box->x + vertex.uv.x * box->width, -(box->y + (1 - vertex.uv.y) * box->height)};
        const Vec2 itsPen = place - fromPen * fontPixels;
        // All corners of a letter lead back to the same pen, so of two equal letters in a row only
        // the pen tells them apart; 0.05 leaves room for rounding. When not upright, the pen plays
        // no part in the glyph's picture, so the one found still serves.
        if (vertex.glyph != glyph || (upright && std::abs(itsPen.x - pen.x) + std::abs(itsPen.y - pen.y) > 0.05f)) {
            glyph = vertex.glyph;
            pen = itsPen;
            float quarters = std::round(pen.x * 4);
            // A pen at 10.3 gives 41 quarters: shift 1, and the whole pixel (41 - 1) / 4 = 10 for
            // `left`.
            int shift = upright ? ToInteger<int>(quarters) & 3 : 0;
            source = Find(glyph, quarterPixels, shift);
            if (!source) return false;
            left = (quarters - static_cast<float>(shift)) / 4 + static_cast<float>(source->left);
            top = std::round(pen.y) - static_cast<float>(source->top);
        }
        // Upright letters are measured from their rounded place, so a pixel of the glyph falls on
        // one of the picture. Others are stretched from the drawn size to the size wanted.
        const Vec2 onBitmap =
            upright ? place - Vec2{left, top} : fromPen * drawnPixels - Vec2{static_cast<float>(source->left), -static_cast<float>(source->top)};
        drawn.u = (static_cast<float>(source->place.x) + onBitmap.x) / side;
        drawn.v = (static_cast<float>(source->place.y) + onBitmap.y) / side;
        drawn.sheet = source->place.sheet;
        // Letters get no rim; pictures in the same mesh keep theirs.
        drawn.effects &= static_cast<std::uint8_t>(~Material::Outline);
    }
    return true;
}

// Darkens all that lies outside the visible area.
void Painter::AddFog(Vec2 size) {
    // The visible area must already be in the batch, as this draws where its marks are not.
    Continue(Stencil::Outside, nullptr);
    auto first = static_cast<std::uint32_t>(m_batch.vertices.size());
    for (Vec2 corner : {Vec2{}, Vec2{size.x, 0}, size, Vec2{0, size.y}}) {
        // Without effects the item's clip does not hold here: the fog covers the whole picture.
        DrawnVertex vertex{corner.x, corner.y, m_white.origin.x, m_white.origin.y, Color32(kFogColor), {}, {}, m_white.sheet, 0, {}};
        m_batch.vertices.push_back(vertex);
    }
    m_batch.indices.insert(m_batch.indices.end(), {first, first + 1, first + 2, first + 2, first + 3, first});
}

// ---- drawing

// Makes the card's side of it when it is first drawn into.
void Painter::Bind(const RenderTexture& picture) {
    TextureCopy& copy = CopyOf(picture);
    if (!copy.name) {
        const bool color = picture.format == RenderTexture::Format::Color;
        glActiveTexture(GL_TEXTURE1);
        glGenTextures(1, &copy.name);
        glBindTexture(GL_TEXTURE_2D, copy.name);
        glTexStorage2D(GL_TEXTURE_2D, 1, color ? GL_RGBA8 : GL_R8, picture.Width(), picture.Height());
        for (GLenum filter : {GL_TEXTURE_MIN_FILTER, GL_TEXTURE_MAG_FILTER}) glTexParameteri(GL_TEXTURE_2D, filter, picture.bilinear ? GL_LINEAR : GL_NEAREST);
        for (GLenum wrap : {GL_TEXTURE_WRAP_S, GL_TEXTURE_WRAP_T}) glTexParameteri(GL_TEXTURE_2D, wrap, GL_CLAMP_TO_EDGE);
        // A single channel is shown as grey: green and blue repeat red.
        if (!color)
            for (GLenum channel : {GL_TEXTURE_SWIZZLE_G, GL_TEXTURE_SWIZZLE_B}) glTexParameteri(GL_TEXTURE_2D, channel, GL_RED);
        // The stencil holds the marks of the visible area.
        glGenRenderbuffers(1, &copy.stencil);
        glBindRenderbuffer(GL_RENDERBUFFER, copy.stencil);
        glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH24_STENCIL8, picture.Width(), picture.Height());
        glGenFramebuffers(1, &copy.frameBuffer);
        glBindFramebuffer(GL_FRAMEBUFFER, copy.frameBuffer);
        glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, copy.name, 0);
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_STENCIL_ATTACHMENT, GL_RENDERBUFFER, copy.stencil);
    }
    glBindFramebuffer(GL_FRAMEBUFFER, copy.frameBuffer);
    glViewport(0, 0, picture.Width(), picture.Height());
}

// Leaves the picture's frame buffer bound for the caller. What was drawn is forgotten and the
// version moves on, so neither the next Draw into it nor one that shows it is skipped as
// unchanged.
bool Painter::Open(const RenderTexture& picture) {
    if (!Start()) return false;
    Bind(picture);
    CopyOf(picture).shown = {};
    CopyOf(picture).version = ++m_lastVersion;
    return true;
}

std::uint32_t Painter::NameOf(const Texture& picture) { return picture.copy ? picture.copy->name : 0; }

void Painter::Execute(const RenderTexture& picture) {
    Bind(picture);
    glUseProgram(m_program);
    glBindVertexArray(m_vertexArray);
    glBindBuffer(GL_ARRAY_BUFFER, m_vertexBuffer);
    glUniform2f(m_size, static_cast<float>(picture.Width()), static_cast<float>(picture.Height()));
    glActiveTexture(GL_TEXTURE0);
    glBindTexture(GL_TEXTURE_2D_ARRAY, m_atlas.Name());
    glActiveTexture(GL_TEXTURE1);
    auto bytes = [](const auto& list) { return static_cast<GLsizeiptr>(list.size() * sizeof list[0]); };
    glBufferData(GL_ARRAY_BUFFER, bytes(m_batch.vertices), m_batch.vertices.data(), GL_STREAM_DRAW);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, bytes(m_batch.indices), m_batch.indices.data(), GL_STREAM_DRAW);

    // `stencil` and `bound` follow the card's state, so that it is switched only on a change.
    Stencil stencil = Stencil::Ignore;
    glDisable(GL_STENCIL_TEST);
    const Texture* bound = nullptr;
    for (std::size_t i = 0; i < m_batch.calls.size(); ++i) {
        const Call& call = m_batch.calls[i];
        if (call.clears) {
            // Premultiplied, like everything drawn on it.
            const Color& back = call.background;
            glClearColor(back.r * back.a, back.g * back.a, back.b * back.a, back.a);
        }
        // Comes before the test for an empty call, so a pass without items still clears. The
        // stencil is cleared with each pass, so marks do not reach the next.
        if (call.startsPass) glClear(GL_STENCIL_BUFFER_BIT | (call.clears ? GL_COLOR_BUFFER_BIT : 0u));
        // A call ends where the next one begins, the last at the end of the indices.
        const std::size_t end = i + 1 < m_batch.calls.size() ? m_batch.calls[i + 1].first : m_batch.indices.size();
        if (end == call.first) continue;
        if (call.stencil != stencil) {
            if (stencil == Stencil::Ignore) glEnable(GL_STENCIL_TEST);
            if (call.stencil == Stencil::Ignore) glDisable(GL_STENCIL_TEST);
            // Mark writes 1 wherever it draws, Inside draws only where there is a 1, Outside only
            // elsewhere.
            const GLenum test = call.stencil == Stencil::Mark ? GL_ALWAYS : call.stencil == Stencil::Inside ? GL_EQUAL : GL_NOTEQUAL;
            glStencilFunc(test, 1, 0xFF);
            glStencilOp(GL_KEEP, GL_KEEP, call.stencil == Stencil::Mark ? GL_REPLACE : GL_KEEP);
            stencil = call.stencil;
        }
        if (call.texture && call.texture != bound) {
            glBindTexture(GL_TEXTURE_2D, CopyOf(*call.texture).name);
            bound = call.texture;
        }
        glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(end - call.first), GL_UNSIGNED_INT,
                       reinterpret_cast<const void*>(call.first * sizeof(std::uint32_t)));
        ++m_drawCalls;
    }
}

Pixels Painter::Read(const RenderTexture& picture) {
    Pixels pixels{picture.Width(), picture.Height(), {}};
    pixels.bytes.resize(static_cast<std::size_t>(picture.Width()) * static_cast<std::size_t>(picture.Height()) * 4);
    // A picture never drawn into reads as clear.
    if (!picture.copy || !picture.copy->frameBuffer) return pixels;
    glBindFramebuffer(GL_FRAMEBUFFER, picture.copy->frameBuffer);
    glReadPixels(0, 0, pixels.width, pixels.height, GL_RGBA, GL_UNSIGNED_BYTE, pixels.bytes.data());
    // Takes the alpha out again: 100 at alpha 128 gives 25500 / 128 = 199. The limit keeps a
    // colour above its alpha from running over a byte, and clear pixels are passed by, as there is
    // nothing to divide by.
    for (std::size_t i = 0; i < pixels.bytes.size(); i += 4)
        if (unsigned alpha = pixels.bytes[i + 3]; alpha > 0 && alpha < 255)
            for (std::size_t k = i; k < i + 3; ++k) pixels.bytes[k] = static_cast<std::uint8_t>(std::min(255u, pixels.bytes[k] * 255 / alpha));
    return pixels;
}

void Painter::Show(const RenderTexture& picture) {
    // Does nothing until the picture has been drawn into.
    if (picture.copy && picture.copy->frameBuffer) GraphicsContext::Instance().Show(picture.copy->frameBuffer, picture.Width(), picture.Height());
}

}  // namespace engine
