#include "machine/named_store.h"

#include "base/files.h"
#include "base/json.h"
#include "machine/stores.h"

#include <nlohmann/json.hpp>

namespace machine {

namespace {

    nlohmann::json toJson(const StoredValue& value)
    {
        if (const auto* list = std::get_if<StoredList>(&value)) {
            auto json = nlohmann::json::array();
            for (const StoredValue& item : *list)
                json.push_back(toJson(item));
            return json;
        }
        if (const auto* map = std::get_if<StoredMap>(&value)) {
            auto json = nlohmann::json::object();
            for (const auto& [name, member] : *map)
                json[name] = toJson(member);
            return json;
        }
        if (const auto* text = std::get_if<std::string>(&value))
            return *text;
        if (const auto* number = std::get_if<double>(&value))
            return *number;
        const auto* answer = std::get_if<bool>(&value);
        return answer ? nlohmann::json(*answer) : nlohmann::json();
    }

    StoredValue fromJson(const nlohmann::json& value)
    {
        if (value.is_boolean())
            return value.get<bool>();
        if (value.is_number())
            return value.get<double>();
        if (value.is_string())
            return value.get<std::string>();
        if (value.is_array()) {
            StoredList list;
            for (const auto& item : value)
                list.push_back(fromJson(item));
            return list;
        }
        if (value.is_object()) {
            StoredMap map;
            for (const auto& [name, member] : value.items())
                map[name] = fromJson(member);
            return map;
        }
        return nullptr;
    }

} // namespace

NamedStore::NamedStore(Stores& stores, std::filesystem::path path)
    : stores_(stores)
    , path_(std::move(path))
{
    std::error_code problem;
    if (path_.empty() || !std::filesystem::exists(path_, problem))
        return;
    const auto text = base::readFile(path_);
    const auto content = text ? base::parseJson(*text) : nlohmann::json();
    if (!content.is_object()) {
        stores_.setAside(path_);
        return;
    }
    for (const auto& [name, value] : content.items())
        properties_[name] = fromJson(value);
}

void NamedStore::set(const std::string& name, StoredValue value)
{
    properties_[name] = std::move(value);
    hasChanged_ = true;
}

void NamedStore::remove(const std::string& name)
{
    hasChanged_ |= properties_.erase(name) != 0;
}

void NamedStore::clear()
{
    hasChanged_ |= !properties_.empty();
    properties_.clear();
}

void NamedStore::flush()
{
    if (!std::exchange(hasChanged_, false) || path_.empty())
        return;
    nlohmann::json content = nlohmann::json::object();
    for (const auto& [name, value] : properties_)
        content[name] = toJson(value);
    stores_.write(
        path_, content.dump(2, ' ', false, nlohmann::json::error_handler_t::replace) + "\n", [this] { hasChanged_ = true; });
}

} // namespace machine
