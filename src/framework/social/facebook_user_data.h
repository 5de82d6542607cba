#pragma once

#include "social/base_api_action.h"
#include "ui/list_item_data.h"
#include "ui/list_item_renderer.h"

#include <variant>

namespace social {

/// What Facebook tells about somebody's picture. What it leaves out is empty.
struct FacebookProfilePicture {
    FacebookProfilePicture() = default;
    explicit FacebookProfilePicture(const nlohmann::json& data);

    std::string height;
    std::string width;
    bool is_silhouette = false; // he has no picture of his own
    std::string url;
};

/// A friend of the player, as Facebook describes him. He can also hear the answer to the question for his picture.
class FacebookUserData : public ui::SimpleListItemData, public IAPIActionListener {
public:
    enum class Installed { // whether he has the game
        no,
        yes
    };

    /// `index` is the caller's own number; the common texture stands for those without a picture.
    FacebookUserData(int index, std::shared_ptr<const display::Texture> defaultTexture, const nlohmann::json& data,
        Installed isInstalled = Installed::no, AccessoryFactory accessoryFactory = {});

    const std::string id;
    const std::string name;
    const std::string first_name;
    const std::string last_name;
    const std::string middle_name;
    const int index;
    const Installed isInstalled;
    bool isSelected = false; // whether he will be mentioned

    std::string pictureURL() const { return picture_ ? picture_->url : ""; }
    bool isSilhouettePicture() const { return !picture_ || picture_->is_silhouette; }
    /// The address of his picture, or the common picture.
    std::variant<std::string, std::shared_ptr<const display::Texture>> source() const;

    /// The picture as a row draws it: the common one until his own is loaded.
    std::shared_ptr<const display::Texture> texture() const override;
    /// Loads his picture from the net, unless that has been done.
    void loadPicture();
    /// Told when he has another picture.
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

/// The row of a friend: pressed in while he is selected, and perhaps with his number.
class FacebookListItemRenderer : public ui::SimpleListItemRenderer {
public:
    explicit FacebookListItemRenderer(BubbleTrigger bubble = BubbleTrigger::no);

    /// Shows the entry's number from now on, unless that is negative.
    void showIndex(double offsetX = 7, double offsetY = 7, const std::string& style = "TITLE_TEXT_FORMAT_RIGHT");

protected:
    void commitData() override;
    void refresh() override;

private:
    std::shared_ptr<widgets::TextRenderer> txtIndex_;
};

} // namespace social
