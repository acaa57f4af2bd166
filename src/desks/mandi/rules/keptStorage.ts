/*
 * Works out what a new storage lot or an entry on one does to the kept lots and to the summary of
 * the store. A new lot starts at zero and adds one to the open lots. An entry is first turned into
 * differences, and the same differences are then added to the lot and to the summary, which keeps
 * the two in step.
 */
import { adds, changes, deskKeep, does, keptList, rewrites } from '#/net/keep/rules/effects'
import { hasWords, isAsked } from '#/net/keep/rules/fits'
import {
  byDay,
  isTaxed,
  loanOn,
  type NewStorageEntry,
  type NewStorageLot,
  ratesOf,
  type StorageLot,
  type StorageSummary,
} from '../storage/rules/lot'

const lots = keptList<StorageLot>({
  route: '/warehouse/lots',
  // The lot's status is in capitals, so the one asked for is raised to capitals first; it may also
  // be missing.
  fits: (lot, { status, search }) =>
    isAsked(status?.toUpperCase(), lot.status) &&
    hasWords(search, lot.number, lot.depositorName, lot.commodity, lot.chamber),
})

/** How an entry moves a lot, and with it the sums of the store. One of an earlier day has borne interest since. */
function movedBy(entry: NewStorageEntry, lot: StorageLot | undefined, today: string) {
  // Only IN and OUT move bags; for another kind both counts are 0. The loan is reckoned from this
  // one entry, so the result is a change to add and not the lot's whole debt.
  const { kind, bags = 0 } = entry
  const [bagsIn, bagsOut] = [kind === 'IN' ? bags : 0, kind === 'OUT' ? bags : 0]
  const { principalPaise, interestDuePaise } = loanOn([entry], lot ? ratesOf(lot) : [], today)
  return {
    bagsIn,
    bagsOut,
    inside: bagsIn - bagsOut,
    loanPaise: principalPaise,
    interestPaise: interestDuePaise,
  }
}

/** What is still to be billed once more bags come or go. The rent of those that go may have been billed already. */
function rentAfter(lot: StorageLot, moved: ReturnType<typeof movedBy>) {
  // Bags not waiting for the season's end count as billed. With 100 in, 20 out and 30 waiting, 70
  // are billed; if 60 more go out, 80 - 70 leaves 10 delivered bags to bill. The lot must be
  // passed as it was before the entry.
  const { bagsIn, bagsOut, rentSeasonEnd, ratePerBagPaise } = lot
  const billed = bagsIn - rentSeasonEnd.bags
  const rent = (bags: number) => ({ bags, paise: bags * ratePerBagPaise })
  return {
    rentDelivered: rent(Math.max(0, bagsOut + moved.bagsOut - billed)),
    rentSeasonEnd: rent(rentSeasonEnd.bags + moved.bagsIn),
  }
}

/** What a cold store does without a signal. */
export const storage = deskKeep(['/warehouse'], {
  'POST /warehouse/lots': does<NewStorageLot>(({ body, day, known }) => [
    adds(lots, {
      ...body,
      number: '',
      status: 'OPEN',
      depositorName: known(body.depositorContactId)?.name ?? '',
      bagsIn: 0,
      bagsOut: 0,
      bagsBalance: 0,
      principalPaise: 0,
      interestDuePaise: 0,
      asOn: day,
      rentDelivered: { paise: 0, bags: 0 },
      rentSeasonEnd: { paise: 0, bags: 0 },
      gstReview: isTaxed(body),
      gstExempt: !isTaxed(body),
      entries: [],
    }),
    rewrites<StorageSummary>('/warehouse/summary', ({ openLots }) => ({ openLots: openLots + 1 })),
  ]),
  'POST /warehouse/lots/{id}/entries': does<NewStorageEntry>(({ id, newId, body, day, find }) => {
    // If the lot is not kept, its rates are empty and the rent is 0, yet the bags and the loan
    // still move the summary. Bags going out leave the unbilled rent there unchanged. Interest is
    // held at 0 or above in both places.
    const known = find(lots, id)
    const moved = movedBy(body, known, day)
    const ratePaise = known?.ratePerBagPaise ?? 0
    return [
      changes(lots, id, (lot) => ({
        bagsIn: lot.bagsIn + moved.bagsIn,
        bagsOut: lot.bagsOut + moved.bagsOut,
        bagsBalance: lot.bagsBalance + moved.inside,
        principalPaise: lot.principalPaise + moved.loanPaise,
        interestDuePaise: Math.max(0, lot.interestDuePaise + moved.interestPaise),
        ...rentAfter(lot, moved),
        ...(lot.entries && { entries: [...lot.entries, { ...body, id: newId }].sort(byDay) }),
      })),
      rewrites<StorageSummary>('/warehouse/summary', (now) => ({
        bagsInside: now.bagsInside + moved.inside,
        loanPaise: now.loanPaise + moved.loanPaise,
        interestDuePaise: Math.max(0, now.interestDuePaise + moved.interestPaise),
        rentUnbilledPaise: now.rentUnbilledPaise + moved.bagsIn * ratePaise,
      })),
    ]
  }),
})
