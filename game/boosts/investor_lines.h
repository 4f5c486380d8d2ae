#pragma once

#include "engine/object/object.h"

// What the investor may say with an offer; a stored template holds the lines.
class InvestorLines : public Component {
public:
    struct Line {
        std::string Text;  // or after an @ the key of a label
        static void Layout(Describe<Line> d) { d.Field("Text", &Line::Text); }
    };
    static void Layout(Describe<InvestorLines> d) { d.Field("Strings", &InvestorLines::strings); }

    // Any of them.
    std::string GetLine() const;

private:
    std::vector<Line> strings;
};
