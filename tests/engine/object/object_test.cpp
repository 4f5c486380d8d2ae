/*
 * Checks the life of objects and components: the order of hooks, destruction, copying, layouts and
 * places in the tree. Teller components write each hook they receive into the shared string story,
 * and a test compares that string with the order it expects. Story() empties the string as it
 * reads it, so an expectation covers what has happened since the last call. Errors inside hooks
 * and actions are gathered apart from this and read with TakeErrors.
 */
#include "tests/engine/world_test.h"

namespace {

std::string story;

// An interface that is no component itself, to show that Get and Ref also work through a
// component's other base classes.
struct INamed {
    virtual ~INamed() = default;
    virtual std::string Called() = 0;
};

class Teller : public Component, public INamed {
public:
    static void Layout(Describe<Teller> d) {
        // These names are what layout texts and FindAction refer to. InUpdate and InDisable are
        // not among them and are set from code.
        d.Field("Friend", &Teller::Friend).Field("Friends", &Teller::Friends).Field("Size", &Teller::Size);
        d.Action("Fail", &Teller::Fail).Action("Say", &Teller::Say).Action("Vanish", &Teller::Vanish);
    }
    std::string Called() override { return object().Name(); }
    void Tell(const char* what) { story += Called() + what + " "; }

    void Wake() { Tell(".wake"); }
    void OnEnable() { Tell(".on"); }
    void Start() { Tell(".start"); }
    void Update() {
        // The story is written before the callback runs, so the hook is on record even when the
        // callback throws or destroys the object.
        Tell(".update");
        if (InUpdate) InUpdate(*this);
    }
    void OnDisable() {
        Tell(".off");
        if (InDisable) InDisable(*this);
    }
    void OnDestroy() { Tell(".end"); }
    void Fail() { throw std::runtime_error("as told"); }
    void Say(const std::string& text) { story += text + " "; }
    void Vanish() { object().DestroyNow(); }

    Ref<Teller> Friend;
    std::vector<Ref<Object>> Friends;
    float Size = 1;
    std::function<void(Teller&)> InUpdate, InDisable;
};

class Clicker : public Component {
public:
    static void Layout(Describe<Clicker> d) { d.Field("Click", &Clicker::Click); }
    std::vector<Action> Click;
    void Press() {
        // Works on a copy, because an action may change Click or destroy this component while the
        // loop runs. Guarded logs what an action throws, so the actions after it still get their
        // turn.
        auto actions = Click;
        for (auto& action : actions) Guarded(this, action);
    }
};

class ObjectTest : public WorldTest {
protected:
    ObjectTest() { story.clear(); }
    // Leaves story empty, so calling it without using the result drops what the setup has told.
    std::string Story() { return std::exchange(story, ""); }
};

}  // namespace

TEST_F(ObjectTest, HooksRunInTheOrderOfTheTreeAndStartWaitsForTheFrame) {
    Object& parent = Make("a");
    parent.SetActive(false);
    parent.Add<Teller>();
    Object& child = parent.AddChild("b");
    child.Add<Teller>();
    EXPECT_EQ(Story(), "");
    parent.SetActive(true);
    // Waking goes down the tree, and a component is woken and switched on before the next one is
    // woken. Nothing was told while the parent was inactive.
    EXPECT_EQ(Story(), "a.wake a.on b.wake b.on ");
    Frames(1);
    // Both starts come before the first update, so an Update can rely on its neighbours having
    // started.
    EXPECT_EQ(Story(), "a.start b.start a.update b.update ");
    child.SetActive(false);
    child.SetActive(true);
    parent.Get<Teller>()->SetEnabled(false);
    // Waking and starting happen once: switching on again brings OnEnable alone. Disabling the
    // parent's component leaves the child running, unlike deactivating the parent object.
    EXPECT_EQ(Story(), "b.off b.on a.off ");
    Frames(1);
    EXPECT_EQ(Story(), "b.update ");
}

