#include "engine/base/Delegate.h"

namespace Engine {

bool AnyDelegate::operator==(const AnyDelegate& other) const {
    return invoke == other.invoke && receiver == other.receiver && cell == other.cell && life == other.life &&
           std::memcmp(bytes, other.bytes, sizeof(bytes)) == 0;
}

void AnyDelegate::GuardObject(const Object* object) {
    if (!object) return;
    life = IdentityOf(object);
    guarded = true;
}

void AnyDelegate::ThrowNull(const char* parameter) { throw ArgumentNullError(parameter); }
void AnyDelegate::ThrowEmpty() { throw NullReferenceError("The delegate is empty"); }

}  // namespace Engine
