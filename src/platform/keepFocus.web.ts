/** A browser leaves the focus where the user put it: what a reader types then, `onStrayKeys` hears. */
export const keepFocus =
  (_take: () => void): (() => void) =>
  () => {}
