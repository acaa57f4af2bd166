import { addDays } from '#/billing/lawDays'
import { trk } from '#/i18n/tr'

type Translate = (text: string) => string
type Fill = (template: string, ...values: string[]) => string
type Text = string | null | undefined

/** 18 per cent with credit on purchases, or 5 per cent without. */
export type ItcScheme = 'WITH_ITC' | 'NO_ITC'

interface SchemeChoice {
  value: ItcScheme
  label: string
  note: string
}

const TRANSPORT: readonly SchemeChoice[] = [
  {
    value: 'WITH_ITC',
    label: trk('18% with input credit'),
    note: trk('You bill goods transport at 18% and take input credit on your purchases.'),
  },
  {
    value: 'NO_ITC',
    label: trk('5% without input credit'),
    note: trk('You bill goods transport at 5% and take no input credit on your purchases.'),
  },
]

const RESTAURANT: readonly SchemeChoice[] = [
  {
    value: 'NO_ITC',
    label: trk('Standalone restaurant: 5%, no input credit'),
    note: trk('The usual restaurant. You bill 5% GST and take no input credit on your purchases.'),
  },
  {
    value: 'WITH_ITC',
    label: trk('Inside a hotel or specified premises: 18%, with input credit'),
    note: trk(
      'Only for a restaurant inside a hotel (room above Rs 7,500) or a premises that opted in. You may bill restaurant service at 18% and take input credit. Ask your CA before you choose this.',
    ),
  },
]

export const schemeIsChoice = (trade: Text): boolean =>
  trade === 'restaurant' || trade === 'transport'

interface Work {
  sections?: readonly string[]
  /**
   * Whether a transporter's freight bears the rate with credit. At the lower one it takes none, nor where its
   * customers pay the GST.
   */
  billsWithCredit?: boolean
}

/** Meals, homes, and what salons and gyms do bear a low rate, for which the law gives no credit. */
const isWithoutCredit = (trade: Text, { sections = [], billsWithCredit = true }: Work): boolean =>
  trade === 'restaurant' ||
  trade === 'realty' ||
  (trade === 'services' && (sections.includes('salon') || sections.includes('gym'))) ||
  (trade === 'transport' && !billsWithCredit)

/** As the shop has chosen; until it does, as the rate of its own work allows. */
export function schemeInForce(trade: Text, stored: Text, work: Work = {}): ItcScheme {
  if (isWithoutCredit(trade, work)) return stored === 'WITH_ITC' ? 'WITH_ITC' : 'NO_ITC'
  return stored === 'NO_ITC' ? 'NO_ITC' : 'WITH_ITC'
}

export const schemeTitle = (trade: Text, tr: Translate): string =>
  tr(trade === 'transport' ? trk('Goods transport: GST rate option') : trk('Restaurant type'))

export const schemeChoices = (trade: Text, tr: Translate): SchemeChoice[] =>
  (trade === 'transport' ? TRANSPORT : RESTAURANT).map(({ value, label, note }) => ({
    value,
    label: tr(label),
    note: tr(note),
  }))

export const schemeFootnote = (tr: Translate): string =>
  tr(trk('This changes new bills and expenses only. Nothing already recorded is changed.'))

/** The last day on which stock held before GST began can be declared. */
export const itc01LastDay = (start: string): string => addDays(start, 30) ?? ''

export const itc01Note = (lastDay: string, trf: Fill): string =>
  trf(
    trk(
      'Stock you hold on the day before your GST starts can carry input credit. Declare it in form ITC-01 by {0}; a CA or cost accountant must certify it if the credit is above Rs 2 lakh. Ask your CA.',
    ),
    lastDay,
  )
