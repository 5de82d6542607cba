#include "display/node_number.h"

#include <stdexcept>

namespace display {

tween::Number number(Node& node, Property property)
{
    if (!node.property(property))
        throw std::invalid_argument("the node has no such property");
    return {
        .get = [&node, property] { return std::get<double>(*node.property(property)); },
        .set = [&node, property](double value) { node.setProperty(property, value); },
        .target = &node,
        .property = static_cast<int>(property),
        .life = node.weak_from_this(),
    };
}

} // namespace display
