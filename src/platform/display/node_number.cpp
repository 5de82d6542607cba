#include "display/node_number.h"

#include <stdexcept>

namespace display {

tween::Number number(Node& node, Property property)
{
    const Access* access = node.findAccess(property);
    if (!access)
        throw std::invalid_argument(std::string("[Quarn] Need an object with property ") + nameOf(property) + ".");
    return {
        .get = [&node, access] { return std::get<double>(access->get(node)); },
        .set = [&node, access](double value) { access->set(node, value); },
        .target = &node,
        .property = static_cast<int>(property),
        .life = node.weak_from_this(),
    };
}

} // namespace display
