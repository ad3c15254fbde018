/*
 * Keeps nodes only for the rows near the view and uses them again as the list scrolls. Changes of
 * count, place or size end in Fill, which repeats FillOnce while another pass is asked for;
 * FillOnce drops far rows and gets new ones through Provide, whose provider calls back into Take.
 * Rows that leave m_shown wait in m_spare, where Take looks before it copies a template. Positions
 * are relative: MoveTo measures anew from the wanted row, so rows before it may have negative
 * starts.
 */
#include "RecyclingList.h"

#include <algorithm>

#include "Layout.h"
#include "LayoutGroup.h"
#include "Log.h"

namespace engine {
namespace {

const RegisterComponent<RecyclingList> registeredList;
const RegisterComponent<ListEntry> registeredEntry;

constexpr float kAhead = 40;    // units beyond the edges that are kept filled
constexpr int kMostPasses = 4;  // then a provider that changes the list each time is no longer heard

}  // namespace

void RecyclingList::Wake() { Prepare(); }

// Called from several places because the content may come later; m_prepared is set only once it is
// there. The children present then are the templates and get hidden, so this must precede the
// first copy, which goes under the same content.
void RecyclingList::Prepare() {
    if (m_prepared || !Content()) return;
    m_prepared = true;
    if (Ref<LineGroup> group = m_content->Get<LineGroup>()) {
        m_spacing = group->Spacing();
        m_before = m_vertical ? group->Padding().top : group->Padding().left;
        m_after = m_vertical ? group->Padding().bottom : group->Padding().right;
        group->SetEnabled(false);  // the list places its entries itself
    }
    if (Ref<SizeToContent> fit = m_content->Get<SizeToContent>()) fit->SetEnabled(false);
    for (const Ref<Node>& original : m_content->Children()) original->SetActive(false);
    m_origin = m_content->AnchoredPosition();
}

void RecyclingList::Init(std::int32_t count, Ref<Ending> host, Provider provider) {
    Prepare();
    GiveBackAll();
    m_host = std::move(host);
    m_provider = std::move(provider);
    m_count = m_end = std::max(count, 0);
    MoveTo(0);
}

// The same count returns early, so an end that the provider has set in m_end stays. Without
// toStart the rows still inside the count are kept as they are.
void RecyclingList::SetCount(std::int32_t count, bool toStart) {
    count = std::max(count, 0);
    if (count == m_count) return;
    m_count = m_end = count;
    if (toStart) return MoveTo(0);
    while (!m_shown.empty() && m_shown.back()->m_index >= count) GiveBack(m_shown.size() - 1);
    Fill(true);
}

void RecyclingList::Refresh() {
    m_end = m_count;
    m_refill = true;
    Fill(true);
}

void RecyclingList::MoveTo(std::int32_t index, float offset) {
    StopMovement();
    GiveBackAll();
    m_firstIndex = std::clamp(index, 0, std::max(m_end - 1, 0));
    // The view starts at 0 from here and the row at the offset: with spacing 10 and rows of 100,
    // MoveTo(50) puts row 49 at -110.
    m_passed = 0;
    m_firstStart = offset + (m_firstIndex == 0 ? m_before : 0);
    Fill(true);
}

std::vector<Ref<ListEntry>> RecyclingList::ShownEntries() const { return {m_shown.begin(), m_shown.end()}; }

Ref<ListEntry> RecyclingList::ShownEntry(std::int32_t index) const {
    for (const Ref<ListEntry>& entry : m_shown)
        if (entry && entry->m_index == index) return entry;
    return nullptr;
}

// ---- entries and their pool

Ref<ListEntry> RecyclingList::Take(std::string_view templateName) {
    Prepare();
    return m_content ? Take(m_content->FindDeep(templateName)) : nullptr;
}

Ref<ListEntry> RecyclingList::Take(Ref<Node> original) {
    Prepare();
    if (!original || !m_content) return nullptr;
    auto fits = [&](const Ref<ListEntry>& entry) { return entry && entry->m_template == original.Get(); };
    // The spare that last stood for the asked index comes first, so a refill tends to give a row
    // the node it had.
    auto spare = std::find_if(m_spare.begin(), m_spare.end(), [&](const auto& entry) { return fits(entry) && entry->m_index == m_asked; });
    if (spare == m_spare.end()) spare = std::find_if(m_spare.begin(), m_spare.end(), fits);
    Ref<ListEntry> entry;
    if (spare != m_spare.end()) {
        entry = *spare;
        m_spare.erase(spare);
        entry->Owner().SetActive(true);
    } else {
        entry = original->Copy(m_content, true)->GetOrAdd<ListEntry>();
        entry->m_number = ++m_lastNumber;
        entry->m_template = original.Get();
    }
    m_taken.push_back(entry);
    return entry;
}

// They are hidden when the list is filled again, and nobody took them: most come back for the same row.
void RecyclingList::GiveBack(std::size_t shown) {
    m_spare.push_back(m_shown[shown]);
    m_shown.erase(m_shown.begin() + static_cast<std::ptrdiff_t>(shown));
}

void RecyclingList::GiveBackAll() {
    while (!m_shown.empty()) GiveBack(0);
}

Ref<ListEntry> RecyclingList::Provide(std::int32_t index) {
    Ref<ListEntry> entry;
    m_asked = index;
    if (m_host) Guard("entry of a list", [&] { entry = m_provider(*this, index); });
    for (const Ref<ListEntry>& taken : std::exchange(m_taken, {}))
        if (taken && taken != entry) m_spare.push_back(taken);
    if (!entry) return nullptr;
    entry->m_index = index;
    Layout::Settle();  // rows may follow their contents
    entry->m_size = SizeOf(*entry);
    return entry;
}

// ---- filling

void RecyclingList::Place(ListEntry& entry, float start) {
    entry.m_start = start;
    Node& node = entry.Owner();
    RectAnchors anchors = node.Anchors();
    Vec2 pivot = anchors.pivot, size = node.Size();
    // Both anchors meet in one point below, so sizeDelta is the whole size and the node stays as
    // large as it was.
    anchors.sizeDelta = size;
    if (m_vertical) {
        anchors.anchorMin = anchors.anchorMax = {0.5f, 1};
        anchors.position = {(pivot.x - 0.5f) * size.x, -start - size.y * (1 - pivot.y)};
    } else {
        anchors.anchorMin = anchors.anchorMax = {0, 0.5f};
        anchors.position = {start + size.x * pivot.x, (pivot.y - 0.5f) * size.y};
    }
    node.SetAnchors(anchors);
}

// A call from inside the provider only sets m_again, and the running loop makes another pass
// instead of nesting. The last pass ignores interruptions, so it goes through to its end even when
// the provider asks again.
void RecyclingList::Fill(bool rest) {
    if (!m_provider || !m_content) return;
    if (m_filling) {  // asked for by the provider itself
        m_again = true;
        return;
    }
    m_filling = true;
    for (int pass = 1; pass <= kMostPasses; ++pass) {
        m_again = false;
        m_lastPass = pass == kMostPasses;
        FillOnce();
        float back = rest ? Back(m_vertical) : 0;
        if (std::abs(back) > 0.01f) m_passed += back, m_again = true;
        if (!m_again) break;
    }
    m_filling = false;
    std::erase_if(m_spare, [](const Ref<ListEntry>& entry) { return !entry; });
    for (const Ref<ListEntry>& entry : m_spare) entry->Owner().SetActive(false);
    m_content->SetAnchoredPosition(m_origin + (m_vertical ? Vec2{0, m_passed} : Vec2{-m_passed, 0}));
}

void RecyclingList::FillOnce() {
    std::erase_if(m_shown, [](const Ref<ListEntry>& entry) { return !entry; });
    // With 300 passed and a view of 800, rows are kept between 260 and 1140.
    const float view = m_filledFor = View(), low = m_passed - kAhead, high = m_passed + view + kAhead;
    // The first row's place becomes the new starting point, so a refill does not make the list
    // jump.
    if (std::exchange(m_refill, false) && !m_shown.empty()) {
        m_firstIndex = m_shown.front()->m_index;
        m_firstStart = m_shown.front()->m_start;
        GiveBackAll();
    }
    auto end = [](const Ref<ListEntry>& entry) { return entry->m_start + entry->m_size; };
    while (m_shown.size() > 1 && end(m_shown.front()) < low) GiveBack(0);
    while (m_shown.size() > 1 && m_shown.back()->m_start > high) GiveBack(m_shown.size() - 1);
    if (m_shown.empty()) {
        if (m_end == 0) return;
        m_firstIndex = std::min(m_firstIndex, m_end - 1);
        Ref<ListEntry> first = Provide(m_firstIndex);
        if (!first) return IsInterrupted() ? void() : FindEnd(m_firstIndex);
        Place(*first, m_firstStart);
        m_shown.push_back(first);
    }
    while (!IsInterrupted() && end(m_shown.back()) < high && m_shown.back()->m_index + 1 < m_end) {
        Ref<ListEntry> next = Provide(m_shown.back()->m_index + 1);
        if (!next) {
            m_end = m_shown.back()->m_index + 1;
            break;
        }
        Place(*next, end(m_shown.back()) + m_spacing);
        m_shown.push_back(next);
    }
    while (!IsInterrupted() && m_shown.front()->m_start > low && m_shown.front()->m_index > 0) {
        Ref<ListEntry> next = Provide(m_shown.front()->m_index - 1);
        if (!next) break;
        // Going backwards the start depends on the row's own size, which Provide has just
        // measured.
        Place(*next, m_shown.front()->m_start - m_spacing - next->m_size);
        m_shown.push_front(next);
    }
}

// The list ends somewhere before an index that has no entry.
void RecyclingList::FindEnd(std::int32_t missing) {
    // A binary search: known counts the rows taken to exist, missing is the lowest index found
    // without one. With 6 rows and a miss at 10 it asks for 5, 8, 7 and 6 and ends at 6. It relies
    // on rows without gaps.
    std::int32_t known = 0;
    while (known < missing) {
        std::int32_t middle = known + (missing - known) / 2;
        if (Ref<ListEntry> entry = Provide(middle)) {
            known = middle + 1;
            m_spare.push_back(entry);
        } else {
            missing = middle;
        }
    }
    m_end = known;
    // Another pass then starts from the last real row, unless there is none.
    m_again = known > 0;
}

// ---- scrolling

void RecyclingList::LateUpdate() {
    Prepare();
    bool moved = View() != m_filledFor;
    for (std::size_t i = 0; i < m_shown.size(); ++i) {  // rows whose contents came later
        if (!m_shown[i] || SizeOf(*m_shown[i]) == m_shown[i]->m_size) continue;
        m_shown[i]->m_size = SizeOf(*m_shown[i]);
        moved = true;
        // The changed row keeps its start and the later ones follow: a row growing from 40 to 60
        // pushes them 20 further.
        for (std::size_t j = i; j < m_shown.size(); ++j)
            if (m_shown[j]) Place(*m_shown[j], j == 0 ? m_shown[0]->m_start : m_shown[j - 1]->m_start + m_shown[j - 1]->m_size + m_spacing);
    }
    if (moved) Fill(true);
    ScrollView::LateUpdate();
}

float RecyclingList::AverageSize() const {
    float sum = 0;
    for (const Ref<ListEntry>& entry : m_shown) sum += entry->m_size + m_spacing;
    return m_shown.empty() ? 0 : sum / static_cast<float>(m_shown.size());
}

// What was never shown is taken as high as what is.
ScrollView::Hidden RecyclingList::HiddenAlong(bool vertical) {
    if (vertical != m_vertical || m_shown.empty() || !m_shown.front() || !m_shown.back()) return {0, 0};
    const ListEntry &first = *m_shown.front(), &last = *m_shown.back();
    // With row 10 shown first and starting 50 before the view, an average of 100 and no padding,
    // 50 + 1000 units are hidden before it.
    return {m_passed - first.m_start + m_before + static_cast<float>(first.m_index) * AverageSize(),
            last.m_start + last.m_size + m_after - m_passed - View() + static_cast<float>(m_end - 1 - last.m_index) * AverageSize()};
}

void RecyclingList::Scroll(Vec2 way) {
    float along = m_vertical ? way.y : -way.x;
    if (along == 0) return;
    m_passed += along;
    // Back is left out while scrolling, so the rows move by just the way asked for.
    Fill(false);
}

// Vertically part 1 is the top. 100 rows of 50 in a view of 400 leave 4600 to scroll; horizontally
// part 0.1 passes 460 of them, so row 9 is placed at -10. An average of 0 leaves no way to go and
// returns before the division.
void RecyclingList::MoveToPart(bool vertical, float part) {
    if (vertical != m_vertical || m_end == 0) return;
    float passed = vertical ? 1 - part : part, average = AverageSize();
    float way = static_cast<float>(m_end) * average - View();
    if (passed <= 0 || way <= 0) return MoveTo(0);
    if (passed >= 1) return MoveTo(m_end - 1);
    auto index = ToInteger<std::int32_t>(passed * way / average);
    MoveTo(index, static_cast<float>(index) * average - passed * way);
}

}  // namespace engine
