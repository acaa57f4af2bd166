/*
 * Typed calls to the server for the salon desk: appointments, sittings, clients, setup, passes,
 * the report and a client's open bills. Each function builds a path and a body, hands them to
 * `api` and returns its promise, so a refusal reaches the caller as a rejection. Calls that change
 * something take a `keyed` argument last and pass it on untouched; plain reads have none. Nothing
 * is kept between calls, so a screen has to use the reply or read again to see a change.
 */
import type { ListPage } from '#/net/allPages'
import { api } from '#/net/client'
import type { MoneyBack } from '#/desks/kit/rules/moneyBack'
import type { AdvanceSource } from '#/billing/advanceSources'
import type { Keyed } from '#/net/requestHeaders'
import type {
  AppointmentStatus,
  MemberTier,
  NewAppointment,
  NewVisit,
  PassKind,
  ProductUsage,
  SalonAppointment,
  SalonClientFile,
  SalonClientRecord,
  SalonClientRow,
  SalonDay,
  SalonPass,
  SalonReport,
  SalonSetup,
  TouchUpDue,
  VariantRate,
} from './rules/salon'

/**
 * Escapes the id, so that one with a slash or a question mark stays a single path segment: `a/b`
 * becomes `a%2Fb`. `after` is appended as it stands, so `path('sittings', 's1', '/bill')` gives
 * `/salon/sittings/s1/bill`, and an id placed inside `after` must be escaped by the caller.
 */
const path = (rest: string, id: string, after = ''): string =>
  `/salon/${rest}/${encodeURIComponent(id)}${after}`

/**
 * An empty `day` drops the query and leaves the choice of day to the server. The text goes into
 * the URL unescaped, so pass a plain date only.
 */
export const salonDay = (day: string) =>
  api.get<SalonDay>(day ? `/salon/day?day=${day}` : '/salon/day')

/**
 * When time and stylist are already taken this rejects with an `ApiError` whose details hold the
 * code `APPOINTMENT_CLASH`; the form in AddAppointment.tsx looks for that code and sends the
 * booking again with `confirmClash`.
 */
export const salonAddAppointment = (appointment: NewAppointment, keyed: Keyed) =>
  api.post<SalonAppointment>('/salon/appointments', appointment, keyed)

/**
 * Only the status can change through this call; the type leaves no room for a new time or stylist.
 */
export const salonUpdateAppointment = (
  id: string,
  change: { status: AppointmentStatus },
  keyed: Keyed,
) => api.patch<SalonAppointment>(path('appointments', id), change, keyed)

/**
 * `invoiceId` may be null or absent in the reply, so check it before opening a bill. A sitting
 * saved without one can be billed later by its `id` through `salonBillSitting`.
 */
export const salonVisit = (visit: NewVisit, keyed: Keyed) =>
  api.post<{ id: string; invoiceId?: string | null }>('/salon/sittings', visit, keyed)

/**
 * `note` must be given each time, with null for no note, whereas `stylists` may be left out. The
 * stylists carry no service ids: position alone ties a name to its service, so sorting or
 * filtering the list would credit the wrong person.
 */
export const salonSaveSitting = (
  id: string,
  /** Who did each service, in their order; left out where nobody else is named. */
  visit: { note: string | null; stylists?: readonly string[] },
  keyed: Keyed,
) => api.patch<{ id: string }>(path('sittings', id), visit, keyed)

/**
 * The body is empty because the id in the path says which sitting to bill; a caller with unsaved
 * changes has to send them with `salonSaveSitting` first.
 */
export const salonBillSitting = (id: string, keyed: Keyed) =>
  api.post<{ invoiceId: string }>(path('sittings', id, '/bill'), {}, keyed)

/**
 * The reply brings its own `today` beside the items, so a screen can compare dates with that day
 * and not with the clock of the device.
 */
export const salonTouchUps = (ahead = 7) =>
  api.get<{ today: string; items: TouchUpDue[] }>(`/salon/clients/due?ahead=${ahead}`)

/**
 * `salonClients('asha', 2)` asks for `/salon/clients?search=asha&page=2`, while an empty search on
 * page 1 asks for the bare path. Pages count from 1, and a page of 1 or less is left out of the
 * query.
 */
export const salonClients = (search: string, page = 1) => {
  // Spreading an empty string or `false` adds no keys, so unused filters vanish instead of being
  // sent as empty values. `URLSearchParams` also escapes what the user typed.
  const query = new URLSearchParams({
    ...(search && { search }),
    ...(page > 1 && { page: String(page) }),
  }).toString()
  // The question mark is added only when there is something to put after it.
  return api.get<ListPage<SalonClientRow & { id: string }>>(
    query ? `/salon/clients?${query}` : '/salon/clients',
  )
}

/**
 * A client is addressed by the contact's id; there is no separate id for the salon record.
 */
export const salonClient = (contactId: string) =>
  api.get<SalonClientRecord>(path('clients', contactId))

/**
 * Writes to the same path that `salonClient` reads and answers with the same type, so the reply
 * can take the place of the loaded record without a second read.
 */
export const salonSaveClient = (contactId: string, file: SalonClientFile, keyed: Keyed) =>
  api.put<SalonClientRecord>(path('clients', contactId), file, keyed)

export const salonSetup = () => api.get<SalonSetup>('/salon/setup')

/**
 * Only `name` and `discountBps` are required; the other fields of a tier may be left out.
 */
