/** From here on the bill stands beside the items. */
export const WIDE = 720
