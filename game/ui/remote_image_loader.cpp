/*
 * Downloads a picture and shows it on the object's image, with a turning placeholder until then.
 * Refresh first goes back to the placeholder, which drops the earlier call and picture, and then
 * sends the request; the reply comes in through Show. Without a Url nothing is sent, and the
 * placeholder stands still.
 */
#include "game/ui/remote_image_loader.h"

#include "engine/draw/camera.h"
#include "engine/draw/image.h"
#include "engine/object/world.h"
#include "services/services.h"

void RemoteImageLoader::Layout(Describe<RemoteImageLoader> d) {
    using L = RemoteImageLoader;
    d.Field("Url", &L::Url)
        .Field("DefaultSprite", &L::DefaultSprite)
        .Field("LoadingSpinSpeed", &L::LoadingSpinSpeed);
}

RemoteImageLoader& RemoteImageLoader::AddToImage(Image& image, std::string url) {
    // Goes first, because a loader that ends puts its own placeholder on the image and would
    // overwrite the new one.
    RemoveFrom(image);
    auto& loader = image.object().Add<RemoteImageLoader>();
    loader.Url = std::move(url);
    loader.DefaultSprite = FindSprite("refresh-arrow-spin");
    // Below 0 it turns with the clock, one round in 18 seconds.
    loader.LoadingSpinSpeed = -20;
    loader.ShowPlaceholder();
    return loader;
}

void RemoteImageLoader::RemoveFrom(Image& image) {
    if (auto loader = image.Get<RemoteImageLoader>()) loader->DestroyNow();
}

void RemoteImageLoader::Refresh() {
    ShowPlaceholder();
    if (!Url.empty()) download = services().http.Send({.url = Url}, [this](auto& reply) { Show(reply); });
}

void RemoteImageLoader::ShowPlaceholder() {
    // The image points at a sprite inside the picture, so it gets another one before the picture
    // is freed.
    if (auto image = Get<Image>()) image->SetSprite(DefaultSprite);
    object().SetLocalAngle(0);
    download.reset();
    picture = nullptr;
}

void RemoteImageLoader::Show(const HttpReply& reply) {
    // The placeholder may have stopped at a slant, and the picture has to stand upright.
    object().SetLocalAngle(0);
    Vec2 shown = object().rect().Size() * MainView().PixelsPerUnit();
    // Decodes for the longer side in screen pixels, rounded up: 2 by 1.255 units at 100 pixels
    // each ask for 200.
    if (!reply.Failed()) picture = Picture::Decode(reply.body, int(std::ceil(std::max(shown.x, shown.y))));
    if (picture) Get<Image>()->SetSprite(&picture->sprite());
}

void RemoteImageLoader::Update() {
    if (IsLoading()) object().SetLocalAngle(object().LocalAngle() + LoadingSpinSpeed * world().Frame().Delta);
}

// The image may outlive the picture.
void RemoteImageLoader::OnDestroy() { ShowPlaceholder(); }
