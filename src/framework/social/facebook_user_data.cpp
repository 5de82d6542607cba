/*
 * Turns Facebook's JSON into list entries and draws them as rows. When a row receives an entry,
 * commitData asks it to load its picture; the entry shows its default texture meanwhile and emits
 * updated once the thumbnail is ready, so that the owner of the list can refresh it. The selection
 * is kept in the entry, and the row merely copies it.
 */
#include "social/facebook_user_data.h"

#include "base/log.h"
#include "display/quad.h"
#include "display/thumbnail.h"
#include "machine/desktop.h"
#include "online/reply_text.h"
#include "ui/gui_factories.h"

namespace social {

using online::textOf;

namespace {

    constexpr double PICTURE_SIZE = 50;
    constexpr std::size_t LONGEST_NAME = 100; // the longest name that a row shows

    // Returns a shared null value if the member is missing or the parent is not an object, so
    // lookups can be chained without checks. Otherwise the reference points into the given object
    // and lives no longer than it.
    const nlohmann::json& member(const nlohmann::json& object, const char* name)
    {
        static const nlohmann::json none;
        const auto found = object.is_object() ? object.find(name) : object.end();
        return found == object.end() ? none : *found;
    }

} // namespace

// Only a JSON true marks a silhouette; a missing member, the number 1 or the text "true" does not.
FacebookProfilePicture::FacebookProfilePicture(const nlohmann::json& data)
    : height(textOf(data, "height"))
    , width(textOf(data, "width"))
    , is_silhouette(member(data, "is_silhouette") == nlohmann::json(true))
    , url(textOf(data, "url"))
{
}

// The row gets a name limited to 100, while the member name keeps the full text, which searches
// use.
FacebookUserData::FacebookUserData(int index, std::shared_ptr<const display::Texture> defaultTexture, const nlohmann::json& data,
    Installed isInstalled, AccessoryFactory accessoryFactory)
    : SimpleListItemData(nullptr, online::shownText(textOf(data, "name"), LONGEST_NAME), std::move(accessoryFactory))
    , id(textOf(data, "id"))
    , name(textOf(data, "name"))
    , first_name(textOf(data, "first_name"))
    , last_name(textOf(data, "last_name"))
    , middle_name(textOf(data, "middle_name"))
    , index(index)
    , isInstalled(isInstalled)
    , defaultTexture_(std::move(defaultTexture))
{
    if (const auto& picture = member(data, "picture"); !picture.is_null())
        picture_.emplace(member(picture, "data"));
}

// A silhouette without a default texture still falls back to the address.
std::variant<std::string, std::shared_ptr<const display::Texture>> FacebookUserData::source() const
{
    if (isSilhouettePicture() && defaultTexture_)
        return defaultTexture_;
    return pictureURL();
}

// A loaded picture counts only while source gives an address, so it is not shown once the details
// report a silhouette.
std::shared_ptr<const display::Texture> FacebookUserData::texture() const
{
    return std::holds_alternative<std::string>(source()) && loaded_ ? loaded_ : defaultTexture_;
}

void FacebookUserData::loadPicture()
{
    const auto shown = source();
    const auto* const found = std::get_if<std::string>(&shown);
    if (!found || *found == loadedURL_ || !machine::isWebAddress(*found))
        return;
    const std::string& address = *found;
    // The address is noted before the reply arrives, so rows that commit again do not send a
    // second request, and a failed address is not tried again. Dropping the old picture brings
    // back the default texture.
    loadedURL_ = address;
    loaded_.reset();
    loading_ = machine::http().send({ .url = address }, [this](const machine::HttpReply& reply) {
        // An incomplete reply is decoded as empty data, so both kinds of failure end in the same
        // warning.
        const auto picture = display::decodePicture(reply.isComplete() ? reply.body : "");
        if (!picture)
            return base::log("[WARNING] A friend's picture cannot be shown.");
        loaded_ = display::createThumbnail(*picture, PICTURE_SIZE);
        updated(*this);
    });
}

// Only stores the new details; the picture itself is fetched when a row next calls loadPicture.
void FacebookUserData::onAPIActionSucceeded(BaseAPIAction& action)
{
    picture_.emplace(member(action.responseData(), "data"));
    updated(*this);
}

void FacebookUserData::onAPIActionFailed(BaseAPIAction&)
{
    base::log("[WARNING]: Fail to load profile picture details.");
}

FacebookListItemRenderer::FacebookListItemRenderer(BubbleTrigger bubble)
    : SimpleListItemRenderer(bubble)
{
}

// Can be called again to move or restyle the label, as the old one is removed first. The label
// starts empty and is filled by commitData.
void FacebookListItemRenderer::showIndex(double offsetX, double offsetY, const std::string& style)
{
    if (txtIndex_)
        removeChild(*txtIndex_);
    txtIndex_ = ui::createGUIRenderer({}, style);
    txtIndex_->setPosition(offsetX, offsetY);
    addChild(txtIndex_);
    updateData();
}

/// Tints the row, which is otherwise transparent, while it is selected.
void FacebookListItemRenderer::refresh()
{
    SimpleListItemRenderer::refresh();
    // A row whose default skin is not a Quad gets no tint.
    if (auto* veil = dynamic_cast<display::Quad*>(defaultSkin().get())) {
        veil->setColor(0x448ACA);
        veil->setAlpha(isSelected() ? 0.5 : 0);
    }
}

void FacebookListItemRenderer::commitData()
{
    auto* const user = dynamic_cast<FacebookUserData*>(entry());
    // This comes before the base class's work, because it may discard a picture that texture would
    // otherwise still return.
    if (user)
        user->loadPicture();
    SimpleListItemRenderer::commitData();
    if (user && isToggle())
        setSelected(user->isSelected);
    if (!txtIndex_)
        return;
    // Index 0 is shown and -1 is hidden. The label is also hidden for an entry that is not a
    // friend, so user is not null when its index is read below.
    txtIndex_->setVisible(user && user->index >= 0);
    if (txtIndex_->isVisible())
        txtIndex_->setText(std::to_string(user->index));
}

} // namespace social
