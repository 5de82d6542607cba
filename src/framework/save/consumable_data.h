#pragma once

#include "save/slot_data.h"
#include "values/numeric_property.h"

#include <optional>

namespace save {

/// What one device has added to a wallet and taken from it.
class LConsumableData : public LBaseSlotData {
public:
    using LBaseSlotData::LBaseSlotData;

    double balance() const { return purchaseAmt() - consumeAmt(); }
    /// Adds the absolute value of an amount.
    void purchase(double value);
    /// Whether the account is kept in step with a server. If it is, expenses are summed up separately; otherwise they are
    /// subtracted from the purchases.
    enum class SyncWithServer {
        no,
        yes
    };
    void consume(double value, SyncWithServer isSyncWithServer);

    static double preventCorrupted(double value);

    std::string_view classAliasName() const override { return "LocalData Consumable Data"; }
    AmfObject toAmf() const override;
    void readAmf(const AmfObject& object) override;

protected:
    double purchaseAmt() const { return preventCorrupted(purchaseAmt_); }
    double consumeAmt() const { return preventCorrupted(consumeAmt_); }
    void setPurchaseAmt(double value) { change(purchaseAmt_, value); }
    void setConsumeAmt(double value) { change(consumeAmt_, value); }

private:
    void change(double& amount, double value);

    double purchaseAmt_ = 0;
    double consumeAmt_ = 0;
};

/// A wallet. Each device keeps its own account, and the balance is their sum.
class LGroupConsumableData : public LBaseGroupSlotData {
public:
    using SyncWithServer = LConsumableData::SyncWithServer;

    using LBaseGroupSlotData::LBaseGroupSlotData;

    double balance() const;
    void purchase(double value);
    /// Takes an amount. Returns false and takes nothing if the balance is too small.
    virtual bool consume(double value, SyncWithServer isSyncWithServer = SyncWithServer::no);

    /// The balance as a property, which counters and labels follow.
    values::NumericProperty& balanceProperty();
    void refreshBalanceProperty();

    std::string_view classAliasName() const override { return "LocalData Group Consumable Data"; }

protected:
    /// Opens an account for a new device.
    Child childFactory(std::string_view id) override;

private:
    LConsumableData& accountOfDevice();

    std::optional<values::NumericProperty> balanceProperty_; ///< created on first use
};

} // namespace save
