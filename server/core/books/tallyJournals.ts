import { createHash } from 'node:crypto'
import { addDays } from '#/billing/lawDays'
import type { Records } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { vouchersOfTypes } from './books'
import { sideOf } from './journals'
import { type Part, partsOf } from './tallyParts'
import { type Days, isWithin, type Posting, type Voucher, type VoucherType } from './voucher'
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

/**
 * What has a record, and changes without it: an expense is paid by a driver once he has an advance, and a farmer may
 * bear later what a buyer sent back.
 */
const FOLLOWING: readonly VoucherType[] = ['expense', 'farmer-produce']

interface Told extends Omit<Part, 'postings'> {
  /** What it came to in the first file of these days; null for what that did not have, or what was gone since. */
  paise?: number | null
  /** Where it was posted: interest may become principal, and cash a transfer, while the sum stays. */
  posted?: string
}

const postedIn = (postings: readonly Posting[]): string =>
  createHash('sha256')
    .update(
      JSON.stringify(
        postings.map(({ account, paise, mode, bankAccountId, tax, contactId }) => [
          [account, tax, contactId, mode, bankAccountId],
          paise,
        ]),
      ),
    )
    .digest('base64url')
    .slice(0, 16)

interface TallyFile {
  journals: Told[]
  /** Older files have kept nothing of what follows other records. */
  hasFollowing?: boolean
}

/** What each file had, by its first and its last day. */
const files = (shop: Shop): Records<TallyFile> => shop.records<TallyFile>('tallyFile')

const daysOf = ({ id }: { id: string }): Days => {
  const [from = '', to = ''] = id.split(' ')
  return { from, to }
}

/** For which days the accountant was given a file. */
export const daysOfFiles = (shop: Shop): Days[] => files(shop).list().map(daysOf)

/**
 * This year and the one before. That may still be open, and once it is closed the bank's statement may still tell in
 * which account its money was.
 */
function openDays({ to }: Days): Days {
  const { from } = yearUpTo(to)
  return { from: yearUpTo(addDays(from, -1) ?? from).from, to }
}

/**
 * The journals that earlier files have and the books have no more, and those of earlier days that a file of theirs
 * lacks or has otherwise. What the file of these days has is remembered for the next.
 */
export function changedJournals(shop: Shop, days: Days): { gone: Told[]; late: Voucher[] } {
  // Whoever sees a part of the shop would find the rest of it gone.
  if (shop.isLimited) return { gone: [], late: [] }
  const open = openDays(days)
  const now = vouchersOfTypes(shop, open, [...JOURNALS, ...FOLLOWING]).flatMap((voucher) =>
    partsOf(voucher, open).map(({ postings, ...part }) => ({
      told: { ...part, paise: sideOf(postings), posted: postedIn(postings) },
      voucher: { ...voucher, postings },
    })),
  )
  const known = new Set(now.map(({ told }) => told.id))
  const gone = new Map<string, Told>()
  const earlier = files(shop)
    .list()
    .map(({ id, journals, hasFollowing }) => {
      for (const one of journals) {
        if (isWithin(one.day, open) && !known.has(one.id)) gone.set(one.id, one)
      }
      return {
        ...daysOf({ id }),
        hasFollowing,
        told: new Map(journals.map((one) => [one.id, one])),
      }
    })
  const isLate = ({ id, day, paise, posted }: Told, type: VoucherType): boolean =>
    day < days.from &&
    earlier.some((file) => {
      if (!isWithin(day, file)) return false
      const told = file.told.get(id)
      if (!told && !file.hasFollowing && FOLLOWING.includes(type)) return false
      // Older files have not kept what each came to, or where it was posted.
      return (
        !told ||
        told.day !== day ||
        (told.paise !== undefined && told.paise !== paise) ||
        (told.posted !== undefined && told.posted !== posted)
      )
    })
  const late = now.filter(({ told, voucher }) => isLate(told, voucher.type))
  // Whatever of them comes back, or becomes what it was, is told anew.
  const changed = new Set([...gone.keys(), ...late.map(({ told }) => told.id)])
  for (const { id, journals } of files(shop).list()) {
    if (!journals.some((one) => changed.has(one.id) && one.paise !== null)) continue
    const told = journals.map((one) => (changed.has(one.id) ? { ...one, paise: null } : one))
    files(shop).change(id, { journals: told })
  }
  const own = `${days.from} ${days.to}`
  const { journals: first, hasFollowing = !first } = files(shop).find(own) ?? {}
  const before = new Map(first?.map((one) => [one.id, one]))
  // Whoever has imported the first file of these days may never see this one. What it tells of earlier days is kept
  // with it as well: no other file would know that it is gone.
  const kept = now.filter(({ voucher }) => hasFollowing || !FOLLOWING.includes(voucher.type))
  const journals = [...kept.map(({ told }) => told), ...gone.values()]
    .filter((one) => isWithin(one.day, days) || before.has(one.id) || changed.has(one.id))
    .map((one) => before.get(one.id) ?? (first ? { ...one, paise: null } : one))
  files(shop).put(own, { journals, hasFollowing }, { journals, hasFollowing })
  return {
    gone: [...gone.values()],
    late: late.map(({ voucher }) => voucher),
  }
}
