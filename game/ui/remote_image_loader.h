#pragma once

#include "engine/draw/picture.h"
#include "game/core/base_component.h"
#include "services/http.h"

class Image;

// Fills the image of its object with a picture from the web. Until that has come, a placeholder turns; if
// none comes, the placeholder stays.
class RemoteImageLoader : public BaseComponent {
public:
    static void Layout(Describe<RemoteImageLoader> d);

    std::string Url;
    const Sprite* DefaultSprite = nullptr;
    float LoadingSpinSpeed = 0;  // degrees a second, against the clock

    // Takes the place of a loader that the image has.
    static RemoteImageLoader& AddToImage(Image& image, std::string url);
    static void RemoveFrom(Image& image);

    bool IsLoading() const { return download && !download->Done(); }
    // Begins anew.
    void Refresh();

    void Start() { Refresh(); }
    void Update();
    void OnDestroy();

private:
    void ShowPlaceholder();
    void Show(const HttpReply& reply);

    std::optional<HttpCall> download;
    std::unique_ptr<Picture> picture;
};
