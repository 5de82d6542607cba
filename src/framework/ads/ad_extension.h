#pragma once

#include "machine/extension.h"

namespace ads {

/// The library of an ad network. Each network of ours knows the calls of its own; where one fails there is just no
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
