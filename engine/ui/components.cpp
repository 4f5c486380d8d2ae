/*
 * Registers the component types of the interface in one call. LayoutGroup and LineGroup are left
 * out, as neither can be created by itself.
 */
#include "engine/ui/components.h"

#include "engine/ui/button.h"
#include "engine/ui/grid_group.h"
#include "engine/ui/layout_element.h"
#include "engine/ui/line_group.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/size_fitter.h"
#include "engine/ui/slider.h"
#include "engine/ui/text_input.h"

void RegisterInterfaceComponents() {
    RegisterComponents<LayoutElement, HorizontalGroup, VerticalGroup, GridGroup, SizeFitter, Button, Slider,
                       ScrollView, TextInput>();
}
