// Looks at pixels, drawn without a window.
#include <SDL_image.h>
#include <zlib.h>

#include <filesystem>
#include <fstream>
#include <sstream>

#include "engine/draw/graphics.h"
#include "engine/draw/picture.h"
#include "engine/draw/screen.h"
#include "tests/engine/world_test.h"

namespace {

// Draws a small scene off screen, saves it to a file and reads the pixels back from there. The
// graphics and the screen size outlive a test, while the file and the surface belong to the
// fixture.
class PictureTest : public WorldTest {
protected:
    PictureTest() { RegisterEngine(); }
    ~PictureTest() override {
        // The screen is shared, so its size is put back for the tests that follow.
        screen().SetSize({1280, 720});
        SDL_FreeSurface(picture);
        std::filesystem::remove(file);
    }

    // Draws these elements on a screen of 178 by 100 pixels, each ten units wide.
    void Draw(const std::string& elements) {
        // Opened once for all tests: the driver takes its time, and leaks what it has when it is unloaded.
        ASSERT_TRUE(graphics().IsOpen() || graphics().OpenOffScreen(178, 100));
        // At ten units a pixel the visible area is 1780 by 1000 units, with the origin in the
        // middle.
        screen().SetSize({178, 100});
        layouts().ReadText(
            "picture", "<scene name=\"Picture\"><object name=\"sheet\"><Canvas Mode=\"Camera\"/>" + elements +
                           "</object></scene>");
        world().LoadScene("Picture");
        // One frame passes before drawing; the picture is taken after that, from what was just
        // drawn.
        Frames(1);
        DrawWorld();
        TakePicture();
    }
    // Replaces the surface that At() reads. The file stays as it was saved, so Content() gives the
    // same picture in its packed form.
    void TakePicture() {
        ASSERT_TRUE(graphics().Save(file));
        SDL_Surface* loaded = IMG_Load(file.c_str());
        SDL_FreeSurface(picture);
        // Converted to three bytes a pixel in the order red, green, blue, which At() counts on
        // whatever format the loader chose.
        picture = SDL_ConvertSurfaceFormat(loaded, SDL_PIXELFORMAT_RGB24, 0);
        SDL_FreeSurface(loaded);
    }
    std::string Content() {
        std::stringstream content;
        content << std::ifstream(file).rdbuf();
        return content.str();
    }
    // The colour ten times so many units from the middle of the screen, as layouts write it.
    std::string At(int x, int y) {
        // Rows run downwards in the surface but y runs upwards here, so At(0, 0) is column 89 of
        // row 49. x may go from -89 to 88 and y from -50 to 49. Rows are stepped by pitch, since
        // they may be padded.
        auto* pixel = static_cast<Uint8*>(picture->pixels) + (49 - y) * picture->pitch + (89 + x) * 3;
        // Just enough for the hash sign, six digits and the closing zero.
        char text[8];
        std::snprintf(text, sizeof text, "#%02x%02x%02x", pixel[0], pixel[1], pixel[2]);
        return text;
    }

    // Builds a well-formed PNG chunk whose small data unpacks to the given number of zero bytes.
    static std::string ChunkOfBlackPixels(size_t bytes) {
        std::vector<Bytef> pixels(bytes), packed(bytes);
        // Goes in as the room in the buffer and comes back as the packed length.
        uLongf size = bytes;
        compress(packed.data(), &size, pixels.data(), bytes);
        // The checksum covers the type and the data, but the length in front counts the data
        // alone, hence size and not data.size().
        std::string data = "IDAT" + std::string(packed.begin(), packed.begin() + long(size));
        auto sum = crc32(0, reinterpret_cast<const Bytef*>(data.data()), uInt(data.size()));
        return HighFirst(size) + data + HighFirst(sum);
    }
    // The lowest 32 bits, highest byte first, as PNG stores its numbers: 258 becomes 0, 0, 1, 2.
    static std::string HighFirst(uLong number) {
        return {char(number >> 24), char(number >> 16), char(number >> 8), char(number)};
    }

    // The process number keeps test runs that go on at the same time from writing to one file.
    std::string file =
        std::filesystem::temp_directory_path() / ("picture-" + std::to_string(getpid()) + ".png");
    SDL_Surface* picture = nullptr;
};

}  // namespace

