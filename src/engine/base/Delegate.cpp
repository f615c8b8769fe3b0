/*
 * The parts of a delegate that need no signature: comparison, the tie to an object's lifetime and
 * the throwing of errors.
 */
#include "engine/base/Delegate.h"

namespace Engine {

bool AnyDelegate::operator==(const AnyDelegate& other) const {
    // Bytes beyond a shorter pointer keep their initial zeros, so the whole array can be compared.
    return invoke == other.invoke && receiver == other.receiver && closure == other.closure && life == other.life &&
           std::memcmp(function, other.function, sizeof(function)) == 0;
}

void AnyDelegate::BindToObject(const Object* object) {
    if (!object) return;
    life = IdentityOf(object);
    isBound = true;
}

void AnyDelegate::ThrowNull(const char* parameter) { throw ArgumentNullError(parameter); }
void AnyDelegate::ThrowEmpty() { throw NullReferenceError("The delegate is empty"); }

}  // namespace Engine
