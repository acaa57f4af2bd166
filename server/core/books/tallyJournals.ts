import { addDays } from '#/billing/lawDays'
import type { Records } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { vouchersOfTypes } from './books'
import { isYearClosed } from './closedYears'
import { sideOf } from './journals'
import { type Part, partsOf } from './tallyParts'
import { type Days, isWithin, type Voucher, type VoucherType } from './voucher'
import { yearUpTo } from './years'

/**
 * What the books work out anew each time. Once an advance is cancelled, a payment cycle undone or a second-hand
 * purchase removed, no record tells of the journal that it had; and none tells when a bill that was cancelled gave
 * an advance its tax back.
 */
const JOURNALS: readonly VoucherType[] = [
  'advance-tax',
  'credit-used',
  'driver-advance',
  'girvi',
  'loan-drawdown',
  'loan-repayment',
  'milk',
  'recharge',
  'refund',
  'second-hand',
  'storage-loan',
]

interface Told extends Omit<Part, 'postings'> {
  /** What it came to in the first file of these days; null for what that did not have, or what was gone since. */
  paise?: number | null
}

interface TallyFile {
  journals: Told[]
}

/** What each file had, by its first and its last day. */
const files = (shop: Shop): Records<TallyFile> => shop.records<TallyFile>('tallyFile')

const daysOf = ({ id }: { id: string }): Days => {
  const [from = '', to = ''] = id.split(' ')
  return { from, to }
}

/** For which days the accountant was given a file. */
export const daysOfFiles = (shop: Shop): Days[] => files(shop).list().map(daysOf)

/** A closed year changes no more; the one before this may still be open. */
function openDays(shop: Shop, { to }: Days): Days {
  const { from } = yearUpTo(to)
  const before = addDays(from, -1) ?? from
  return { from: isYearClosed(shop, before) ? from : yearUpTo(before).from, to }
}

/**
 * The journals that earlier files have and the books have no more, and those of earlier days that a file of theirs
 * lacks or has otherwise. What the file of these days has is remembered for the next.
 */
export function changedJournals(shop: Shop, days: Days): { gone: Told[]; late: Voucher[] } {
  // Whoever sees a part of the shop would find the rest of it gone.
  if (shop.isLimited) return { gone: [], late: [] }
  const open = openDays(shop, days)
  const now = vouchersOfTypes(shop, open, JOURNALS).flatMap((voucher) =>
    partsOf(voucher, open).map(({ postings, ...part }) => ({
      told: { ...part, paise: sideOf(postings) },
      voucher: { ...voucher, postings },
    })),
  )
  const known = new Set(now.map(({ told }) => told.id))
  const gone = new Map<string, Told>()
  const earlier = files(shop)
    .list()
    .map(({ id, journals }) => {
      for (const one of journals) {
        if (isWithin(one.day, open) && !known.has(one.id)) gone.set(one.id, one)
      }
      return { ...daysOf({ id }), paise: new Map(journals.map((one) => [one.id, one.paise])) }
    })
  const isLate = ({ id, day, paise }: Told): boolean =>
    day < days.from &&
    earlier.some((file) => {
      if (!isWithin(day, file)) return false
      // Older files have not kept what each came to.
      const told = file.paise.get(id)
      return !file.paise.has(id) || (told !== undefined && told !== paise)
    })
  // Whatever of them comes back is told anew.
  for (const { id, journals } of files(shop).list()) {
    if (!journals.some((one) => gone.has(one.id) && one.paise !== null)) continue
    const told = journals.map((one) => (gone.has(one.id) ? { ...one, paise: null } : one))
    files(shop).change(id, { journals: told })
  }
  const own = `${days.from} ${days.to}`
  const first = files(shop).find(own)?.journals
  const before = new Map(first?.map((one) => [one.id, one]))
  // Whoever has imported the first file of these days may never see this one.
  const journals = [...now.map(({ told }) => told), ...gone.values()]
    .filter(({ day }) => isWithin(day, days))
    .map((one) => before.get(one.id) ?? (first ? { ...one, paise: null } : one))
  files(shop).put(own, { journals }, { journals })
  return {
    gone: [...gone.values()],
    late: now.flatMap(({ told, voucher }) => (isLate(told) ? voucher : [])),
  }
}
