#include "Figures.h"

#include <algorithm>

#include "Csv.h"
#include "battle/AlwaysIdentityRotateBehaviour.h"
#include "battle/FigureFacing.h"
#include "engine/Animator.h"
#include "engine/Collider2D.h"
#include "engine/Layer.h"
#include "engine/SpriteRenderer.h"

// In figure.csv each row is a node, and a picture too when there is one of its name:
//   order    from back to front
//   in       the node that holds it; one that has no row of its own stands at the figure's place
//   tint     which colour the game gives it: cloak, band, lining, outline
//   hidden   until a clip shows it
//   mode     it shows while the object is in this mode
//   box      left, top, right and bottom of a collider that shuts a way
//   pivot_x, pivot_y    its place, round which it turns, in the view box of the pictures
namespace packer {
namespace {

using engine::Node;
using engine::Ref;
using engine::Vec2;

constexpr float kUnit = 128;           // picture units that are one unit of a map
constexpr float kLayerDepth = 0.001f;  // what lies in front is a little nearer
constexpr std::string_view kMaterial = "Mat/Figure";

std::string FigureOf(const SourceFile& file) { return file.folder.substr(file.folder.rfind('/') + 1); }

class Figure {
public:
    Figure(std::string name, const SourceFile& file, const Sprites& sprites)
        : m_rows(file), m_name(std::move(name)), m_plainName(FigureOf(file)), m_root(Node::CreateTemplate(m_name)) {
        for (const Csv::Row& row : m_rows.Rows()) m_pivots[row["part"]] = {row.Number("pivot_x"), row.Number("pivot_y")};
        m_place = m_rows.Rows().empty() ? Vec2{} : m_pivots[m_rows.Rows()[0]["part"]];
        for (const Csv::Row& row : m_rows.Rows()) AddPart(row, sprites);
    }

    const std::string& Name() const { return m_name; }
    engine::Own<Node> Take() { return std::move(m_root); }
    Node& Root() { return *m_root; }

    // For objects that only change their picture: the game names the mode, the first is that at the start.
    std::shared_ptr<engine::AnimatorController> ModeController() const {
        std::vector<std::string> modes;
        for (const auto& [path, mode] : m_modes)
            if (std::ranges::find(modes, mode) == modes.end()) modes.push_back(mode);
        if (modes.empty()) return nullptr;
        std::ranges::sort(modes);
        std::string clips, states;
        for (const std::string& mode : modes) {
            clips += "<clip name=\"" + mode + "\" length=\"1\" loop=\"true\">";
            for (const auto& [path, own] : m_modes) clips += "<track node=\"" + path + "\" shown=\"0:" + (own == mode ? "1" : "0") + "\"/>";
            clips += "</clip>";
            if (mode != modes[0]) states += "<state clip=\"" + mode + "\" when=\"NpcMode=" + mode + "\"/>";
        }
        std::string error;
        return engine::AnimatorController::FromSource("<controller>" + clips + "<layer>" + states + "<state clip=\"" + modes[0] + "\"/></layer></controller>",
                                                      error);
    }

private:
    Ref<Node> Holder(const std::string& name) {
        if (name.empty()) return m_root.get();
        if (Ref<Node> known = m_root->FindDeep(name)) return known;
        m_pivots[name] = m_place;
        Ref<Node> holder = Node::Create(name, m_root.get());
        holder->SetActive(name != "body_o");  // the game shows it in place of "body"
        return holder;
    }

    void AddPart(const Csv::Row& row, const Sprites& sprites) {
        const std::string& name = row["part"];
        Ref<Node> holder = Holder(row["in"]);
        Vec2 from = row["in"].empty() ? m_place : m_pivots[row["in"]], pivot = m_pivots[name];
        Ref<Node> node = Node::Create(name, holder);
        // Depths count from the root, whatever holds the part.
        float depth = -kLayerDepth * row.Number("order");
        node->SetLocalPosition({(pivot.x - from.x) / kUnit, (from.y - pivot.y) / kUnit, depth - m_depths[row["in"]]});
        m_depths[name] = depth;

        const std::string ownSprite = m_name + "/" + name, sprite = sprites.setOf.contains(ownSprite) ? ownSprite : m_plainName + "/" + name;
        if (sprites.setOf.contains(sprite)) {
            Ref<engine::SpriteRenderer> picture = node->Add<engine::SpriteRenderer>();
            Set(row, *picture, "sprite", sprite);
            Set(row, *picture, "tint", row["tint"].empty() ? "none" : row["tint"]);
            Set(row, *picture, "materials", std::string(kMaterial));
        }
        if (!row["mode"].empty()) m_modes.emplace_back((row["in"].empty() ? "" : row["in"] + "/") + name, row["mode"]);
        if (!row["hidden"].empty()) node->SetActive(false);
        if (!row["box"].empty()) AddGate(row, *node, pivot);
    }

