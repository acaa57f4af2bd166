/** A phone shrinks a line of text by itself. */
export const fitWords = (_words: unknown, _least: number): void => {}
