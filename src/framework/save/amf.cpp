/*
 * Converts trees of objects to AMF3 bytes and back. Writer and Reader each walk the tree
 * recursively, a marker byte telling the type of each value. Both build the same two tables on the
 * way, one of texts and one of object layouts, so that a repetition is stored as an index. The
 * tables must therefore grow in the same order on both sides, and a change to one class needs its
 * counterpart in the other. Damage found while decoding is thrown as DamagedSave and turned into
 * an error result by decodeAmf().
 */
#include "save/amf.h"

#include <algorithm>
#include <bit>
#include <stdexcept>

namespace save {

namespace {

    enum Marker : std::uint8_t {
        UNDEFINED = 0,
        NONE = 1,
        FALSE = 2,
        TRUE = 3,
        INTEGER = 4,
        DOUBLE = 5,
        STRING = 6,
        OBJECT = 10,
        OBJECT_VECTOR = 16
    };

    // Bounds the recursion of the reader. The root has depth 0, a list in it depth 1, and the
    // objects in that list depth 2.
    constexpr int DEEPEST = 16;
    // In bytes, 16777216, for one whole document.
    constexpr std::size_t MOST_TEXT = 1 << 24;

    /// The element type that is written for each list of objects, as in the oldest saves.
    constexpr const char* LIST_TYPE = "IGameCenterSlotData";

    // Serves a single document, because the indices it writes refer to its own tables.
    class Writer {
    public:
        std::string bytes;

        void value(const AmfValue& value)
        {
            std::visit([this](const auto& content) { write(content); }, value.content);
        }

        void write(const AmfObject& object)
        {
            byte(OBJECT);
            // The alias and the member names, joined by line breaks, identify a layout. The order
            // of the members counts: the same names in another order make a new layout.
            std::string traits = object.alias;
            for (const AmfMember& member : object.members)
                traits += '\n' + member.name;
            if (const auto known = std::ranges::find(traits_, traits); known != traits_.end()) {
                // Bit 0 says that the object itself follows, and the clear bit 1 that its layout
                // is known. Layout 3 gives 3 << 2 | 1 = 13.
                number(static_cast<std::uint32_t>(known - traits_.begin()) << 2 | 1);
            } else {
                // The layout is entered before the member values are written, since nested objects
                // enter theirs too and the reader numbers them in this order.
                traits_.push_back(traits);
                // The set bit 1 announces a new layout, and the clear bits 2 and 3 a plain object
                // with fixed members. Two members give 2 << 4 | 3 = 35.
                number(static_cast<std::uint32_t>(object.members.size()) << 4 | 3);
                text(object.alias);
                for (const AmfMember& member : object.members)
                    text(member.name);
            }
            // Values carry no names, so they must come in the order of the names in the layout.
            for (const AmfMember& member : object.members)
                value(member.value);
        }

    private:
        void write(std::nullptr_t) { byte(NONE); }
        void write(bool value) { byte(value ? TRUE : FALSE); }
        void write(int value)
        {
            byte(INTEGER);
            // Keeps the low 29 bits in two's complement, which hold -268435456 to 268435455. For
            // example, -1 becomes 0x1FFFFFFF.
            number(static_cast<std::uint32_t>(value) & 0x1FFFFFFF);
        }
        void write(double value)
        {
            byte(DOUBLE);
            const auto bits = std::bit_cast<std::uint64_t>(value);
            // The highest byte goes first, whatever the byte order of the machine.
            for (int shift = 56; shift >= 0; shift -= 8)
                byte(static_cast<std::uint8_t>(bits >> shift));
        }
        void write(const std::string& value)
        {
            byte(STRING);
            text(value);
        }
        void write(const std::vector<AmfObject>& list)
        {
            byte(OBJECT_VECTOR);
            // Bit 0 marks a list that follows here rather than a reference; three objects give 7.
            number(static_cast<std::uint32_t>(list.size()) << 1 | 1);
            byte(0); // its length is not fixed
            text(LIST_TYPE);
            for (const AmfObject& object : list)
                write(object);
        }

        void byte(std::uint8_t value) { bytes += static_cast<char>(value); }

