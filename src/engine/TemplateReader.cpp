/*
 * Turns template XML into a tree of nodes with components, and style XML into an ordered list of
 * rules. Elements are read depth first: the attributes of their kind's styles, of their worn
 * styles and their own are joined in this order, components are added, then values are set, so
 * that a later value overwrites an earlier one. Edges and sizes are gathered first and turned into
 * anchors together. References to other nodes wait until the whole tree stands. Faults in a
 * template are gathered and thrown as one error at the end, but XML that does not parse throws at
 * once.
 */
#include "TemplateReader.h"

#include <algorithm>
#include <map>
#include <optional>
#include <pugixml.hpp>

#include "Image.h"
#include "InputField.h"
#include "Label.h"
#include "LayoutGroup.h"
#include "Toggle.h"

namespace engine {
namespace {

// Leaves out empty pieces: "a  b" split at a blank gives "a" and "b".
std::vector<std::string> Split(std::string_view text, char separator) {
    std::vector<std::string> parts;
    while (!text.empty()) {
        std::size_t end = std::min(text.find(separator), text.size());
        if (end > 0) parts.emplace_back(text.substr(0, end));
        // The last piece has no separator behind it, so the step is capped at what is left.
        text.remove_prefix(std::min(end + 1, text.size()));
    }
    return parts;
}

template <class T> bool Contains(const std::vector<T>& list, std::string_view one) { return std::find(list.begin(), list.end(), one) != list.end(); }

pugi::xml_document Parse(std::string_view xml, std::string_view file) {
    pugi::xml_document document;
    pugi::xml_parse_result result = document.load_buffer(xml.data(), xml.size());
    if (!result) {
        // The parser gives a byte offset; the line is one more than the line ends before it.
        auto line = std::count(xml.begin(), xml.begin() + std::min<std::ptrdiff_t>(result.offset, std::ssize(xml)), '\n') + 1;
        throw TemplateError(std::string(file) + ":" + std::to_string(line) + ": " + result.description());
    }
    return document;
}

// One axis of an element's place. What the element says itself wins over its styles.
struct Span {
    // One of the two is zero: "25%" is kept as value 0 and part 0.25, "25" as value 25 and part 0.
    struct Value {
        float value, part;  // units and a part of the parent's size
        // True if the element's own attribute gave it, false if a style did.
        bool own;
    };
    std::optional<Value> low, high, middle, size;

    // Drops what a style said where it clashes with the element itself. With left and right from a
    // style and an own width of 50, right goes, and the element keeps its left edge and its width.
    void Settle() {
        if (middle && (low || high)) {
            // The middle yields only when a style gave it and the element itself names an edge: a
            // styled x goes when the element says left.
            bool keepsMiddle = middle->own || !((low && low->own) || (high && high->own));
            if (keepsMiddle) low = high = std::nullopt;
            else middle = std::nullopt;
        }
        // Two of the three fix the axis. If all three are the element's own, none is dropped and
        // IsTooMuch tells.
        if (low && high && size) {
            if (!size->own) size = std::nullopt;
            else if (!high->own) high = std::nullopt;
            else if (!low->own) low = std::nullopt;
        }
    }
    bool IsTooMuch() const { return (middle && (low || high)) || (low && high && size); }
    bool Stretches() const { return low && high; }
    bool IsSaid() const { return low || high || middle || size; }
};

struct Element {
    pugi::xml_node xml;
    // Lies in the stack frame of the parent's ReadElement, so it holds only while the children are
    // being read.
    const Element* above;
    std::vector<std::string> worn;          // its styles
    std::vector<TemplateAttribute> labels;  // what holds for its label and those below: field and value
    Toggle* toggle;                         // at or above it
    // The parent hands down its own isRect as a start, and ReadElement settles it. Children ask
    // for isGroup in Place, so it must be set before they are read.
    bool isRect, isGroup;
};

class Reader {
public:
    // Keeps views and a reference only: the XML, the file name and the styles must outlive the
    // call of Read.
    Reader(std::string_view xml, std::string_view file, const TemplateStyles& styles) : m_xml(xml), m_file(file), m_styles(styles) {}

