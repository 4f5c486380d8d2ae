/*
 * Serves pictures from a local server and checks what the loader leaves on an image. While a
 * picture is on its way the image shows a turning placeholder; a good picture replaces it, and a
 * bad one leaves it in place. Results arrive only as time is played, so the checks come after a
 * Play.
 */
#include "game/ui/remote_image_loader.h"

#include <SDL_image.h>

#include "engine/draw/image.h"
#include "services/local/loopback_server.h"
#include "tests/support/game_test.h"

namespace {

class RemoteImageLoaderTest : public GameTest {
protected:
    RemoteImageLoaderTest() {
        Serve("/small", PictureFile(8, IMG_SavePNG));
        Serve("/photo", PictureFile(16, [](SDL_Surface* pixels, const char* file) {
                  return IMG_SaveJPG(pixels, file, 80);
              }));
        // One pixel wider than the longest side allowed, so it must be refused for its size alone.
        Serve("/huge", PictureFile(Picture::LongestSide + 1, IMG_SavePNG));
        // Thirty bytes end inside the first chunk of a PNG, so the file begins like a picture but
        // can't be decoded.
        Serve("/cut", PictureFile(8, IMG_SavePNG).substr(0, 30));
        Serve("/page", "<html>");
        server.Start();
    }

    std::string PictureFile(int width, int (*save)(SDL_Surface*, const char*)) {
        SDL_Surface* pixels = SDL_CreateRGBSurfaceWithFormat(0, width, 4, 32, SDL_PIXELFORMAT_RGBA32);
        save(pixels, (outside.files.Folder() / "picture").c_str());
        SDL_FreeSurface(pixels);
        return *outside.files.Read("picture");
    }

    void Serve(const char* path, std::string body) {
        // Even the page is sent as image/png, so the loader can't tell it from a picture by its
        // type.
        server.Get(path,
                   [body](auto&, httplib::Response& response) { response.set_content(body, "image/png"); });
    }

    void Load(const char* path) { RemoteImageLoader::AddToImage(image, server.Url() + path); }

    LoopbackServer server;
    Image& image = Make("Head").Add<Image>();
};

TEST_F(RemoteImageLoaderTest, TheLatestAddressLandsUprightAndLeavesWithItsLoader) {
    Load("/small");
    Play(0.02);
    EXPECT_NE(image.object().LocalAngle(), 0);
    // Asked for while the first picture is still loading; the width of 16 shows that the later
    // address won.
    Load("/photo");
    Play(0.2);
    EXPECT_EQ(image.sprite()->Size.x, 16);
    EXPECT_EQ(image.object().LocalAngle(), 0);
    Load("/small");
    Play(0.2);
    EXPECT_EQ(image.sprite()->Size.x, 8);

    image.object().rect().SetSize({7, 7});
    Load("/small");
    Play(0.2);
    EXPECT_EQ(image.sprite()->Size.x, 6) << "no larger than it is shown";

    RemoteImageLoader::RemoveFrom(image);
    EXPECT_EQ(image.sprite()->Name, "refresh-arrow-spin");
}

TEST_F(RemoteImageLoaderTest, WhatIsNoSmallPictureLeavesThePlaceholder) {
    // Nothing is served at the last path, so that request fails.
    for (const char* path : {"/huge", "/cut", "/page", "/missing"}) {
        Load(path);
        Play(0.2);
        EXPECT_EQ(image.sprite()->Name, "refresh-arrow-spin") << path;
        EXPECT_FALSE(image.Get<RemoteImageLoader>()->IsLoading());
    }
}

}  // namespace