export const salonSaveTier = (
  tier: Pick<MemberTier, 'name' | 'discountBps'> & Partial<MemberTier>,
  keyed: Keyed,
) => api.post<MemberTier>('/salon/tiers', tier, keyed)

/**
 * The list is wrapped as `{ rates }` and sent as given. Nothing here merges it with the rates
 * already stored, so include the ones that should stay.
 */
export const salonSaveRates = (serviceId: string, rates: readonly VariantRate[], keyed: Keyed) =>
  api.put<{ id: string }>(path('services', serviceId, '/rates'), { rates }, keyed)

/**
 * Both parts travel together: to change only the products used, send the current `touchUpDays`
 * along as well. Null stands for no number of days.
 */
export const salonSaveServiceSetup = (
  serviceId: string,
  setup: { touchUpDays: number | null; usage: readonly ProductUsage[] },
  keyed: Keyed,
) => api.put<{ id: string }>(path('services', serviceId, '/setup'), setup, keyed)

interface PassQuery {
  /**
   * May be handed over as an explicit `undefined`, for instance from a filter with no kind chosen.
   * Under `exactOptionalPropertyTypes` the other two can only be left out.
   */
  kind?: PassKind | undefined
  status?: 'open' | 'all'
  code?: string
}

/**
 * Empty filters are dropped: `{ kind: undefined, status: 'open' }` gives
 * `/salon/passes?status=open`, and `{}` gives the bare path. The argument itself is required,
 * because it is destructured at once.
 */
export const salonPasses = ({ kind, status, code }: PassQuery) => {
  const query = new URLSearchParams({
    ...(kind && { kind }),
    ...(status && { status }),
    ...(code && { code }),
  }).toString()
  return api.get<{ items: SalonPass[] }>(query ? `/salon/passes?${query}` : '/salon/passes')
}

interface NewPackage {
  contactId: string
  name: string
  serviceItemId: string
  sessions: number
  /**
   * In paise, so ₹1,500 is 150000.
   */
  pricePaise: number
  validDays?: number
}

/**
 * `invoiceId` can be null, so the sale may succeed with no bill to open.
 */
export const salonSellPackage = (sold: NewPackage, keyed: Keyed) =>
  api.post<{ id: string; invoiceId: string | null }>('/salon/passes/package', sold, keyed)

/**
 * Shared by the wallet top-up and the voucher sale, which send the same body and differ only in
 * their path. A field added here reaches both.
 */
interface MoneyIn {
  contactId?: string
  holderName?: string
  /**
   * In paise, like `pricePaise`: ₹500 is 50000.
   */
  amountPaise: number
  source: AdvanceSource
  validTill?: string
}

export const salonTopUp = (money: MoneyIn, keyed: Keyed) =>
  api.post<SalonPass>('/salon/passes/wallet', money, keyed)

export const salonSellVoucher = (money: MoneyIn, keyed: Keyed) =>
  api.post<SalonPass>('/salon/passes/voucher', money, keyed)

/**
 * A use either names the invoice it belongs to or stands by itself with an optional note.
 * `confirmDuplicate` exists only in the second form, and an empty object is a valid use of that
 * form.
 */
export const salonUsePass = (
  id: string,
  use: { invoiceId: string } | { note?: string; confirmDuplicate?: boolean },
  keyed: Keyed,
) => api.post<SalonPass>(path('passes', id, '/use'), use, keyed)

/**
 * Takes two ids, the pass and the one use of it to undo. `path` escapes only the first, so `useId`
 * is escaped here.
 */
export const salonUndoUse = (id: string, useId: string, keyed: Keyed) =>
  api.post<SalonPass>(path('passes', id, `/uses/${encodeURIComponent(useId)}/undo`), {}, keyed)

/**
 * The reason is a required argument, but an empty string is not stopped here.
 */
export const salonCancelPass = (id: string, reason: string, keyed: Keyed) =>
  api.post<SalonPass>(path('passes', id, '/cancel'), { reason }, keyed)

/** What is left of a wallet or a voucher, or a part of it. */
export const salonGiveBack = (id: string, back: MoneyBack, keyed: Keyed) =>
  api.post<SalonPass>(path('passes', id, '/give-back'), back, keyed)

/**
 * Either end may be an empty string and is then left out of the query, which leaves that end of
 * the range open to the server.
 */
export const salonReport = (from: string, to: string) => {
  const query = new URLSearchParams({ ...(from && { from }), ...(to && { to }) })
  // The template turns the `URLSearchParams` into text. With both ends empty the address ends in a
  // bare question mark, which is simply an empty query.
  return api.get<SalonReport>(`/salon/report?${query}`)
}

export interface OpenBill {
  id: string
  invoiceNumber: string
  invoiceDate: string
  /** Without what the client has paid on account. */
  askedPaise: number
}

/**
 * Reads the general invoice list, not a salon path: issued, unpaid bills of one contact. It makes
 * a single request with a limit of 50 and follows no further pages, so the result is not a full
 * list for a client with more open bills than that.
 */
export const salonOpenBills = async (contactId: string): Promise<OpenBill[]> => {
  const { items } = await api.get<{ items: OpenBill[] }>(
    `/invoices?contactId=${encodeURIComponent(contactId)}&status=ISSUED&unpaidOnly=true&limit=50`,
  )
  // A bill can be listed as unpaid and still ask for nothing once money paid on account is taken
  // off. Those are dropped here, after the limit, so fewer than 50 may remain.
  return items.filter(({ askedPaise }) => askedPaise > 0)
}
