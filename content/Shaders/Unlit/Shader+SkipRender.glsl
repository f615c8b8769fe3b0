// Without a stage of its own it draws nothing: for bodies that are only there to be measured.