TEST_F(ObjectTest, WhatIsDestroyedReadsAsNullAtOnceAndEndsAtTheEndOfTheFrame) {
    Object& object = Make("a");
    Ref<Teller> teller = &object.Add<Teller>();
    Ref<INamed> named = object.Get<INamed>();
    teller->InUpdate = [&](Teller& self) {
        self.object().Destroy();
        // References, searches and the child count treat the object as gone from the moment of
        // Destroy, although its OnDisable and OnDestroy are still to come.
        EXPECT_FALSE(teller);
        EXPECT_FALSE(named);
        EXPECT_THROW(named->Called(), NullReference);
        EXPECT_FALSE(world().Find<Teller>());
        EXPECT_EQ(world().Scene().ChildCount(), 0);
        self.Tell(".alive");  // its memory stays valid until no callback runs
    };
    Frames(2);
    // Two frames ran but there is one update: the object ended with the first.
    EXPECT_EQ(Story(), "a.wake a.on a.start a.update a.alive a.off a.end ");
}

TEST_F(ObjectTest, AllComeToRestWhateverOneOfThemDoesToTheTree) {
    Object& shelf = Make("shelf");
    shelf.SetActive(false);
    // Each deed changes the tree while SetActive is still walking through it, before, at or after
    // the place the walk has reached.
    const std::map<std::string, std::function<void(Teller&)>> deeds = {
        {"removes itself", [](Teller& self) { self.Destroy(); }},
        {"removes a neighbour", [](Teller& self) { self.object().Find("../a")->DestroyNow(); }},
        {"switches one off", [](Teller& self) { self.object().Find("../c/d")->SetActive(false); }},
        {"puts one away", [&](Teller& self) { self.object().Find("../c/d")->SetParent(shelf); }},
    };
    for (const auto& [name, deed] : deeds) {
        SCOPED_TRACE(name);
        Object& parent = Make("parent");
        parent.AddChild("a");
        Object& b = parent.AddChild("b");
        b.Add<Teller>().InDisable = deed;
        b.Add<Teller>();
        parent.AddChild("c").AddChild("d").Add<Teller>();
        // Drops the wake and enable entries, which don't matter here.
        Story();
        parent.SetActive(false);
        // Whatever the deed, every Teller goes off exactly once: none is skipped because the tree
        // changed, and none is told twice.
        EXPECT_EQ(Story(), "b.off b.off d.off ");
        Frames(1);
        EXPECT_EQ(Story().find("update"), std::string::npos);
    }
}

TEST_F(ObjectTest, AFailingHookIsLoggedWithItsPlaceAndTheFrameGoesOn) {
    // Friend was not set, and going through an empty Ref throws instead of crashing. The log names
    // the object's path and the component's type.
    Make("a").Add<Teller>().InUpdate = [](Teller& self) { self.Friend->Tell("?"); };
    Make("b").Add<Teller>();
    Frames(1);
    EXPECT_EQ(Story(), "a.wake a.on b.wake b.on a.start b.start a.update b.update ");
    EXPECT_EQ(TakeErrors(), std::vector<std::string>{"Scene/a:Teller: nothing is there"});
}

TEST_F(ObjectTest, ACopyHasTheFieldsAndItsInnerReferencesPointIntoIt) {
    Object& outside = Make("outside");
    Object& original = Make("row");
    original.SetLocalPosition({3, 4, 5});
    Object& child = original.AddChild("child");
    Teller& teller = original.Add<Teller>();
    teller.Size = 7;
    teller.Friend = &child.Add<Teller>();
    // One reference points into the copied tree and one out of it, to tell the two cases apart.
    teller.Friends = {&child, &outside};
    child.SetActive(false);
    Story();

    Object& copy = Copy(original, outside);
    // The child was copied inactive, so its Teller doesn't wake.
    EXPECT_EQ(Story(), "row.wake row.on ");
    Ref<Teller> twin = copy.Get<Teller>();
    EXPECT_EQ(twin->Size, 7);
    EXPECT_EQ(&twin->Friend->object(), copy.Child(0));
    // The reference to the child now leads to the copy's own child, while the one to outside is
    // kept as it was.
    EXPECT_EQ(twin->Friends, (std::vector<Ref<Object>>{copy.Child(0), &outside}));
    EXPECT_EQ(copy.Position(), (Vec3{3, 4, 5}));
    EXPECT_FALSE(copy.Child(0)->Active());
}

