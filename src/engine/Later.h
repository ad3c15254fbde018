// What is ready in a later frame: loads that a routine waits for.
//
//     auto request = Later<std::shared_ptr<Bundle>>([=] { return Bundle::OpenAt(location); });
//     co_await request.Done();
//     use(request.Result());
#pragma once
#include <memory>
#include <optional>

#include "Clock.h"
#include "Routine.h"

namespace engine {

template <class T> class Later {
public:
    Later() = default;  // none
    explicit Later(std::function<T()> work) : m_state(std::make_shared<State>(State{std::move(work), Clock::FrameCount(), {}})) {}

    explicit operator bool() const { return m_state != nullptr; }
    // Never in the frame that asked.
    bool IsDone() const {
        if (!m_state->result && Clock::FrameCount() != m_state->asked) m_state->result.emplace(m_state->work());
        return m_state->result.has_value();
    }
    float Progress() const { return IsDone() ? 1 : 0; }
    const T& Result() const { return m_state->result.value(); }
    Until Done() const {
        return Until([self = *this] { return self.IsDone(); });
    }

private:
    struct State {
        std::function<T()> work;
        std::int32_t asked;
        std::optional<T> result;
    };
    std::shared_ptr<State> m_state;
};

}  // namespace engine
