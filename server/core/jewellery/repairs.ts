/*
 * Keeps the tickets of customers' pieces that are in for work, and takes each from RECEIVED to
 * DELIVERED or CANCELLED together with its advances and its bill. Changes of status go through
 * moveRepair, which checks them against FROM. Until there is a bill, what is owed is the charge
 * plus GST less the advances; from then on it is read from the bill. Billing needs a contact on
 * the ticket, so one is saved there first.
 */
import { indiaDay } from '#/billing/indiaDay'
import { mgToGrams } from '#/billing/jewelleryPrice'
import { timesOver } from '#/billing/rounding'
import type {
  MoneyMode,
  RepairKind,
  RepairTicket as SentTicket,
} from '#/desks/jewellery/repairs/client'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { chargesGst } from '../bills/chargesGst'
import { placeOfWork } from '../bills/placeOfWork'
import { customerNamed } from '../parties/customerNamed'
import { askedBill } from '../deskBills/askedBill'
import { DeskBills } from '../deskBills/DeskBills'
import { toPayUnbilled } from '../figures/toPayUnbilled'
import { toPayOfJob } from '../jobs/toPayOfJob'
import { advancesOf, paidInAdvance, takeAdvance } from '../orders/advances'
import { keepForBills } from '../orders/moneyForBills'
import { signedGrams } from './stockTakes'
import { tellPaidBefore } from '../purchases/paidBefore'

/** A customer's piece that is mended, polished or made to fit. */
export interface RepairTicket {
  number: string
  contactId: string | null
  customerName: string
  phone: string | null
  kind: RepairKind
  description: string
  metal: string | null
  weightInMg: number | null
  weightOutMg: number | null
  receivedOn: string
  promisedOn: string | null
  estimatePaise: number
  finalPaise: number | null
  status: SentTicket['status']
  cancelReason: string | null
  /** Missing where it was delivered while its bill was still written by hand. */
  invoiceId?: string | null
}

export const repairs = (shop: Shop): Records<RepairTicket> =>
  shop.records<RepairTicket>('jewelRepair', 'Repair ticket')

/**
 * In basis points: 1800 of 10,000 is 18%. The sum on the ticket, the bill line and the advance all
 * use it, so that they agree.
 */
const REPAIR_GST_BPS = 1800
const REPAIR_SAC = '998722'
const WORK: Readonly<Record<RepairKind, string>> = {
  REPAIR: 'Repair',
  POLISH: 'Polish',
  RESIZE: 'Resizing',
  OTHER: 'Work',
}

/**
 * This is about the piece and not the money: a DELIVERED ticket can still wait for its bill, which
 * is why toPayOfRepairs asks waitsForBill as well.
 */
export const isOver = ({ status }: Pick<RepairTicket, 'status'>): boolean =>
  status === 'DELIVERED' || status === 'CANCELLED'

/**
 * Only null falls back to the estimate. A final charge of 0 stands, and such a ticket never waits
 * for a bill.
 */
const chargeOf = ({ finalPaise, estimatePaise }: RepairTicket): number =>
  finalPaise ?? estimatePaise

/**
 * Both callers save the result on the ticket, so a customer known by name and phone is settled
 * once, and advance and bill go to the same contact.
 */
const customerOf = (shop: Shop, { contactId, customerName: name, phone }: RepairTicket): string =>
  contactId ?? customerNamed(shop, { name, phone })

export const repairBills = new DeskBills<RepairTicket>({
  origin: 'JEWEL_REPAIR',
  // The slip has said what it comes to.
  isExact: true,
  records: repairs,
  nameOf: ({ number }) => number,
  placeOf: placeOfWork,
  // Only the first ticket is read, as billRepair hands over one at a time. It must have its
  // contactId by then. The price is before tax: a charge of 1,000 comes to 1,180 where the shop
  // charges GST.
  write(_shop, [ticket]) {
    const { contactId, kind, description, number } = ticket
    return {
      contactId,
      lines: [
        {
          description: `${WORK[kind]}: ${description}, ${number}`,
          hsnCode: REPAIR_SAC,
          gstRateBps: REPAIR_GST_BPS,
          quantity: '1',
          unitPricePaise: chargeOf(ticket),
          priceIncludesTax: false,
        },
      ],
    }
  },
})

