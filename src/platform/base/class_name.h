#pragma once

#include <string>
#include <typeinfo>

namespace base {

/// The name of a class as the code writes it: "stage::Coin".
std::string className(const std::type_info& type);

template <class Object>
std::string className(const Object& object)
{
    return className(typeid(object));
}

} // namespace base
