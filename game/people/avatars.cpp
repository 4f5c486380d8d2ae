/*
 * Turns a player's avatar selection into a picture: a stored portrait, a remote image, or the
 * configured default.
 */
#include "game/people/avatars.h"

#include "engine/draw/image.h"
#include "engine/object/layouts.h"
#include "game/core/asset_manager.h"
#include "game/core/orvantis_list_extensions.h"
#include "game/data/config/default_settings.h"
#include "game/people/outfit.h"
#include "game/ui/remote_image_loader.h"

namespace {

// New players get one of these; Portrait also accepts other numbers if there is a template for
// them.
const std::vector<std::string> selections = {"Male Manager 1",   "Female Manager 1", "Male Manager 2",
                                             "Female Manager 2", "Male Manager 3",   "Female Manager 3"};

// Both must hold. "Male Manager 9" without a template gets the default avatar, and so does the
// name of a template that isn't a manager.
bool IsPortrait(std::string_view selection) {
    return (selection.starts_with("Male Manager ") || selection.starts_with("Female Manager ")) &&
           layouts().HasTemplate(selection);
}

}  // namespace

std::string Avatars::AnySelection() { return OrvantisListExtensions::Random(selections); }

// Selections come from other players too, so no other template is ever made for one.
Ptr<const Sprite> Avatars::Portrait(std::string_view selection) {
    if (IsPortrait(selection)) return layouts().Template(selection)->Get<Outfit>()->ManualAssignment.Head;
    return GameAccess::assetManager()->FindSprite(BaseComponent::defaultSettings()->DefaultAvatar);
}

void Avatars::Show(Image& image, const std::string& selection) {
    // Only this exact start counts as an address; everything else goes through Portrait.
    if (selection.starts_with("https://")) {
        RemoteImageLoader::AddToImage(image, selection);
    } else {
        // The image may have shown a remote picture before, so that is taken off before the
        // portrait is set.
        RemoteImageLoader::RemoveFrom(image);
        image.SetSprite(Portrait(selection));
    }
}
