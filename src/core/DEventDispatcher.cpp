/*
 * Entries sit in a deque indexed by event number, because growing it at the end leaves references
 * to earlier entries valid.
 */
#include "DEventDispatcher.h"

#include <deque>

std::unique_ptr<DEventDelegateBase>& DEventDispatcher::Entry(std::int32_t event) {
    static auto* entries = new std::deque<std::unique_ptr<DEventDelegateBase>>;
    if (entries->size() <= static_cast<std::size_t>(event)) entries->resize(static_cast<std::size_t>(event) + 1);
    return (*entries)[static_cast<std::size_t>(event)];
}