// Kind and sourceId are the same as takeRepairAdvance writes. They tie the advances of a ticket to
// the bill its work is on, so change them in both places or in neither.
keepForBills({
  kind: 'jewellery-order',
  sourcesOf: (shop, bill) =>
    repairBills
      .recordsOn(shop, bill)
      .map(({ id, number }) => ({ sourceId: id, sourceNumber: number })),
  atIssue: true,
})

/** It is ready or back with its customer, and charged for: nobody has billed it yet. */
const waitsForBill = (ticket: RepairTicket): boolean =>
  (ticket.status === 'DELIVERED' ? ticket.invoiceId === null : ticket.status === 'READY') &&
  !ticket.invoiceId &&
  chargeOf(ticket) > 0

/** What a ticket comes to, before anybody has billed it. */
function sumsOf(shop: Shop, ticket: Saved<RepairTicket>, advances = advancesOf(shop, ticket.id)) {
  // A charge of 50,000 paise with GST of 9,000 makes 59,000; after an advance of 20,000, 39,000 is
  // left. leftPaise falls below zero when the advances exceed the total.
  const chargePaise = chargeOf(ticket)
  const gstPaise = chargesGst(shop) ? timesOver(chargePaise, REPAIR_GST_BPS, 10_000) : 0
  const totalPaise = chargePaise + gstPaise
  return { gstPaise, totalPaise, leftPaise: totalPaise - paidInAdvance(advances) }
}

/** What is still to pay of a ticket without a bill. A list asks once. */
export const toPayOfRepairs = ({ whole: shop }: Shop): ReturnType<typeof toPayUnbilled> =>
  toPayUnbilled(shop, (contactId) =>
    repairs(shop)
      .list({ where: { contactId, invoiceId: null } })
      .filter((ticket) => !isOver(ticket) || waitsForBill(ticket))
      .map((ticket) => ({ id: ticket.id, paise: Math.max(0, sumsOf(shop, ticket).leftPaise) })),
  )

export function sentRepair(
  shop: Shop,
  ticket: Saved<RepairTicket>,
  toPay = toPayOfRepairs(shop),
): SentTicket {
  const { id, number, customerName, phone, kind, description, status, invoiceId = null } = ticket
  const { weightInMg, weightOutMg, receivedOn, promisedOn, estimatePaise, finalPaise } = ticket
  const advances = advancesOf(shop, id)
  const advancePaise = paidInAdvance(advances)
  const { gstPaise, totalPaise, leftPaise } = sumsOf(shop, ticket, advances)
  const bill = askedBill(repairBills.billOf(shop, ticket))
  // A ticket that is cancelled, has no contact or has nothing left to pay shows leftPaise as it
  // is, even below zero. The others ask toPay, which looks at the customer's unbilled tickets
  // together.
  const toPayPaise = (): number =>
    ticket.contactId && status !== 'CANCELLED' && leftPaise > 0
      ? toPay(ticket.contactId, { id, paise: leftPaise })
      : leftPaise
  const balanceDuePaise = bill ? toPayOfJob(shop, id, bill, advances) : toPayPaise()
  // The promised day itself is not overdue yet, only the day after it. The weight difference is
  // out less in, so 10,200 mg in and 10,150 out give -50, and it is null until both weights are
  // there.
  return {
    id,
    number,
    customerName,
    phone,
    cancelReason: ticket.cancelReason,
    kind,
    description,
    metal: ticket.metal,
    status,
    overdue: !isOver(ticket) && promisedOn !== null && promisedOn < indiaDay(shop.db.now()),
    weightInGrams: weightInMg === null ? null : mgToGrams(weightInMg),
    weightOutGrams: weightOutMg === null ? null : mgToGrams(weightOutMg),
    weightDiffGrams:
      weightInMg === null || weightOutMg === null ? null : signedGrams(weightOutMg - weightInMg),
    receivedOn,
    promisedOn,
    estimatePaise,
    finalPaise,
    advancePaise,
    advances,
    gst: { gstPaise, totalPaise, balanceDuePaise },
    invoiceId,
    waitsForBill: waitsForBill(ticket),
  }
}