    Own<Node> Read() {
        // The waiting references hold handles into this document, so it has to live until they are
        // resolved.
        pugi::xml_document document = Parse(m_xml, m_file);
        pugi::xml_node top = document.document_element();
        // A single position anywhere makes the whole template start without rectangles, unless its
        // top element is a Canvas.
        bool isWorld = !document.select_nodes("//*[@position]").empty() && std::string_view(top.name()) != "Canvas";
        Own<Node> root = Node::CreateTemplate(top.attribute("name").as_string());
        Element element{top, nullptr, {}, {}, nullptr, !isWorld, false};
        ReadElement(element, *root);
        // A path may name a node that comes later in the file, which is why this cannot happen
        // while reading.
        for (const Reference& r : m_references)  // now the whole template stands
            if (!r.component->Type().set(*r.component, r.field, r.path, *root)) Fail(r.xml, r.attribute, "nothing of this kind at \"" + r.path + "\"");
        if (!m_errors.empty()) throw TemplateError(m_errors);
        return root;
    }

private:
    struct Reference {
        pugi::xml_node xml;
        std::string attribute;
        Component* component;
        std::string field, path;
    };

    // Notes the fault and returns, so that reading goes on and finds further ones. Whoever calls
    // it must leave things in a state that the following steps can work with.
    void Fail(pugi::xml_node xml, std::string_view attribute, const std::string& what) {
        auto end = m_xml.begin() + std::clamp<std::ptrdiff_t>(xml.offset_debug(), 0, std::ssize(m_xml));
        std::string_view name = xml.attribute("name").as_string();
        if (!m_errors.empty()) m_errors += '\n';
        m_errors += std::string(m_file) + ":" + std::to_string(std::count(m_xml.begin(), end, '\n') + 1) + ": " + xml.name();
        if (!name.empty()) m_errors += " \"" + std::string(name) + "\"";
        if (!attribute.empty()) m_errors += ", " + std::string(attribute);
        m_errors += ": " + what;
    }

    // The order counts: components first, because attributes look for their owner among them, then
    // labels, then the attributes, then the place, and the children last.
    void ReadElement(Element& me, Node& node) {
        me.worn = Split(me.xml.attribute("style").as_string(), ' ');
        std::vector<std::string> unknown;
        std::vector<TemplateAttribute> attributes = m_styles.Of(me.worn, me.above ? me.above->worn : std::vector<std::string>{}, &unknown);
        // Nothing is passed as worn above, so a rule that asks for a style above does not match by
        // element name. Unknown names are not asked for either: a kind of element needs no style.
        const std::vector<TemplateAttribute> ofAll = m_styles.Of({me.xml.name()}, {});  // elements of this kind
        attributes.insert(attributes.begin(), ofAll.begin(), ofAll.end());
        for (const std::string& style : unknown) Fail(me.xml, "style", "there is no style \"" + style + "\"");
        // Attributes from this index on are the element's own. With two from its kind and three
        // from worn styles it is 5.
        const std::size_t ownFrom = attributes.size();
        for (pugi::xml_attribute a : me.xml.attributes())
            if (std::string_view(a.name()) != "style") attributes.push_back({a.name(), a.value()});

        // Gets the styles' attributes too, so a sprite that only a style names still brings its
        // Image.
        AddComponents(me, node, attributes);
        ReadLabels(me, node, attributes);
        // A toggle on this node takes the place of the inherited one, for this node and all below
        // it.
        if (Ref<Toggle> toggle = node.Get<Toggle>()) me.toggle = toggle.Get();
        Span across, upright;
        for (std::size_t i = 0; i < attributes.size(); ++i)
            if (!ReadPlace(me, attributes[i], i >= ownFrom, across, upright)) ReadAttribute(me, node, attributes[i], i >= ownFrom);
        // Figures may stand in a window: what has a position is no rectangle, nor is what hangs below it.
        me.isRect = across.IsSaid() || upright.IsSaid() || (me.isRect && !me.xml.attribute("position"));
        // Comes after the attributes, since one like "Class.field" may have added a component that
        // has content.
        if (me.isRect) Place(me, node, across, upright);
        if (me.toggle) ReadStates(me, node);

        me.isGroup = static_cast<bool>(node.Get<LayoutGroup>());
        // A template that brings its own child of this name keeps it, and nothing is added.
        if (node.Get<InputField>() && !me.xml.find_child_by_attribute("name", InputField::kText)) {
            // Written into the parsed document, so that the loop below reads it like any other
            // child. With all four edges at 0 it fills the field.
            pugi::xml_node text = me.xml.append_child("Label");  // what is typed; its own label says what to type
            text.append_attribute("name") = InputField::kText;
            for (const char* edge : {"left", "right", "top", "bottom"}) text.append_attribute(edge) = 0;
            for (const TemplateAttribute& a : attributes)
                if (a.name == "padding") text.append_attribute("padding") = a.value.c_str();
            // As an own attribute it is set after styles and inherited "Label." fields, and so
            // wins over them.
            text.append_attribute("color") = "#FFFFFF";
        }
        for (pugi::xml_node xml : me.xml.children()) {
            // Comments and plain text between the elements are children too.
            if (xml.type() != pugi::node_element) continue;
            Ref<Node> child = Node::Create(xml.attribute("name").as_string(), &node);
            Element below{xml, &me, {}, {}, me.toggle, me.isRect, false};
            ReadElement(below, *child);
        }
    }

