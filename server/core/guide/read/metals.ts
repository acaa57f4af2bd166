/** The metals of the rate board, by what people call them. */
export const METALS: readonly (readonly [string, readonly string[]])[] = [
  ['GOLD', ['gold', 'sona', 'sone', 'sonu', 'sonanu']],
  ['SILVER', ['silver', 'chandi', 'chaandi']],
  ['PLATINUM', ['platinum']],
]
