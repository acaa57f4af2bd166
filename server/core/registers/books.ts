import { serials } from '../pieces'
import type { Shop } from '../../frame/shop'
import { type Amount, amounts, type Posting, type Source, type Voucher } from '../books/voucher'
import type { Saved } from '../../frame/records'
import { type OldItem, oldItems, standingItems } from './oldItems'

const dated = (day: string, posted: Amount[]): Posting[] =>
  // The customer's khata has the bill and its payments; what is owed beyond them stands in the register.
  posted.map((amount) => ({ ...amount, day, contactId: null }))

/**
 * Old goods are bought for what was allowed for them. With a bill, no money goes out: the value was taken as a
 * payment of the kind "other", which this takes up again, and what the bill did not need is owed.
 */
const taken = ({ source, valuePaise, excessPaise }: OldItem): Amount[] =>
  source === 'MANUAL'
    ? amounts(
        { account: 'costOfGoods', paise: valuePaise },
        { account: 'money', paise: -valuePaise, mode: 'CASH' },
      )
    : amounts(
        { account: 'costOfGoods', paise: valuePaise },
        { account: 'money', paise: excessPaise - valuePaise, mode: 'OTHER' },
        { account: 'advances', paise: -excessPaise },
      )

function vouchersOf(item: Saved<OldItem>): Voucher[] {
  const { id, voucherNumber: number, partyName = null, entryDate: day, valuePaise } = item
  const head = { type: 'second-hand', number, partyName, contactId: null } as const
  const what = item.description || [item.kind, item.purity].join(' ')
  const paid = item.payouts.map(({ day: paidOn, paise }, at) => ({
    ...{ ...head, id: `${id} ${at + 1}`, day: paidOn, narration: what, amountPaise: paise },
    postings: dated(
      paidOn,
      amounts({ account: 'advances', paise }, { account: 'money', paise: -paise, mode: 'CASH' }),
    ),
  }))
  if (item.status === 'VOID') return paid
  const came = { ...head, id, day, narration: what, amountPaise: valuePaise }
  return [{ ...came, postings: dated(day, taken(item)) }, ...paid]
}

export const oldItemSource: Source = {
  type: 'second-hand',
  vouchers: (shop) => oldItems(shop).list().flatMap(vouchersOf),
}

/** Numbers of pieces that are items of the shop by now: its stock has them at cost. */
export const numbersInStock = (shop: Shop): ReadonlySet<string> =>
  new Set(
    serials(shop)
      .list()
      .map(({ serialNo }) => serialNo.toUpperCase()),
  )

/** What old items cost that were in hand at the end of a day. */
export function oldItemsAtCost(shop: Shop, day: string): number {
  const all = standingItems(shop).filter(
    ({ status, entryDate }) => status !== 'VOID' && entryDate <= day,
  )
  if (all.length === 0) return 0
  const known = numbersInStock(shop)
  return all
    .filter(({ resale, soldOn, identifier }) => {
      const goneOn = resale?.day ?? soldOn
      return !(goneOn && goneOn <= day) && !known.has(identifier?.toUpperCase() ?? '')
    })
    .reduce((sum, { valuePaise }) => sum + valuePaise, 0)
}
