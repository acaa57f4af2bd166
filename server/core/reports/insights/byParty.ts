import type { Shop } from '#server/frame/shop'
import { vouchersOfTypes } from '../../books/books'
import type { Days } from '../../books/voucher'
import { figuresBy } from '../../figures/figures'
import { contacts } from '../../parties/parties'

export interface PartyTotal {
  key: string
  label: string
  phone: string | null
  count: number
  valuePaise: number
}

const best = (rows: readonly PartyTotal[]): PartyTotal[] =>
  rows
    .filter(({ count, valuePaise }) => count !== 0 || valuePaise !== 0)
    .toSorted((a, b) => b.valuePaise - a.valuePaise)

/** What each customer bought, with its taxes and less what came back: together, the shop's sales. */
export const salesByParty = (shop: Shop, days: Days): PartyTotal[] =>
  best(
    [...figuresBy(shop, days, 'contact')].map(([key, { billCount, salesPaise }]) => {
      const party = contacts(shop).find(key)
      return {
        key,
        label: party?.displayName ?? '',
        phone: party?.phone ?? null,
        count: billCount,
        valuePaise: salesPaise,
      }
    }),
  )

/** What was bought from each supplier, with its taxes and less what went back. */
export function purchasesByParty(shop: Shop, days: Days): PartyTotal[] {
  const rows = new Map<string, PartyTotal>()
  for (const voucher of vouchersOfTypes(shop, days, ['purchase', 'debit-note'])) {
    const name = voucher.partyName?.trim() ?? ''
    // A supplier may be no more than a name on a bill.
    const key = voucher.contactId ?? name.toLowerCase()
    const row = rows.get(key) ?? {
      key,
      label: name || 'Supplier with no name',
      phone: contacts(shop).find(key)?.phone ?? null,
      count: 0,
      valuePaise: 0,
    }
    const paise = voucher.postings
      .filter(({ account }) => account === 'payables')
      .reduce((sum, posting) => sum - posting.paise, 0)
    rows.set(key, {
      ...row,
      count: row.count + (voucher.type === 'purchase' ? 1 : 0),
      valuePaise: row.valuePaise + paise,
    })
  }
  return best([...rows.values()])
}
