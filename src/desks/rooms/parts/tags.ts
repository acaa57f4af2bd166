/*
 * Turns the code of a stay's status or of a room's state into a tag with a translated label and a
 * tone. The code is looked up in its table of words first, and the label found is then translated
 * under the context "room". A code without an entry keeps its own text and gets the tone 'off'.
 */
import { trc } from '#/i18n/tr'
import type { DocTag } from '#/ui/doc/Tag'
import { ROOM_BOARD_WORDS, STAY_STATUS_WORDS, wordOf } from '../rules/words'

const tagOf = ([label, tone]: ReturnType<typeof wordOf>): DocTag => ({
  // "Free" is said of prices, too.
  label: trc('room', label),
  tone,
})

export const statusTag = (status: string): DocTag => tagOf(wordOf(STAY_STATUS_WORDS, status))
export const boardTag = (state: string): DocTag => tagOf(wordOf(ROOM_BOARD_WORDS, state))
