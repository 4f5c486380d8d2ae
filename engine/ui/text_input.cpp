/*
 * Edits a line of UTF-8 text in the one field that has the focus. Update looks for a tap
 * elsewhere, then inserts what was typed and passes the keys to Obey. Edits from both go through
 * Replace to SetText, which shows the text and raises OnChange. The caret is a byte offset that
 * has to stay between whole characters.
 */
#include "engine/ui/text_input.h"

#include <climits>

#include "engine/draw/camera.h"
#include "engine/object/world.h"
#include "engine/ui/looks.h"

namespace {

constexpr double blink = 0.5;  // seconds

Ref<TextInput> written;  // the one that has the focus

// In UTF-8 the bytes after a character's first have the form 10xxxxxx.
bool Continues(char byte) { return (byte & 0xc0) == 0x80; }

int CountCharacters(std::string_view text) {
    return int(std::count_if(text.begin(), text.end(), [](char byte) { return !Continues(byte); }));
}

// In "aé", which has three bytes, it goes from 3 past the second byte of é to 1. At 0 it stays.
size_t Before(const std::string& text, size_t place) {
    if (place > 0) --place;
    while (place > 0 && Continues(text[place])) --place;
    return place;
}

size_t Behind(const std::string& text, size_t place) {
    if (place < text.size()) ++place;
    while (place < text.size() && Continues(text[place])) ++place;
    return place;
}

}  // namespace

void TextInput::SetText(std::string_view next) {
    if (content == next) return;
    content = next;
    place = content.size();
    Show();
    Guarded(this, [&] { OnChange(); });
}

bool TextInput::HasFocus() const { return written == this; }

void TextInput::Focus() {
    if (!Running() || HasFocus()) return;
    // The old field has to go first: LoseFocus does nothing for one that no longer has the focus.
    if (written) written->LoseFocus();
    written = this;
    focused = Looks::Now();
    place = content.size();
    Show();
}

void TextInput::LoseFocus() {
    if (!HasFocus()) return;
    // Cleared before Show, which hides the caret by asking HasFocus.
    written = nullptr;
    Show();
}

void TextInput::OnPointerClick(PointerEvent&) { Focus(); }

void TextInput::Update() {
    if (!HasFocus()) return;
    for (const Touch& touch : input().Touches())
        if (touch.Phase == TouchPhase::Began && Looks::AreSteadyAt(touch.Position) &&
            !Looks::IsHandOlderThan(focused) && !object().rect().Contains(MainView().ToWorld(touch.Position)))
            return LoseFocus();
    Insert(input().TypedText());
    auto keys = input().Keys();
    input().TakeKeys();
    for (Key key : keys) Obey(key);
    ShowCaret();
}

void TextInput::Insert(std::string_view typed) {
    std::string fitting;
    int room = limit > 0 ? limit - CountCharacters(content) : INT_MAX;
    for (char byte : typed) {
        // Without the cast, bytes from 0x80 up would be negative where char is signed, and
        // accented letters would be lost.
        if (static_cast<unsigned char>(byte) < ' ') continue;
        // Only a first byte uses up room. With room for one, "éa" keeps both bytes of é and stops
        // at a.
        if (!Continues(byte) && room-- <= 0) break;
        fitting += byte;
    }
    if (!fitting.empty()) Replace(place, 0, fitting);
}

void TextInput::Obey(Key key) {
    // Restarts the blinking, so the caret is visible just after a key.
    moved = world().Frame().RealNow;
    size_t before = Before(content, place), behind = Behind(content, place);
    switch (key) {
        case Key::Backspace:
            // At the start of the text both places are equal, and Replace does nothing.
            return Replace(before, place - before, "");
        case Key::Delete:
            return Replace(place, behind - place, "");
        case Key::Left:
            place = before;
            break;
        case Key::Right:
            place = behind;
            break;
        case Key::Home:
            place = 0;
            break;
        case Key::End:
            place = content.size();
            break;
        case Key::Return:
            return Submit();
        case Key::Escape:
            return LoseFocus();
        default:
            break;
    }
}

void TextInput::Replace(size_t from, size_t length, std::string_view with) {
    if (length == 0 && with.empty()) return;
    std::string next = content;
    next.replace(from, length, with);
    SetText(next);
    // Has to follow SetText, which puts the caret at the end.
    place = from + with.size();
}

void TextInput::Submit() {
    LoseFocus();
    // A copy, so that an action may change the list while it is run.
    auto all = actions;
    for (const Action& action : all) Guarded(this, action);
    Guarded(this, [&] { OnSubmit(); });
}

void TextInput::Show() {
    if (label) label->SetText(content);
    if (hint) hint->SetActive(content.empty());
    ShowCaret();
}

// A text that is longer than its field moves to the left, until the caret is in sight.
void TextInput::ShowCaret() {
    if (!caret) return;
    bool visible = std::fmod(world().Frame().RealNow - moved, 2 * blink) < blink;
    caret->SetActive(HasFocus() && visible);
    if (!label) return;
    Rect& rect = label->object().rect();
    float pen = label->PenX(CountCharacters(std::string_view(content).substr(0, place)));
    float start = rect.LocalBox().Min.x, room = rect.Size().x - caret->rect().Size().x;
    // With the pen at 150, a start of 0 and a room of 100, the label moves 50 to the left. The
    // room leaves space for the caret's own width.
    float hidden = std::max(0.f, pen - start - room);
    rect.SetAnchoredPosition({-hidden, rect.AnchoredPosition().y});
    caret->SetLocalPosition({pen, caret->LocalPosition().y});
}