TEST_F(ObjectTest, LayoutsMakeTemplatesAndScenesWithTheirReferences) {
    RegisterComponents<Teller, Clicker>();
    // Inner/Mark/Text exists only once the Badge template has been put in under the name Mark, so
    // references have to be looked up in the finished tree.
    layouts().ReadText("test.xml", R"xml(<templates>
        <object name="Badge"><object name="Text"/></object>
        <object name="Row" pos="1 2">
          <Teller Friend="Inner" Friends="Inner,Inner/Mark/Text" Size="2.5"/>
          <object name="Inner" active="false"><Teller/><use template="Badge" name="Mark"/></object>
          <Clicker Click="Teller.Say(hello); /Boss:Teller.Say(boss)"/>
        </object></templates>)xml");
    // The use element changes its own instance of Row: a new scale deep inside it and a new Size.
    // Boss stands after First, yet First's action has to find it.
    layouts().ReadText("scene.xml", R"xml(<scene name="Shop">
        <use template="Row" name="First"><at path="Inner/Mark" scale="2"/><Teller Size="3"/></use>
        <object name="Boss"><Teller/></object></scene>)xml");
    world().SetScenes({"Shop"});
    world().LoadScene(0);

    // The Teller on Inner is silent because Inner is inactive.
    EXPECT_EQ(Story(), "First.wake First.on Boss.wake Boss.on ");
    Ref<Object> first = world().FindRoot("First");
    EXPECT_EQ(first->Get<Teller>()->Size, 3);
    EXPECT_EQ(first->Get<Teller>()->Friends[1], first->Find("Inner/Mark/Text"));
    EXPECT_EQ(first->Find("Inner/Mark")->LocalScale(), (Vec2{2, 2}));
    // The template keeps its 2.5 although the instance made from it was given 3.
    EXPECT_EQ(layouts().Template("Row")->Get<Teller>()->Size, 2.5f);
    first->Get<Clicker>()->Press();
    Copy(*layouts().Template("Row"), world().Scene()).Get<Clicker>()->Press();
    // The template told nothing when it was built. Its copy wakes in the scene, and the copied
    // actions find both the copy's own Teller and Boss.
    EXPECT_EQ(Story(), "hello boss Row.wake Row.on hello boss ");
}

TEST_F(ObjectTest, MistakesInALayoutAreNamedWithTheirLine) {
    RegisterComponents<Teller, Clicker>();
    layouts().ReadText("wrong.xml", R"xml(<templates><object name="Wrong">
        <Teller Sized="1" Size="x" Friend="Nobody"/>
        <Nonsense/>
        <Clicker Click="Teller.Shout"/></object></templates>)xml");
    layouts().Template("Wrong");
    EXPECT_EQ(TakeErrors(), (std::vector<std::string>{
                                "Layouts: wrong.xml:2: Teller has no field Sized",
                                "Layouts: wrong.xml:2: Teller.Size can't be read",
                                "Layouts: wrong.xml:3: unknown component Nonsense",
                                "Layouts: wrong.xml:2: Teller.Friend finds nothing at Nobody",
                                "Layouts: wrong.xml:4: Clicker.Click finds no action Teller.Shout",
                            }));
}

TEST_F(ObjectTest, ATemplateThatUsesItselfIsAMistakeWithItsName) {
    layouts().ReadText("circle.xml", R"xml(<templates>
        <object name="Hen"><use template="Egg"/></object>
        <use template="Hen" name="Egg"/></templates>)xml");
    // The circle is cut where Hen would be put into itself. The template still exists, and the
    // mistake is reported once.
    EXPECT_TRUE(layouts().Template("Hen"));
    EXPECT_EQ(TakeErrors(), std::vector<std::string>{"Layouts: circle.xml:3: the template Hen uses itself"});
}

