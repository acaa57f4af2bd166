/** Of one lot. */
export const LOT_PHOTOS_MAX = 6
