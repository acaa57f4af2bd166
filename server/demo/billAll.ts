/*
 * Presses the billing requests for a demo shop's open work and collects the draft bills that come
 * of it. Two tables hold the requests by kind: BILLED for records that wait for a bill, WITH_BILL
 * for those that are billed as they are made. For the first, billAll reads the invoice's id from
 * the answer; for the second, it compares the shop's drafts before and after. The caller supplies
 * `press`, which sends a request and returns its answer.
 */
import { deepEqual } from 'node:assert/strict'
import { bills } from '../core/bills/bills'
import type { Kind } from '../frame/kinds'
import type { Shop } from '../frame/shop'
import type { Answered } from '../frame/testServer'

/** What asking for its bill takes of a record. */
interface Work {
  /**
   * One shape for all kinds: a record has only some of these fields, and each entry of BILLED
   * reads those that its own kind has.
   */
  id: string
  contractId: string
  planId: string
  month: string
  contactId: string
  saleDate: string
}

export type Request = [path: string, body?: object]

type Press = <Answer>(request: Request) => Promise<Answered<Answer>>

/** A year’s end, on which all of it can be billed. */
export const DAY = '2027-03-31'
/**
 * The last part of an address, which billAll also looks for to find the work that can take an
 * advance.
 */
export const CONVERT = 'convert-to-invoice'

/** How each kind of work is billed: what has to come first, and last the bill. */
const BILLED: Partial<Record<Kind, (work: Work, customer: string) => Request[]>> = {
  amcContract: ({ id }) => [[`/amc/contracts/${id}/bill`]],
  // The visit has to be marked as done first; the bill is then asked of its plan, not of the
  // visit.
  careVisit: ({ id, planId }, contactId) => [
    [`/care/visits/${id}/complete`, { status: 'DONE', doneOn: DAY }],
    [`/care/plans/${planId}/bill`, { visitIds: [id], contactId }],
  ],
  consignmentNote: ({ id }) => [['/consignment-notes/freight-bill', { ids: [id] }]],
  courierParcel: ({ id }) => [['/courier/bill', { ids: [id] }]],
  deliveryChallan: ({ id }) => [[`/delivery-challans/${id}/convert-to-invoice`]],
  diamondJob: ({ id }) => [['/diamonds/bill', { jobIds: [id] }]],
  diamondSale: ({ id }) => [['/diamonds/bill', { saleIds: [id] }]],
  jobOrder: ({ id }) => [[`/job-orders/${id}/convert-to-invoice`]],
  labOrder: ({ id }, contactId) => [[`/lab/orders/${id}/bill`, { contactId }]],
  laundryBag: ({ id }) => [
    [`/laundry/tickets/${id}/status`, { status: 'DELIVERED' }],
    ['/laundry/bill', { ids: [id] }],
  ],
  // Billed by buyer and day and not by id, so the request is the same for all sales of one buyer
  // on one day.
  mandiSale: ({ contactId, saleDate: day }) => [['/mandi/buyer-bills', { contactId, day }]],
  manpowerMonth: ({ contractId, month }) => [['/manpower/bill', { contractId, month }]],
  raBill: ({ id }) => [[`/contract-ra-bills/${id}/invoice`]],
  realtyStage: ({ id }) => [[`/realty/stages/${id}/bill`]],
  rental: ({ id }) => [[`/rentals/${id}/convert-to-invoice`]],
  roomStay: ({ id }) => [[`/room-stays/${id}/convert-to-invoice`]],
  salesOrder: ({ id }) => [[`/sales-orders/${id}/convert-to-invoice`]],
  storeOrder: ({ id }) => [[`/sales-orders/store/${id}/convert-to-invoice`]],
  travelBooking: ({ id }) => [[`/travel/bookings/${id}/bill`]],
}