TEST_F(ObjectTest, AButtonMayDestroyItselfOrLoadAnotherScene) {
    layouts().ReadText("next.xml",
                       R"xml(<scene name="Next"><object name="New"><Teller/></object></scene>)xml");
    Object& button = Make("a");
    button.Add<Teller>();
    auto* vanish = ComponentType::Of<Teller>().Fields.FindAction("Vanish");
    auto* fail = ComponentType::Of<Teller>().Fields.FindAction("Fail");
    // The failing action stands first, to show that the one after it still runs.
    button.Add<Clicker>().Click = {{button.Get<Teller>(), fail, ""}, {button.Get<Teller>(), vanish, ""}};
    button.Get<Clicker>()->Press();
    EXPECT_EQ(TakeErrors(), std::vector<std::string>{"Scene/a:Clicker: as told"});

    Make("b").Add<Teller>().InUpdate = [](Teller&) { world().LoadScene("Next"); };
    Story();
    Frames(1);
    // There is no entry for a, so Vanish did run after the failure. The new scene wakes before the
    // old one ends, and its Start still comes within the same frame.
    EXPECT_EQ(Story(), "b.start b.update New.wake New.on b.off b.end New.start ");
    EXPECT_TRUE(world().FindRoot("New"));
}

TEST_F(ObjectTest, PlacesFollowTheTree) {
    Object& parent = Make("a");
    parent.SetLocalPosition({100, 0, 1});
    parent.SetLocalScale(2);
    Object& child = parent.AddChild("b");
    child.SetLocalPosition({10, 5, 2});
    // The parent's scale applies to x and y but not to depth: 100 + 2 * 10, 0 + 2 * 5, 1 + 2.
    EXPECT_EQ(child.Position(), (Vec3{120, 10, 3}));
    parent.SetTurned(true);
    // Turning mirrors x about the parent: 100 - 2 * 10.
    EXPECT_EQ(child.Position(), (Vec3{80, 10, 3}));
    child.SetPosition(Vec3{0, 0, 0});
    // The way back undoes turn and scale: (0 - 100) / -2 is 50, and the depth is 0 - 1.
    EXPECT_EQ(child.LocalPosition(), (Vec3{50, 0, -1}));
    child.SetParent(world().Scene(), true);
    EXPECT_EQ(child.Position(), (Vec3{0, 0, 0}));
    // With true, the child keeps its place and size in the world, so the scale of its former
    // parent passes into its own.
    EXPECT_EQ(child.LocalScale(), (Vec2{2, 2}));
}

TEST_F(ObjectTest, RectanglesHangOnTheirAnchors) {
    Object& panel = Make("panel");
    panel.AddRect().SetSize({400, 200});
    Object& corner = panel.AddChild("corner");
    Rect& rect = corner.AddRect();
    rect.SetAnchors({1, 1}, {1, 1});
    rect.SetPivot({1, 1});
    rect.SetSize({50, 30});
    rect.SetAnchoredPosition({-10, -20});
    // The panel spans (-200, -100) to (200, 100). The pivot lies at its top right corner moved by
    // (-10, -20), which is (190, 80), and the box reaches 50 left and 30 down from there.
    EXPECT_EQ(rect.WorldBox(), (Box{{140, 50}, {190, 80}}));

    rect.SetAnchors({0, 0}, {1, 1});
    rect.SetOffsets({10, 20}, {-30, -40});
    // With anchors at opposite corners the offsets are margins: -200 + 10 and -100 + 20, then 200
    // - 30 and 100 - 40.
    EXPECT_EQ(rect.WorldBox(), (Box{{-190, -80}, {170, 60}}));
    panel.rect().SetSizeAlong(Axis::X, 200);
    EXPECT_EQ(rect.WorldBox(), (Box{{-90, -80}, {70, 60}}));
    corner.SetLocalPosition({0, 0});
    // The local position counts from the panel's middle, the anchored one from the corner at (100,
    // 100) that matches the pivot.
    EXPECT_EQ(rect.AnchoredPosition(), (Vec2{-100, -100}));
}
