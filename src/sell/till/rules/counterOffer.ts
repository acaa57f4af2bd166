/*
 * Derives from a shop's trade and sections what its counter can do: the ways to add items and the
 * jobs at the desk. Two independent tables by trade are the base, and the functions after them
 * combine the answers. A trade that sells nothing here but has jobs gets a desk, while one that is
 * in neither table gets no counter.
 */
import type { PosFamily } from './posConfig'

export type Trade = string | null | undefined
export type Sections = readonly string[] | null | undefined

/** Tells whether the shop has at least one of the sections. */
const having =
  (sections: Sections) =>
  (...codes: string[]): boolean =>
    codes.some((code) => sections?.includes(code))

/** The ways of adding items to a bill that suit a trade, the best first. */
export function sellFamilies(trade: Trade, sections: Sections): PosFamily[] {
  // Missing sections answer no to every question, so a trade then gets its plain list.
  const has = having(sections)
  switch (trade) {
    case 'kirana':
      return has('sweets') ? ['tiles', 'scan'] : ['scan', 'tiles']
    case 'retail':
      return has('electronics') ? ['scan', 'search', 'tiles'] : ['scan', 'tiles', 'search']
    case 'garments':
      return ['scan', 'tiles']
    case 'other':
    case 'general':
      return ['scan', 'tiles', 'search']
    case 'restaurant':
    case 'services':
      return ['tiles']
    case 'clinic':
      return ['tiles', 'search']
    case 'pharmacy':
      return ['search', 'scan']
    case 'automobile':
      // A shop with no sections set counts as one that sells parts. Once some are set, parts must
      // be among them: with only "workshop" this is empty, and the counter becomes a desk.
      return !sections?.length || has('parts') ? ['search', 'scan'] : []
    case 'jewellery':
      return ['weight']
    default:
      return []
  }
}

/** The desk jobs that a trade does at its counter. */
export function ownJobs(trade: Trade, sections: Sections): string[] {
  const has = having(sections)
  // Gives an empty list when the condition fails, so that spreading it adds nothing and the order
  // of the others holds.
  const when = (is: boolean, ...jobs: string[]) => (is ? jobs : [])
  switch (trade) {
    case 'kirana':
      return [...when(has('delivery'), 'deliverySheet'), ...when(has('sweets'), 'orders')]
    case 'retail':
      return when(has('electronics'), 'jobCards')
    case 'garments':
      return ['orders']
    case 'restaurant':
      return ['tables', ...when(has('rooms'), 'rooms')]
    case 'automobile':
      return [
        ...when(has('workshop'), 'jobCards', 'serviceDue'),
        ...when(has('vehicles'), 'bookings'),
      ]
    case 'services':
      // Any one of the three sections brings all three jobs.
      return [
        ...when(has('gym', 'coaching', 'subscription'), 'members', 'renewalsDue', 'feesDue'),
        ...when(has('rental'), 'rentals', 'rentalsDue'),
      ]
    case 'jewellery':
      return ['rateBoard', 'orders']
    case 'transport':
      return ['lorryReceipts', ...when(has('courier'), 'courier')]
    case 'contractor':
      return ['projects', 'raBills']
    case 'mandi':
      return ['mandi', ...when(has('warehouse'), 'warehouse'), ...when(has('dairy'), 'dairy')]
    case 'manufacturing': {
      const jobs = [
        ...when(has('factory'), 'factory'),
        ...when(has('jobwork'), 'jobwork'),
        ...when(has('tiles', 'chemicals'), 'loads'),
      ]
      // Without this fallback a manufacturer with none of these sections would have neither items
      // nor jobs, and so no counter.
      return jobs.length ? jobs : ['factory']
    }
    case 'realty':
      return ['realty']
    case 'clinic':
      return ['care', ...when(has('lab'), 'lab')]
    default:
      return []
  }
}

/**
 * The desk is a last resort, never an addition: a clinic has jobs too, but keeps only its ways of
 * selling.
 */
export function familiesFor(trade: Trade, sections: Sections): PosFamily[] {
  const selling = sellFamilies(trade, sections)
  if (selling.length) return selling
  return ownJobs(trade, sections).length ? ['desk'] : []
}

/** Whether the trade has a counter at all. */
export const posOffered = (trade: Trade, sections: Sections): boolean =>
  familiesFor(trade, sections).length > 0

/** A counter without items to sell still makes bills and takes money. */
export function deskActionsFor(trade: Trade, sections: Sections): string[] {
  // Transport with "courier" sells no items here, so it gets lorryReceipts, courier, newBill,
  // bills and payment. A restaurant has ways of selling and gets its own jobs alone; without any
  // jobs the list stays empty.
  const jobs = ownJobs(trade, sections)
  const desk = jobs.length > 0 && sellFamilies(trade, sections).length === 0
  return desk ? [...jobs, 'newBill', 'bills', 'payment'] : jobs
}
