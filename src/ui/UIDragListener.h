// Hands the drags on its node to whoever set a callback.
#pragma once
#include "engine/PointerEvents.h"

class UIDragListener : public engine::Component, public engine::BeginDragHandler, public engine::DragHandler, public engine::EndDragHandler {
public:
    engine::Handler<engine::PointerData&> OnBeginDragAction, OnDragAction, OnEndDragAction;

    void OnBeginDrag(engine::PointerData& data) override { OnBeginDragAction(data); }
    void OnDrag(engine::PointerData& data) override { OnDragAction(data); }
    void OnEndDrag(engine::PointerData& data) override { OnEndDragAction(data); }
};
