/*
 * Works out how the kept lists change when a visit is done or skipped, from the write and the kept
 * data alone. The rule at the end turns the request body into changed visit fields, and closed
 * applies them to the visit list and to the contract that holds the visit.
 */
import { changes, deskKeep, does, keptList, type Written } from '#/net/keep/rules/effects'
import { type AmcContract, type AmcVisit, type ClosedVisit, countsOf, partsPaise } from './contract'

/** Those that are still to be made. */
const visits = keptList<AmcVisit>({
  route: '/amc/visits',
  // A visit that becomes DONE or SKIPPED no longer fits this list.
  fits: ({ status }) => status === 'DUE',
})

const contracts = keptList<AmcContract & { visits?: readonly AmcVisit[] }>({
  route: '/amc/contracts',
  fits: () => true,
})

function closed({ id, day, holderOf }: Written<unknown>, how: Partial<AmcVisit>) {
  // Only a DUE visit can be late, so closing one ends that too.
  const fields = { ...how, overdue: false }
  const contract = holderOf(contracts, id)
  return [
    changes(visits, id, fields),
    ...(contract
      ? [
          changes(contracts, contract.id, (now) => {
            // The visits are replaced before countsOf runs, so the counts include this change:
            // closing a late visit moves 1/4 to 2/4 and lowers the late ones by one.
            const all = (now.visits ?? []).map((visit) =>
              visit.id === id ? { ...visit, ...fields } : visit,
            )
            return { visits: all, ...countsOf(now, all, day) }
          }),
        ]
      : []),
  ]
}

export const maintenance = deskKeep(['/amc'], {
  'POST /amc/visits/{id}/(done|skip)': does<Partial<ClosedVisit>>((write) => {
    // Unlike parts and technician, notes gets no default, so that a missing note can be told from
    // a given one.
    const { parts = [], technician = null, notes } = write.body
    if (write.action === 'skip') return closed(write, { status: 'SKIPPED' })
    return closed(write, {
      status: 'DONE',
      doneOn: write.day,
      technician,
      // What the customer complained of stays.
      ...(notes !== undefined && { notes }),
      parts,
      partsTotalPaise: partsPaise(parts),
    })
  }),
})
