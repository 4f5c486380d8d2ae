#pragma once

#include "engine/data/random.h"
#include "engine/draw/drawable.h"
#include "engine/draw/sorting.h"
#include "engine/draw/sprite.h"
#include "engine/motion/curve.h"

enum class ParticleShape { Box, Disc };
enum class ParticleSpace { World, Local };

// Small sprites that burst or stream from an object, fly, change and go: sparkles, bills, smoke. The layout
// describes them. Where a value is a pair, each particle gets one of its own in between.
class ParticleSystem : public Drawable, public Sorted {
public:
    static void Layout(Describe<ParticleSystem> d) {
        d.Field("Sprites", &ParticleSystem::Sprites)
            .Field("Rate", &ParticleSystem::Rate)
            .Field("Burst", &ParticleSystem::Burst)
            .Field("Duration", &ParticleSystem::Duration)
            .Field("Loop", &ParticleSystem::Loop)
            .Field("PlayOnEnable", &ParticleSystem::PlayOnEnable)
            .Field("Shape", &ParticleSystem::Shape)
            .Field("Area", &ParticleSystem::Area)
            .Field("Space", &ParticleSystem::Space)
            .Field("Life", &ParticleSystem::Life)
            .Field("Speed", &ParticleSystem::Speed)
            .Field("Direction", &ParticleSystem::Direction)
            .Field("Spread", &ParticleSystem::Spread)
            .Field("Gravity", &ParticleSystem::Gravity)
            .Field("Size", &ParticleSystem::Size)
            .Field("Angle", &ParticleSystem::Angle)
            .Field("Spin", &ParticleSystem::Spin)
            .Field("SizeOverLife", &ParticleSystem::SizeOverLife)
            .Field("Colors", &ParticleSystem::Colors);
        SortedLayout(d);
    }

    std::vector<const Sprite*> Sprites;
    float Rate = 0;  // a second
    int Burst = 0;   // at once, at the start and at each repetition
    float Duration = 1;
    bool Loop = false;
    bool PlayOnEnable = true;

    ParticleShape Shape = ParticleShape::Box;
    Vec2 Area;                                   // the size of the shape they start in
    ParticleSpace Space = ParticleSpace::World;  // whether they stay behind or follow when the object moves

    Vec2 Life{1, 1};
    Vec2 Speed;
    float Direction = 90;  // degrees; 90 is up
    float Spread = 0;      // degrees between the outermost directions
    float Gravity = 0;     // units a second, each second
    Vec2 Size{1, 1};       // of the sprite's own
    Vec2 Angle, Spin;      // degrees, and degrees a second
    Curve SizeOverLife;
    std::vector<Color> Colors;  // passed through in the course of a life

    // With all systems below. Played again it starts from zero; stopped, its last particles live on until
    // they are cleared.
    void Play();
    void Stop();
    void Clear();
    bool IsPlaying() const { return playing; }
    int Count() const { return int(particles.size()); }

    void OnEnable();
    void OnDisable();
    void LateUpdate();

    Box WorldBox() const override;
    bool Shows() const override { return !particles.empty(); }
    const Sorted* OwnPlace() const override { return this; }
    void Draw(Painter& painter) const override;

private:
    // What a particle got at its birth; all else follows from its age.
    struct Particle {
        const Sprite* Look;
        Vec2 Start, Speed;
        float Birth, Life, Size, Angle, Spin;
    };

    template <class F>
    void ForAllBelow(F&& act);
    void Begin();
    void Emit();
    void AddParticle(float birth);
    Vec2 PointInShape();
    float Between(Vec2 ends) { return random.Real(ends.x, ends.y); }

    float Progress(const Particle& particle) const { return (time - particle.Birth) / particle.Life; }
    float SizeOf(const Particle& particle) const;
    Color ColorOf(const Particle& particle) const;
    Vec2 PlaceOf(const Particle& particle) const;
    // From the space that the particles live in to the world.
    Matrix Frame() const { return Space == ParticleSpace::Local ? object().World() : Matrix(); }

    std::vector<Particle> particles;
    Random random{0};
    float time = 0;     // since it was played
    float cycle = 0;    // when the present repetition began
    float emitted = 0;  // up to when the stream has been sent out
    bool playing = false;
};
