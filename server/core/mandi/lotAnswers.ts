/*
 * Turns lots and their sales into the flat rows that the desk shows, with quantities as text,
 * names in place of ids, and flags for the actions to offer. Photo counts are fetched once for the
 * whole list and names go through a shared reader, while the number of a patti is looked up lot by
 * lot.
 */
import { canSellLot, lotLabel } from '#/desks/mandi/rules/lotRules'
import { milliText } from '#/desks/mandi/rules/quantities'
import { bardanaMilli } from '#/desks/mandi/rules/tare'
import type { MandiLot } from '#/desks/mandi/types/lots'
import type { Shop } from '../../frame/shop'
import type { SoldLot } from './lots'
import { type Names, namesFor } from './names'
import { photoCounts } from './photos'

/**
 * Only a missing quantity stays null; a zero is still written out as text.
 */
const textOf = (milli: number | null | undefined): string | null =>
  milli === null || milli === undefined ? null : milliText(milli)

/** The lots as the desk reads them. Whoever may not enter arrivals is offered no change. */
export function lotAnswers(
  shop: Shop,
  found: readonly SoldLot[],
  mayEnter: boolean,
  names: Names = namesFor(shop),
): MandiLot[] {
  const photos = photoCounts(
    shop,
    found.map(({ lot }) => lot.id),
  )
  return found.map((sold) => {
    // A lot that is absent from the counts has no photos.
    const photoCount = photos.get(sold.lot.id) ?? 0
    return { ...lotAnswer(shop, sold, names), ...allowed(sold, mayEnter), photoCount }
  })
}

/**
 * The state decides each flag, and isOpen switches off all four for a settled or cancelled lot or
 * a user who may not enter. A PART_SOLD lot, for example, can be returned but neither edited nor
 * cancelled.
 */
const allowed = ({ lot, state }: SoldLot, mayEnter: boolean) => {
  const isOpen = mayEnter && state !== 'SETTLED' && state !== 'CANCELLED'
  return {
    // Once a part has gone its own way, the weights are those that it was worked out from.
    canEdit: isOpen && state === 'ARRIVED' && !lot.returned && !lot.carriedOn,
    canSell: isOpen && canSellLot(state),
    canCancel: isOpen && state === 'ARRIVED',
    canReturn: isOpen && state === 'PART_SOLD',
  }
}

/**
 * A cancelled lot shows 0 left, whatever its weights would give. With a tare of 0 per bag,
 * bardanaQty is null rather than a zero weight.
 */
function lotAnswer(shop: Shop, { lot, sold, state, leftMilli, bagsLeft }: SoldLot, names: Names) {
  const farmer = names.party(lot.contactId)
  return {
    id: lot.id,
    updatedAt: lot.updatedAt,
    lotNo: lot.lotNo,
    label: lotLabel(lot.lotNo),
    arrivalDate: lot.arrivalDate,
    contactId: lot.contactId,
    farmerName: farmer.name,
    farmerVillage: farmer.village,
    productId: lot.productId,
    produce: names.produce(lot.productId),
    unit: lot.unit,
    bags: lot.bags,
    bagsLeft,
    netQty: milliText(lot.netMilli),
    soldQty: milliText(sold.milli),
    leftQty: milliText(state === 'CANCELLED' ? 0 : leftMilli),
    grossQty: textOf(lot.grossMilli),
    tarePerBagGm: lot.tarePerBagGm,
    bardanaQty: lot.tarePerBagGm
      ? textOf(bardanaMilli(lot.bags, lot.tarePerBagGm, lot.unit))
      : null,
    moisturePct: lot.moisturePct,
    sampleCut: lot.sampleCut,
    grade: lot.grade,
    notes: lot.notes,
    vehicleNo: lot.vehicleNo,
    vehicleId: lot.vehicleId,
    driverName: lot.driverName,
    driverPhone: lot.driverPhone,
    status: state,
    sales: sold.sales,
    saleValuePaise: sold.paise,
    pattiId: lot.pattiId,
    pattiNumber: lot.pattiId && numberOfPatti(shop, lot.pattiId),
    carriedFromLotId: lot.carriedFromLotId,
    returnedQty: textOf(lot.returned?.milli),
    returnReason: lot.returned?.reason ?? null,
  }
}

/**
 * Null when no such patti is found. A lot without a pattiId never gets here, because the caller's
 * && stops first.
 */
const numberOfPatti = (shop: Shop, id: string): string | null =>
  shop.records<{ number: string }>('mandiPatti').find(id)?.number ?? null