    // In the order in which they are drawn: an image, a label, and whatever else the element is.
    void AddComponents(const Element& me, Node& node, const std::vector<TemplateAttribute>& attributes) {
        // Only decides which components there are; their values are set later by ReadLabels and
        // ReadAttribute.
        std::string_view tag = me.xml.name();
        const ComponentType* type = tag == "Node" ? nullptr : ComponentType::Find(tag);
        // Goes on without a type, so that the other attributes of this element are still checked.
        if (tag != "Node" && (!type || !type->make)) Fail(me.xml, "", "there is no component of this name"), type = nullptr;
        // Made only to ask with dynamic_cast what kind it is; the node gets a component of its own
        // below.
        Own<Component> example(type ? type->make() : nullptr);
        bool isImage = dynamic_cast<Image*>(example.get()), isLabel = dynamic_cast<Label*>(example.get());
        auto owns = [&](std::string_view field) { return type && Contains(type->fields, field); };
        bool wantsImage = false, wantsLabel = false;
        for (const TemplateAttribute& a : attributes) {
            // A sprite or color asks for an Image only if the element's own component has no field
            // of that name.
            wantsImage |=
                a.name.starts_with("Image.") || a.name == "fillUp" || a.name == "fillRight" || ((a.name == "sprite" || a.name == "color") && !owns(a.name));
            wantsLabel |= a.name.find("TextIDBinder.") != a.name.npos || (a.name == "text" && !owns(a.name));
        }
        // A component derived from Image serves as the image itself, so no second one is added.
        if (wantsImage && !isImage) node.Add<Image>();
        if (isImage) node.Add(*type);
        if (wantsLabel && !isLabel) node.Add<Label>();
        if (dynamic_cast<PointerClickHandler*>(example.get())) AddClickHandlers(node, attributes);
        if (type && !isImage) node.Add(*type);
    }

    // What else a click does comes first: the button's own action may hide the node.
    void AddClickHandlers(Node& node, const std::vector<TemplateAttribute>& attributes) {
        for (const TemplateAttribute& a : attributes) {
            const std::size_t dot = a.name.find('.');
            const ComponentType* type = dot == a.name.npos ? nullptr : ComponentType::Find(std::string_view(a.name).substr(0, dot));
            // Names that are no component are passed over here; ReadAttribute reports them.
            if (!type || !type->make) continue;
            // Two fields of the same component must not add it twice.
            const bool isThere = std::any_of(node.Components().begin(), node.Components().end(), [&](const auto& c) { return &c->Type() == type; });
            Own<Component> example(type->make());
            if (!isThere && dynamic_cast<PointerClickHandler*>(example.get())) node.Add(*type);
        }
    }

