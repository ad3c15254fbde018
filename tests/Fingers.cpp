/*
 * Plays fingers for the tests: a path becomes a shown node, the node a point on the screen, and
 * the point an input event followed by one frame. Calls that take a path go through Reach first
 * and send no event when it fails; calls that take a point skip that check. Places keeps the last
 * point of each finger, so that Release needs none.
 */
#include <map>

#include "Support.h"
#include "engine/Canvas.h"
#include "engine/Layout.h"
#include "engine/Pointer.h"

using namespace engine;

namespace {

std::map<int, Vec2>& Places() {
    static std::map<int, Vec2> places;
    return places;
}

// Entries of a list bear the name of their template, which is hidden.
Ref<Node> FindShown(const Node& node, std::string_view path) {
    // Of "list/entry/button" this level compares "list" and hands "entry/button" down. In the last
    // name there is no slash, and substr then takes all of it.
    const std::size_t end = path.find('/');
    for (const Ref<Node>& child : node.Children()) {
        if (!child->ActiveInHierarchy() || child->Name() != path.substr(0, end)) continue;
        if (end == path.npos) return child;
        // When the rest is not below this child the search goes on, as a later sibling may bear
        // the same name.
        if (Ref<Node> found = FindShown(*child, path.substr(end + 1))) return found;
    }
    return nullptr;
}

std::string PathOf(const Ref<Node>& node) {
    if (!node) return "nothing";
    return node->Parent() ? PathOf(node->Parent()) + "/" + node->Name() : node->Name();
}

// Where a finger meets the node; fails the test when it does not.
bool Reach(std::string_view path, Vec2& at) {
    // Layout has to be settled before the point is taken, or it could belong to an outdated place.
    Layout::Settle();
    Ref<Node> node = test::Shown(path);
    if (!node) return ADD_FAILURE() << "not on the screen: " << path, false;
    at = test::ScreenPoint(*node);
    Ref<Node> hit = Pointer::Hit(at);
    if (hit && hit->IsBelow(*node)) return true;
    return ADD_FAILURE() << path << " is not met by a finger, but " << PathOf(hit), false;
}

}  // namespace

Ref<Node> test::Shown(std::string_view path) {
    const std::size_t end = path.find('/');
    const Ref<Node> node = Node::FindInScenes(path.substr(0, end));
    return node && end != path.npos ? FindShown(*node, path.substr(end + 1)) : node;
}

Vec2 test::ScreenPoint(const Node& node) { return Canvas::Of(node)->WorldToScreen(node.ToWorld(Vec3(node.LocalRect().Middle()))); }

void test::Press(Vec2 screen, int finger) {
    Input::Instance().Press(finger, Places()[finger] = screen);
    Frames(1);
}

void test::Press(std::string_view path, int finger) {
    if (Vec2 at; Reach(path, at)) Press(at, finger);
}

void test::Move(Vec2 screen, int finger) {
    Input::Instance().Move(finger, Places()[finger] = screen);
    Frames(1);
}

void test::Release(int finger) {
    Input::Instance().Release(finger, Places()[finger]);
    Frames(1);
}

void test::Click(Vec2 screen) {
    Press(screen);
    Release();
}

void test::Click(std::string_view path) {
    if (Vec2 at; Reach(path, at)) Click(at);
}
