/** What a list leaves free at its end, so that the phone's floating cart bar hides no row. */
export const BAR_ROOM = 170
