/*
 * Checks that members limited to their own records neither read nor change those of a colleague. A
 * shop is filled with a record of nearly every kind, all for one customer with a telling name and
 * phone number. Then people of every role but the owner, and of every access preset, join with the
 * scope `OWN` and ask the server's answers. An answer that holds the name or number, or a change
 * to a record that succeeds, goes on a list which has to stay empty.
 */
import { expect, test } from 'vitest'
import { ACCESS_PRESETS } from '#/settings/team/rules/accessPresets'
import type { Business } from '../core/business/business'
import { setRegistered } from '../core/business/registrations'
import { testShop } from '../demo/testShop'
import { chooseAccess } from '../frame/access'
import type { OwnKind } from '../frame/kinds'
import { routesOf } from '../frame/routes'
import { ROLES } from '../frame/shop'
import { AREAS } from './table'

/**
 * The shop's clock stands on this day, and the examples take their dates from it.
 */
const DAY = '2026-12-22'
/** A colleague's customer. Whoever sees only their own reads neither anywhere. */
const NAME = 'Ramila Zaveri'
/**
 * Looked for as plain text in whole answers, so it must not turn up in them for another reason,
 * and neither may the name.
 */
const PHONE = '9811122233'

/**
 * What the examples build on. The ids exist only once the shop has been filled, so they are handed
 * in rather than written down.
 */
interface Given {
  contactId: string
  lines: { productId: string; quantity: string; unitPricePaise: number }[]
  /** Where a record hangs on one of another kind, that one comes first in the table. */
  made: Partial<Record<OwnKind, string>>
  /**
   * A line of the issued invoice, which credit and debit notes have to point at.
   */
  lineId: string
  roomId: string
  feePlanId: string
  serviceItemId: string
  parcelId: string
}

/**
 * The table below is typed by kind, so a new kind does not compile until it has an example or is
 * named among the exceptions. Those are either made beforehand, as the contact and the invoice
 * are, or have none.
 */
type Example = (given: Given) => [path: string, body: object]

/** How a colleague makes one of each kind, with the customer's name in it where it has one. */
const EXAMPLES: Record<
  Exclude<
    OwnKind,
    'agentProposal' | 'contact' | 'invoice' | 'oldPayment' | 'roomGroup' | 'storeOrder'
  >,
  Example
