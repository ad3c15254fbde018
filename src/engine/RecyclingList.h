// A scroll view that has nodes for what shows of a long list, and no others.
#pragma once
#include <deque>
#include <functional>

#include "ScrollView.h"

namespace engine {

// On each node that a list hands out.
class ListEntry : public Component {
public:
    // Unique in its list and constant for the node's life.
    std::int32_t Number() const { return m_number; }
    std::int32_t Index() const { return m_index; }

private:
    friend class RecyclingList;
    std::int32_t m_number = 0, m_index = -1;
    const Node* m_template = nullptr;
    float m_start = 0, m_size = 0;  // along the list, from the upper or left edge of its content
};

// Templates are the nodes inside it. A group around them gives spacing, padding and direction.
class RecyclingList : public ScrollView {
public:
    using Provider = std::function<Ref<ListEntry>(RecyclingList& list, std::int32_t index)>;

    // `provider` takes an entry from the list and fills it. None ends the list there, whatever the count.
    void Init(std::int32_t count, Ref<Ending> host, Provider provider);
    template <class T, class C>
        requires std::derived_from<T, C>
    void Init(std::int32_t count, T* host, Ref<ListEntry> (C::*provider)(RecyclingList&, std::int32_t)) {
        Init(count, Ref<Ending>(host), [host, provider](RecyclingList& list, std::int32_t index) { return (host->*provider)(list, index); });
    }
    bool HasStarted() const { return static_cast<bool>(m_provider); }

    // An entry of a template by its name or by the template itself; none for an unknown one.
    Ref<ListEntry> Take(std::string_view templateName);
    Ref<ListEntry> Take(Ref<Node> original);

    std::int32_t Count() const { return m_count; }
    // The same count changes nothing.
    void SetCount(std::int32_t count, bool toStart = true);
    // Fills the shown rows again.
    void Refresh();
    // The same, and every row may have become another size.
    void Reset() { Refresh(); }
    // Shows the entry first, so many units after the edge; near the end as far up as there are rows below.
    void MoveTo(std::int32_t index, float offset = 0);

    std::vector<Ref<ListEntry>> ShownEntries() const;
    Ref<ListEntry> ShownEntry(std::int32_t index) const;

protected:
    void Wake() override;
    void LateUpdate() override;
    Hidden HiddenAlong(bool vertical) override;
    void Scroll(Vec2 way) override;
    void MoveToPart(bool vertical, float part) override;

private:
    void Prepare();
    // Brings nodes in line with what shows. `rest`: and the content to where it should stand.
    void Fill(bool rest);
    void FillOnce();
    Ref<ListEntry> Provide(std::int32_t index);
    void FindEnd(std::int32_t missing);
    void Place(ListEntry& entry, float start);
    void GiveBack(std::size_t shown);
    void GiveBackAll();
    float View() const { return m_vertical ? Owner().Height() : Owner().Width(); }
    float SizeOf(const ListEntry& entry) const { return m_vertical ? entry.Owner().Height() : entry.Owner().Width(); }
    float AverageSize() const;
    // A provider that changed the list leaves the rest to the next pass.
    bool IsInterrupted() const { return m_again && !m_lastPass; }

    std::int32_t m_count = 0, m_lastNumber = 0, m_asked = 0;
    std::int32_t m_end = 0;  // the first index without an entry, as far as known
    Ref<Ending> m_host;
    Provider m_provider;
    std::deque<Ref<ListEntry>> m_shown;  // without gaps
    std::vector<Ref<ListEntry>> m_spare, m_taken;
    // All along the list, from the upper or left edge of the content.
    float m_passed = 0;             // where the view starts
    std::int32_t m_firstIndex = 0;  // with what to begin while nothing is shown, and where
    float m_firstStart = 0;
    float m_spacing = 0, m_before = 0, m_after = 0, m_filledFor = -1;
    Vec2 m_origin;  // of the content when nothing has passed
    bool m_prepared = false, m_filling = false, m_again = false, m_lastPass = false, m_refill = false;
};

}  // namespace engine
