// Draws a template, a scene or an atlas to a picture, without a window:
//
//   show NAME [options] OUT.png
//     --size WIDTHxHEIGHT   of the picture; 1280x720 unless told otherwise
//     --time SECONDS        how long it has lived by then
//     --state PATH=on|off   switches an object of it on or off
//     --text PATH=TEXT      sets a text of it
//     --play PATH=CLIP      lets a figure in it play a clip
//     --layout FILE.xml     reads a layout from outside assets/ as well
//     --call CLASS.ACTION   calls an action of the first component of that class, as "PopupQuitGame.Show"
//     --language NAME       of the texts, by its English name
//     --cash N, --gems N    what the player owns; the game is a new one otherwise
//
// Paths start at the template itself, or at the top of the scene.
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <stdexcept>

#include "engine/draw/atlases.h"
#include "engine/draw/canvas.h"
#include "engine/draw/graphics.h"
#include "engine/draw/image.h"
#include "engine/draw/screen.h"
#include "engine/engine.h"
#include "engine/files.h"
#include "engine/motion/animator.h"
#include "engine/object/layouts.h"
#include "engine/object/world.h"
#include "engine/text/text_renderer.h"
#include "game/app/analytics_manager.h"
#include "game/components.h"
#include "game/core/asset_manager.h"
#include "game/core/time_manager.h"
#include "game/data/config/event_balance_manager.h"
#include "game/data/config/game_config_data.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/label_data_load_manager.h"
#include "game/data/config/language.h"
#include "game/data/config/level_balance_manager.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_manager.h"
#include "game/data/state/grow_location_state.h"
#include "game/ui/sound_manager.h"
#include "services/services.h"

namespace {

struct Setting {
    std::string Path, Value;
};

struct Order {
    std::string Name, Picture;
    std::vector<std::string> Files, Calls;
    std::vector<Setting> States, Texts, Clips;
    int Width = 1280, Height = 720;
    double Time = 0, Cash = 0;
    int Gems = 0;
    std::string Language;
};

Setting ReadSetting(const std::string& text) {
    auto equals = text.find('=');
    if (equals == text.npos) throw std::runtime_error("needs PATH=VALUE: " + text);
    return {text.substr(0, equals), text.substr(equals + 1)};
}

Order ReadOrder(std::vector<std::string> words) {
    Order order;
    std::vector<std::string> names;
    for (size_t i = 0; i < words.size(); ++i) {
        if (!words[i].starts_with("--")) {
            names.push_back(words[i]);
            continue;
        }
        if (i + 1 == words.size()) throw std::runtime_error(words[i] + " needs a value");
        const std::string &option = words[i], &value = words[++i];
        if (option == "--size") {
            if (std::sscanf(value.c_str(), "%dx%d", &order.Width, &order.Height) != 2)
                throw std::runtime_error("--size needs WIDTHxHEIGHT");
        } else if (option == "--time") {
            order.Time = std::stod(value);
        } else if (option == "--state") {
            order.States.push_back(ReadSetting(value));
        } else if (option == "--text") {
            order.Texts.push_back(ReadSetting(value));
        } else if (option == "--play") {
            order.Clips.push_back(ReadSetting(value));
        } else if (option == "--layout") {
            order.Files.push_back(value);
        } else if (option == "--call") {
            order.Calls.push_back(value);
        } else if (option == "--language") {
            order.Language = value;
        } else if (option == "--cash") {
            order.Cash = std::stod(value);
        } else if (option == "--gems") {
            order.Gems = std::stoi(value);
        } else {
            throw std::runtime_error("unknown option " + option);
        }
    }
    if (names.size() != 2) throw std::runtime_error("usage: show NAME [options] OUT.png");
    order.Name = names[0], order.Picture = names[1];
    return order;
}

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

Object& Load(const Order& order) {
    layouts().ReadFolder(ProjectPath("assets"));
    for (const std::string& file : order.Files) layouts().ReadFile(file);
    if (Ref<Object> original = layouts().Template(order.Name)) return Copy(*original, MakeSheet());
    auto scenes = layouts().SceneNames();
    if (std::find(scenes.begin(), scenes.end(), order.Name) != scenes.end()) {
        world().LoadScene(order.Name);
        return world().Scene();
    }
    if (!atlases().Folder(order.Name).empty()) return ShowAtlas(order.Name);
    throw std::runtime_error("no template, scene or atlas named " + order.Name);
}

// A new game with what the order says, for screens that tell of it.
void BeginGame(const Order& order) {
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
    GameState& game = *GameAccess::gameState();
    game.LoadDefaults();
    game.CurrentLocationState()->AddCash(order.Cash);
    game.AddGems(order.Gems, false);
    TimeManager::ServerTimeSetThisSession = true;
    if (!order.Language.empty()) Language::SetSelectedLanguage(order.Language);
}

void Call(const std::string& action) {
    auto dot = std::min(action.find('.'), action.size());
    const ComponentType* type = ComponentType::Find(action.substr(0, dot));
    const ActionEntry* entry =
        type ? type->Fields.FindAction(action.substr(std::min(dot + 1, action.size()))) : nullptr;
    for (Component* component : world().FindAll<Component>())
        if (entry && &component->type() == type) return entry->Call(component, "");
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
    if (!graphics().OpenOffScreen(order.Width, order.Height)) throw std::runtime_error("can't draw here");
    BeginGame(order);
    Object& top = Load(order);
    Frame(0);
    for (const std::string& call : order.Calls) Call(call);
    Apply(order, top);
    constexpr double step = 1. / 60;
    for (double time = 0; time < order.Time; time += step) Frame(step);
    Frame(0);
    DrawWorld();
    if (!graphics().Save(order.Picture)) throw std::runtime_error("can't write " + order.Picture);
}

}  // namespace

int main(int count, char** words) {
    try {
        RegisterEngine();
        RegisterGame();
        Order order = ReadOrder({words + 1, words + count});
        std::string folder = std::filesystem::temp_directory_path() / "plantaro-show-XXXXXX";
        if (!mkdtemp(folder.data())) throw std::runtime_error("can't make a folder for the game's data");
        {
            Services outside(folder);
            Show(order);
            world().Clear();
        }
        std::filesystem::remove_all(folder);
    } catch (const std::exception& error) {
        std::fprintf(stderr, "show: %s\n", error.what());
        return 1;
    }
}
