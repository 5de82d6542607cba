#pragma once

#include "machine/extension.h"

namespace ads {

/// The native library of an ad network. Its functions are called by name.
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
