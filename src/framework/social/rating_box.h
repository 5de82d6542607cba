#pragma once

#include "ui/response_box.h"
#include "ui/scale_bar.h"
#include "widgets/layout_group.h"
#include "widgets/text_input.h"

namespace social {

/// Asks the player to rate the game. A good rating opens the shop if there is one; other ratings are sent to the developers.
class RatingBox : public ui::BaseResponseBox {
public:
    // The names and values in requests to the rating service and in its replies.
    static constexpr const char* PARAM_DEVICE_TYPE = "type";
    static constexpr const char* PARAM_APP_KEY = "key";
    static constexpr const char* PARAM_SCORE = "score";
    static constexpr const char* PARAM_REVIEW_NUM = "reviewNum";
    static constexpr const char* PARAM_POP_UP_TYPE = "popUpType";
    static constexpr const char* PARAM_MESSAGE = "message";
    static constexpr const char* DEVICE_TYPE_ANDROID = "android";
    static constexpr const char* DEVICE_TYPE_IOS = "ios";
    static constexpr const char* POPUP_TYPE_ORIGINAL = "Original";
    static constexpr const char* POPUP_TYPE_REVIEWSTAT = "ReviewStat";
    static constexpr const char* POPUP_TYPE_SIMPLEVIEW = "Simple";

    struct Setting {
        std::string name = {}; // the key of the game for the rating service
        std::string title = {}; // empty texts are replaced by the usual ones
        std::string commentPrompt = {};
        std::string rightButtonLabel = {};
        std::string leftButtonLabel = {};
        const ui::DefaultTemplate* prototype = nullptr;
        std::optional<layout::GUIDesigner> designer = {};
    };
    explicit RatingBox(const Setting& setting);

    widgets::Control* firstChoice() override { return bar_.get(); }

    /// Takes the reply of the rating service, which decides what the box shows. An invalid reply is ignored.
    void setRatingData(const std::string& json);
    bool isReviewStat() const { return view_ == View::reviewStat; }
    bool isSimpleView() const { return view_ == View::simple; }
    bool isOriginalView() const { return view_ == View::original; }

    /// The rating in stars, and as a share of all five.
    double rating() const { return bar_->value(); }
    double ratio() const { return rating() / 5; }

    /// The addresses to which ratings go. Empty ones are not used.
    struct Addresses {
        std::string submission = {};
        std::string apple = {};
        std::string android = {};
        std::string windows = {};
        std::string mac = {};
        std::string linux_ = {};
    };
    /// Sets the addresses that are used when the box is shown and when it closes.
    void setAddresses(Addresses value) { addresses_ = std::move(value); }
    /// Sends the rating that the player has confirmed, or opens the shop. Returns whether it has opened the shop.
    bool submitToURL(const Addresses& to);
    std::function<void()> onSubmitRatingFunc;

    /// Shows the box. Returns false if the shop was opened instead.
    bool show(widgets::Modal modal = widgets::Modal::yes, widgets::PopUps::OverlayFactory overlay = {}) override;

    /// These read the records of earlier ratings.
    static bool isLastRatingUnderThreshold();
    static bool hasLastShowRatingDateWithin(double days);
    /// Whether the box may open by itself now. Each call counts as a visit.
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

    static std::string shopIn(const Addresses& addresses);

    std::string name_;
    std::string rightButtonLabel_;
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