// Positions in the layout are in units and those given to At() in pixels: the mask at -400 with a
// size of 200 covers x from -50 to -30 and y from -10 to 10.
TEST_F(PictureTest, ElementsCoverMasksCutAndGroupsFade) {
    Draw(R"(
        <object name="ground" size="1780 1000"><Image Sprite="white" Color="#0000ff"/></object>
        <object name="mask" pos="-400 0" size="200 200"><RectMask/>
          <object name="wide" size="600 600"><Image Sprite="white" Color="#ff0000"/></object>
          <object name="sprite" pos="50 50"><SpriteRenderer Sprite="white" Size="600 60" Color="#00ff00" Layer="Tutorial"/></object>
        </object>
        <object name="fade" pos="200 0" size="200 200"><AlphaGroup Alpha="0.2"/><Image Sprite="white"/></object>
        <object name="sheet" pos="0 -300" size="800 200"><HoledImage Sprite="white" Color="#00ff00" Hole="hole"/>
          <object name="hole" pos="200 0" size="100 50" scale="2"/></object>
        <object name="clock" pos="600 0" size="200 200"><Image Sprite="white" FillMethod="Radial" Fill="0.75"/></object>)");
    EXPECT_EQ(At(0, 40), "#0000ff");
    EXPECT_EQ(At(-40, -5), "#ff0000");
    // The sprite, 60 high around y 50, covers the pixels from 2 to 8 and is cut by the mask as the
    // image is.
    EXPECT_EQ(At(-40, 5), "#00ff00");
    EXPECT_EQ(At(-52, 5), "#0000ff");
    EXPECT_EQ(At(-40, 12), "#0000ff");
    // White at 0.2 over blue: 0.2 * 255 is 51, or 33 in hex, for red and green, and blue stays
    // full.
    EXPECT_EQ(At(20, 0), "#3333ff");
    EXPECT_EQ(At(0, -30), "#00ff00");
    // With its scale of 2 the hole is 200 by 100 units, so it spans x from 10 to 30 and y from -35
    // to -25. The next point, at -37, lies below it and is green again.
    EXPECT_EQ(At(20, -30), "#0000ff");
    EXPECT_EQ(At(20, -37), "#00ff00");
    EXPECT_EQ(At(65, 5), "#ffffff");
    EXPECT_EQ(At(55, -5), "#ffffff");
    // Three quarters are filled, and the one left out is the upper left.
    EXPECT_EQ(At(55, 5), "#0000ff");
}

TEST_F(PictureTest, WhatAnOpaquePanelHidesIsNotDrawnButAFadedOneHidesNothing) {
    // The panel's edges lie at 75 and 45 pixels from the middle, so the ground shows around it.
    // Its negative scale mirrors it, which must not keep it from hiding what is behind.
    auto panelOverGround = [](const std::string& colour) {
        return R"(<object name="ground" size="1780 1000"><Image Sprite="white" Color="#0000ff"/></object>
                  <object name="panel" size="1500 900" scale="-1 1"><Image Sprite="panel-white" Color=")" +
               colour + R"("/></object>)";
    };
    Draw(panelOverGround("#ff0000"));
    // Ground and panel drawn whole would fill 17800 + 13500 pixels, about 1.76 screens. Below 1.35
    // much of the covered ground must have been left out.
    EXPECT_LT(graphics().Filled(), 178 * 100 * 1.35);
    EXPECT_EQ(At(0, 0), "#ff0000");
    EXPECT_EQ(At(-80, 0), "#0000ff");
    EXPECT_EQ(At(0, 47), "#0000ff");

    Draw(panelOverGround("#ff000033"));
    // An alpha of 33 in hex is a fifth: red 51 and blue 204. The blue shows that the ground was
    // drawn below.
    EXPECT_EQ(At(0, 0), "#3300cc");
}

TEST_F(PictureTest, AFadedTextShowsNoSeamsAndAGreyImageNoColour) {
    Draw(R"(
        <object name="text" size="1780 1000"><AlphaGroup Alpha="0.4"/>
          <TextRenderer Style="title" Size="600" Color="#ff0000" Text="HH"/></object>
        <object name="grey" pos="0 -400" size="600 100">
          <Image Sprite="button-red" Material="Greyscale"/></object>)");
    // Taken near the left edge, beside the text.
    std::string ground = At(-85, 0);
    // The outline is of the ground's own colour: where two letters' outlines meet nothing may show.
    EXPECT_EQ(At(0, 0), ground);
    std::string button = At(0, -40);
    // Red and green are equal in a grey, which they would not be in a red button.
    EXPECT_EQ(button.substr(1, 2), button.substr(3, 2));
    EXPECT_NE(button, ground);
}

