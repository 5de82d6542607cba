#pragma once

#include <string>
#include <typeinfo>

namespace base {

/// As written in the code, as in "stage::Coin".
std::string className(const std::type_info& type);

template <class Object>
std::string className(const Object& object)
{
    return className(typeid(object));
}

} // namespace base