/** Records that come with their bill: what is pressed for it in a shop that has such work. */
const WITH_BILL: Partial<Record<Kind, (shop: Shop, customer: string) => Request[]>> = {
  // The month is cut from DAY: '2027-03-31' gives '2027-03'. A shop without subscriptions is asked
  // for nothing.
  deliveryMonth: (shop) =>
    shop.records('deliverySubscription').count() > 0
      ? [['/delivery/month-bills', { month: DAY.slice(0, 7), billDate: DAY }]]
      : [],
  enrolmentFee: (shop) =>
    shop
      .records('enrolment')
      .list()
      .map(({ id }) => [
        `/enrolments/${id}/extra-fee`,
        { description: 'Late fee', amountPaise: 59_00 },
      ]),
  // The pack is sold only where passes exist already. Its service is whichever item comes first.
  salonPass: (shop, contactId) => {
    const serviceItemId = shop.records('serviceItem').first({})?.id
    const pack = { contactId, serviceItemId, name: 'Hair spa', sessions: 5, pricePaise: 4_130_00 }
    return shop.records('salonPass').count() > 0 ? [['/salon/passes/package', pack]] : []
  },
  storageRent: (shop) =>
    shop
      .records('storageLot')
      .list()
      .map(({ id }) => [`/warehouse/lots/${id}/bill`, { basis: 'SEASON_END' }]),
}

/**
 * Object.keys gives plain strings, hence the cast; the keys of both tables are typed as kinds.
 */
export const KINDS = [...Object.keys(BILLED), ...Object.keys(WITH_BILL)] as Kind[]

const draftsOf = (shop: Shop): string[] =>
  bills(shop)
    .list({ where: { status: 'DRAFT' } })
    .map(({ id }) => id)

/** The draft bills of all open work of a demo shop, each with the address that made it; `billed` gets its kinds. */
export async function billAll(
  { shop, press }: { shop: Shop; press: Press },
  billed = new Set<string>(),
): Promise<Map<string, string>> {
  // Stays empty in a shop without a customer; only some kinds of work use it.
  const customer = shop.records<{ type: string }>('contact').first({ type: 'CUSTOMER' })?.id ?? ''
  const drafts = new Map<string, string>()
  for (const [kind, requests] of Object.entries(BILLED)) {
    const works = shop.records<Work & { invoiceId: string | null }>(kind as Kind)
    // The list is taken before anything is pressed, but each record is read again by get just
    // before its requests are made.
    for (const { id } of works.list({ where: { invoiceId: null } })) {
      const steps = requests(works.get(id), customer)
      // All but the last step prepare the work; their answers are not looked at, and only the
      // bill's own answer decides.
      for (const step of steps.slice(0, -1)) await press(step)
      const bill = steps.at(-1)!
      // Most of them take money before there is a bill.
      if (bill[0].endsWith(CONVERT)) {
        // '/rentals/7/convert-to-invoice' becomes '/rentals/7/advance', and 33.33 rupees are paid
        // there before the bill is made.
        await press([bill[0].replace(CONVERT, 'advance'), { amountPaise: 33_33, source: 'UPI' }])
      }
      // Work whose bill is refused is passed over, and its kind isn't added to `billed` on its
      // account.
      const { data, error } = await press<{ invoiceId: string }>(bill)
      if (error) continue
      // Pressed again, it makes no other.
      deepEqual((await press(bill)).data, data)
      // Keyed by invoice, so two works that end up on one bill leave a single entry.
      drafts.set(data.invoiceId, bill[0])
      billed.add(kind)
    }
  }
  for (const [kind, requests] of Object.entries(WITH_BILL)) {
    // Taken anew for each kind, so that drafts of the kinds before it don't count as made by this
    // one.
    const isThere = new Set(draftsOf(shop))
    for (const request of requests(shop, customer)) await press(request)
    const made = draftsOf(shop).filter((id) => !isThere.has(id))
    // The answers aren't read here, so the kind is stored where the loop above stores an address.
    for (const id of made) drafts.set(id, kind)
    if (made.length > 0) billed.add(kind)
  }
  return drafts
}
