#pragma once

#include "machine/extension.h"

namespace ads {

/// The native library of an ad network. The class of each network calls its library by function name.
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
