/** What a list leaves free at its end, so that the phone's floating cart bar hides no row. */
export const BAR_ROOM = 170

/** How far that bar and its camera button reach up. */
export const BAR_HEIGHT = 122
