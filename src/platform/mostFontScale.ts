/** Larger texts would push amounts and buttons out of their rows. */
export const MOST_FONT_SCALE = 1.3
