/*
 * Checks the figures that popups put on a stage: where they are drawn among the popups, whom they
 * show and how they are dressed. The fixture copies its popups and stages from layout templates,
 * hangs each stage into the frame of its popup, and then has the stand show a worker, the player,
 * a consultant or a double of a person in the scene.
 */
#include "game/people/figure_stand.h"

#include "engine/draw/sorting_group.h"
#include "game/data/state/consultant_state.h"
#include "game/gear/equipment_inventory_manager.h"
#include "game/people/character_skin.h"
#include "game/ui/popups/base_popup.h"
#include "game/ui/popups/popup_controller.h"
#include "tests/game/ui/screen_test.h"

namespace {

class PopupWithStage : public BasePopup<PopupWithStage> {};
class PopupOverIt : public BasePopup<PopupOverIt> {};

class FigureStandTest : public ScreenTest {
protected:
    FigureStandTest() {
        Configure(R"(,"equipment":[{"k":"crown","t":0,"p":"Gear-Crown"}])");
        popups.Add<PopupController>();
    }

    template <class T>
    T& MakePopup() {
        return Copy(*layouts().Template("Popup"), popups).Add<T>();
    }
    FigureStand& AddStage(PopupBase& popup) {
        return *Copy(*layouts().Template("Figure Stage"), *popup.Frame()).GetBelow<FigureStand>(true);
    }
    static const CharacterSkin& Worker() {
        return *layouts().Template("Worker")->GetBelow<CharacterSkin>(true);
    }
    static std::string HatOf(const CharacterSkin& figure) {
        return figure.ClothingSprites.Hat->sprite()->Name;
    }
    static std::vector<const Sprite*> PicturesOf(const CharacterSkin& figure) {
        return {figure.SkinSprites.Head->sprite(), figure.AppearanceSprites.Hair->sprite(),
                figure.AppearanceSprites.Eyes->sprite(), figure.ClothingSprites.Torso->sprite()};
    }

    // As a member with an initialiser, this exists before the constructor's body runs, which adds
    // the PopupController to it.
    Object& popups = Make("Popups");
};

}  // namespace

TEST_F(FigureStandTest, AFigureLiesBetweenItsPopupAndTheNext) {
    auto& popup = MakePopup<PopupWithStage>();
    auto& other = MakePopup<PopupOverIt>();
    other.Show();
    popup.Show();
    FigureStand& stand = AddStage(popup);
    stand.Show(Worker());
    auto group = stand.Get<SortingGroup>();
    EXPECT_EQ(group->Layer, popup.RootCanvas()->Layer);
    EXPECT_GT(group->Order, popup.RootCanvas()->Order);

    // Showing the other popup again raises it above the first. The figure has to stay above its
    // own popup and still end up below this one.
    other.Show();
    EXPECT_GT(group->Order, popup.RootCanvas()->Order);
    EXPECT_LT(group->Order, other.RootCanvas()->Order);
}

TEST_F(FigureStandTest, ThePlayerIsDressedWhenHisPopupOpensAndGivesWayToAConsultant) {
    auto& popup = MakePopup<PopupWithStage>();
    FigureStand& stand = AddStage(popup);
    EquipmentInventoryManager::EquipItem(*EquipmentInventoryManager::AddItem("crown", RarityLevels::Rare, 1));
    CharacterSkin& player = stand.ShowPlayer(Worker());
    popup.Show();
    EXPECT_EQ(HatOf(player), "hat-crown");
    // The second look, a second later, catches anything that dresses the figure anew after the
    // popup has opened.
    Play(1);
    EXPECT_EQ(HatOf(player), "hat-crown");

    auto consultant = std::make_shared<ConsultantState>();
    // A fixed seed makes the consultant's look repeatable, so his hat can be named below.
    consultant->RandomSeed = 7;
    stand.ShowConsultant(Worker(), consultant);
    Play(0.1);
    EXPECT_EQ(stand.AllBelow<CharacterSkin>(true).size(), 1);
    EXPECT_EQ(HatOf(*stand.Figure()), "hat-cap-green");
}

TEST_F(FigureStandTest, ADoubleLooksLikeThePersonButStandsAtItsOwnSizeAndFacesTheFront) {
    auto& person = *Open("Character").GetBelow<CharacterSkin>();
    // Otherwise a random look could replace the one that is set next.
    person.RandomizeOnStart = false;
    person.SetLook(*layouts().Template("Customer Looks")->Get<AppearanceSet>());
    // Taken before the person is turned and enlarged, because the double must copy the look but
    // neither the direction nor the scale.
    auto fromTheFront = PicturesOf(person);
    person.SetDirection(CharacterDirection::Back);
    person.object().SetLocalScale(4);

    auto& popup = MakePopup<PopupWithStage>();
    popup.Show();
    CharacterSkin& figure = AddStage(popup).ShowDoubleOf(person);
    Play(1);
    EXPECT_EQ(PicturesOf(figure), fromTheFront);
    // The expected size is 18 * 1.8 = 32.4, in which the person's own scale of 4 has no part.
    EXPECT_NEAR(figure.object().WorldScale().x, 18 * 1.8, 0.01);
}
