/*
 * Finds the park above a component, so that callers needn't check for null.
 */
#include "meta/IPark.h"

namespace Modules::Meta {

IPark& IPark::Of(const Component& part) {
    IPark* park = part.GetComponentInParent<IPark>(true);
    if (!park) throw InvalidOperationError(part.Owner().Name() + " is not part of a park");
    return *park;
}

}  // namespace Modules::Meta