        /// Writes a number of up to 29 bits: seven in each byte, and eight in a fourth one.
        void number(std::uint32_t value)
        {
            // From 2^21 on, three groups of seven bits are not enough. The last byte then needs no
            // continuation bit and carries eight bits of the value.
            if (value >= 0x200000) {
                byte(static_cast<std::uint8_t>(value >> 22 | 0x80));
                byte(static_cast<std::uint8_t>(value >> 15 | 0x80));
                byte(static_cast<std::uint8_t>(value >> 8 | 0x80));
                byte(static_cast<std::uint8_t>(value));
                return;
            }
            // A set high bit means that another byte follows. 300 becomes 0x82 0x2C, which is 2 *
            // 128 + 44.
            if (value >= 0x4000)
                byte(static_cast<std::uint8_t>(value >> 14 | 0x80));
            if (value >= 0x80)
                byte(static_cast<std::uint8_t>(value >> 7 | 0x80));
            byte(value & 0x7F);
        }

        /// Writes a text, or its index if the same text was written before.
        void text(const std::string& value)
        {
            // A new text of five bytes is written as 5 << 1 | 1 = 11 and its bytes; when it is
            // repeated from index 2, only 4 is written. Empty texts get no index and are written
            // as 1 each time.
            const auto known = std::ranges::find(texts_, value);
            if (!value.empty() && known != texts_.end())
                return number(static_cast<std::uint32_t>(known - texts_.begin()) << 1);
            number(static_cast<std::uint32_t>(value.size()) << 1 | 1);
            bytes += value;
            if (!value.empty())
                texts_.push_back(value);
        }

        std::vector<std::string> texts_;
        std::vector<std::string> traits_;
    };

    // Consumes the bytes from the front. It keeps only a view of them, so they must outlive it.
    class Reader {
    public:
        explicit Reader(std::string_view bytes)
            : rest_(bytes)
        {
        }

        AmfValue value(int depth)
        {
            if (depth > DEEPEST)
                throw DamagedSave("it is nested too deeply");
            switch (byte()) {
            case UNDEFINED:
            case NONE:
                return { nullptr };
            case FALSE:
                return { false };
            case TRUE:
                return { true };
            case INTEGER:
                // Shifting left by 3 brings the 29th bit to the sign position, and shifting back
                // spreads it: 0x1FFFFFFF becomes -8 and then -1.
                return { static_cast<int>(number() << 3) >> 3 }; // the sign is the 29th bit
            case DOUBLE: {
                std::uint64_t bits = 0;
                for (int i = 0; i < 8; ++i)
                    bits = bits << 8 | byte();
                return { std::bit_cast<double>(bits) };
            }
            case STRING:
                return { text() };
            case OBJECT:
                return object(depth);
            case OBJECT_VECTOR:
                return list(depth);
            default:
                throw DamagedSave("it holds something unknown");
            }
        }

    private:
        struct Traits {
            std::string alias;
            std::vector<std::string> names;
        };

        AmfValue object(int depth)
        {
            // This must be a copy: a nested object may add to traits_, which can move its
            // elements.
            const Traits traits = this->traits(newObject());
            AmfObject object { traits.alias };
            for (const std::string& name : traits.names) {
                // Each object gets its own copies of the names, although the bytes hold them once,
                // so they count towards the limit.
                spend(name.size());
                object.add(name, value(depth + 1));
            }
            return { std::move(object) };
        }

        AmfValue list(int depth)
        {
            const std::uint32_t head = newObject();
            byte();
            text();
            std::vector<AmfObject> list;
            // The count comes from the bytes, so no memory is reserved for it. Each element
            // consumes at least one byte, so an excessive count ends with an error.
            for (std::uint32_t i = 0; i < head >> 1; ++i) {
                AmfValue element = value(depth + 1);
                AmfObject* object = std::get_if<AmfObject>(&element.content);
                if (!object)
                    throw DamagedSave("a list holds no objects");
                list.push_back(std::move(*object));
            }
            return { std::move(list) };
        }

        // A few bytes must not expand into a huge object. Therefore the total length of repeated texts is limited, and no
        // object may be used in two places.

        void spend(std::size_t length)
        {
            spent_ += length;
            if (spent_ > MOST_TEXT)
                throw DamagedSave("it is too long");
        }

        std::uint32_t newObject()
        {
            // A clear bit 0 would be a reference to an earlier object or list.
            const std::uint32_t head = number();
            if ((head & 1) == 0)
                throw DamagedSave("an object stands in two places");
            return head;
        }

        Traits traits(std::uint32_t head)
        {
            // The counterpart of Writer::write: 13 leads to layout 3, and 35 to a new one with two
            // members.
            if ((head & 2) == 0)
                return known(traits_, head >> 2);
            if ((head & 12) != 0)
                throw DamagedSave("an object has no fixed members");
            Traits traits { text(), {} };
            for (std::uint32_t i = 0; i < head >> 4; ++i)
                traits.names.push_back(text());
            return traits_.emplace_back(std::move(traits));
        }

