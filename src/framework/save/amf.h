#pragma once

#include "base/result.h"

#include <cstdint>
#include <stdexcept>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

namespace save {

struct AmfValue;
struct AmfMember;

/// An object in the save: the name of its type, and its members.
struct AmfObject {
    std::string alias;
    std::vector<AmfMember> members;

    AmfObject(std::string alias = {});
    void add(std::string name, AmfValue value);

    /// These change the target only if the member exists. They throw `DamagedSave` if it has another type.
    void read(std::string_view name, bool& target) const;
    void read(std::string_view name, int& target) const;
    void read(std::string_view name, double& target) const;
    void read(std::string_view name, std::string& target) const;
    void read(std::string_view name, std::vector<AmfObject>& target) const;

private:
    const AmfValue* find(std::string_view name) const;
};

struct AmfValue {
    std::variant<std::nullptr_t, bool, int, double, std::string, AmfObject, std::vector<AmfObject>> content;
};

struct AmfMember {
    std::string name;
    AmfValue value;
};

/// The error that a save is damaged or does not fit the object that reads it.
struct DamagedSave : std::runtime_error {
    using std::runtime_error::runtime_error;
};

/// Writes one object in Action Message Format 3.
std::string encodeAmf(const AmfObject& object);
base::Result<AmfObject> decodeAmf(std::string_view bytes);

} // namespace save