    // The fields named "Label.…" hold for the node's label and those below it; the nearest wins.
    void ReadLabels(Element& me, Node& node, const std::vector<TemplateAttribute>& attributes) {
        // Starts from a copy of the parent's list and appends its own, so the nearest is set last
        // and wins. This runs before ReadAttribute, so what the label's own attributes say wins
        // over both.
        if (me.above) me.labels = me.above->labels;
        const std::size_t newFrom = me.labels.size();
        for (const TemplateAttribute& a : attributes)
            if (a.name.starts_with("Label.")) me.labels.push_back({a.name.substr(6), a.value});
        Ref<Label> label = node.Get<Label>();
        // Without a label, only the new fields are tried on this one; the inherited ones were
        // already tried where they were written.
        Own<Label> example = label ? nullptr : Make<Label>();  // mistakes show also where no label is
        for (std::size_t i = label ? 0 : newFrom; i < me.labels.size(); ++i)
            SetField(me, "Label." + me.labels[i].name, ComponentType::Of<Label>(), label ? *label : *example, me.labels[i].name, me.labels[i].value, node);
    }

    // ---- attributes

    void SetField(const Element& me, std::string_view attribute, const ComponentType& type, Component& component, const std::string& field,
                  const std::string& value, Node& node) {
        // A reference is only noted here. Read sets it later and searches from the root instead of
        // from this node.
        if (Contains(type.references, field)) m_references.push_back({me.xml, std::string(attribute), &component, field, value});
        else if (!Contains(type.fields, field)) Fail(me.xml, attribute, "there is no such field");
        else if (!type.set(component, field, value, node)) Fail(me.xml, attribute, "\"" + value + "\" is unknown here");
    }

    // Tries the node's own properties first, then "Class.field", then a bare field name among the
    // node's components.
    void ReadAttribute(const Element& me, Node& node, const TemplateAttribute& a, bool own) {
        const auto& [name, value] = a;
        // After a misfit the setter still runs with whatever was read. That does no harm to
        // callers, as the noted fault makes Read throw instead of returning the tree.
        auto fits = [&](bool read) {
            if (!read) Fail(me.xml, name, "\"" + value + "\" does not fit");
        };
        bool yes = false;
        float number = 0;
        Vec3 three;
        // ReadLabels has dealt with these.
        if (name.starts_with("Label.")) return;
        if (name == "name") return node.SetName(value);
        if (name == "active") return fits(ReadValue(value, yes)), node.SetActive(yes);
        if (name == "position") return fits(ReadValue(value, three)), node.SetLocalPosition(three);
        if (name == "angles") return fits(ReadValue(value, three)), node.SetLocalEuler(three);
        if (name == "scale") return fits(ReadValue(value, three)), node.SetLocalScale(three);
        if (name == "angle") return fits(ReadValue(value, number)), node.SetLocalEuler({0, 0, number});
        // Sets the whole scale, so of flip and scale the later one stands, just as with angle and
        // angles.
        if (name == "flip") return fits(ReadValue(value, yes)), node.SetLocalScale({yes ? -1.f : 1.f, 1, 1});
        if (name == "fillUp" || name == "fillRight") {
            // The percent sign is required: "75%" is read as 75 and set as 0.75.
            bool read = value.ends_with('%') && ReadValue(std::string_view(value).substr(0, value.size() - 1), number);
            fits(read);
            // The Image is there, because AddComponents adds one for either of these names.
            node.Get<Image>()->SetFill(name == "fillUp" ? FillFrom::Bottom : FillFrom::Left);
            return node.Get<Image>()->SetFillAmount(number / 100);
        }
        if (std::size_t dot = name.find('.'); dot != name.npos) {
            std::string_view wanted = std::string_view(name).substr(0, dot);
            const ComponentType* type = ComponentType::Find(wanted);
            if (!type || !type->make) return Fail(me.xml, name, "there is no component of this name");
            // Get may find a derived image. The loop below still prefers a component of exactly
            // the wanted type.
            Component* component = wanted == "Image" ? node.Get<Image>().Get() : nullptr;  // a derived one serves as well
            for (const auto& known : node.Components())
                if (&known->Type() == type) component = known.get();
            // The first field of a component that is not there yet adds it, and later ones find
            // it.
            if (!component) component = node.Add(*type).Get();
            // Asks the found component for its type, so that the fields of a derived image count.
            return SetField(me, name, component->Type(), *component, name.substr(dot + 1), value, node);
        }
        // Without a class: the element's own, else that of another component of the node.
        Component* owner = nullptr;
        // The first component that has the field is kept, unless the one the element is named
        // after has it as well.
        for (const auto& component : node.Components())
            if ((!owner || component->Type().name == me.xml.name()) &&
                (Contains(component->Type().fields, name) || Contains(component->Type().references, name)))
                owner = component.get();
        if (owner) return SetField(me, name, owner->Type(), *owner, name, value, node);
        // What a style says of a label holds where one is.
        if (name == "padding" || (!own && Contains(ComponentType::Of<Label>().fields, name))) return;
        // Reached by names that nothing takes. Padding is let through above, since ReadElement may
        // have handed it on to the text of an InputField.
        Fail(me.xml, name, "there is no such attribute");
    }

