#pragma once

#include "machine/extension.h"

namespace ads {

/// The library of an ad network. The class of each network knows the calls of its library. Where one fails there is just no
/// advertisement.
class AdExtension : public machine::BaseExtension {
public:
    explicit AdExtension(const std::string& extensionID)
        : BaseExtension(extensionID, Debug::no, extensionID)
    {
    }

    using BaseExtension::ask;
    using BaseExtension::tell;
};

} // namespace ads
