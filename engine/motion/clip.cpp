/*
 * Turns the keys of a clip into values for a given moment, and reads or writes such values on the
 * parts of a figure. Clip::Add samples what changes smoothly through a Curve into a table, once,
 * and keeps steps as keys; Track::At then mixes two rows or picks a step. ReadTrait and WriteTrait
 * look for components in the same order, so that a value read from a part goes back to where it
 * came from.
 */
#include "engine/motion/clip.h"

#include "engine/draw/alpha_group.h"
#include "engine/draw/image.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/motion/curve.h"

namespace {

size_t WidthOf(ClipTrait trait) {
    switch (trait) {
        case ClipTrait::Position:
        case ClipTrait::Scale:
            return 2;
        case ClipTrait::Angle:
        case ClipTrait::Alpha:
            return 1;
        case ClipTrait::Color:
            return 4;
        case ClipTrait::Active:
        case ClipTrait::Sprite:
            return 0;
    }
    return 0;
}

// One number of the keys over time. In a clip that loops it runs smoothly through the seam.
Curve CurveOf(const std::vector<Clip::Key>& keys, size_t number, const Clip& clip) {
    std::vector<Curve::Key> line;
    for (const Clip::Key& key : keys) line.push_back({key.Time, key.Value.Amount[number]});
    // Keys at 0, 0.3 and 0.6 in a clip of 0.6 seconds get copies at -0.3 and 0.9. The first and
    // last key then have neighbours on both sides, so SmoothSlope doesn't flatten them just for
    // being the ends and the movement needn't halt at the seam.
    if (clip.Loops && line.size() > 2 && line.front().Time == 0 && line.back().Time == clip.Length) {
        Curve::Key before = line[line.size() - 2], after = line[1];
        before.Time -= clip.Length, after.Time += clip.Length;
        line.insert(line.begin(), before);
        line.push_back(after);
    }
    return Curve(std::move(line));
}

}  // namespace

ClipValue ReadTrait(const Object& part, ClipTrait trait) {
    auto color = [&] {
        Ref<Drawable> drawable = part.Get<Drawable>();
        return drawable ? drawable->color() : Color();
    };
    switch (trait) {
        case ClipTrait::Position:
            return {ToNumbers(part.HasRect() ? part.rect().AnchoredPosition() : part.LocalPosition().XY())};
        case ClipTrait::Scale:
            return {ToNumbers(part.LocalScale())};
        case ClipTrait::Angle:
            return {ToNumbers(part.LocalAngle())};
        case ClipTrait::Color:
            return {ToNumbers(color())};
        case ClipTrait::Alpha:
            if (Ref<AlphaGroup> group = part.Get<AlphaGroup>()) return {ToNumbers(group->Alpha)};
            return {ToNumbers(color().a)};
        case ClipTrait::Active:
            return {ToNumbers(float(part.Active()))};
        case ClipTrait::Sprite:
            if (Ref<SpriteRenderer> renderer = part.Get<SpriteRenderer>()) return {{}, renderer->sprite()};
            if (Ref<Image> image = part.Get<Image>()) return {{}, image->sprite()};
    }
    return {};
}

void WriteTrait(Object& part, ClipTrait trait, const ClipValue& value) {
    const Numbers& n = value.Amount;
    switch (trait) {
        case ClipTrait::Position:
            if (part.HasRect())
                part.rect().SetAnchoredPosition({n[0], n[1]});
            else
                part.SetLocalPosition({n[0], n[1], part.LocalPosition().z});
            break;
        case ClipTrait::Scale:
            part.SetLocalScale({n[0], n[1]});
            break;
        case ClipTrait::Angle:
            part.SetLocalAngle(n[0]);
            break;
        case ClipTrait::Color:
            if (Ref<Drawable> drawable = part.Get<Drawable>()) drawable->SetColor({n[0], n[1], n[2], n[3]});
            break;
        case ClipTrait::Alpha:
            if (Ref<AlphaGroup> group = part.Get<AlphaGroup>())
                group->Alpha = n[0];
            else if (Ref<Drawable> drawable = part.Get<Drawable>())
                drawable->SetAlpha(n[0]);
            break;
        case ClipTrait::Active:
            // A mixture counts as on as soon as it is above 0: half way between off and on, 0.5
            // shows the part.
            part.SetActive(n[0] > 0);
            break;
        case ClipTrait::Sprite:
            if (Ref<SpriteRenderer> renderer = part.Get<SpriteRenderer>())
                renderer->SetSprite(value.Picture);
            else if (Ref<Image> image = part.Get<Image>())
                image->SetSprite(value.Picture);
            break;
    }
}

ClipValue Mix(const ClipValue& from, const ClipValue& to, float share) {
    // Starting from `to` takes its picture whatever the share, as pictures can't be mixed.
    ClipValue mixed = to;
    for (size_t i = 0; i < mixed.Amount.size(); ++i)
        mixed.Amount[i] = Lerp(from.Amount[i], to.Amount[i], share);
    return mixed;
}

// Length 0.26 gives 15.6 sixtieths, rounded up to 16 equal steps, so that the last of them ends
// where the clip does. At least one step keeps the division in Add valid for a clip of length 0.
Clip::Clip(std::string name, float length, bool loops)
    : Name(std::move(name)),
      Length(length),
      Loops(loops),
      moments(std::max(1, int(std::ceil(length * 60)))) {}

void Clip::Add(int channel, ClipTrait trait, const std::vector<Key>& keys) {
    Track& track = tracks.emplace_back();
    track.Channel = channel;
    track.Trait = trait;
    track.Width = WidthOf(trait);
    if (!track.Width) {
        track.Steps = keys;
        return;
    }
    size_t rows = size_t(moments) + 2;  // the last moment has a next one too
    // With 16 steps there are 18 rows, 0 to 17: at the very end Track::At stands on row 16 and
    // still reads row 17, with share 0.
    track.Table.resize(rows * track.Width);
    for (size_t number = 0; number < track.Width; ++number) {
        Curve curve = CurveOf(keys, number, *this);
        for (size_t row = 0; row < rows; ++row)
            track.Table[row * track.Width + number] = curve.Evaluate(Length * float(row) / float(moments));
    }
}

ClipValue Clip::Track::At(float time, float row) const {
    ClipValue value;
    if (Width) {
        // In a clip of 2 seconds, time 0.5125 is row 30.75: three quarters of the way from row 30
        // to row 31.
        auto before = size_t(row);
        float share = row - float(before);
        const float* numbers = &Table[before * Width];
        for (size_t i = 0; i < Width; ++i) value.Amount[i] = Lerp(numbers[i], numbers[i + Width], share);
    } else {
        // The last step whose time has come wins, so steps must be in the order of their times;
        // Add keeps them as they are given. The first one holds before its time too.
        for (const Key& step : Steps)
            if (step.Time <= time || &step == &Steps.front()) value = step.Value;
    }
    return value;
}
