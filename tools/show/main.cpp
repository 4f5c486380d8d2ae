// Draws a popup over the running shop, the shop alone ("Game"), a template, a scene or an atlas to a picture,
// without a window:
//
//   show NAME [options] OUT.png
//     --size WIDTHxHEIGHT   of the picture; 1280x720 unless told otherwise
//     --time SECONDS        how long it has lived by then
//     --state PATH=on|off   switches an object of it on or off
//     --text PATH=TEXT      sets a text of it
//     --play PATH=CLIP      lets a figure in it play a clip
//     --layout FILE.xml     reads a layout from outside assets/ as well
//     --call CLASS.ACTION   calls an action of the first component of that class; "=WORD" gives it an
//     argument
//     --tap PATH            taps an element, by its path from the top of the scene
//     --save FILE.json      the saved game that the shop runs from; a new one otherwise
//     --language NAME       of the texts, by its English name
//     --cash N, --gems N    what the player is given
//
//   show [POPUP] [options] --sheets FOLDER
//     draws a sheet for each popup, or for those whose names begin so: 16:9, 4:3 and 19.5:9 side by side, in
//     English, German and French
//
// A popup goes by its class or by one of its samples in tests/support/popups, which give it its arguments.
// Paths start at the popup or template itself, or at the top of the scene.
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <stdexcept>

#include "engine/draw/atlases.h"
#include "engine/draw/canvas.h"
#include "engine/draw/image.h"
#include "engine/draw/screen.h"
#include "engine/engine.h"
#include "engine/motion/animator.h"
#include "engine/object/layouts.h"
#include "engine/object/world.h"
#include "engine/text/text_renderer.h"
#include "game/app/analytics_manager.h"
#include "game/core/asset_manager.h"
#include "game/core/time_manager.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/loading/event_balance_manager.h"
#include "game/data/config/loading/game_config_data.h"
#include "game/data/config/loading/level_balance_manager.h"
#include "game/data/config/texts/label_data_load_manager.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_manager.h"
#include "game/data/state/grow_location_state.h"
#include "game/game.h"
#include "game/ui/popups/popup_base.h"
#include "game/ui/sound_manager.h"
#include "tests/support/fast_game.h"
#include "tests/support/popup_samples.h"
#include "tools/show/contact_sheet.h"
#include "tools/show/order.h"