        std::string text()
        {
            const std::uint32_t head = number();
            if ((head & 1) == 0) {
                // The length is spent before the text is copied. Only references cost anything
                // here, as other texts are limited by the bytes themselves.
                const std::string& text = known(texts_, head >> 1);
                spend(text.size());
                return text;
            }
            const std::uint32_t length = head >> 1;
            // Without this check, substr() would silently return a shorter text.
            if (length > rest_.size())
                throw DamagedSave("it is cut short");
            std::string text(rest_.substr(0, length));
            rest_.remove_prefix(length);
            // Empty texts are left out as in Writer::text(); otherwise all later indices would be
            // shifted.
            if (!text.empty())
                texts_.push_back(text);
            return text;
        }

        template <class T>
        static const T& known(const std::vector<T>& all, std::size_t index)
        {
            if (index >= all.size())
                throw DamagedSave("it refers to something that is not there");
            return all[index];
        }

        std::uint32_t number()
        {
            std::uint32_t value = 0;
            // Up to three bytes give seven bits each and end at a clear high bit. If all three
            // have it set, a fourth gives eight bits.
            for (int i = 0; i < 3; ++i) {
                const std::uint8_t next = byte();
                value = value << 7 | (next & 0x7F);
                if (next < 0x80)
                    return value;
            }
            return value << 8 | byte();
        }

        std::uint8_t byte()
        {
            if (rest_.empty())
                throw DamagedSave("it is cut short");
            const auto value = static_cast<std::uint8_t>(rest_.front());
            rest_.remove_prefix(1);
            return value;
        }

        std::string_view rest_;
        std::size_t spent_ = 0;
        std::vector<std::string> texts_;
        std::vector<Traits> traits_;
    };

    /// Reads the member as this type. A `double` may be stored as an integer.
    template <class T>
    T as(const AmfValue& value, std::string_view name)
    {
        // The reverse doesn't hold: a stored double is refused where an int is wanted.
        if constexpr (std::is_same_v<T, double>) {
            if (const int* number = std::get_if<int>(&value.content))
                return *number;
        }
        if (const T* content = std::get_if<T>(&value.content))
            return *content;
        throw DamagedSave("\"" + std::string(name) + "\" is of another type");
    }

} // namespace

AmfObject::AmfObject(std::string alias)
    : alias(std::move(alias))
{
}

void AmfObject::add(std::string name, AmfValue value)
{
    // Names are not checked for duplicates; find() returns the first match.
    members.push_back({ std::move(name), std::move(value) });
}

const AmfValue* AmfObject::find(std::string_view name) const
{
    const auto member = std::ranges::find(members, name, &AmfMember::name);
    return member == members.end() ? nullptr : &member->value;
}

void AmfObject::read(std::string_view name, bool& target) const
{
    // A missing member leaves the target at its present value, so callers set defaults before they
    // read.
    if (const AmfValue* value = find(name))
        target = as<bool>(*value, name);
}

void AmfObject::read(std::string_view name, int& target) const
{
    if (const AmfValue* value = find(name))
        target = as<int>(*value, name);
}

void AmfObject::read(std::string_view name, double& target) const
{
    if (const AmfValue* value = find(name))
        target = as<double>(*value, name);
}

void AmfObject::read(std::string_view name, std::string& target) const
{
    if (const AmfValue* value = find(name))
        target = as<std::string>(*value, name);
}

void AmfObject::read(std::string_view name, std::vector<AmfObject>& target) const
{
    if (const AmfValue* value = find(name))
        target = as<std::vector<AmfObject>>(*value, name);
}

std::string encodeAmf(const AmfObject& object)
{
    Writer writer;
    writer.write(object);
    // The move avoids a copy, because a member of a local variable isn't moved implicitly.
    return std::move(writer.bytes);
}

base::Result<AmfObject> decodeAmf(std::string_view bytes)
{
    try {
        // Only the first value is read; bytes after it are ignored.
        AmfValue value = Reader(bytes).value(0);
        if (AmfObject* object = std::get_if<AmfObject>(&value.content))
            return std::move(*object);
        return base::Error { "it holds no object" };
    } catch (const DamagedSave& damage) {
        return base::Error { damage.what() };
    }
}

} // namespace save
