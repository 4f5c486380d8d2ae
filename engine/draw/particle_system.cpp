/*
 * Runs and draws particles whose place, size and colour are computed from their age, so only birth
 * values are stored. LateUpdate moves the clock on, drops those whose life is over and lets Emit
 * add new ones, each with its own moment of birth. Times count from the last Begin.
 */
#include "engine/draw/particle_system.h"

#include "engine/draw/painter.h"
#include "engine/object/world.h"

namespace {

constexpr float degree = 3.14159265f / 180;

Vec2 Towards(float degrees) { return {std::cos(degrees * degree), std::sin(degrees * degree)}; }

}  // namespace

template <class F>
void ParticleSystem::ForAllBelow(F&& act) {
    for (ParticleSystem* system : AllBelow<ParticleSystem>()) act(*system);
}

void ParticleSystem::Play() {
    ForAllBelow([](ParticleSystem& system) { system.Begin(); });
}

void ParticleSystem::Stop() {
    ForAllBelow([](ParticleSystem& system) { system.playing = false; });
}

void ParticleSystem::Clear() {
    ForAllBelow([](ParticleSystem& system) { system.particles.clear(); });
}

void ParticleSystem::OnEnable() {
    if (PlayOnEnable) Begin();
}

void ParticleSystem::OnDisable() {
    playing = false;
    particles.clear();
}

// Each play draws other numbers, and the same ones in each run of the game.
void ParticleSystem::Begin() {
    if (playing) return;
    static int plays = 0;
    random.Seed(++plays);
    // The clock goes back to 0, so births move along to keep ages: at time 3 a particle born at 2
    // gets -1 and is still 1 old.
    for (Particle& old : particles) old.Birth -= time;
    time = cycle = emitted = 0;
    playing = true;
    for (int i = 0; i < Burst; ++i) AddParticle(0);
}

void ParticleSystem::LateUpdate() {
    if (!playing && particles.empty()) return;
    time += world().Frame().Delta;
    std::erase_if(particles, [&](const Particle& particle) { return Progress(particle) >= 1; });
    if (playing) Emit();
}

void ParticleSystem::Emit() {
    while (playing) {
        float end = cycle + Duration, until = std::min(time, end);
        // A rate of 10 gives births at 0.1, 0.2 and so on. What is left of an interval carries
        // over to the next frame.
        for (; Rate > 0 && emitted + 1 / Rate <= until; emitted += 1 / Rate) AddParticle(emitted + 1 / Rate);
        if (time < end) return;
        // One long frame can span several repetitions, one for each turn of the loop. Without a
        // duration the cycle's end would never move on and the loop would not finish.
        playing = Loop && Duration > 0;
        cycle = end;
        for (int i = 0; playing && i < Burst; ++i) AddParticle(end);
    }
}

void ParticleSystem::AddParticle(float birth) {
    if (Sprites.empty()) return;
    // The fields draw their random numbers in this order, so reordering them changes the effects.
    // The least life of 0.01 keeps Progress from dividing by zero.
    Particle born{.Look = Sprites[size_t(random.Whole(0, int(Sprites.size())))],
                  .Start = PointInShape(),
                  .Speed = Towards(Direction + random.Real(-Spread / 2, Spread / 2)) * Between(Speed),
                  .Birth = birth,
                  .Life = std::max(Between(Life), 0.01f),
                  .Size = Between(Size),
                  .Angle = Between(Angle),
                  .Spin = Between(Spin)};
    if (Space == ParticleSpace::World) {
        const Matrix& place = object().World();
        born.Start = place.Apply(born.Start);
        born.Speed = place.ApplyDirection(born.Speed);
        born.Size *= place.ApplyDirection({0, 1}).Length();
    }
    // After a long frame a particle may have lived out its life before it is added.
    if (born.Life > time - birth) particles.push_back(born);
}

Vec2 ParticleSystem::PointInShape() {
    if (Shape == ParticleShape::Box) return Vec2{random.Real(-0.5f, 0.5f), random.Real(-0.5f, 0.5f)} * Area;
    // The root spreads points evenly over the disc instead of crowding them at its centre; it
    // yields at most 0.5, so Area is the full width.
    return Towards(random.Real(0.f, 360.f)) * std::sqrt(random.Real(0.f, 0.25f)) * Area;
}

Vec2 ParticleSystem::PlaceOf(const Particle& particle) const {
    float age = time - particle.Birth;
    return particle.Start + particle.Speed * age - Vec2{0, Gravity * age * age / 2};
}

float ParticleSystem::SizeOf(const Particle& particle) const {
    return SizeOverLife.IsEmpty() ? particle.Size : particle.Size * SizeOverLife.Evaluate(Progress(particle));
}

Color ParticleSystem::ColorOf(const Particle& particle) const {
    if (Colors.empty()) return color();
    // With three colours a progress of 0.25 gives 0.5, halfway between the first and second; at 1
    // both indices are the last.
    float at = std::clamp(Progress(particle), 0.f, 1.f) * float(Colors.size() - 1);
    size_t from = size_t(at), to = std::min(from + 1, Colors.size() - 1);
    return color() * Lerp(Colors[from], Colors[to], at - float(from));
}

Box ParticleSystem::WorldBox() const {
    Matrix frame = Frame();
    Vec2 first = frame.Apply(PlaceOf(particles[0]));
    Box box{first, first};
    float reach = 0;
    for (const Particle& particle : particles) {
        box = box.Including(frame.Apply(PlaceOf(particle)));
        // Width plus height exceeds the sprite's diagonal, which leaves room for it at any angle.
        reach = std::max(reach, SizeOf(particle) * (particle.Look->Size.x + particle.Look->Size.y));
    }
    reach *= frame.ApplyDirection({0, 1}).Length();
    return {box.Min - Vec2{reach, reach}, box.Max + Vec2{reach, reach}};
}

void ParticleSystem::Draw(Painter& painter) const {
    Matrix frame = Frame();
    for (const Particle& particle : particles) {
        Vec2 at = PlaceOf(particle);
        Vec2 side = Towards(particle.Angle + particle.Spin * (time - particle.Birth)) * SizeOf(particle);
        // The side is the sprite's x axis and, turned by 90 degrees, its y axis, so its length
        // scales both.
        Matrix place = frame * Matrix{side.x, side.y, -side.y, side.x, at.x, at.y};
        const Sprite& sprite = painter.Fitting(*particle.Look, place);
        painter.Draw(sprite, place, StretchedCell(sprite, sprite.Area()), ColorOf(particle));
    }
}
