import { trk } from '#/i18n/tr'
import { choice, needed, rupees, whole, words } from '#/desks/kit/rules/fields'
import { rows } from '#/desks/kit/rules/rows'

/** What is fitted to a vehicle before its buyer gets it. */
export const ACCESSORIES = rows(
  trk('Accessories kit'),
  {
    name: needed(words(trk('Accessory'), 60)),
    qty: whole(trk('Quantity'), 4),
    priceRs: rupees(trk('Price (Rs)')),
    fitted: choice(
      '',
      [
        [false, trk('Not fitted')],
        [true, trk('Fitted')],
      ],
      false,
    ),
  },
  { qty: 1 },
)

type KitRow = NonNullable<ReturnType<typeof ACCESSORIES.read>>[number]

/** An accessory without a number is one, and without a price it is free. */
export const sentKit = (kit: readonly KitRow[]) =>
  kit.map(({ qty, priceRs = '0', ...row }) => ({ ...row, qty: qty || 1, priceRs }))
