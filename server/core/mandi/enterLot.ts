/*
 * Takes a typed lot into the records, as a new lot or as a change to one of which nothing is sold.
 * Both ways lead through checked, which settles the unit and the net weight, refuses what does not
 * fit and turns the typed weights into whole numbers. The lot number, the day of arrival and the
 * fields on settling, return and carrying on are set by enterLot alone.
 */
import { z } from 'zod'
import { moistureProblem, sampleCutProblem } from '#/desks/mandi/rules/lotChecks'
import { lotWeightProblem } from '#/desks/mandi/rules/lotRules'
import { isProduceHsn } from '#/desks/mandi/rules/produce'
import { milliText, qtyMilli } from '#/desks/mandi/rules/quantities'
import { netAfterTare, tareProblem } from '#/desks/mandi/rules/tare'
import { indiaDay } from '#/billing/indiaDay'
import { day, someWords } from '../../frame/input'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { openDay } from '../expenses/openDay'
import { products } from '../items/items'
import { contacts } from '../parties/parties'
import { type Lot, lots, lotWithSales, nextLotNo } from './lots'

/**
 * Weights, moisture and sample cut stay text here, so that checked can judge them as they were
 * typed and answer in the words of the form.
 */
export const lotInput = z.object({
  contactId: z.string(),
  productId: z.string(),
  bags: z.number().default(0),
  netQty: z.string().trim(),
  grossQty: someWords(20),
  vehicleNo: someWords(20),
  vehicleId: someWords(64),
  notes: someWords(500),
  moisturePct: someWords(5),
  sampleCut: someWords(20),
  grade: someWords(20),
  tarePerBagGm: z.number().nullish(),
  driverName: someWords(60),
  driverPhone: someWords(15),
})

/**
 * The day of arrival can be sent with a new lot only: lotInput, which a change uses, has no field
 * for it.
 */
export const newLotInput = lotInput.extend({
  arrivalDate: z.union([day, z.literal('')]).optional(),
})

type LotTyped = z.output<typeof lotInput>

export function enterLot(
  shop: Shop,
  { arrivalDate, ...sent }: z.output<typeof newLotInput>,
): Saved<Lot> {
  // checked stands first, so a lot that is refused never gets as far as asking for a number.
  return lots(shop).add({
    ...checked(shop, sent),
    lotNo: nextLotNo(shop),
    arrivalDate: openDay(shop, arrivalDate || indiaDay(shop.madeAt())),
    cancelReason: null,
    pattiId: null,
    returned: null,
    carriedOn: null,
    carriedFromLotId: null,
  })
}

export function changeLot(shop: Shop, id: string, sent: LotTyped): Saved<Lot> {
  const { lot, state } = lotWithSales(shop, id)
  // A lot that was sent back or carried on is closed to changes too, whatever its state says.
  if (state !== 'ARRIVED' || lot.returned || lot.carriedOn) {
    refuse(
      409,
      'LOT_SOLD',
      'Part of this lot is sold: it can no longer be changed (cancel the sales first).',
    )
  }
  return lots(shop).change(id, checked(shop, sent, lot))
}

/** The typed lot in whole numbers, or a refusal with what the form would have said. */
function checked(shop: Shop, sent: LotTyped, before?: Lot) {
  const { contactId, productId, bags, grossQty, moisturePct, sampleCut, netQty, ...others } = sent
  contacts(shop).get(contactId)
  // The produce may have got another unit since: this lot was weighed in the old one.
  const unit = before?.productId === productId ? before.unit : unitOf(shop, productId)
  const tarePerBagGm = sent.tarePerBagGm ?? 0
  // With the bags taken off, the net follows from the gross: nobody weighs it.
  const net = netAfterTare(grossQty ?? '', bags, tarePerBagGm, unit)?.netText ?? netQty
  // The first problem found is the one told: tare, then weight, then moisture, then sample cut.
  // Weight and sample cut are held against the net after tare, not the one that was typed.
  const problem =
    tareProblem(tarePerBagGm, bags, grossQty ?? '', unit) ??
    lotWeightProblem(net, grossQty, bags) ??
    moistureProblem(moisturePct ?? '') ??
    sampleCutProblem(sampleCut ?? '', net)
  // This has to come before the weights are turned into numbers: the net below is taken as
  // readable without another look.
  if (problem) refuse(422, 'LOT_NOT_RIGHT', problem)
  // The others still hold the tare as it was sent, perhaps null, so the plain number must come
  // after them to replace it.
  return {
    ...others,
    contactId,
    productId,
    unit,
    bags,
    tarePerBagGm,
    moisturePct,
    netMilli: qtyMilli(net)!,
    grossMilli: grossQty === null ? null : qtyMilli(grossQty),
    sampleCut: sampleCut && milliText(qtyMilli(sampleCut)!),
  }
}

/** What the produce is weighed and sold in. */
function unitOf(shop: Shop, productId: string): string {
  const { name, hsnCode, unit } = products(shop).get(productId)
  if (!isProduceHsn(hsnCode)) {
    refuse(
      422,
      'NOT_PRODUCE',
      `${name} (HSN ${hsnCode}) is not farm produce: pick the produce the farmer brought`,
    )
  }
  // A unit of nothing but blanks counts as none. The one found here is stored with the lot.
  return (
    unit?.trim() ||
    refuse(
      422,
      'NO_UNIT',
      `Give ${name} a unit (KGS or QTL) first: the lot is weighed and sold in it.`,
    )
  )
}
