#include "profile/level_data.h"

namespace profile {

void LLevelData::set(bool isNew, double score)
{
    const bool isSame = isNew == isNew_ && (score == score_ || (std::isnan(score) && std::isnan(score_)));
    if (isSame)
        return;
    isNew_ = isNew;
    score_ = score;
    setRevisionUnsaved();
}

void LLevelData::setNew()
{
    if (!isCompleted())
        set(true, score_);
}

void LLevelData::setUnderProgress()
{
    set(false, score_);
}

void LLevelData::setComplete(double score)
{
    set(false, std::fmax(score, score_));
}

save::AmfObject LLevelData::toAmf() const
{
    save::AmfObject object = LBaseSlotData::toAmf();
    object.add("_isNew", { isNew_ });
    object.add("_score", { score_ });
    return object;
}

void LLevelData::readAmf(const save::AmfObject& object)
{
    LBaseSlotData::readAmf(object);
    object.read("_isNew", isNew_);
    object.read("_score", score_);
}

} // namespace profile