TEST_F(PictureTest, WithoutAGraphicsCardAFadedTextStandsOnNoDarkBox) {
    // Closed so that Draw() opens the graphics again, now with the driver named in the hint.
    graphics().Close();
    SDL_SetHint(SDL_HINT_RENDER_DRIVER, "software");
    Draw(R"(
        <object name="ground" size="1780 1000"><Image Sprite="white" Color="#0000ff"/></object>
        <object name="text" size="1780 1000"><AlphaGroup Alpha="0.2"/>
          <TextRenderer Style="title" Size="600" Color="#ffffff" Text="H"/></object>)");
    // Closed once more, so that the next test opens with the usual driver. At() still works, as it
    // reads the surface in memory.
    graphics().Close();
    SDL_ResetHint(SDL_HINT_RENDER_DRIVER);
    EXPECT_EQ(At(0, 0), "#3333ff");
    EXPECT_EQ(At(-30, 0), "#0000ff");
}

TEST_F(PictureTest, APictureFromOutsideIsCheckedBeforeItIsDecoded) {
    Draw("");
    std::string png = Content();
    EXPECT_EQ(Picture::Decode(png)->sprite().Size, (Vec2{178, 100}));
    // A limit of 89 halves both sides, so the proportions stay.
    EXPECT_EQ(Picture::Decode(png, 89)->sprite().Size, (Vec2{89, 50}));
    // The first 33 bytes are the signature, 8, and the header chunk, 25. The length is given to
    // the string because the literal holds zero bytes.
    const std::string headAndNote = png.substr(0, 33) + std::string("\0\0\0\3tEXta\0b1234", 15);
    EXPECT_EQ(Picture::Decode(headAndNote), nullptr) << "the decoder would read the note for ever";
    const std::string noteThatNobodyReads("\0\0\0\0n--e\0\0\0\0", 12);
    EXPECT_NE(Picture::Decode(png.substr(0, 33) + noteThatNobodyReads + png.substr(33)), nullptr)
        << "the decoder gets no notes, which it would unpack";
    // 40 MiB of pixels are far more than 178 by 100 can need, though packed they are small.
    EXPECT_EQ(Picture::Decode(png.substr(0, 33) + ChunkOfBlackPixels(40 << 20) + png.substr(33)), nullptr);

    IMG_SaveJPG(picture, file.c_str(), 80);
    std::string jpeg = Content();
    EXPECT_EQ(Picture::Decode(jpeg)->sprite().Size, (Vec2{178, 100}));
    // Each pair of bytes is a marker that starts another scan. A hundred of them make a picture
    // refused that was accepted a moment ago.
    for (int scan = 0; scan < 100; ++scan) jpeg += "\xff\xda";
    EXPECT_EQ(Picture::Decode(jpeg), nullptr);

    const std::string drawing = R"(<svg width="300" height="300" xmlns="http://www.w3.org/2000/svg"/>)";
    const std::string jpegHead = "\xff\xd8\xff\xc0\x11\x11\x08\x01\x01\x01\x01";
    // Bytes 16 to 19 hold the width, highest first, so 178 becomes 16777394. This comes last
    // because the checks above need the header intact.
    png[16] = 1;  // now it claims to be 16 million pixels wide
    for (const std::string& wrong :
         {png, png.substr(0, 20), drawing, jpegHead + drawing, std::string("\xff\xd8\xff\xe0\0\0", 6)})
        EXPECT_EQ(Picture::Decode(wrong), nullptr);
}

TEST_F(PictureTest, ASceneIsNotShownBeforeItHasStarted) {
    Draw(R"(<object name="ground" rect="fill"><Image Sprite="white" Color="#ff0000"/></object>)");
    layouts().ReadText("next", R"(<scene name="Next"/>)");
    world().SetScenes({"Picture", "Next"});
    world().LoadSceneLater("Next");
    while (world().SceneIndex() != 1) Frames(1);
    // The first picture is taken with the new scene loaded but no frame run since, and must still
    // be red. After one more frame the red must be gone.
    for (bool hasStarted : {false, true}) {
        ::Draw();
        TakePicture();
        EXPECT_EQ(At(0, 0) != "#ff0000", hasStarted);
        Frames(1);
    }
}