namespace {

Object& MakeSheet() {
    Object& sheet = world().Scene().AddChild("Sheet");
    sheet.Add<Canvas>().Mode = CanvasMode::Camera;
    Canvas::PlaceAll();
    return sheet;
}

Object& AddElement(Object& parent, const std::string& name, Box place) {
    Object& element = parent.AddChild(name);
    Rect& rect = element.AddRect();
    rect.SetSize(place.Size());
    rect.SetAnchoredPosition(place.Centre());
    return element;
}

// All sprites of a folder in rows, each with its name.
Object& ShowAtlas(const std::string& folder) {
    Object& sheet = MakeSheet();
    auto& sprites = atlases().Folder(folder);
    Vec2 room = sheet.rect().Size();
    int columns = int(std::ceil(std::sqrt(float(sprites.size()) * room.x / room.y)));
    int rows = (int(sprites.size()) + columns - 1) / columns;
    Vec2 cell{room.x / float(columns), room.y / float(rows)};
    AddElement(sheet, "Ground", {-room / 2, room / 2}).Add<Image>().SetSprite(FindSprite("white"));
    sheet.Child(0)->Get<Image>()->Stretch = true;
    sheet.Child(0)->Get<Image>()->SetColor(Color::Hex(0xb4aabe));
    for (int i = 0; i < int(sprites.size()); ++i) {
        const Sprite& sprite = *sprites[size_t(i)];
        Vec2 corner{float(i % columns) * cell.x - room.x / 2, room.y / 2 - float(i / columns + 1) * cell.y};
        Vec2 name{cell.x, cell.y * 0.16f};
        Object& picture =
            AddElement(sheet, sprite.Name, {corner + Vec2{4, name.y}, corner + cell - Vec2{4, 4}});
        picture.Add<Image>().SetSprite(&sprite);
        picture.Get<Image>()->Stretch = false;
        TextRenderer& text = AddElement(sheet, "Name", {corner, corner + name}).Add<TextRenderer>();
        text.SetText(sprite.Name);
        text.SetFontSize(name.y);
        text.SetMinSize(1);
        text.SetColor(Color::Hex(0x2b1b3d));
    }
    return sheet;
}

// A new game without a shop, for templates that tell of it.
void BeginBareGame() {
    Object& managers = world().Lasting().AddChild("Managers");
    managers.Add<AssetManager>();
    managers.Add<GameSettingsManager>();
    managers.Add<LabelDataLoadManager>();
    managers.Add<LevelBalanceManager>();
    managers.Add<EventBalanceManager>();
    managers.Add<GameStateManager>();
    managers.Add<TimeManager>();
    managers.Add<AnalyticsManager>();
    managers.Add<SoundManager>();
    GameConfigData::Reload();
    GameStateManager::SetState(std::make_shared<GameState>());
    GameAccess::gameState()->LoadDefaults();
    TimeManager::ServerTimeSetThisSession = true;
}

void BootGame(const std::string& savedGame) {
    if (savedGame.empty()) return FastGame::Boot();
    std::ifstream file(savedGame);
    FastGame::BootWith({std::istreambuf_iterator(file), {}});
}

// Whether it is drawn by itself, without the running shop.
bool StandsAlone(const std::string& name) {
    return name != "Game" && (layouts().Template(name) || std::ranges::count(layouts().SceneNames(), name) ||
                              !atlases().Folder(name).empty());
}

Object& LoadAlone(const std::string& name) {
    if (Ref<Object> original = layouts().Template(name)) return Copy(*original, MakeSheet());
    if (!std::ranges::count(layouts().SceneNames(), name)) return ShowAtlas(name);
    world().LoadScene(name);
    return world().Scene();
}

Object& Load(const Order& order) {
    bool isAlone = StandsAlone(order.Name);
    isAlone ? BeginBareGame() : BootGame(order.SavedGame);
    GameAccess::gameState()->CurrentLocationState()->AddCash(order.Cash);
    GameAccess::gameState()->AddGems(order.Gems, false);
    if (isAlone) return LoadAlone(order.Name);
    return order.Name == "Game" ? world().Scene() : PopupSamples::Open(order.Name).object();
}

void Call(const std::string& call) {
    auto [action, argument] = ReadSetting(call.find('=') == call.npos ? call + "=" : call);
    auto dot = std::min(action.find('.'), action.size());
    const ComponentType* type = ComponentType::Find(action.substr(0, dot));
    const ActionEntry* entry =
        type ? type->Fields.FindAction(action.substr(std::min(dot + 1, action.size()))) : nullptr;
    for (Component* component : world().FindAll<Component>())
        if (entry && &component->type() == type) return entry->Call(component, argument);
    throw std::runtime_error("nothing to call as " + action);
}

Object& At(Object& top, const std::string& path) {
    if (Ref<Object> found = top.Find(path)) return *found;
    throw std::runtime_error("nothing at " + path);
}

void Apply(const Order& order, Object& top) {
    for (const Setting& state : order.States) At(top, state.Path).SetActive(state.Value == "on");
    for (const Setting& text : order.Texts) At(top, text.Path).Get<TextRenderer>()->SetText(text.Value);
    for (const Setting& clip : order.Clips) At(top, clip.Path).Get<Animator>()->SetTrigger(clip.Value);
}

void Show(const Order& order) {
    FastGame game;
    screen().SetSize({float(order.Width), float(order.Height)});
    if (!order.Language.empty()) Language::SetSelectedLanguage(order.Language);
    Object& top = Load(order);
    Frame(0);
    for (const std::string& call : order.Calls) Call(call);
    for (const std::string& path : order.Taps) game.Tap(path);
    Apply(order, top);
    game.Play(order.Time);
    Frame(0);
    game.DrawTo(order.Picture);
}

void ShowSheet(Order order, const std::string& file) {
    constexpr int height = 450, gap = 6, widths[] = {800, 600, 975};
    TemporaryFolder scratch;
    order.Picture = scratch / "one.png";
    order.Height = height;
    ContactSheet sheet(widths[0] + widths[1] + widths[2] + 2 * gap, 3 * height + 2 * gap);
    int y = 0;
    for (const char* language : {"English", "German", "French"}) {
        int x = 0;
        for (int width : widths) {
            order.Language = language;
            order.Width = width;
            Show(order);
            sheet.Add(order.Picture, x, y);
            x += width + gap;
        }
        y += height + gap;
    }
    sheet.Save(file);
}

void ShowSheets(Order order) {
    auto names = PopupSamples::Names();
    std::erase_if(names, [&](const std::string& name) { return !name.starts_with(order.Name); });
    if (names.empty()) throw std::runtime_error("no popup begins with " + order.Name);
    std::filesystem::create_directories(order.SheetFolder);
    for (const std::string& name : names) {
        order.Name = name;
        ShowSheet(order, order.SheetFolder + "/" + name + ".png");
    }
}

}  // namespace

int main(int count, char** words) {
    try {
        Order order = ReadOrder({words + 1, words + count});
        MakeAssetsKnown();
        for (const std::string& file : order.Files) layouts().ReadFile(file);
        order.SheetFolder.empty() ? Show(order) : ShowSheets(order);
    } catch (const std::exception& error) {
        std::fprintf(stderr, "show: %s\n", error.what());
        return 1;
    }
}
