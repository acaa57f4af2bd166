import { dayDigits } from '#/billing/dayDigits'
import { formatPaise } from '#/billing/units'
import { trimQty } from '#/documents/rules/savedLine'
import type { Shop } from '../../frame/shop'
import { deskSlip } from '../papers/deskSlip'
import { grinding, sentGrinding } from './grinding'
import { sentSlip, slips } from './slips'

const kg = (weight: string | null | undefined) => (weight ? `${trimQty(weight)} kg` : null)

export function slipPaper(shop: Shop, id: string): Response {
  const slip = sentSlip(shop, slips(shop).get(id))
  return deskSlip(shop, `Weighbridge slip ${slip.number}`, [
    ['Vehicle', slip.vehicleNo],
    [slip.direction === 'IN' ? 'Coming in' : 'Going out', slip.material],
    ['Party', slip.partyName ?? null],
    ['Date', dayDigits(slip.weighedOn)],
    ['Loaded weight', kg(slip.grossKg)],
    ['Empty weight', kg(slip.tareKg)],
    ['Net weight', kg(slip.netKg)],
    ['Quintals', slip.quintals ?? null],
    ['Bags', slip.bags ? String(slip.bags) : null],
    ['Cancelled', slips(shop).get(id).cancelReason],
  ])
}

export function grindingPaper(shop: Shop, id: string): Response {
  const job = sentGrinding(shop, grinding(shop).get(id))
  return deskSlip(shop, `Grinding ${job.number}`, [
    ['Customer', job.customerName],
    ['Grain', job.grain],
    ['Received on', dayDigits(job.receivedOn)],
    ['Ready by', job.dueOn ? dayDigits(job.dueOn) : null],
    ['Received', kg(job.receivedKg)],
    ['Given back', kg(job.returnedKg)],
    ['Fee per kg', formatPaise(job.ratePerKgPaise)],
    ['Fee, without GST', formatPaise(job.feePaise)],
    ['Cancelled', grinding(shop).get(id).cancelReason],
  ])
}