> = {
  estimate: ({ contactId, lines }) => ['/estimates', { contactId, estimateDate: DAY, lines }],
  // The name goes into the free text as well: a leak would show even where an answer leaves the
  // contact out.
  amcContract: ({ contactId }) => [
    '/amc/contracts',
    {
      contactId,
      siteAddress: NAME,
      appliance: 'Lift',
      startOn: DAY,
      visitsPerYear: 1,
      amountPaise: 1_00,
      partsIncluded: true,
    },
  ],
  salesOrder: ({ contactId, lines }) => ['/sales-orders', { contactId, orderDate: DAY, lines }],
  deliveryChallan: ({ contactId, lines }) => [
    '/delivery-challans',
    { contactId, reason: 'JOB_WORK', lines },
  ],
  recurringPlan: ({ contactId, lines }) => [
    '/recurring/plans',
    { contactId, name: NAME, cycle: 'MONTHLY', nextRunAt: DAY, invoiceTemplate: { lines } },
  ],
  // Hangs on the invoice, which is in `made` before the first example runs.
  creditNote: ({ made, lineId }) => [
    '/credit-notes',
    {
      originalInvoiceId: made.invoice,
      reason: 'Damaged',
      lines: [{ originalInvoiceLineId: lineId, quantity: '1' }],
    },
  ],
  salesDebitNote: ({ made, lineId }) => [
    '/sales-debit-notes',
    {
      originalInvoiceId: made.invoice,
      reason: 'Rate',
      lines: [{ originalInvoiceLineId: lineId, additionalUnitPricePaise: 1_00 }],
    },
  ],
  workOrder: ({ contactId, lines }) => [
    '/manufacturing/work-orders',
    { contactId, productId: lines[0]?.productId, quantity: '1', notes: NAME },
  ],
  goodsLoad: ({ contactId, lines }) => [
    '/manufacturing/loads',
    {
      kind: 'TILES',
      contactId,
      loadedOn: DAY,
      notes: NAME,
      lines: [{ productId: lines[0]?.productId, quantity: '1' }],
    },
  ],
  payment: ({ contactId }) => [
    '/payments',
    { contactId, payerName: NAME, source: 'CHEQUE', reference: '100231', amountPaise: 1_00 },
  ],
  jobOrder: ({ contactId }) => [
    '/job-orders',
    { contactId, itemName: 'Scooter', problem: `${NAME} says that it pulls` },
  ],
  // Carries name and phone as typed in, without a contact id, so hiding the contact alone would
  // not hide this record.
  vehicleDeal: () => [
    '/vehicle-deals',
    { customerName: NAME, customerPhone: PHONE, bookedOn: DAY },
  ],
  vehicleEnquiry: () => [
    '/vehicle-enquiries',
    { name: NAME, phone: PHONE, source: 'WALK_IN', enquiredOn: DAY },
  ],
  // Has no text with the name in it. A leak shows here only if an answer adds the contact's name,
  // or if a change goes through.
  approvalMemo: ({ contactId }) => [
    '/jewellery/memos',
    { contactId, pieces: [{ description: 'Ring', netG: '4' }] },
  ],
  jewelRepair: ({ contactId }) => [
    '/jewellery/repairs',
    { contactId, customerName: NAME, phone: PHONE, kind: 'REPAIR', description: 'Ring' },
  ],
  goldScheme: ({ contactId }) => [
    '/jewellery/schemes',
    { contactId, monthlyRs: '1000', months: 11 },
  ],
  girviLoan: ({ contactId }) => [
    '/jewellery/girvi',
    {
      contactId,
      items: [{ description: 'Chain', metal: 'GOLD', purity: '22K', weightG: '10' }],
      principalRs: '1000',
      ratePctMonth: '1.5',
    },
  ],
  // Sells 1 of the parcel's 1,000 points. The parcel is in the address, so it has to exist
  // beforehand.
  diamondSale: ({ contactId, parcelId }) => [
    `/diamonds/parcels/${parcelId}/sell`,
    { contactId, points: 1, ratePerCaratPaise: 100_00, brokerName: 'Nilesh', brokerBps: 100 },
  ],
  diamondJob: ({ contactId }) => [
    '/diamonds/jobs',
    { contactId, process: 'Polish', points: 1, ratePerCaratPaise: 100_00 },
  ],
  // One contact is both sender and receiver. This entry must stay above the claim, which needs its
  // id.
  consignmentNote: ({ contactId }) => [
    '/consignment-notes',
    {
      lrDate: DAY,
      fromPlace: 'Anand',
      toPlace: 'Pune',
      consignorContactId: contactId,
      consigneeContactId: contactId,
      goodsDescription: 'Cement',
      freightPaise: 100_00,
      paymentBasis: 'TO_PAY',
      billTo: 'CONSIGNOR',
      gstPaidBy: 'CONSIGNOR',
    },
  ],
  // Reads the consignment note's id from `made`, which is filled in the order of this table.
  lrClaim: ({ made }) => [
    '/fleet/claims',
    {
      lrId: made.consignmentNote,
      kind: 'DAMAGE',
      claimant: 'CONSIGNOR',
      description: `${NAME} says so`,
      claimedPaise: 1_00,
      claimDate: DAY,
    },
  ],
  warrantyClaim: ({ lines }) => [
    '/auto/claims',
    { serialNo: 'B-1', productId: lines[0]?.productId, customerName: NAME },
  ],
  enrolment: ({ contactId, feePlanId }) => [
    '/enrolments',
    { contactId, feePlanId, startOn: DAY, notes: NAME },
  ],
  roomStay: ({ contactId, roomId }) => [
    '/room-stays',
    { contactId, roomId, guests: 1, checkInOn: DAY, checkOutOn: DAY },
  ],
  travelBooking: ({ contactId }) => [
    '/travel/bookings',
    {
      contactId,
      customerName: NAME,
      kind: 'BUS',
      description: 'Anand',
      passengers: 1,
      farePaise: 1_00,
      serviceFeePaise: 0,
      commissionPaise: 0,
      passThrough: false,
    },
  ],
  contractProject: ({ contactId }) => [
    '/contract-projects',
    { contactId, name: `${NAME}, Anand`, contractValuePaise: 100_00, startOn: DAY },
  ],
  // The times carry the Indian offset: 10:00 is 04:30 UTC and 18:00 is 12:30 UTC, so at the shop's
  // 06:00 UTC the rental is running.
  rental: ({ contactId, serviceItemId }) => [
    '/rentals',
    {
      contactId,
      rateBasis: 'DAY',
      graceHours: 0,
      outAt: `${DAY}T10:00:00+05:30`,
      dueBackAt: `${DAY}T18:00:00+05:30`,
      lines: [{ serviceItemId, quantity: '1' }],
      siteAddress: `${NAME}, Anand`,
    },
  ],
  emptiesMove: ({ contactId }) => [
    '/empties/moves',
    {
      contactId,
      kind: 'GIVE',
      containerName: 'Cylinder',
      qty: 1,
      depositPaise: 1_00,
      onDate: DAY,
    },
  ],
  bale: ({ contactId }) => [
    '/garments/wholesale/bales',
    {
      contactId,
      notes: NAME,
      lines: [{ description: 'Kurta', quantity: '12', unit: 'PCS' }],
    },
  ],
  // Like the vehicle deals, known only by the name and phone written on it.
  pickup: () => [
    '/fleet/pickups',
    {
      source: 'PHONE',
      contactName: NAME,
      contactPhone: PHONE,
      fromPlace: 'Anand',
      toPlace: 'Pune',
      goodsDescription: 'Cement',
    },
  ],
}

