#pragma once

#include "social/api_params.h"
#include "social/facebook_user_data.h"
#include "ui/content_box.h"
#include "widgets/text_input.h"

#include <set>

namespace social {

/// A box in which the player chooses the friends to mention in a post. It can be opened again and remembers the choice.
class FacebookMentionResponseBox : public ui::ContentBox {
public:
    static constexpr std::size_t MAX_SELECTION = 10;

    struct Setting {
        std::string title = {};
        std::shared_ptr<widgets::List> list = {}; // shows the friends; if it is null, the box makes a list
        double rowHeight = layout::SHARE;
        ui::Fit fit = ui::Fit::designer;
        double contentWidth = layout::SHARE;
        double contentHeight = layout::SHARE;
        const ui::DefaultTemplate* prototype = nullptr;
        std::optional<layout::GUIDesigner> designer = {};
    };
    explicit FacebookMentionResponseBox(const Setting& setting);

    widgets::List& list() { return *list_; }
    /// The number of friends who are mentioned, including those whom the search hides.
    std::size_t numMentions() const { return selected().size(); }
    ActionMessage getActionMessage(const std::string& message) const;

    /// Whether the box has been on the stage. It first appears when its friends have been loaded.
    bool hasBeenShown() const { return hasBeenShown_; }

protected:
    void templateInitializeHandler() override;
    void onAddedToStage() override;
    void rightButtonTriggerHandler() override;
    void leftButtonTriggerHandler() override;

private:
    std::vector<FacebookUserData*> friends() const;
    std::vector<FacebookUserData*> selected() const;
    void invert(FacebookUserData& user);
    void search();

    std::shared_ptr<widgets::List> list_;
    std::shared_ptr<widgets::ListCollection> friends_; // all of them; the list may show fewer
    std::shared_ptr<widgets::TextInput> txtSearch_;
    std::set<std::string> confirmed_; // the ids of the friends chosen when the box was last confirmed
    bool hasBeenShown_ = false;
    std::vector<base::Connection> listening_;
    std::vector<base::Connection> pictures_; // these update the list when a friend's picture has changed
};

} // namespace social
