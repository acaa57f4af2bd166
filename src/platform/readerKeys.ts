/** A phone gives a reader's keys to the field that has the focus, and to nobody else. */
export const watchReader = (): (() => void) => () => {}
