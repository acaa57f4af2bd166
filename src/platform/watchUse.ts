/** A phone's pages and fields tell of their use themselves: nothing hears all of it. */
export const watchUse = (): (() => void) => () => {}
