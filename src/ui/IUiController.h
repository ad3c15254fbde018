// Opens windows when events ask for them.
//
//     class MailUIController : public IUiController { … };
//     static const RegisterController<MailUIController> registered;   // in its .cpp file
//
// `UISys` makes those whose names stand in its list, in that order.
#pragma once
#include <map>
#include <string_view>

#include "engine/Life.h"

class IUiController : public engine::Ending {
public:
    // Once, after it was made: adds its listeners to the events.
    virtual void RegUIMessage() = 0;

    using Make = engine::Own<IUiController> (*)();
    static std::map<std::string_view, Make>& AllClasses() {
        static auto* all = new std::map<std::string_view, Make>;
        return *all;
    }
};

template <class T> struct RegisterController {
    RegisterController() {
        IUiController::AllClasses()[engine::ClassName<T>()] = []() -> engine::Own<IUiController> { return engine::Make<T>(); };
    }
};
