#pragma once

#include "online/request_loader.h"

#include <map>
#include <string_view>

namespace rules {

/// The two separate chances that a beaten enemy leaves a heart. They depend on the knight's hit points. A hosted table can
/// replace single entries until the program ends.
class HpDropLoader {
public:
    /// A request that fails is repeated after `retryConnection` minutes.
    explicit HpDropLoader(double retryConnection = 5);

    double getDropA(double hp) const;
    double getDropB(double hp) const;

    /// Asks for the hosted table, if there is an address for it.
    void loadTable();

private:
    struct Chances {
        double a = 0;
        double b = 0;
    };

    void merge(std::string_view reply);

    std::map<double, Chances> table_; // the chances by hit points
    online::RequestLoader loader_;
    base::Connection reply_;
};

} // namespace rules
