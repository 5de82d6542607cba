#pragma once

#include "save/slot_data.h"
#include "values/numeric_property.h"

namespace save {

/// What one device has added to a wallet and taken from it.
class LConsumableData : public LBaseSlotData {
public:
    using LBaseSlotData::LBaseSlotData;

    double balance() const;
    /// Spending is a negative amount.
    void add(double amount);

    std::string_view classAliasName() const override { return "LocalData Consumable Data"; }
    AmfObject toAmf() const override;
    void readAmf(const AmfObject& object) override;

private:
    double purchaseAmt_ = 0;
    double consumeAmt_ = 0;
};

/// A wallet. Each device keeps its own account, and the balance is their sum.
class LGroupConsumableData : public LBaseGroupSlotData<LConsumableData> {
public:
    explicit LGroupConsumableData(std::string key);

    double balance() const;
    void purchase(double value);
    /// False, and nothing is taken, when there is not enough.
    virtual bool consume(double value);

    /// The balance for counters and labels, which follow it.
    values::NumericProperty& balanceProperty() { return balanceProperty_; }

    void readAmf(const AmfObject& object) override;

private:
    LConsumableData& accountOfDevice();
    void refreshBalanceProperty();

    values::NumericProperty balanceProperty_ { 0 };
};

} // namespace save
