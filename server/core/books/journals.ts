import type { Records } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { renderNumber } from '#/settings/business/rules/seriesFormat'
import { fiscalYearOf, USUAL_FORMAT } from '../documents/numbers'
import type { Account } from './accounts'
import type { Source } from './voucher'

/** What a person wrote into the books by hand. It stays: a wrong one is undone by another. */
export interface Journal {
  number: string
  day: string
  /** The financial year, in which the numbers begin at 1. */
  year: string
  narration: string
  lines: { account: Account; paise: number }[]
  /** Where its money was, once a bank's line has told. */
  bankAccountId?: string | null
}

export const journals = (shop: Shop): Records<Journal> =>
  shop.records<Journal>('journal', 'Journal entry')

export function writeJournal(
  shop: Shop,
  entry: Pick<Journal, 'day' | 'narration' | 'lines' | 'bankAccountId'>,
) {
  const year = fiscalYearOf(entry.day)
  const number = renderNumber(USUAL_FORMAT, year, journals(shop).count({ year }) + 1, 'JV')
  return journals(shop).add({ ...entry, year, number })
}

/** What is posted on each side. */
export const sideOf = (amounts: readonly { paise: number }[]): number =>
  amounts.reduce((sum, { paise }) => sum + Math.max(paise, 0), 0)

export const journalSource: Source = {
  type: 'journal',
  place: (shop, id, bankAccountId) => void journals(shop).change(id, { bankAccountId }),
  vouchers: (shop) =>
    journals(shop)
      .list()
      .map(({ id, number, day, narration, lines, bankAccountId }) => ({
        type: 'journal',
        id,
        number,
        day,
        narration,
        contactId: null,
        partyName: null,
        amountPaise: sideOf(lines),
        postings: lines.map((line) => ({
          ...line,
          day,
          contactId: null,
          ...(line.account === 'money' && { bankAccountId }),
        })),
      })),
}
