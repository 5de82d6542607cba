/*
 * Turns the mangled name in a `type_info` into the readable one.
 */
#include "base/class_name.h"

#include <cstdlib>
#include <cxxabi.h>
#include <memory>

namespace base {

std::string className(const std::type_info& type)
{
    // The demangler allocates with malloc, and returns null if it fails.
    const std::unique_ptr<char, decltype(&std::free)> name(
        abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr), std::free);
    return name ? name.get() : type.name();
}

} // namespace base
