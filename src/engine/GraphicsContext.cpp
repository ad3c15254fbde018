/*
 * Owns the GL context and brings finished pictures into the window. `Start` makes the context, in
 * the window given before or else in a hidden one, and the other GL calls here rely on it. `Show`
 * and `ShowMiddle` copy a picture into the window's frame buffer, turning it upside down on the
 * way because GL counts rows from below, and then swap the buffers.
 */
#include "GraphicsContext.h"

#include <GLES3/gl3.h>
#include <SDL.h>
#include <malloc.h>

#include <algorithm>
#include <string>

#include "Log.h"

namespace engine {

GraphicsContext& GraphicsContext::Instance() {
    static auto* context = new GraphicsContext;
    return *context;
}

void GraphicsContext::Prepare() {
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
}

bool GraphicsContext::Start() {
    // Later calls repeat the first outcome, so a failure is logged and tried only once.
    if (m_context || m_failed) return m_context;
#ifdef __GLIBC__
    // Pictures come and go: their memory goes back to the system, or the library keeps it after the first ones.
    mallopt(M_MMAP_THRESHOLD, 1 << 20);
#endif
    if (!m_window) {
        if (!SDL_WasInit(SDL_INIT_VIDEO)) SDL_VideoInit("offscreen");
        // SDL reads these attributes while it creates a window, so they have to be set before.
        Prepare();
        m_window = SDL_CreateWindow("", 0, 0, 64, 64, SDL_WINDOW_OPENGL | SDL_WINDOW_HIDDEN);
    }
    if (m_window) m_context = SDL_GL_CreateContext(m_window);
    if (!m_context) {
        m_failed = true;
        LogError(std::string("This machine cannot draw: ") + SDL_GetError());
    }
    return m_context;
}

void GraphicsContext::Show(std::uint32_t frameBuffer, int width, int height) {
    int windowWidth = 0, windowHeight = 0;
    SDL_GL_GetDrawableSize(m_window, &windowWidth, &windowHeight);
    Fit fit = FitInto(windowWidth, windowHeight, width, height);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
    glClearColor(0, 0, 0, 1);
    // Clears the whole window, which leaves the bars beside the picture black.
    glClear(GL_COLOR_BUFFER_BIT);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, frameBuffer);
    // The picture's first row is its uppermost, the window's is its lowest.
    const int lower = windowHeight - fit.y - fit.height;
    // The source rows run from `height` to 0, which does the turning. At equal size each pixel is
    // copied unchanged; otherwise neighbours are mixed.
    glBlitFramebuffer(0, height, width, 0, fit.x, lower, fit.x + fit.width, lower + fit.height, GL_COLOR_BUFFER_BIT,
                      fit.width == width ? GL_NEAREST : GL_LINEAR);
    SDL_GL_SwapWindow(m_window);
}

void GraphicsContext::ShowMiddle(const Pixels& picture, Vec2 part) {
    if (!Start()) return;
    GLuint texture = 0, frameBuffer = 0;
    glGenTextures(1, &texture);
    glBindTexture(GL_TEXTURE_2D, texture);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, picture.width, picture.height, 0, GL_RGBA, GL_UNSIGNED_BYTE, picture.bytes.data());
    glGenFramebuffers(1, &frameBuffer);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, frameBuffer);
    glFramebufferTexture2D(GL_READ_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture, 0);
    int width = 0, height = 0;
    SDL_GL_GetDrawableSize(m_window, &width, &height);
    // What is cut off at each side: of 1000 columns with a part of 0.5, 250 go on the left and on
    // the right, and columns 250 to 750 fill the window.
    const int left = ToInteger<int>(static_cast<float>(picture.width) * (1 - part.x) / 2),
              top = ToInteger<int>(static_cast<float>(picture.height) * (1 - part.y) / 2);
    glBlitFramebuffer(left, picture.height - top, picture.width - left, top, 0, 0, width, height, GL_COLOR_BUFFER_BIT, GL_LINEAR);
    SDL_GL_SwapWindow(m_window);
    glDeleteFramebuffers(1, &frameBuffer);
    glDeleteTextures(1, &texture);
}

Fit FitInto(int windowWidth, int windowHeight, int width, int height) {
    // The smaller scale lets both sides fit. A 1280 by 720 picture in a 1920 by 1200 window gets
    // min(1.5, 1.67) = 1.5, so 1920 by 1080 with y = 60. Width and height are divisors and must
    // not be 0.
    double scale = std::min(windowWidth / static_cast<double>(width), windowHeight / static_cast<double>(height));
    Fit fit{0, 0, static_cast<int>(width * scale + 0.5), static_cast<int>(height * scale + 0.5)};
    fit.x = (windowWidth - fit.width) / 2;
    fit.y = (windowHeight - fit.height) / 2;
    return fit;
}

}  // namespace engine
