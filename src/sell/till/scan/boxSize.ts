/** Of the frame in which a code is held up. */
export const BOX_HEIGHT = 190
export const CORNER_RADIUS = 22
