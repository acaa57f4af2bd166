/*
 * Lays out a weighbridge slip or a grinding job as label and value rows for deskSlip to print.
 * Both papers start from the same sent form that the desk gets, so weights, fee and net are not
 * worked out again here. Values that are lacking are handed on as null.
 */
import type { PaperLanguage } from '#/i18n/languageOf'
import { dayDigits } from '#/billing/dayDigits'
import { formatPaise } from '#/billing/units'
import { trimQty } from '#/documents/rules/savedLine'
import type { Shop } from '../../frame/shop'
import { deskSlip } from '../papers/deskSlip'
import { grinding, sentGrinding } from './grinding'
import { sentSlip, slips } from './slips'

/**
 * Null, undefined and an empty text all give null, so no unit stands without a weight.
 */
const kg = (weight: string | null | undefined) => (weight ? `${trimQty(weight)} kg` : null)

/**
 * The reason for cancelling is read from the record itself, since the sent slip has only the
 * status. A bag count of zero is passed as null.
 */
export function slipPaper(shop: Shop, id: string, { tr, trf }: PaperLanguage): Response {
  const slip = sentSlip(shop, slips(shop).get(id))
  return deskSlip(shop, trf('Weighbridge slip {0}', slip.number), [
    [tr('Vehicle'), slip.vehicleNo],
    [slip.direction === 'IN' ? tr('Goods coming in') : tr('Goods going out'), slip.material],
    [tr('Party'), slip.partyName ?? null],
    [tr('Date'), dayDigits(slip.weighedOn)],
    [tr('Loaded weight'), kg(slip.grossKg)],
    [tr('Empty weight'), kg(slip.tareKg)],
    [tr('Net weight'), kg(slip.netKg)],
    [tr('Quintals'), slip.quintals ?? null],
    [tr('Bags'), slip.bags ? String(slip.bags) : null],
    [tr('Cancelled'), slips(shop).get(id).cancelReason],
  ])
}

/**
 * The fee is printed even when it is zero, while a missing due day or returned weight becomes
 * null.
 */
export function grindingPaper(shop: Shop, id: string, { tr, trf }: PaperLanguage): Response {
  const job = sentGrinding(shop, grinding(shop).get(id))
  return deskSlip(shop, trf('Grinding {0}', job.number), [
    [tr('Customer'), job.customerName],
    [tr('Grain'), job.grain],
    [tr('Received on'), dayDigits(job.receivedOn)],
    [tr('Ready by'), job.dueOn ? dayDigits(job.dueOn) : null],
    [tr('Weight received'), kg(job.receivedKg)],
    [tr('Weight given back'), kg(job.returnedKg)],
    [tr('Fee per kg'), formatPaise(job.ratePerKgPaise)],
    [tr('Fee, without GST'), formatPaise(job.feePaise)],
    [tr('Cancelled'), grinding(shop).get(id).cancelReason],
  ])
}
