#include "engine/Loop.h"

int main() {
    engine::Loop::Instance().Frame();
    return 0;
}