    // ---- places

    bool ReadPlace(const Element& me, const TemplateAttribute& a, bool own, Span& across, Span& upright) {
        // Only remembers the value; a later attribute of the same name replaces it, with its
        // `own`. Place does the computing once all are known.
        std::optional<Span::Value>* place = a.name == "left"     ? &across.low
                                            : a.name == "right"  ? &across.high
                                            : a.name == "x"      ? &across.middle
                                            : a.name == "width"  ? &across.size
                                            : a.name == "bottom" ? &upright.low
                                            : a.name == "top"    ? &upright.high
                                            : a.name == "y"      ? &upright.middle
                                            : a.name == "height" ? &upright.size
                                                                 : nullptr;
        if (!place) return false;
        // Only the four edges take a part of the parent's size. For the others the sign stays in
        // the text given to ReadValue.
        const bool isPart = a.value.ends_with('%') && (place == &across.low || place == &across.high || place == &upright.low || place == &upright.high);
        float value = 0;
        // Subtracting isPart cuts off the one percent sign.
        if (!ReadValue(std::string_view(a.value).substr(0, a.value.size() - isPart), value) || !std::isfinite(value))
            Fail(me.xml, a.name, "\"" + a.value + "\" is no number");
        *place = isPart ? Span::Value{0, value / 100, own} : Span::Value{value, 0, own};
        // Also after a bad number: the name was a place, and ReadAttribute would report it a
        // second time.
        return true;
    }

    void Place(const Element& me, Node& node, Span& across, Span& upright) {
        across.Settle();
        upright.Settle();
        if (across.IsTooMuch() || upright.IsTooMuch()) Fail(me.xml, "", "its place is given twice");
        // A group looks at sizes only, and lets what stretches with it lie over it.
        bool inGroup = me.above && me.above->isGroup && !(across.Stretches() && upright.Stretches());
        RectAnchors anchors;
        // Serves both axes; `axis` picks x or y in each of the four vectors.
        auto set = [&](const Span& span, float Vec2::*axis, float groupAnchor) {
            float& low = anchors.anchorMin.*axis;
            float& high = anchors.anchorMax.*axis;
            float& size = anchors.sizeDelta.*axis;
            float& position = anchors.position.*axis;
            // Must come first, as the branches for a single edge need half of the size.
            if (span.size) size = span.size->value;
            if (inGroup) {
                // The anchor is 0 across and 1 upright, the top left corner. The position is left
                // alone.
                low = high = groupAnchor;
            } else if (span.Stretches()) {
                // With left 10 and right 30 the anchors are 0 and 1, the size is -40 and the
                // position -10: in a parent 200 wide it reaches from 10 to 170.
                low = span.low->part, high = 1 - span.high->part;
                size = -span.low->value - span.high->value;
                position = (span.low->value - span.high->value) / 2;
            } else if (span.low) {
                low = high = span.low->part;
                // The position is that of the middle: left 10 and width 40 give 30, counted from
                // the left edge.
                position = span.low->value + size / 2;
            } else if (span.high) {
                low = high = 1 - span.high->part;
                // Mirrored, as distances from the far edge count inwards: right 10 and width 40
                // give -30.
                position = -span.high->value - size / 2;
            } else if (span.middle) {
                position = span.middle->value;
            }
        };
        set(across, &Vec2::x, 0);
        set(upright, &Vec2::y, 1);
        node.SetAnchors(anchors);
        // What has no size takes it from its content, if it can have any.
        bool isWide = across.size || (across.Stretches() && !inGroup), isHigh = upright.size || (upright.Stretches() && !inGroup);
        bool hasContent = std::any_of(node.Components().begin(), node.Components().end(), [](const auto& c) { return dynamic_cast<Content*>(c.get()); });
        // Each direction counts alone: with a width but no height, only the height follows the
        // content.
        if ((isWide && isHigh) || !hasContent) return;
        Ref<SizeToContent> fit = node.GetOrAdd<SizeToContent>();
        if (!isWide) fit->SetHorizontal(true);
        if (!isHigh) fit->SetVertical(true);
    }

