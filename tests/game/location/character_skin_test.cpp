/*
 * Dresses workers made from the layouts and checks three things: that a look depends on its seed
 * alone, that skin tones are dealt out evenly within a group, and that a person turns only for a
 * target far enough up or down. Looks are compared by the names of the sprites being shown.
 */
#include "game/people/character_skin.h"

#include "engine/data/random.h"
#include "engine/draw/sprite_renderer.h"
#include "game/people/skin_tone_randomizer.h"
#include "tests/support/game_test.h"

#include <set>

namespace {

class CharacterSkinTest : public GameTest {
protected:
    CharacterSkinTest() { MakeAssetsKnown(); }

    // The body comes from the Character template but the choice of looks from the Worker template,
    // so both must be loaded first.
    CharacterSkin& MakeWorker() {
        Object& person = Copy(*layouts().Template("Character"), world().Scene());
        CharacterSkin& skin = *person.GetBelow<CharacterSkin>();
        skin.AppearanceOptions =
            layouts().Template("Worker")->GetBelow<CharacterSkin>(true)->AppearanceOptions;
        return skin;
    }
    // The names are bound by position and must follow the order of the fields. Call this only for
    // someone seen from the front, because the eyes have no sprite from behind.
    static std::string Face(const CharacterSkin& skin) {
        auto& [eyes, brows, hair, beard, mouth] = skin.AppearanceSprites;
        return eyes->sprite()->Name + hair->sprite()->Name + mouth->sprite()->Name +
               skin.SkinSprites.Head->sprite()->Name;
    }
};

}  // namespace

TEST_F(CharacterSkinTest, ASeedGivesTheSameLookAndCostsTheGameNoLuck) {
    CharacterSkin &one = MakeWorker(), &other = MakeWorker();
    // The state of the shared generator is kept to prove that a seeded look draws nothing from it.
    auto luck = GlobalRandom().Save();
    one.RandomSeed = other.RandomSeed = 12345;
    one.Randomize();
    other.Randomize();
    EXPECT_EQ(Face(one), Face(other));
    EXPECT_EQ(GlobalRandom().Save(), luck);

    std::set<std::string> faces;
    for (int i = 0; i < 10; ++i) {
        // Zero asks for a new seed, which Randomize writes back. Without this reset the loop would
        // repeat one face ten times.
        one.RandomSeed = 0;
        one.Randomize();
        EXPECT_NE(one.RandomSeed, 0);
        faces.insert(Face(one));
    }
    // Random faces may coincide, so ten tries need to give only six different ones.
    EXPECT_GT(faces.size(), 5u);
}

TEST_F(CharacterSkinTest, AGroupGoesThroughAllSkinTones) {
    std::vector<SkinToneSetting> tones(3);
    for (int i = 0; i < 3; ++i) tones[size_t(i)].SkinToneGroupName = std::to_string(i);
    // Three draws must give three different tones. The second round shows that the group starts
    // afresh once it is used up, which works because draws are remembered under the group's name.
    for (int round = 0; round < 2; ++round) {
        std::set<std::string> seen;
        for (int i = 0; i < 3; ++i)
            seen.insert(SkinToneRandomizer::GetRandomSkinTone(tones, "test group")->SkinToneGroupName);
        EXPECT_EQ(seen.size(), 3u);
    }
}

TEST_F(CharacterSkinTest, PeopleFaceWhereTheyGo) {
    CharacterSkin& skin = MakeWorker();
    Play(0.04);
    auto look = [&](float up) {
        skin.SetDirectionFromTargetPos(skin.object().Position().XY() + Vec2{0, up});
        return skin.GetDirection();
    };
    // The order of these looks matters. A target 0.5 away leaves the direction as it was, whether
    // Front here or Back below, while one 2 away turns the person.
    EXPECT_EQ(look(0.5f), CharacterDirection::Front);
    EXPECT_EQ(look(2), CharacterDirection::Back);
    EXPECT_FALSE(skin.AppearanceSprites.Eyes->sprite());
    EXPECT_EQ(look(-0.5f), CharacterDirection::Back);
    EXPECT_EQ(look(-2), CharacterDirection::Front);
    EXPECT_TRUE(skin.AppearanceSprites.Eyes->sprite());

    skin.IsHoldingProduct = true;
    look(2);
    EXPECT_TRUE(skin.isArmsFlipped);
    look(-2);
    EXPECT_FALSE(skin.isArmsFlipped);
}
