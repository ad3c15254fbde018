// The one implementation of a service interface. Its static facade derives from this, and answers neutrally while
// nobody is registered:
//
//     class DJson : public BaseClsTemplate<IJson> {
//     public:
//         static std::string Serialize(const DJsonData& json) { return Call(&IJson::Serialize, json); }
//     };
#pragma once
#include <memory>
#include <utility>

template <class I> class BaseClsTemplate {
public:
    static void RegistImp(std::shared_ptr<I> imp) { m_imp = std::move(imp); }

protected:
    template <class R, class... Params, class... Args> static R Call(R (I::*operation)(Params...), Args&&... args) {
        return m_imp ? (m_imp.get()->*operation)(std::forward<Args>(args)...) : R();
    }
    static inline std::shared_ptr<I> m_imp;
};
