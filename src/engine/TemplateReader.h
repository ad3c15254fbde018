// Reads windows, widgets, figures and scenes as people write them: one element a node, named after its component.
#pragma once
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "Node.h"

namespace engine {

// Names the file, the line, the element and the attribute. All faults of a file come together, one a line.
struct TemplateError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

struct TemplateAttribute {
    std::string name, value;
};

// The shared styles, <style name="button.green" sprite="…"/>. `button` holds for whoever wears it, `button.green` for
// whoever wears both, `slider>done` for a `done` directly inside a `slider`.
class TemplateStyles {
public:
    TemplateStyles() = default;
    TemplateStyles(std::string_view xml, std::string_view file);

    // What these styles say, in the order of the file. An unknown one is added to `unknown`.
    std::vector<TemplateAttribute> Of(const std::vector<std::string>& worn, const std::vector<std::string>& wornAbove,
                                      std::vector<std::string>* unknown = nullptr) const;

private:
    struct Rule {
        std::vector<std::string> above, worn;
        std::vector<TemplateAttribute> attributes;
    };
    std::vector<Rule> m_rules;
};

// Throws a TemplateError for everything that it does not understand.
Own<Node> ReadTemplate(std::string_view xml, std::string_view file, const TemplateStyles& styles);

}  // namespace engine
