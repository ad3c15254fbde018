/*
 * Init gives each event interface one static facade, whose address Get returns; a second Init
 * fails the assertion.
 */
#include "GameEvent.h"

#include "DLogger.h"
#include "events/All.h"

template <class T> void GameEvent::Register() {
    DLogger::Assert(!s_interface<T>);
    static constexpr T facade;
    s_interface<T> = &facade;
}

void GameEvent::Init() {
    ForEachEventInterface([]<class T>() { Register<T>(); });
}