    void AddGate(const Csv::Row& row, Node& node, Vec2 pivot) {
        engine::Vec4 box;
        if (!engine::ReadValue(row["box"], box)) return Complain(m_rows.File(), row.line, "a box needs four numbers: " + row["box"]);
        node.SetLayer(engine::NameToLayer("Collider_Gate"));
        Ref<engine::BoxCollider2D> gate = node.Add<engine::BoxCollider2D>();
        gate->offset = {((box.x + box.z) / 2 - pivot.x) / kUnit, (pivot.y - (box.y + box.w) / 2) / kUnit};
        gate->size = {(box.z - box.x) / kUnit, (box.w - box.y) / kUnit};
    }

    void Set(const Csv::Row& row, engine::Component& component, std::string_view field, const std::string& value) {
        if (!component.Type().set(component, field, value, *m_root)) Complain(m_rows.File(), row.line, std::string(field) + " \"" + value + "\" does not fit");
    }

    Csv m_rows;
    std::string m_name, m_plainName;  // the second without the outfit
    engine::Own<Node> m_root;
    Vec2 m_place;  // the figure's
    std::map<std::string, Vec2> m_pivots;
    std::map<std::string, float> m_depths;
    std::vector<std::pair<std::string, std::string>> m_modes;  // by path
};

// A figure's own animator.xml, or one that it shares with others: "villager.xml" moves "villager_man".
const SourceFile* FindMoves(const Sources& sources, const std::string& figure) {
    const SourceFile* found = nullptr;
    for (const SourceFile& file : sources.Files()) {
        if (file.Extension() != "xml") continue;
        if (file.folder == "figures/" + figure && file.name == "animator") return &file;
        if (file.folder == "figures" && figure.starts_with(file.name + "_")) found = &file;
    }
    return found;
}

std::shared_ptr<engine::AnimatorController> ReadMoves(const SourceFile& file) {
    std::string error;
    auto controller = engine::AnimatorController::FromSource(file.text, error);
    if (!controller) Complain(file.path, error);
    return controller;
}

}  // namespace

std::map<std::string, const SourceFile*> FindFigures(const Sources& sources) {
    std::map<std::string, const SourceFile*> figures;
    for (const SourceFile& file : sources.Files())
        if (file.name == "figure" && file.Extension() == "csv") figures[FigureOf(file)] = &file;
    for (const SourceFile& file : sources.Files()) {
        if (!file.folder.starts_with("figures/") || figures.contains(FigureOf(file))) continue;
        const std::string name = FigureOf(file);
        if (const auto plain = figures.find(name.substr(0, name.rfind('_'))); plain != figures.end()) figures[name] = plain->second;
    }
    return figures;
}

void PackFigures(const Sources& sources, const Sprites& sprites, Package& package) {
    for (const auto& [name, list] : FindFigures(sources)) {
        const SourceFile& file = *list;
        Figure figure(name, file, sprites);
        const std::string path = "Actor/" + figure.Name();
        const SourceFile* moves = FindMoves(sources, figure.Name());
        const auto controller = moves ? ReadMoves(*moves) : figure.ModeController();
        const std::string movesPath = path + "/moves";  // apart from the figure: the cache knows paths only
        if (controller) {
            controller->name = movesPath;  // the template names it so
            figure.Root().Add<engine::Animator>()->SetController(controller);
        }
        // The game turns and tilts its actors: flat pictures stay upright, and those who run look to the side.
        figure.Root().Add<AlwaysIdentityRotateBehaviour>();
        if (Ref<engine::Animator> animator = figure.Root().Get<engine::Animator>(); animator && animator->Controller()->HasParameter("Run"))
            figure.Root().Add<FigureFacing>();
        engine::NodeTemplate node("", figure.Take());
        package.Add(path, node, file.path);
        if (controller) package.Add(movesPath, *controller, file.path);
    }
}

}  // namespace packer
