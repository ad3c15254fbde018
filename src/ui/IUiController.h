// Opens windows when events ask for them.
#pragma once
#include "engine/Life.h"

class IUiController : public engine::Ending {
public:
    // Once, after it was made: adds its listeners to the events.
    virtual void RegUIMessage() = 0;
};
