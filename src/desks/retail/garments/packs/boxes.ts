/*
 * Sets out the boxes of the pack form and the rules their content must meet before it is sent.
 */
import { choice, needed, words } from '#/desks/kit/rules/fields'
import { trk } from '#/i18n/tr'
import { goods } from '../rules/goods'

const MOST_PIECES = 999

/**
 * A quantity of '0' or '000' matches the pattern but fails the test above zero; '1.5' and '1000'
 * fail the pattern itself.
 */
export const BUNDLE = {
  kind: choice(
    '',
    [
      ['PACK', trk('Size-run pack')],
      ['SET', trk('Garment set')],
    ],
    'PACK',
  ),
  name: needed(words(trk('Name'), 140), trk('Give it a name')),
  lines: goods(
    {
      label: trk('Packs and sets'),
      none: trk('Add at least one item'),
      ask: trk('Each quantity is a whole number from 1 to 999'),
    },
    (text) => /^\d{1,3}$/.test(text) && Number(text) > 0 && Number(text) <= MOST_PIECES,
  ),
}