    // A picture in a toggle that `on` changes shows whether it is on.
    void ReadStates(const Element& me, Node& node) {
        // Looks up the worn styles twice, without `on` and with it, and compares the sprites they
        // end up with.
        Ref<Image> image = node.Get<Image>();
        if (!image) return;
        auto spriteOf = [&](bool on) {
            std::vector<std::string> worn = me.worn;
            std::erase(worn, "on");
            if (on) worn.push_back("on");
            std::string sprite;
            // The last sprite wins, as in ReadElement. Rules that ask for a style above are not
            // seen here.
            for (const TemplateAttribute& a : m_styles.Of(worn, {}))
                if (a.name == "sprite" || a.name == "Image.sprite") sprite = a.value;
            return sprite;
        };
        std::string off = spriteOf(false), on = spriteOf(true);
        // The picture does not depend on the state, so the toggle need not know it.
        if (off == on) return;
        SpriteRef offSprite, onSprite;
        if (!ReadValue(off, offSprite) || !ReadValue(on, onSprite)) return Fail(me.xml, "style", "there is no sprite \"" + off + "\" or \"" + on + "\"");
        me.toggle->SetStates(image, offSprite, onSprite);
        // Wearing `on` in the template makes the toggle start switched on.
        if (Contains(me.worn, "on")) me.toggle->SetIsOnSilently(true);
    }

    std::string_view m_xml, m_file;
    const TemplateStyles& m_styles;
    // Filled by SetField, worked off at the end of Read.
    std::vector<Reference> m_references;
    // One line for each fault; empty as long as there is none.
    std::string m_errors;
};

}  // namespace

TemplateStyles::TemplateStyles(std::string_view xml, std::string_view file) {
    pugi::xml_document document = Parse(xml, file);
    for (pugi::xml_node style : document.document_element().children("style")) {
        std::string name = style.attribute("name").as_string();
        // Thrown at once, unlike the faults of a template.
        if (name.empty()) throw TemplateError(std::string(file) + ": a style without name");
        Rule& rule = m_rules.emplace_back();
        // "slider>done.big" gives `slider` above and `done` and `big` worn.
        if (std::size_t inside = name.find('>'); inside != name.npos) {
            rule.above = Split(name.substr(0, inside), '.');
            name = name.substr(inside + 1);
        }
        rule.worn = Split(name, '.');
        for (pugi::xml_attribute a : style.attributes())
            if (std::string_view(a.name()) != "name") rule.attributes.push_back({a.name(), a.value()});
    }
}

// The order of the file alone decides what wins, not how exact a rule is: `button.green` has to
// stand behind `button` to overrule it.
std::vector<TemplateAttribute> TemplateStyles::Of(const std::vector<std::string>& worn, const std::vector<std::string>& wornAbove,
                                                  std::vector<std::string>* unknown) const {
    // An empty list is met by anything, so a rule without a part above holds under every parent.
    auto all = [](const std::vector<std::string>& wanted, const std::vector<std::string>& there) {
        return std::all_of(wanted.begin(), wanted.end(), [&](const std::string& one) { return Contains(there, one); });
    };
    std::vector<TemplateAttribute> attributes;
    for (const Rule& rule : m_rules)
        if (all(rule.worn, worn) && all(rule.above, wornAbove)) attributes.insert(attributes.end(), rule.attributes.begin(), rule.attributes.end());
    // A style counts as known if any rule names it as worn, even when that rule does not match
    // here.
    if (unknown)
        for (const std::string& style : worn)
            if (std::none_of(m_rules.begin(), m_rules.end(), [&](const Rule& rule) { return Contains(rule.worn, style); })) unknown->push_back(style);
    return attributes;
}

Own<Node> ReadTemplate(std::string_view xml, std::string_view file, const TemplateStyles& styles) { return Reader(xml, file, styles).Read(); }

}  // namespace engine
