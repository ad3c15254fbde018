// The name cards that are shown, each with the actor that it belongs to.
#pragma once
#include <vector>

#include "PlayerNameCard.h"

class PlayerNameCardCtrl {
public:
    static void AddCards(engine::Ref<GameActor> actor, engine::Own<PlayerNameCard> card) { m_cards.push_back({actor, std::move(card)}); }
    // None when the actor has no such card.
    static engine::Own<PlayerNameCard> RemoveCards(engine::Ref<GameActor> actor, engine::Ref<PlayerNameCard> card);

private:
    struct Entry {
        engine::Ref<GameActor> actor;
        engine::Own<PlayerNameCard> card;
    };
    static inline std::vector<Entry> m_cards;
};
