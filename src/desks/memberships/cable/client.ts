/*
 * Holds the requests of the cable desk: devices, connections, receipts at the door, complaints and
 * the bills of the shop's own provider. Reads take at most an id or a filter. Changes take a
 * `keyed` value last and hand it on unread. Many changes promise nothing about their answer, so
 * their callers have to read again to see the result; those on provider bills return the full
 * summary.
 */
import { api, withQuery } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'
import type {
  CableComplaint,
  CableUnit,
  CableUnits,
  CollectorDay,
  ComplaintBody,
  DoorReceipt,
  DoorReceiptBody,
  Handover,
  NewReceiptBook,
  NewUpstreamBill,
  ReceiptBook,
  UnitCondition,
  UnitKind,
  UnitStatus,
  UpstreamSummary,
} from '../rules/cableDesk'
import type { DeskPaySource } from '../rules/fees'

// Boxes and routers

export const listCableDevices = ({
  status,
  search,
}: { status?: UnitStatus | undefined; search?: string | undefined } = {}): Promise<CableUnits> =>
  api.get(withQuery('/member-desk/cable/devices', { status, search }))

/**
 * Asks by enrolment, under the enrolment's own path; the device list above goes by status and
 * search instead.
 */
export const enrolmentDevices = (id: string): Promise<{ items: readonly CableUnit[] }> =>
  api.get(`/enrolments/${id}/devices`)

/**
 * One kind and one model hold for the whole batch, and only the serials differ. The answer is a
 * count, not the units.
 */
export const addDevices = (
  units: { kind: UnitKind; model?: string; serials: readonly string[] },
  keyed: Keyed,
): Promise<{ added: number }> => api.post('/member-desk/cable/devices', units, keyed)

/**
 * The unit stands in the path and who gets it in the body. No default is filled in here for a
 * missing deposit or source.
 */
export const issueDevice = (
  unit: string,
  body: { enrolmentId: string; depositPaise?: number; source?: DeskPaySource },
  keyed: Keyed,
): Promise<unknown> => api.post(`/member-desk/cable/devices/${unit}/issue`, body, keyed)

/** Without an amount, the whole deposit is given back. */
export const returnDevice = (
  unit: string,
  body: { condition: UnitCondition; refundPaise?: number; source?: DeskPaySource },
  keyed: Keyed,
): Promise<unknown> => api.post(`/member-desk/cable/devices/${unit}/return`, body, keyed)

/**
 * The path says everything, so the body is an empty object, as it is for closing a book and
 * reopening a complaint.
 */
export const restockDevice = (unit: string, keyed: Keyed): Promise<unknown> =>
  api.post(`/member-desk/cable/devices/${unit}/restock`, {}, keyed)

// The connection

export const disconnectEnrolment = (id: string, reason: string, keyed: Keyed): Promise<unknown> =>
  api.post(`/enrolments/${id}/disconnect`, { reason: reason.trim() }, keyed)

/** Without a fee, the one of the plan; 0 for none. */
export const reconnectEnrolment = (
  id: string,
  feePaise: number | null | undefined,
  keyed: Keyed,
): Promise<{ billProblem?: string | null; invoiceId?: string | null }> =>
  api.post(`/enrolments/${id}/reconnect`, typeof feePaise === 'number' ? { feePaise } : {}, keyed)

// Money at the door

export const listCollectors = (): Promise<{
  /**
   * The form for a new receipt book offers `name` and keeps `userId` as its `collectorUserId`.
   */
  items: readonly { userId: string; name: string }[]
}> => api.get('/member-desk/cable/collectors')

export const listReceiptBooks = (): Promise<{ items: readonly ReceiptBook[] }> =>
  api.get('/member-desk/cable/books')

/**
 * The answer is typed as unknown, so a caller cannot take the new book from it.
 */
export const createReceiptBook = (book: NewReceiptBook, keyed: Keyed): Promise<unknown> =>
  api.post('/member-desk/cable/books', book, keyed)

export const closeReceiptBook = (id: string, keyed: Keyed): Promise<unknown> =>
  api.post(`/member-desk/cable/books/${id}/close`, {}, keyed)

/**
 * Answers with the receipt itself, so a caller can show it without another request.
 */
export const collectAtDoor = (receipt: DoorReceiptBody, keyed: Keyed): Promise<DoorReceipt> =>
  api.post('/member-desk/cable/collect', receipt, keyed)

/**
 * Without an argument no day is chosen here; `day` is handed on as undefined.
 */
export const collectorDay = ({ day }: { day?: string } = {}): Promise<CollectorDay> =>
  api.get(withQuery('/member-desk/cable/day', { day }))

export const recordHandover = (handover: Handover, keyed: Keyed): Promise<unknown> =>
  api.post('/member-desk/cable/handover', handover, keyed)

// Complaints

export const listComplaints = (
  asked: { status?: 'live' | 'CLOSED'; enrolmentId?: string } = {},
): Promise<{ items: readonly CableComplaint[] }> =>
  api.get(withQuery('/member-desk/cable/complaints', asked))

/**
 * The answer has just the complaint's number, as text. Assigning, closing and reopening go by an
 * id instead.
 */
export const createComplaint = (
  complaint: ComplaintBody,
  keyed: Keyed,
): Promise<{ number: string }> => api.post('/member-desk/cable/complaints', complaint, keyed)

/**
 * Spaces at both ends are cut, so " counter 2 " is sent as "counter 2".
 */
export const assignComplaint = (id: string, who: string, keyed: Keyed): Promise<unknown> =>
  api.post(`/member-desk/cable/complaints/${id}/assign`, { assignedTo: who.trim() }, keyed)

/**
 * The text goes as `resolution`, trimmed in the same way.
 */
export const closeComplaint = (id: string, text: string, keyed: Keyed): Promise<unknown> =>
  api.post(`/member-desk/cable/complaints/${id}/close`, { resolution: text.trim() }, keyed)

export const reopenComplaint = (id: string, keyed: Keyed): Promise<unknown> =>
  api.post(`/member-desk/cable/complaints/${id}/reopen`, {}, keyed)

// What the shop owes its own provider: every change answers with all of it

export const listUpstreamBills = (): Promise<UpstreamSummary> =>
  api.get('/member-desk/cable/upstream')

/**
 * A caller can put the answer in place of the summary it holds and need not load again.
 */
export const addUpstreamBill = (bill: NewUpstreamBill, keyed: Keyed): Promise<UpstreamSummary> =>
  api.post('/member-desk/cable/upstream', bill, keyed)

/**
 * `paidOn` is put into the body only when it is given; otherwise the key is left out altogether.
 * Paying 50000 without a day sends just an `amountPaise` of 50000.
 */
export const payUpstreamBill = (
  id: string,
  amountPaise: number,
  paidOn: string | undefined,
  keyed: Keyed,
): Promise<UpstreamSummary> =>
  api.post(
    `/member-desk/cable/upstream/${id}/pay`,
    { amountPaise, ...(paidOn && { paidOn }) },
    keyed,
  )

/**
 * Answers with the summary that remains, so the totals need not be worked out again by the caller.
 */
export const removeUpstreamBill = (id: string, keyed: Keyed): Promise<UpstreamSummary> =>
  api.del(`/member-desk/cable/upstream/${id}`, keyed)
