#pragma once

#include "save/amf.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace save {

/// An object of the save. It knows whether its current state has been saved.
class LBaseSlotData {
public:
    /// The slot to which an object belongs.
    static constexpr int SLOT_A = 1;
    static constexpr int SLOT_B = 2;
    static constexpr int SLOT_C = 3;
    static constexpr int UNDEFINED_SLOT_ID = -1;
    static constexpr int CHILD_SLOT_ID = -2; ///< for an object in a group
    static constexpr int DEVICE_SLOT_ID = 9999; ///< for the id of the installation

    explicit LBaseSlotData(std::string key = {}, int slotID = UNDEFINED_SLOT_ID)
        : key_(std::move(key))
        , slotID_(slotID)
    {
    }
    virtual ~LBaseSlotData() = default;
    LBaseSlotData(const LBaseSlotData&) = delete;
    LBaseSlotData& operator=(const LBaseSlotData&) = delete;

    /// The key that distinguishes the object from others in the same slot.
    const std::string& key() const { return key_; }
    /// The slot. Throws while it is undefined.
    int slotID() const;
    void setSlotID(int value) { slotID_ = value; }

    virtual bool hasSavedRevision() const { return hasSavedRevision_; }
    virtual void setRevisionSaved() { hasSavedRevision_ = true; }
    void setRevisionUnsaved() { hasSavedRevision_ = false; }

    /// Whether the object may be kept only in an encrypted store. On a system without one it is lost when the program ends.
    virtual bool isSecret() const { return false; }

    /// The name of the object's type in the save.
    virtual std::string_view classAliasName() const { return "LocalData Base Slot Data"; }
    virtual AmfObject toAmf() const;
    /// Reads the members that the save contains; the others keep their values. Throws `DamagedSave`.
    virtual void readAmf(const AmfObject& object);

private:
    std::string key_;
    int slotID_;
    bool hasSavedRevision_ = true;
};

/// A boolean value.
class LBooleanData : public LBaseSlotData {
public:
    explicit LBooleanData(std::string key = {}, int slotID = UNDEFINED_SLOT_ID, bool defaultValue = false)
        : LBaseSlotData(std::move(key), slotID)
        , value_(defaultValue)
    {
    }

    bool value() const { return value_; }
    void setValue(bool value);

    std::string_view classAliasName() const override { return "LocalData Boolean Data"; }
    AmfObject toAmf() const override;
    void readAmf(const AmfObject& object) override;

private:
    bool value_;
};

/// A group of objects in the save, each with its own key.
class LBaseGroupSlotData : public LBaseSlotData {
public:
    using Child = std::shared_ptr<LBaseSlotData>;

    explicit LBaseGroupSlotData(std::string key = {}, int slotID = UNDEFINED_SLOT_ID, const std::vector<Child>& children = {});

    /// The children in the order in which they were added.
    const std::vector<Child>& dataList() const { return dataList_; }
    bool hasChild(std::string_view key) const { return findChild(key) != nullptr; }
    /// The child with this key. If it is missing, the result is that of `childFactory`.
    Child getChild(std::string_view key);
    /// Adds a child. Throws if there is one with that key.
    void addChild(Child child);

    bool hasSavedRevision() const override;
    void setRevisionSaved() override;

    std::string_view classAliasName() const override { return "LocalData Base Group Slot Data"; }
    AmfObject toAmf() const override;
    /// Replaces the children with those in the save.
    void readAmf(const AmfObject& object) override;

protected:
    /// The child with this key, or none.
    Child findChild(std::string_view key) const;
    /// Makes the child for a key that the group lacks, for `getChild` and for reading a save. It may also add the child to
    /// the group.
    virtual Child childFactory(std::string_view key);

private:
    std::vector<Child> dataList_;
};

} // namespace save
