#pragma once

#include "social/base_api_action.h"
#include "ui/list_item_data.h"
#include "ui/list_item_renderer.h"

#include <variant>

namespace social {

/// Facebook's description of a profile picture. Missing members are empty.
struct FacebookProfilePicture {
    FacebookProfilePicture() = default;
    explicit FacebookProfilePicture(const nlohmann::json& data);

    std::string height;
    std::string width;
    bool is_silhouette = false; // the user has no picture of his own
    std::string url;
};

/// A friend of the player, as Facebook describes him. The object can also be the listener of a request for his picture.
class FacebookUserData : public ui::SimpleListItemData, public IAPIActionListener {
public:
    enum class Installed { // whether he has the game
        no,
        yes
    };

    /// `index` is a number that the row can show. `defaultTexture` is shown for friends without a picture.
    FacebookUserData(int index, std::shared_ptr<const display::Texture> defaultTexture, const nlohmann::json& data,
        Installed isInstalled = Installed::no, AccessoryFactory accessoryFactory = {});

    const std::string id;
    const std::string name;
    const std::string first_name;
    const std::string last_name;
    const std::string middle_name;
    const int index;
    const Installed isInstalled;
    bool isSelected = false; // whether the player has chosen to mention him in a post

    std::string pictureURL() const { return picture_ ? picture_->url : ""; }
    bool isSilhouettePicture() const { return !picture_ || picture_->is_silhouette; }
    /// The address of the friend's picture, or the default texture.
    std::variant<std::string, std::shared_ptr<const display::Texture>> source() const;

    /// The picture that a row draws: the default texture until the friend's own picture is loaded.
    std::shared_ptr<const display::Texture> texture() const override;
    /// Loads the friend's picture, unless that has been tried already.
    void loadPicture();
    /// Emitted when the friend's picture has changed.
    base::Signal<FacebookUserData&> updated;

    void onAPIActionSucceeded(BaseAPIAction& action) override;
    void onAPIActionFailed(BaseAPIAction& action) override;

private:
    std::optional<FacebookProfilePicture> picture_;
    std::shared_ptr<const display::Texture> defaultTexture_;
    std::shared_ptr<const display::Texture> loaded_;
    std::string loadedURL_;
    base::Connection loading_;
};

/// The row of a friend. It is tinted while the friend is selected, and it can show his index.
class FacebookListItemRenderer : public ui::SimpleListItemRenderer {
public:
    explicit FacebookListItemRenderer(BubbleTrigger bubble = BubbleTrigger::no);

    /// Shows the entry's index from now on, unless the index is negative.
    void showIndex(double offsetX = 7, double offsetY = 7, const std::string& style = "TITLE_TEXT_FORMAT_RIGHT");

protected:
    void commitData() override;
    void refresh() override;

private:
    std::shared_ptr<widgets::TextRenderer> txtIndex_;
};

} // namespace social
