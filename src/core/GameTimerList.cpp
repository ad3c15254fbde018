/*
 * Keeps timers in a doubly linked list whose links live in the timers themselves, so a timer can
 * be in one list at a time. AddSorted keeps the earliest trigger time at the head, which lets
 * TakeDue cut off the due front without looking at the rest.
 */
#include "DLogger.h"
#include "GameTimer.h"

void GameTimerList::Insert(GameTimer* timer, GameTimer* next) {
    DLogger::Assert(!timer->m_prev && !timer->m_next, timer->m_sourceName);
    // Without a next the timer goes to the end; in an empty list it becomes both head and tail.
    GameTimer* prev = next ? next->m_prev : m_tail;
    timer->m_prev = prev;
    timer->m_next = next;
    (prev ? prev->m_next : m_head) = timer;
    (next ? next->m_prev : m_tail) = timer;
    ++m_count;
}

void GameTimerList::AddSorted(GameTimer* timer, float triggerTime) {
    timer->m_triggerTime = triggerTime;
    // From both ends at once: most are due very soon or after all others.
    GameTimer *next = m_head, *prev = m_tail;
    // With times 1, 2, 8, 9 and a new 5, the two ends meet and it lands before 8. Among equal
    // times the new timer goes first, whichever end finds the place.
    while (next && next->m_triggerTime < triggerTime) {
        if (prev->m_triggerTime < triggerTime) {
            next = prev->m_next;
            break;
        }
        next = next->m_next;
        prev = prev->m_prev;
    }
    Insert(timer, next);
}

void GameTimerList::Remove(GameTimer* timer) {
    (timer->m_prev ? timer->m_prev->m_next : m_head) = timer->m_next;
    (timer->m_next ? timer->m_next->m_prev : m_tail) = timer->m_prev;
    // Insert asserts that both links are null, so they are cleared for a timer that is added
    // again.
    timer->m_prev = timer->m_next = nullptr;
    --m_count;
}

GameTimer* GameTimerList::TakeDue(float now) {
    GameTimer *chain = m_head, *last = nullptr;
    while (m_head && m_head->m_triggerTime <= now) {
        last = m_head;
        // From here on the timer is in no list, and this flag keeps DestroyTimer from unlinking
        // it.
        last->m_inExeQueue = true;
        m_head = last->m_next;
        --m_count;
    }
    if (!last) return nullptr;
    // Ends the chain: from 1, 2, 5 at time 2 the caller gets 1 and 2, and 5 becomes the head.
    last->m_next = nullptr;
    (m_head ? m_head->m_prev : m_tail) = nullptr;
    return chain;
}
