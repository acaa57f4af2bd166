import { trk } from '#/i18n/tr'
import type { LateDocument } from '../client'

type Translate = (text: string) => string
type Fill = (text: string, ...values: string[]) => string
type Words = (value: string) => string

/** What goes without a party, by the type of its entry. */
const NOBODYS: Readonly<Record<string, string>> = {
  journal: trk('Credit on lost stock'),
  'other-income': trk('Other income'),
}

export const lateParty = (type: string, partyName: string, tr: Translate): string =>
  partyName || tr(NOBODYS[type] ?? '')

/** What a document is known by. */
export const lateName = (
  { type, partyName, number, day }: LateDocument,
  date: Words,
  tr: Translate,
): string => [lateParty(type, partyName, tr), number, date(day)].filter(Boolean).join(' · ')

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
