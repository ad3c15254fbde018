// Sizes that come from contents.
#pragma once
#include "Component.h"

namespace engine {

// Implemented by components that know how much room they need.
class Content {
public:
    virtual float PreferredWidth() const = 0;
    virtual float PreferredHeight(float width) const = 0;

protected:
    ~Content() = default;
};

// Gives its node the size that the other components of the node need.
class SizeToContent : public Component {
public:
    bool Horizontal() const { return m_horizontal; }
    bool Vertical() const { return m_vertical; }
    void SetHorizontal(bool fits);
    void SetVertical(bool fits);
    void SetLeast(Vec2 size);

    static void Fields(auto field) {
        field("horizontal", &SizeToContent::m_horizontal);
        field("vertical", &SizeToContent::m_vertical);
        field("least", &SizeToContent::m_least);
    }

protected:
    void Measure() override;

private:
    bool m_horizontal = false, m_vertical = false;
    Vec2 m_least;
};

}  // namespace engine
