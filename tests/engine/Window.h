// A window for tests, from its template.
#pragma once
#include "Support.h"
#include "engine/TemplateReader.h"

namespace test {

inline engine::Ref<engine::Node> ShowWindow(std::string_view xml, std::string_view styles = "<styles/>") {
    engine::Own<engine::Node> original = engine::ReadTemplate(xml, "test.xml", engine::TemplateStyles(styles, "styles.xml"));
    engine::Ref<engine::Node> window = original->Copy(nullptr, true);
    Frames(1);
    return window;
}

}  // namespace test
