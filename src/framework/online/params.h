#pragma once

#include <functional>
#include <map>
#include <memory>
#include <nlohmann/json_fwd.hpp>
#include <string>

namespace online {

/// Named values, written as "name=value" pairs. Empty texts are left out; 0 and false are not.
class Params {
public:
    virtual ~Params() = default;

    Params& addParam(const std::string& name, const std::string& value);
    Params& addParam(const std::string& name, const char* value) { return addParam(name, std::string(value)); }
    Params& addParam(const std::string& name, double value);
    Params& addParam(const std::string& name, int value) { return addParam(name, static_cast<double>(value)); }
    Params& addParam(const std::string& name, bool value) { return addParam(name, value ? "true" : "false"); }
    /// Adds a value. A map or a list becomes its JSON text; null is left out.
    Params& addParam(const std::string& name, const nlohmann::json& value);
    /// Adds other parameters as a single value.
    Params& addParam(const std::string& name, const Params& value) { return addParam(name, value.toString()); }
    /// Does the same, but reads them whenever the text is requested, so that later changes count.
    Params& addParam(const std::string& name, std::shared_ptr<const Params> value);
    /// A value that is read whenever the text is requested. For example, a link may be shortened after it was added.
    using Later = std::function<std::string()>;
    Params& addParam(const std::string& name, Later value);
    Params& merge(const Params& link);
    /// Adds each member of a map.
    Params& merge(const nlohmann::json& link);

    /// Gives direct access to a value. Unlike `addParam`, this can make it empty.
    std::string& operator[](const std::string& name);

    std::map<std::string, std::string> values() const;
    bool isEmpty() const { return values().empty(); }
    /// The value of this name; empty if there is none.
    std::string value(const std::string& name) const;

    enum class Encoding {
        url,
        none
    };
    virtual std::string toString(const std::string& delimiter = "&", Encoding encoding = Encoding::url) const;

private:
    std::map<std::string, std::string> values_;
    std::map<std::string, Later> later_;
};

/// An address with its query.
class Url : public Params {
public:
    explicit Url(std::string mainURL = {})
        : mainURL_(std::move(mainURL))
    {
    }

    /// Splits an address into its main part and its parameters.
    static Url parse(const std::string& address);

    const std::string& mainURL() const { return mainURL_; }
    void setMainURL(std::string value) { mainURL_ = std::move(value); }

    std::string toString(const std::string& delimiter = "&", Encoding encoding = Encoding::url) const override;

private:
    std::string mainURL_;
};

} // namespace online
