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
import { customerNamed } from '../customerNamed'
import { advancesOf, paidInAdvance, takeAdvance } from '../orders/advances'
import { signedGrams } from './stockTakes'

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
}

export const repairs = (shop: Shop): Records<RepairTicket> =>
  shop.records<RepairTicket>('jewelRepair', 'Repair ticket')

const REPAIR_GST_BPS = 1800

export const isOver = ({ status }: Pick<RepairTicket, 'status'>): boolean =>
  status === 'DELIVERED' || status === 'CANCELLED'

export function sentRepair(shop: Shop, ticket: Saved<RepairTicket>): SentTicket {
  const { id, number, customerName, phone, kind, description, status } = ticket
  const { weightInMg, weightOutMg, receivedOn, promisedOn, estimatePaise, finalPaise } = ticket
  const advances = advancesOf(shop, id)
  const advancePaise = paidInAdvance(advances)
  const chargePaise = finalPaise ?? estimatePaise
  const gstPaise = chargesGst(shop) ? timesOver(chargePaise, REPAIR_GST_BPS, 10_000) : 0
  const totalPaise = chargePaise + gstPaise
  return {
    id,
    number,
    customerName,
    phone,
    cancelReason: ticket.cancelReason,
    kind,
    description,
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
    gst: { gstPaise, totalPaise, balanceDuePaise: totalPaise - advancePaise },
  }
}

/** It stays the customer's, and waits for the bill of the work. */
export function takeRepairAdvance(
  shop: Shop,
  ticket: Saved<RepairTicket>,
  { amountPaise, source }: { amountPaise: number; source: MoneyMode },
): void {
  const { id: sourceId, number: reference, customerName: name, phone } = ticket
  const contactId = ticket.contactId ?? customerNamed(shop, { name, phone })
  repairs(shop).change(sourceId, { contactId })
  takeAdvance(
    shop,
    { kind: 'jewellery-order', sourceId, reference, contactId, amountPaise, source },
    { kind: 'SERVICES', gstRateBps: REPAIR_GST_BPS, intraState: true, reviewText: null },
  )
}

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
  if (ticket.status === changes.status) return ticket
  if (!FROM[changes.status].includes(ticket.status)) {
    refuse(409, 'TICKET_MOVED', 'This ticket was moved meanwhile. Look at it again.')
  }
  return repairs(shop).change(ticket.id, changes)
}
