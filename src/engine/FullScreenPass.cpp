/*
 * Draws one picture over the whole of another through a small GLSL program chosen by the
 * material's shader name and a pass number. A table maps each such pair to an expression, which is
 * put into a shared fragment shader as its main function. The program is built when the pass is
 * first drawn and then kept. Drawing needs the GL context and changes its state: the program, the
 * texture units and the stencil test stay as the last pass left them, while blending is turned on
 * again.
 */
#include "FullScreenPass.h"

#include <GLES3/gl3.h>

#include <map>

#include "Format.h"
#include "Log.h"
#include "PaintProgram.h"
#include "Painter.h"

namespace engine {
namespace {

// The corners come from the vertex number alone, so no buffer is needed: uv (0,0), (2,0) and (0,2)
// become the positions (-1,-1), (3,-1) and (-1,3). Within the visible square uv runs from 0 to 1.
constexpr const char* kVertexShader = R"(#version 300 es
out vec2 uv;
void main() {
    // One triangle, larger than the picture.
    uv = vec2(gl_VertexID == 1 ? 2.0 : 0.0, gl_VertexID == 2 ? 2.0 : 0.0);
    gl_Position = vec4(uv * 2.0 - 1.0, 0.0, 1.0);
}
)";

// Has no main function; `ProgramOf` appends it. Reduce takes 4 by 4 samples at -0.375 to 0.375 of
// a target pixel around its middle. Blur with reach 3 takes 7 samples, weighted 1 in the middle
// and about 0.14 at the ends; dividing by the sum of the weights keeps the brightness.
constexpr std::string_view kFragmentShader = R"(#version 300 es
precision highp float;
uniform sampler2D _MainTex, _Bloom, _LumTex;
uniform vec4 _Parameter;  // the distance of a blur's samples, 0, the brightness from which light spreads, its strength
uniform float _Radius;
in vec2 uv;
out vec4 result;
// The mean of what a pixel of the smaller picture covers.
vec4 Reduce(sampler2D picture) {
    vec2 pixel = vec2(dFdx(uv.x), dFdy(uv.y));
    vec4 sum = vec4(0.0);
    for (int i = 0; i < 16; ++i) sum += texture(picture, uv + (vec2(i % 4, i / 4) / 4.0 - 0.375) * pixel);
    return sum / 16.0;
}
vec4 Blur(vec2 pixels, int reach) {
    vec2 step = pixels / vec2(textureSize(_MainTex, 0));
    vec4 sum = vec4(0.0);
    float weights = 0.0;
    for (int i = -reach; i <= reach; ++i) {
        float part = float(i) / float(reach), weight = exp(-2.0 * part * part);
        sum += weight * texture(_MainTex, uv + float(i) * step);
        weights += weight;
    }
    return sum / weights;
}
vec4 WithBloom() {
    vec4 picture = texture(_MainTex, uv);
    return vec4(picture.rgb + texture(_Bloom, uv).rgb, picture.a);
}
)";

struct Pass {
    std::string_view shader;  // the last part of its name
    int number;
    // A GLSL expression of type vec4, which may use the helpers and uniforms of the fragment
    // shader.
    std::string_view result;
};
constexpr Pass kPasses[] = {
    {"Bloom", 0, "WithBloom()"},
    {"Bloom", 1, "Reduce(_MainTex) * max(Reduce(_LumTex).r - _Parameter.z, 0.0) * _Parameter.w"},
    {"Bloom", 2, "Blur(vec2(0.0, _Parameter.x), 3)"},
    {"Bloom", 3, "Blur(vec2(_Parameter.x, 0.0), 3)"},
    {"Bloom", 6, "texture(_Bloom, uv)"},
    {"SceneBloom", 0, "WithBloom()"},
    {"SceneBloom", 1, "max(Reduce(_MainTex) - _Parameter.z, 0.0) * _Parameter.w"},
    {"SceneBloom", 2, "Blur(vec2(0.0, _Parameter.x), 3)"},
    {"SceneBloom", 3, "Blur(vec2(_Parameter.x, 0.0), 3)"},
    {"SceneBloom", 6, "texture(_Bloom, uv)"},
    {"SuperBlurPostEffect", 1, "Blur(vec2(0.0, 1.0 + _Radius), 2)"},
    {"SuperBlurPostEffect", 2, "Blur(vec2(1.0 + _Radius, 0.0), 2)"},
    {"SuperBlurPostEffect", 3, "Blur(vec2(0.0, 1.0 + _Radius), 4)"},
    {"SuperBlurPostEffect", 4, "Blur(vec2(1.0 + _Radius, 0.0), 4)"},
    {"SuperBlurPostEffect", 5, "Blur(vec2(0.0, 1.0 + _Radius), 6)"},
    {"SuperBlurPostEffect", 6, "Blur(vec2(1.0 + _Radius, 0.0), 6)"},
};

const Pass* Find(const Material& material, int number) {
    if (!material.GetShader()) return nullptr;
    const std::string& name = material.GetShader()->name;
    // Only the part after the last slash counts: "A/Bloom" matches "Bloom". Without a slash, npos
    // + 1 wraps to 0 and the whole name is compared.
    for (const Pass& pass : kPasses)
        if (pass.number == number && pass.shader == std::string_view(name).substr(name.rfind('/') + 1)) return &pass;
    return nullptr;
}

GLuint ProgramOf(const Pass& pass) {
    // Keyed by the address of a table entry, which stays the same as long as the program runs.
    static std::map<const Pass*, GLuint> programs;
    GLuint& program = programs[&pass];
    if (!program) {
        const std::string main = "void main() { result = " + std::string(pass.result) + "; }";
        program = MakeProgram(kVertexShader, (std::string(kFragmentShader) + main).c_str());
    }
    return program;
}

}  // namespace

void DrawFullScreen(const RenderTexture& from, const RenderTexture& to, const Material& material, int number) {
    const Pass* pass = Find(material, number);
    if (!pass) return LogError(Format("No shader draws pass {0} over a whole picture", number));
    if (&from == &to) {  // a picture cannot be read while it is drawn
        const RenderTexture before(from.Width(), from.Height());
        Painter::Instance().Copy(from, before);
        return DrawFullScreen(before, to, material, number);
    }
    if (!Painter::Instance().Open(to)) return;
    const GLuint program = ProgramOf(*pass);
    glUseProgram(program);
    const auto place = [&](const char* name) { return glGetUniformLocation(program, name); };
    const Vec4 parameter = material.GetVector("_Parameter");
    glUniform4f(place("_Parameter"), parameter.x, parameter.y, parameter.z, parameter.w);
    glUniform1f(place("_Radius"), material.GetFloat("_Radius"));
    GLuint unit = 0;
    const auto bind = [&](const char* name, const Texture* picture) {
        glActiveTexture(GL_TEXTURE0 + unit);
        // A missing texture binds 0, so that no picture of an earlier pass is read. A sampler that
        // the expression does not use may have the location -1, where GL ignores the value.
        glBindTexture(GL_TEXTURE_2D, picture ? Painter::NameOf(*picture) : 0);
        glUniform1i(place(name), static_cast<GLint>(unit++));
    };
    bind("_MainTex", &from);
    bind("_Bloom", material.GetTexture("_Bloom").get());
    bind("_LumTex", material.GetTexture("_LumTex").get());
    glDisable(GL_STENCIL_TEST);
    // The result replaces what the target held, alpha included, instead of being mixed with it.
    glDisable(GL_BLEND);
    glBindVertexArray(0);
    glDrawArrays(GL_TRIANGLES, 0, 3);
    glEnable(GL_BLEND);
}

}  // namespace engine
