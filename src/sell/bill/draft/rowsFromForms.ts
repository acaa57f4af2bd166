/*
 * Packs bill rows into small forms that can be kept off the screen, and builds rows from them
 * again. Going out, empty fields are dropped but `inclusive` is written regardless, so its
 * presence marks a line that came from a row. Coming back, each form gets a fresh row from its
 * item or service and the saved values are laid over it. A line whose item or service is gone is
 * left out, so the result can be shorter than the forms.
 */
import { indiaDay } from '#/billing/indiaDay'
import { serviceIdOfKey } from '#/billing/serviceItem'
import { cachedServices } from '#/billing/services'
import { oneOf } from '#/store/clauses'
import { products } from '#/store/database'
import { notDeleted } from '#/store/writes/bills'
import { currentSections } from '#/trade/useSections'
import { currentTrade } from '#/trade/useTrade'
import { type TradeView, tradeView } from '#/trade/rules/tradeView'
import { cachedTradePrefs } from '#/trade/tradePrefs'
import { withItemFields } from '../addons/line/withItemFields'
import type { LineForm } from '../rules/lineForm'
import { warrantyFrom } from '../rules/lineWarranty'
import type { BillRow } from './BillDraft'
import { itemKeyOf, newRow, newServiceRow, unitFactorOf } from './billRow'
import { vehiclesOn } from './vehicles'

/** What a row takes along when it leaves the screen. */
export function formOfRow(row: BillRow, withoutGst = false): LineForm {
  const { qty, price, unit, discount, pct, free, inclusive, serials, refill, tradeFields } = row
  const unitFactor = unitFactorOf(row)
  return {
    productId: itemKeyOf(row),
    qty,
    ...(price && { price }),
    ...(unit && { unit }),
    ...(unitFactor && { unitFactor }),
    ...(discount && { discount }),
    ...(pct && { pct }),
    ...(free && { free }),
    inclusive,
    ...(row.remembered && { remembered: row.remembered.inclusive }),
    ...(withoutGst && { withoutGst }),
    ...(row.isSettled && { settled: true }),
    ...(serials.length > 0 && { serials }),
    ...(refill !== null && { refill }),
    ...(tradeFields && { tradeFields }),
  }
}

/** A bare line gets what the item gives every bill; one that was typed comes back as it was typed. */
function filled(row: BillRow, form: LineForm): BillRow {
  // `formOfRow` leaves out an empty discount, so on a typed line a missing one means it was
  // cleared. Taking the item's own there would bring back a 5 % that somebody had removed; a bare
  // line does take it.
  const isTyped = form.inclusive !== undefined
  const pieces = { serials: form.serials ?? [], tradeFields: form.tradeFields ?? null }
  // With `withoutGst` the saved answer is passed over and the fresh row's own holds, for
  // `inclusive` and `remembered` alike.
  const saidOf = (inclusive = row.inclusive) => (form.withoutGst ? row.inclusive : inclusive)
  return {
    ...row,
    price: form.price ?? '',
    unit: row.product ? (form.unit ?? null) : null,
    unitFactor: form.unitFactor ?? null,
    discount: form.discount ?? (isTyped ? '' : row.discount),
    pct: form.pct ?? (isTyped ? '' : row.pct),
    free: form.free ?? '',
    showFree: Boolean(form.free),
    inclusive: saidOf(form.inclusive),
    remembered: form.remembered === undefined ? null : { inclusive: saidOf(form.remembered) },
    isSettled: form.settled ?? false,
    refill: form.refill ?? null,
    ...pieces,
    vehicles: vehiclesOn(pieces),
  }
}

/** The trade as the phone knows it at this moment, without a screen that follows it. */
export async function tradeNow(): Promise<TradeView> {
  return tradeView(currentTrade(), currentSections() ?? null, await cachedTradePrefs(), true)
}

/** The lines whose item or service is still there, in their order; `begun` sees those that nobody has typed on. */
export async function rowsFromForms(
  forms: readonly LineForm[],
  inclusiveDefault: boolean,
  begun: (row: BillRow) => BillRow = (row) => row,
  day: string = indiaDay(),
): Promise<BillRow[]> {
  // An item on two lines is asked for once; rows are built from `forms`, so both lines come back.
  const ids = [...new Set(forms.map(({ productId }) => productId))]
  const isService = (id: string) => serviceIdOfKey(id) !== null
  const [found, services] = await Promise.all([
    products.query(oneOf('id', ids), notDeleted).fetch(),
    ids.some(isService) ? cachedServices() : null,
  ])
  const trade = await tradeNow()
  const items = new Map(found.map((item) => [item.id, item]))
  return forms.flatMap((form) => {
    const serviceId = serviceIdOfKey(form.productId)
    const item = items.get(form.productId)
    const service = serviceId ? services?.find(({ id }) => id === serviceId) : undefined
    if (item) {
      const row = warrantyFrom(filled(newRow(item, form.qty, inclusiveDefault), form), day)
      // Only a bare line is given the item's trade fields and handed to `begun`.
      return [form.inclusive === undefined ? begun(withItemFields(row, trade, day)) : row]
    }
    // A service row skips the warranty step and `begun`, even when it is bare.
    return service ? [filled(newServiceRow(service, form.qty, inclusiveDefault), form)] : []
  })
}
