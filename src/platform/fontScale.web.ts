/** A page is enlarged as a whole, texts and boxes alike. */
export function capFontScale(_max: number): void {}
