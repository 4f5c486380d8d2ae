/*
 * Builds tiny layouts from XML text and checks one small component in each, among them a card
 * countdown, a particle effect, a loot bubble and some buttons. Read makes the text a template and
 * opens a copy of it, so the name given to it also begins the paths by which the tests look up
 * texts and objects. Components find their partners by relative paths in the XML.
 */
#include <gmock/gmock.h>

#include "engine/draw/particle_system.h"
#include "engine/ui/slider.h"
#include "game/boosts/investor_lines.h"
#include "game/data/config/rows/loot_table_entry_setting.h"
#include "game/people/customer_loot_drop_ui.h"
#include "game/store/popup_store.h"
#include "game/ui/animated_strain_card_countdown.h"
#include "game/ui/popups/popup_buttons.h"
#include "game/ui/tab_settings.h"
#include "tests/game/ui/screen_test.h"

namespace {

class SmallWidgetsTest : public ScreenTest {
protected:
    // Name and parts go into the XML as they are, so the name must hold no quotes or angle
    // brackets.
    Object& Read(const std::string& name, const std::string& parts) {
        layouts().ReadText(name, "<templates><object name='" + name + "'>" + parts + "</object></templates>");
        return Open(name);
    }
};

}  // namespace

TEST_F(SmallWidgetsTest, CardsCountDownToNoneWithTheirBar) {
    Object& cards =
        Read("Countdown", R"(<object name="Bar"><Slider/></object><object name="Text"><TextRenderer/></object>
        <object name="Count"><AnimatedStrainCardCountdown Duration="1" Slider="../Bar" Text="../Text"/></object>)");
    cards.GetBelow<AnimatedStrainCardCountdown>()->SetCardCount(8);
    EXPECT_EQ(TextAt("Countdown/Text"), "8/8");
    Play(0.5);
    EXPECT_NEAR(cards.GetBelow<Slider>()->Value(), 0.5, 0.1);
    // Half of the one second leaves about 4 of 8 cards, and the length of the frames may carry it
    // just past that, to 3.
    EXPECT_THAT(TextAt("Countdown/Text"), testing::AnyOf("3/8", "4/8"));
    // Runs well past the end of the countdown, which must stop at none.
    Play(1);
    EXPECT_EQ(TextAt("Countdown/Text"), "0/8");
}

TEST_F(SmallWidgetsTest, AnEffectPlaysOnlyWhileItIsInView) {
    Object& list = Read("Effects", R"(<object name="View" size="100 100"/>
        <object name="Effect"><ParticleSystem Sprites="white" Burst="3" Life="9 9" Loop="true" PlayOnEnable="false"/>
          <ParticleEffectRenderInsideRect ParticleSystem="." ScrollViewport="../View"/></object>)");
    auto effect = list.GetBelow<ParticleSystem>();
    // The view is 100 high and reaches 50 to either side of its middle, so 40 and -40 are inside
    // and 60 is outside. Particles live 9 seconds, so a count of zero after a tenth of one means
    // they were taken away and did not just fade out.
    for (auto [y, shows] : {std::pair{40.f, true}, {60.f, false}, {-40.f, true}}) {
        effect->object().SetLocalPosition({0, y});
        Play(0.1);
        EXPECT_EQ(effect->Count() > 0, shows) << y;
    }
}

TEST_F(SmallWidgetsTest, TheInvestorSaysOneOfHisLines) {
    // Both lines are the same, so the answer is known whichever is picked.
    Object& lines =
        Read("Lines",
             R"(<InvestorLines><Strings Text="Well, well!"/><Strings Text="Well, well!"/></InvestorLines>)");
    EXPECT_EQ(lines.Get<InvestorLines>()->GetLine(), "Well, well!");
    // With no lines at all the answer is an empty text.
    EXPECT_EQ(Make("Silent").Add<InvestorLines>().GetLine(), "");
}

TEST_F(SmallWidgetsTest, ABubbleShowsWhatWasWon) {
    Object& bubble = Read("Loot", R"(<CustomerLootDropUI IconToggle="Icon" ValueLabel="Text"/>
        <object name="Text"><TextRenderer/><UILabel/></object>
        <object name="Icon"><TransformToggle/><object name="Cash"/><object name="Gems"/></object>)");
    LootTableEntrySetting gems;
    gems.TableId = "gems";
    // Equal limits leave 7 as the only quantity that can be drawn.
    gems.QuantityMin = gems.QuantityMax = 7;
    LootDropData drop;
    drop.Assign(&gems, "", true);
    bubble.Get<CustomerLootDropUI>()->Refresh(drop);
    // The table's name chooses the icon; its case differs from the name of the child that is
    // shown.
    EXPECT_TRUE(IsActive("Loot/Icon/Gems"));
    EXPECT_FALSE(IsActive("Loot/Icon/Cash"));
    EXPECT_EQ(TextAt("Loot/Text"), "x7");
}

TEST_F(SmallWidgetsTest, ButtonsOpenTheStoreAndCloseWhatIsOpen) {
    Open("Popups");
    Object& buttons = Read("Buttons", R"(<DeselectObjectButton/><ButtonShowStore/>
        <object name="Editor"><DestroyIfNotEditor/></object>)");
    // Gives the object that is meant for an editor time to remove itself.
    Play(0.04);
    EXPECT_FALSE(buttons.Find("Editor"));
    buttons.Get<ButtonShowStore>()->OnClick();
    EXPECT_TRUE(PopupStore::Instance()->IsVisible());
    // Despite its name, a click on this button closes the open popup.
    buttons.Get<DeselectObjectButton>()->ButtonClicked();
    EXPECT_FALSE(PopupStore::Instance()->IsVisible());
}

TEST_F(SmallWidgetsTest, AChosenTabIsLargerAndShowsItsContent) {
    Object& page = Make("Page");
    TabSettings tab{"gear", true, &Make("Tab").Add<Button>(), &page};
    for (auto [chosen, scale] : {std::pair{false, 1.f}, {true, 1.2f}}) {
        tab.SetActive(chosen);
        EXPECT_EQ(tab.Active(), chosen);
        // Read right after the tab is set, so the scale has to change at once and not over time.
        EXPECT_EQ(tab.Button->object().LocalScale().x, scale);
    }
}
