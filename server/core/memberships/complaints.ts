/*
 * Logs complaints of subscribers, lists them with the payer's contact details, and moves them
 * between OPEN, ASSIGNED and CLOSED. A complaint stores only the id of its enrolment; name, phone,
 * account number and area are looked up anew for each listing. Every change of an existing
 * complaint first goes through one shared read, which also reads the enrolment it belongs to.
 */
import { z } from 'zod'
import {
  type CableComplaint,
  COMPLAINT_KINDS,
  type ComplaintBody,
} from '#/desks/memberships/rules/cableDesk'
import { text } from '../../frame/input'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { contacts } from '../parties/parties'
import { enrolments } from './enrolments'

interface Complaint
  extends ComplaintBody, Pick<CableComplaint, 'number' | 'status' | 'assignedTo' | 'resolution'> {}

const complaints = (shop: Shop) => shop.records<Complaint>('cableComplaint', 'Complaint')

export const complaintInput = z.object({
  enrolmentId: text(100),
  category: z.enum(COMPLAINT_KINDS),
  description: text(300),
})

export function logComplaint(shop: Shop, sent: z.output<typeof complaintInput>): Saved<Complaint> {
  const { section } = enrolments(shop).get(sent.enrolmentId)
  if (section !== 'subscription') {
    refuse(409, 'NO_SUBSCRIBER', 'Complaints are logged for subscribers only.')
  }
  // The number follows from how many complaints there are: the first is C-0001, and after C-9999
  // it simply grows to five digits.
  const number = `C-${String(complaints(shop).count() + 1).padStart(4, '0')}`
  return complaints(shop).add({
    ...sent,
    number,
    status: 'OPEN',
    assignedTo: null,
    resolution: null,
  })
}

/** Of those who wait the first comes first, of the others the last that was closed. */
export function complaintList(
  shop: Shop,
  { status, enrolmentId }: Record<string, string | undefined>,
): CableComplaint[] {
  // "live" means everything but CLOSED, no status means all, and any other word must match the
  // status exactly.
  const all = complaints(shop)
    .list({ where: { enrolmentId } })
    .filter((one) =>
      status === 'live' ? one.status !== 'CLOSED' : !status || one.status === status,
    )
    .flatMap((complaint) => {
      // A complaint whose enrolment is not found is left out of the list, while a payer who is not
      // found only leaves name and phone null.
      const e = enrolments(shop).find(complaint.enrolmentId)
      if (!e) return []
      const payer = contacts(shop.whole).find(e.contactId)
      return {
        ...complaint,
        customerName: payer?.displayName ?? null,
        phone: payer?.phone || null,
        accountNo: e.tradeFields?.['accountNo'] ?? null,
        area: e.tradeFields?.['area'] ?? null,
      }
    })
  return status === 'live' ? all : all.toSorted((a, b) => b.updatedAt.localeCompare(a.updatedAt))
}

/**
 * The enrolment is read though its result is dropped: if that read fails, the caller stops before
 * it changes anything.
 */
function theirs(shop: Shop, id: string): Saved<Complaint> {
  const complaint = complaints(shop).get(id)
  enrolments(shop).get(complaint.enrolmentId)
  return complaint
}

/**
 * One that is assigned already may be assigned again, and the new name replaces the old.
 */
export function assignComplaint(shop: Shop, id: string, assignedTo: string): Saved<Complaint> {
  const { status } = theirs(shop, id)
  if (status === 'CLOSED')
    refuse(409, 'COMPLAINT_CLOSED', 'This complaint is closed. Reopen it first.')
  return complaints(shop).change(id, { status: 'ASSIGNED', assignedTo })
}

/**
 * There is no check of the status here, so closing a closed complaint replaces its resolution.
 */
export function closeComplaint(shop: Shop, id: string, resolution: string): Saved<Complaint> {
  theirs(shop, id)
  return complaints(shop).change(id, { status: 'CLOSED', resolution })
}

/** Whoever was to mend it still is. */
export function reopenComplaint(shop: Shop, id: string): Saved<Complaint> {
  const { status, assignedTo } = theirs(shop, id)
  // One that is not closed comes back unchanged, so asking twice does no harm.
  if (status !== 'CLOSED') return theirs(shop, id)
  return complaints(shop).change(id, {
    status: assignedTo ? 'ASSIGNED' : 'OPEN',
    resolution: null,
  })
}
