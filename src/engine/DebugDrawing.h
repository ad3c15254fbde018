// Boxes and texts for developers, over everything else. Described anew in every frame, without nodes.
//
// Places count from the upper left corner of the screen, which is 640 units high.
#pragma once
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "Component.h"
#include "Mesh.h"

namespace engine {

class DebugDrawing : public Component {
public:
    struct Label {
        Rect area;  // on the screen
        std::string text;
        float size;
        Color color;
    };
    // What the last frame showed.
    static const std::vector<Label>& Shown();

protected:
    // Once a frame while it is active. Calls the functions below.
    virtual void OnGui() = 0;

    // The colour of the windows that follow.
    static void SetColor(Color color);
    // Draws a box with a title and what `content` puts into it. The answer is where it stands after a finger moved it.
    static Rect DrawWindow(int id, Rect area, const std::string& title, const std::function<void()>& content);
    // Just a box, below all texts.
    static void DrawBox(Rect area, Color color);
    // Inside a window's content: a finger anywhere on it moves the window.
    static void DragWindow();
    // Centred in the rectangle, which inside a window counts from its corner.
    static void DrawLabel(Rect area, const std::string& text, float size = 12, Color color = {});

    void OnEnable() override;
    void OnDisable() override;

private:
    friend class DebugScreen;
};

// The steps of the frame that run and show them.
class DebugScreen {
public:
    static DebugScreen& Instance();
    // With y up from the upper edge. The meshes live until the next call.
    void AddTo(DrawList& list);

private:
    friend class DebugDrawing;
    DebugScreen();
    void Frame();
    void DrawWindow(int id, Rect& area, const std::string& title, const std::function<void()>& content);

    struct Box {
        Rect area;
        Color32 color;
    };
    std::vector<Ref<DebugDrawing>> m_drawers;
    std::vector<DebugDrawing::Label> m_labels;
    std::vector<Box> m_boxes;
    std::vector<std::unique_ptr<Mesh>> m_meshes;
    Color m_color;
    Vec2 m_origin;
    bool m_drags = false;
    int m_dragged = -1;  // the window that a finger holds
    Vec2 m_finger;
};

}  // namespace engine
