// Lets things follow an actor after all movement of the frame.
#pragma once

class ActorBindTransformPool {
public:
    static void LateUpdate() {}
};
