#include "bosses/boss_frame.h"

#include "catalog/frame_resource.h"
#include "frames/collider.h"
#include "level/script.h"
#include "rules/teams.h"
#include "space/coordination.h"

namespace bosses {

BaseBossFrame::BaseBossFrame(const std::string& sheet, rules::ILevel& level)
    : MultiLayerFrame(frames::FrameParser::get(sheet, "body-center"))
    , pictures_(catalog::FrameResource::texturesOf(sheet + ".psd/"))
    , clock_(level.script().juggler())
    , bodyCollider_(frames::makeCollider(rules::TEAM_ENEMY, setting(), "body"))
    , groundCollider_(frames::makeCollider(rules::TEAM_ENEMY, setting(), "support"))
    , conversationCollider_(frames::makeCollider(rules::TEAM_ENEMY, setting(), "body"))
{
}

void BaseBossFrame::addLayers(std::initializer_list<const char*> names)
{
    for (const char* name : names)
        addLayer(name, std::make_shared<frames::SingleLayerFrame>(setting()));
}

void BaseBossFrame::setClipsPlaying(bool value)
{
    for (const auto& clip : clips_)
        clip->setActivated(value);
}

level::GameClip& BaseBossFrame::addClip(std::initializer_list<catalog::Sprite> sprites)
{
    const auto clip = std::make_shared<level::GameClip>(catalog::FrameResource::textures(sprites));
    setting().setPivot(*clip);
    clock_.add(*clip);
    clips_.push_back(clip);
    return addChild(clip);
}

base::Point BaseBossFrame::placeOf(const char* anchor, const space::BaseCoordination& coordination) const
{
    const base::Point offset = setting().getPosition(anchor, { .x = coordination.isMirrorX() });
    return { coordination.x() + offset.x, coordination.y() + offset.y };
}

void BaseBossFrame::apply(const LayerChange& change)
{
    frames::SingleLayerFrame& layer = *layers()[change.layer];
    if (change.offset)
        layer.setRelativeCoordination(change.offset->x, change.offset->y);
    if (change.sprite)
        layer.setSprite(*change.sprite, 0xFFFFFF, change.alpha);
}

} // namespace bosses
