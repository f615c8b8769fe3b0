// Draws nothing, since it has no main(): for meshes that are only measured.
