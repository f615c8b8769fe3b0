#include "engine/base/Statics.h"

#include <vector>

namespace Engine {

static std::vector<void (*)()>& Resets() {
    static auto* list = new std::vector<void (*)()>();
    return *list;
}

Statics::Reset::Reset(void (*reset)()) { Resets().push_back(reset); }

void Statics::ResetAll() {
    for (size_t i = Resets().size(); i-- > 0;) Resets()[i]();
}

}  // namespace Engine
