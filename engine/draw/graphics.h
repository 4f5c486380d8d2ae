#pragma once

#include <SDL_rect.h>

#include <functional>
#include <span>
#include <string>

#include "engine/math/box.h"
#include "engine/math/color.h"

struct SDL_Renderer;
struct SDL_Surface;
struct SDL_Texture;
struct SDL_Vertex;
struct SDL_Window;

// The window, or a picture in memory where there is no screen. While neither is open nothing is drawn or
// loaded, and the game runs all the same.
class Graphics {
public:
    // False, with the reason in the log, when the machine can't.
    bool OpenWindow(const std::string& title, int width, int height);
    bool OpenOffScreen(int width, int height);
    void Close();
    // Before the windows of other programs, as far as the desktop lets it.
    void BringToFront();
    bool IsOpen() const { return renderer != nullptr; }

    SDL_Window* Window() const { return window; }
    SDL_Renderer* Renderer() const { return renderer; }
    // Grows with each opening: textures made for an earlier one are gone.
    int Opening() const { return opening; }

    void Clear(Color background);
    // Without a texture they show the colours of their corners. Opaque ones are drawn without blending.
    void Triangles(SDL_Texture* texture, bool opaque, std::span<const SDL_Vertex> corners,
                   std::span<const int> indices);
    // What is drawn in that part of the screen goes to a clear sheet first, which is then laid over the
    // picture as a whole.
    void BeginSheet(const Box& pixels);
    void EndSheet(float alpha);
    void Show();
    // Returns when all that was asked for has really been drawn.
    void Wait();
    // How many pixels triangles have filled since it was cleared, each as often as it was drawn over.
    double Filled() const { return filled; }
    // What has been drawn since it was cleared, as a PNG file.
    bool Save(const std::string& file);
    // Meanwhile a picture of this size takes the screen's place; the window keeps what it shows.
    void DrawApart(int width, int height, const std::function<void()>& draw);

private:
    bool Open(const std::string& title, int width, int height, unsigned flags);
    void FollowWindow();

    SDL_Window* window = nullptr;
    SDL_Renderer* renderer = nullptr;
    SDL_Texture* apart = nullptr;
    SDL_Texture* sheet = nullptr;
    SDL_Rect sheetArea{};
    bool sheetMultiplied = false;
    int opening = 0;
    double filled = 0;
};

Graphics& graphics();