/** It stays the customer's, and waits for the bill of the work. */
export function takeRepairAdvance(
  shop: Shop,
  ticket: Saved<RepairTicket>,
  { amountPaise, source }: { amountPaise: number; source: MoneyMode },
): void {
  const { id: sourceId, number: reference } = ticket
  const contactId = customerOf(shop, ticket)
  // Saved on the ticket too, because toPayOfRepairs finds tickets by their contactId.
  repairs(shop).change(sourceId, { contactId })
  takeAdvance(
    shop,
    { kind: 'jewellery-order', sourceId, reference, contactId, amountPaise, source },
    { kind: 'SERVICES', gstRateBps: REPAIR_GST_BPS, intraState: true, reviewText: null },
  )
}

/**
 * For each status, those it can be reached from. WORKING may be skipped, only a READY piece is
 * delivered, and nothing leads back to RECEIVED or out of DELIVERED and CANCELLED.
 */
const FROM: Readonly<Record<SentTicket['status'], readonly SentTicket['status'][]>> = {
  RECEIVED: [],
  WORKING: ['RECEIVED'],
  READY: ['RECEIVED', 'WORKING'],
  DELIVERED: ['READY'],
  CANCELLED: ['RECEIVED', 'WORKING', 'READY'],
}

export function moveRepair(
  shop: Shop,
  ticket: Saved<RepairTicket>,
  changes: Partial<RepairTicket> & Pick<RepairTicket, 'status'>,
): Saved<RepairTicket> {
  // Asking for the status it already has does nothing, and the other fields in changes are not
  // saved either.
  if (ticket.status === changes.status) return ticket
  if (!FROM[changes.status].includes(ticket.status)) {
    refuse(409, 'TICKET_MOVED', 'This ticket was moved meanwhile. Look at it again.')
  }
  tellPaidBefore(shop, ticket.contactId)
  return repairs(shop).change(ticket.id, changes)
}

/**
 * Its work goes onto a draft bill, so that it can be paid before the piece goes back. Pressed again after that bill was
 * cancelled, it makes a new one.
 */
export function billRepair(shop: Shop, ticket: Saved<RepairTicket>): Saved<RepairTicket> {
  // A ticket that is billed, free of charge or not ready yet comes back untouched, so a second
  // press makes no second bill.
  if (!waitsForBill(ticket)) return ticket
  // This has to come before make, since write takes the contactId of the bill from the ticket.
  repairs(shop).change(ticket.id, { contactId: customerOf(shop, ticket) })
  repairBills.make(shop, [ticket.id])
  return repairs(shop).get(ticket.id)
}

/** The piece goes back, and its work onto a bill, unless it is on one. */
export function deliverRepair(shop: Shop, ticket: Saved<RepairTicket>): Saved<RepairTicket> {
  // A missing invoiceId becomes null as the piece is delivered. waitsForBill takes a DELIVERED
  // ticket without the field for one billed by hand, so left missing, this one would get no bill.
  // A ticket that was DELIVERED before is passed on as it stands, and keeps that meaning.
  const { status, invoiceId = null } = ticket
  const isBack = status === 'DELIVERED'
  return billRepair(
    shop,
    isBack ? ticket : moveRepair(shop, ticket, { status: 'DELIVERED', invoiceId }),
  )
}

export function cancelRepair(
  shop: Shop,
  ticket: Saved<RepairTicket>,
  cancelReason: string,
): Saved<RepairTicket> {
  repairBills.takeOff(shop, ticket, cancelReason)
  // Read afresh, because the caller's ticket dates from before its work was taken off the bill.
  return moveRepair(shop, repairs(shop).get(ticket.id), { status: 'CANCELLED', cancelReason })
}
