#include "machine/records.h"

#include <cctype>

namespace machine {

ObjectRecord::ObjectRecord(const std::string& name)
    : name_(name)
{
    for (char& c : name_) {
        if (!std::isalnum(static_cast<unsigned char>(c)) && c != '-' && c != '_' && c != '/')
            c = '_';
    }
}

void ObjectRecord::setProperty(const std::string& name, StoredValue value)
{
    store().set(name, std::move(value));
    store().flush();
}

void ObjectRecord::clear()
{
    store().clear();
    store().flush();
}

} // namespace machine