/**
 * Fills the shop as the colleague would and gives the server together with the ids of all that was
 * made.
 */
async function colleaguesShop() {
  const server = testShop('kirana', `${DAY}T06:00:00Z`)
  const { shop, make, send } = server
  // No module is hidden, so that records of all trades can be made in one grocer's shop.
  shop.records<Business>('business').change(shop.id, { hiddenModules: [] })
  const contactId = (await make('/contacts', { displayName: NAME, phone: PHONE })).id
  const soap = { name: 'Soap', hsnCode: '3401', defaultGstRateBps: 0 }
  const productId = (await make('/products', soap)).id
  const lines = [{ productId, quantity: '1', unitPricePaise: 100_00 }]
  const bill = { contactId, invoiceDate: `${DAY}T05:00:00Z`, lines }
  const invoice = (await make('/invoices', bill)).id
  await make(`/invoices/${invoice}/issue`, {})
  // Read back after issuing to learn the id of the line.
  const issued = await send<{ lines: { id: string }[] }>(`GET /invoices/${invoice}`)
  // Starts with the two kinds that others hang on. The loop below adds the rest, and all of them
  // are tried later.
  const made: Given['made'] = { contact: contactId, invoice }
  const night = { name: 'Room', sacCode: '996311', sellingPricePaise: 900_00 }
  const serviceItemId = (await make('/service-items', night)).id
  const roomId = (await make('/rooms', { number: '7', serviceItemId, maxGuests: 2 })).id
  const feePlanId = (
    await make('/fee-plans', {
      name: 'Monthly',
      section: 'gym',
      serviceItemId,
      pricePaise: 900_00,
      cycle: 'MONTHLY',
    })
  ).id
  // Comes before the loop, which makes a loan of this sort.
  setRegistered(shop, 'girvi')
  const parcel = { kind: 'ROUGH', points: 1000, receivedOn: DAY }
  const given = {
    contactId,
    lines,
    made,
    lineId: issued.data.lines[0]!.id,
    roomId,
    serviceItemId,
    feePlanId,
    parcelId: (await make('/diamonds/parcels', parcel)).id,
  }
  // One after another, not at once: a later example may need the id of an earlier one.
  for (const [kind, example] of Object.entries(EXAMPLES)) {
    made[kind as OwnKind] = (await make(...example(given))).id
  }
  return { ...server, ids: Object.values(made) }
}

/**
 * Drops the routes open to anybody and takes off the prefix, as `send` is given addresses without
 * it.
 */
const ROUTES = routesOf(AREAS).flatMap(({ open, method, path }) =>
  open ? [] : [{ method, path: path.replace('/api/v1', ''), hasId: path.includes('{') }],
)

test('who sees only their own reads and changes nothing of a colleague’s, whatever their job', async () => {
  const { shop, join, ids } = await colleaguesShop()
  const told: string[] = []
  // The owner is left out of the roles. A bare role brings no boxes of its own, while a preset
  // brings those it stands for.
  const people = [
    ...ROLES.filter((role) => role !== 'owner').map((role) => ({ name: role, role })),
    ...ACCESS_PRESETS.map(({ id, role, boxes }) => ({ name: id, role, boxes })),
  ]
  for (const { name, role, ...access } of people) {
    const { id: member, send } = join(shop, role, `own-${name}`)
    // The scope comes last, so nothing in `access` can override it. It is set before the first
    // request, and the new member has made none of the records.
    chooseAccess(shop, member, { ...access, recordScope: 'OWN' })
    for (const { method, path, hasId } of ROUTES) {
      // An admin has every box: what he is not answered, nobody is.
      if (hasId ? name !== 'admin' : method !== 'GET') continue
      // An address does not say which kind of record it takes, so each is tried with the ids of
      // all. An address without an id is asked once.
      for (const id of hasId ? ids : ['']) {
        // Puts the same id in every placeholder: `/messaging/parties/{contactId}` becomes
        // `/messaging/parties/` and the id.
        const at = path.replace(/\{\w+\}/g, id)
        const { status, data } = await send(`${method} ${at}`, method === 'GET' ? undefined : {})
        const text = JSON.stringify(data ?? null)
        // A change that answers 200 counts even if it says nothing of the customer.
        const isDone = hasId && method !== 'GET' && status === 200
        if (isDone || text.includes(NAME) || text.includes(PHONE)) {
          // Collected rather than thrown, so that one run names all the leaks with who asked and
          // what.
          told.push(`${name}: ${method} ${at}`)
        }
      }
    }
  }
  expect(told).toEqual([])
})
