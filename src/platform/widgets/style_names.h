#pragma once

#include <algorithm>
#include <initializer_list>
#include <string>
#include <string_view>
#include <vector>

namespace widgets {

/// The names by which a theme chooses the look of a control. They keep their order, and no name occurs twice.
class StyleNames {
public:
    StyleNames() = default;
    StyleNames(std::initializer_list<std::string_view> names)
    {
        for (const std::string_view name : names)
            add(name);
    }

    /// Empty names are left out.
    void add(std::string_view name)
    {
        if (!name.empty() && !contains(name))
            names_.emplace_back(name);
    }
    void remove(std::string_view name) { std::erase(names_, name); }
    bool isEmpty() const { return names_.empty(); }
    bool contains(std::string_view name) const { return std::find(names_.begin(), names_.end(), name) != names_.end(); }

    auto begin() const { return names_.begin(); }
    auto end() const { return names_.end(); }

private:
    std::vector<std::string> names_;
};

} // namespace widgets
