#pragma once

#include "save/amf.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace save {

/// An object of the save. It knows whether it is on the device as it stands.
class LBaseSlotData {
public:
    /// The numbers that mark an object in the save: the slots of the game, parts of a slot, the id of the device.
    static constexpr int SLOT_A = 1;
    static constexpr int SLOT_B = 2;
    static constexpr int CHILD_SLOT_ID = -2;
    static constexpr int DEVICE_SLOT_ID = 9999;

    explicit LBaseSlotData(std::string key = {}, int slotID = CHILD_SLOT_ID)
        : key_(std::move(key))
        , slotID_(slotID)
    {
    }
    virtual ~LBaseSlotData() = default;
    LBaseSlotData(const LBaseSlotData&) = delete;
    LBaseSlotData& operator=(const LBaseSlotData&) = delete;

    /// Tells it from its neighbours in the same slot.
    const std::string& key() const { return key_; }

    virtual bool hasSavedRevision() const { return hasSavedRevision_; }
    virtual void setRevisionSaved() { hasSavedRevision_ = true; }
    void setRevisionUnsaved() { hasSavedRevision_ = false; }

    /// The name of its kind in the save.
    virtual std::string_view classAliasName() const = 0;
    virtual AmfObject toAmf() const;
    /// What the save lacks stays as it is. Throws `DamagedSave`.
    virtual void readAmf(const AmfObject& object);

private:
    std::string key_;
    int slotID_;
    bool hasSavedRevision_ = true;
};

/// A part of the save that holds others of one kind, by their keys.
template <class Child>
class LBaseGroupSlotData : public LBaseSlotData {
public:
    using LBaseSlotData::LBaseSlotData;

    /// In the order in which they were added.
    const std::vector<std::unique_ptr<Child>>& dataList() const { return dataList_; }

    Child* findChild(std::string_view key) const
    {
        for (const auto& child : dataList_) {
            if (child->key() == key)
                return child.get();
        }
        return nullptr;
    }

    /// A missing one is added.
    Child& getChild(std::string_view key)
    {
        if (Child* child = findChild(key))
            return *child;
        setRevisionUnsaved();
        return *dataList_.emplace_back(std::make_unique<Child>(std::string(key)));
    }

    bool hasSavedRevision() const override
    {
        for (const auto& child : dataList_) {
            if (!child->hasSavedRevision())
                return false;
        }
        return LBaseSlotData::hasSavedRevision();
    }

    void setRevisionSaved() override
    {
        LBaseSlotData::setRevisionSaved();
        for (const auto& child : dataList_)
            child->setRevisionSaved();
    }

    AmfObject toAmf() const override
    {
        AmfObject object = LBaseSlotData::toAmf();
        std::vector<AmfObject> list;
        for (const auto& child : dataList_)
            list.push_back(child->toAmf());
        object.add("_dataList", { std::move(list) });
        return object;
    }

    void readAmf(const AmfObject& object) override
    {
        LBaseSlotData::readAmf(object);
        std::vector<AmfObject> list;
        object.read("_dataList", list);
        dataList_.clear();
        for (const AmfObject& stored : list) {
            auto child = std::make_unique<Child>();
            child->readAmf(stored);
            dataList_.push_back(std::move(child));
        }
    }

private:
    std::vector<std::unique_ptr<Child>> dataList_;
};

} // namespace save
