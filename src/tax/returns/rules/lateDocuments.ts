import { trk } from '#/i18n/tr'
import type { LateDocument } from '../client'

type Translate = (text: string) => string
type Fill = (text: string, ...values: string[]) => string
type Words = (value: string) => string

/** What a document is known by; goods that were lost have no party. */
export const lateName = (
  { partyName, number, day }: LateDocument,
  date: Words,
  tr: Translate,
): string =>
  [partyName || tr(trk('Credit on lost stock')), number, date(day)].filter(Boolean).join(' · ')

/** What it changes in the return; sales without tax change none. */
export const lateEffect = (
  { taxPaise, creditPaise }: LateDocument,
  money: (paise: number) => string,
  trf: Fill,
): string =>
  [
    taxPaise !== 0 && trf(trk('{0} tax'), money(taxPaise)),
    creditPaise !== 0 && trf(trk('{0} credit'), money(creditPaise)),
  ]
    .filter(Boolean)
    .join(' · ') || '—'
