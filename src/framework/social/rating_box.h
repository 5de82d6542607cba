#pragma once

#include "ui/response_box.h"
#include "ui/scale_bar.h"
#include "widgets/layout_group.h"
#include "widgets/text_input.h"

namespace social {

/// Asks the player how he likes the game. Who likes it is led to the shop; what others say goes to the makers.
class RatingBox : public ui::BaseResponseBox {
public:
    /// `name` is the key of the game for the rating service.
    explicit RatingBox(std::string name);

    widgets::Control* firstChoice() override { return bar_.get(); }

    /// The reply of the statistics script: it chooses what the box shows. Anything else is ignored.
    void setRatingData(const std::string& json);
    bool isReviewStat() const { return view_ == View::reviewStat; }
    bool isSimpleView() const { return view_ == View::simple; }

    /// In stars, and in shares of five.
    double rating() const { return bar_->value(); }
    double ratio() const { return rating() / 5; }

    /// Where ratings go. A missing shop is no shop.
    struct Addresses {
        std::string submission;
        std::string apple;
        std::string android;
    };
    void setAddresses(Addresses value) { addresses_ = std::move(value); }
    std::function<void()> onSubmitRatingFunc;

    /// False when the shop was opened at once instead.
    bool show(widgets::Modal modal = widgets::Modal::yes, widgets::PopUps::OverlayFactory overlay = {}) override;

    /// Whether a player who was not asked may see the box now. Every question counts as a visit.
    static bool isAutoShowEnabled(int minVisitCount = 2, int frequency = 3, double lastShowWithinDays = 0.5);

protected:
    void templateInitializeHandler() override;
    void refresh() override;

private:
    enum class View {
        original,
        reviewStat,
        simple
    };

    /// True when a shop was opened.
    bool submit();
    std::string shopAddress() const;

    std::string name_;
    Addresses addresses_;
    View view_ = View::original;
    std::shared_ptr<widgets::LayoutGroup> ratingGroup_;
    std::shared_ptr<ui::ScaleBar> bar_;
    std::shared_ptr<widgets::TextInput> txtComment_;
    std::shared_ptr<widgets::LayoutGroup> statGroup_;
    std::shared_ptr<widgets::TextRenderer> txtMessage_;
    std::shared_ptr<ui::ScaleBar> average_;
    base::Connection rated_;
};

} // namespace social
