/*
 * Holds the shader pair that paints the triangles, and builds programs from shader sources. The
 * vertex shader turns pixels into the card's coordinates and hands on what its triangle carries;
 * the fragment shader picks the sheet and applies the effect bits. Texels and results are
 * premultiplied by alpha, vertex colours are not.
 */
#include "PaintProgram.h"

#include <GLES3/gl3.h>

#include <array>
#include <string>

#include "Log.h"

namespace engine {
namespace {

// In a picture 800 wide, x = 200 becomes 200 / 800 * 2 - 1 = -0.5. Flat values come from one
// vertex of the triangle, so its three must carry the same.
constexpr const char* kVertexShader = R"(#version 300 es
layout(location = 0) in vec4 placeAndUv;
layout(location = 1) in vec4 vertexColor;
layout(location = 2) in vec4 vertexHighlight;
layout(location = 3) in ivec4 vertexClip;
layout(location = 4) in uvec2 vertexKind;
uniform vec2 size;
out vec2 uv;
out vec4 color;
flat out vec4 highlight;
flat out ivec4 clip;
flat out uvec2 kind;
void main() {
    // The picture's first row is its uppermost.
    gl_Position = vec4(placeAndUv.xy / size * 2.0 - 1.0, 0.0, 1.0);
    uv = placeAndUv.zw;
    color = vertexColor;
    highlight = vertexHighlight;
    clip = vertexClip;
    kind = vertexKind;
}
)";

// Bit 16 cuts first, and fog (8) returns before any texel is read. The rim (4) takes the highest
// alpha at eight points 4 texels away, an eighth of a turn (0.7854) apart, and fills in where the
// texel is clear. Grey (1) is held to alpha, as a premultiplied colour may not exceed it.
constexpr const char* kFragmentShader = R"(#version 300 es
precision highp float;
precision highp int;
precision mediump sampler2DArray;
uniform sampler2DArray atlas;
uniform sampler2D beside;
in vec2 uv;
in vec4 color;
flat in vec4 highlight;
flat in ivec4 clip;
flat in uvec2 kind;
out vec4 result;
const float kSharper = -0.6;
vec4 Look(vec2 at) {
    return kind.x == 255u ? texture(beside, at, kSharper) : texture(atlas, vec3(at, float(kind.x)), kSharper);
}
void main() {
    uint effects = kind.y;
    if ((effects & 16u) != 0u) {
        ivec2 at = ivec2(gl_FragCoord.xy);
        if (at.x < clip.x || at.y < clip.y || at.x >= clip.z || at.y >= clip.w) discard;
    }
    if ((effects & 8u) != 0u) {
        result = vec4(color.rgb, 1.0) * color.a * smoothstep(0.7, 1.0, length(uv));
        return;
    }
    vec4 texel = Look(uv);
    if ((effects & 4u) != 0u) {
        vec2 step = 4.0 / vec2(kind.x == 255u ? textureSize(beside, 0) : textureSize(atlas, 0).xy);
        float rim = 0.0;
        for (int i = 0; i < 8; ++i) {
            float turn = float(i) * 0.7854;
            rim = max(rim, Look(uv + step * vec2(cos(turn), sin(turn))).a);
        }
        result = texel + vec4(color.rgb, 1.0) * (1.0 - texel.a) * rim;
        result *= color.a;
    } else {
        result = texel * vec4(color.rgb * color.a, color.a);
    }
    if ((effects & 2u) != 0u) result.rgb = mix(result.rgb, highlight.rgb * result.a, 0.35);
    if ((effects & 1u) != 0u) result.rgb = min(dot(result.rgb, vec3(0.3, 0.59, 0.11)) * vec3(0.90, 1.01, 1.27), result.aaa);  // a blue grey, as all greys of the game
}
)";

// After a failure, too, it returns the shader's name; the logged text is cut to 1023 characters.
GLuint Compile(GLenum kind, const char* source) {
    GLuint shader = glCreateShader(kind);
    glShaderSource(shader, 1, &source, nullptr);
    glCompileShader(shader);
    GLint done = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &done);
    if (!done) {
        std::array<char, 1024> text{};
        glGetShaderInfoLog(shader, text.size(), nullptr, text.data());
        LogError(std::string("A shader does not compile: ") + text.data());
    }
    return shader;
}

}  // namespace

std::uint32_t MakePaintProgram() { return MakeProgram(kVertexShader, kFragmentShader); }

std::uint32_t MakeProgram(const char* vertexShader, const char* fragmentShader) {
    const GLuint program = glCreateProgram();
    for (GLuint shader : {Compile(GL_VERTEX_SHADER, vertexShader), Compile(GL_FRAGMENT_SHADER, fragmentShader)}) {
        glAttachShader(program, shader);
        // Only marks the shader while it is attached: it goes when the program does.
        glDeleteShader(shader);
    }
    glLinkProgram(program);
    return program;
}

}  // namespace engine
