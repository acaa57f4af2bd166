import { paiseToInput, rupeesToPaise } from '#/billing/units'
import type { ChargeLine, RentalBody, RentalStockItem } from './booking'
import { isRentalCharge, rentalQtyMilli } from './rental'

/** A line of what goes out, as it is typed. */
export interface GoodsRow {
  serviceItemId: string
  quantity: string
  description: string
  vendorName: string
  vendorCost: string
}

type GoodsLine = RentalBody['lines'][number]

const rupeeText = (paise: number | null | undefined): string =>
  paise == null ? '' : paiseToInput(paise)

export const goodsRow = ({
  serviceItemId,
  quantity,
  description,
  vendorName,
  vendorCostPaise,
}: GoodsLine): GoodsRow => ({
  serviceItemId,
  quantity,
  description: description ?? '',
  vendorName: vendorName ?? '',
  vendorCost: rupeeText(vendorCostPaise),
})

const isSome = (quantity: string): boolean => Boolean(rentalQtyMilli(quantity))

/** A cost without a vendor, or one that is no amount. */
export const hasBadVendor = ({ vendorName, vendorCost }: GoodsRow): boolean =>
  vendorCost.trim() !== '' && (!vendorName.trim() || rupeesToPaise(vendorCost) === null)

export const hasBadQuantity = ({ quantity }: GoodsRow): boolean => !isSome(quantity)

export function goodsBody(row: GoodsRow): GoodsLine {
  const [description, vendorName] = [row.description.trim(), row.vendorName.trim()]
  const vendorCostPaise = vendorName ? rupeesToPaise(row.vendorCost) : null
  return {
    serviceItemId: row.serviceItemId,
    quantity: row.quantity,
    ...(description && { description }),
    ...(vendorName && { vendorName }),
    ...(vendorCostPaise !== null && { vendorCostPaise }),
  }
}

/** What is billed beside the rent, as it is typed. */
export interface ChargeRow {
  serviceItemId: string
  quantity: string
  amount: string
  description: string
}

export const toChargeForm = (line: ChargeLine): ChargeRow => ({
  serviceItemId: line.serviceItemId,
  quantity: line.quantity,
  amount: rupeeText(line.unitPricePaise),
  description: line.description ?? '',
})

export const chargeBad = ({ quantity, amount }: ChargeRow): boolean =>
  !isSome(quantity.trim()) || (amount.trim() !== '' && rupeesToPaise(amount) === null)

export function chargeBody({
  serviceItemId,
  quantity,
  amount,
  description,
}: ChargeRow): ChargeLine {
  const unitPricePaise = amount.trim() ? rupeesToPaise(amount) : null
  const why = description.trim()
  return {
    serviceItemId,
    quantity: quantity.trim(),
    ...(unitPricePaise !== null && { unitPricePaise }),
    ...(why && { description: why }),
  }
}

/** How much of the shop's own an item is wanted; what is hired from others is not in its stock. */
const wantedMilli = (rows: readonly GoodsRow[], serviceItemId: string): number =>
  rows.reduce(
    (sum, row) =>
      row.serviceItemId === serviceItemId && !row.vendorName.trim()
        ? sum + (rentalQtyMilli(row.quantity) ?? 0)
        : sum,
    0,
  )

type Free = Pick<RentalStockItem, 'serviceItemId' | 'freeQty'>

export const isShort = (rows: readonly GoodsRow[], { serviceItemId, freeQty }: Free): boolean =>
  freeQty !== null && wantedMilli(rows, serviceItemId) > (rentalQtyMilli(freeQty) ?? 0)

export const isOverbooked = (rows: readonly GoodsRow[], free: readonly Free[]): boolean =>
  free.some((item) => isShort(rows, item))

interface Service {
  id: string
  name: string
}

/**
 * The services that can go out, of those that are on no line yet. A shop that has said what it owns sees that;
 * any other sees all but its charges.
 */
export function offeredServices<Each extends Service>(
  services: readonly Each[],
  rows: readonly GoodsRow[],
  stock: readonly Pick<RentalStockItem, 'serviceItemId' | 'ownedQty'>[],
  isAll: boolean,
): Each[] {
  const owned = new Set(
    stock.flatMap(({ serviceItemId, ownedQty }) => (ownedQty === null ? [] : serviceItemId)),
  )
  return services
    .filter(({ id }) => !rows.some(({ serviceItemId }) => serviceItemId === id))
    .filter(({ id, name }) => isAll || (owned.size > 0 ? owned.has(id) : !isRentalCharge(name)))
}
