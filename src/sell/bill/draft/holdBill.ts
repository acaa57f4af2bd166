import { packStockQuantity } from '#/billing/packUnits'
import { rupeesToPaise } from '#/billing/units'
import { randomUuid } from '#/platform/random'
import { isValueObject } from '#/trade/rules/cleanTradeFields'
import type { OwnPrice } from '#/sell/till/rules/cart'
import { setsPrices } from '#/sell/till/staff/atTheTill'
import type { HeldBill } from '#/sell/till/rules/heldBills'
import { cataloguePriceOf } from '../estimate/priceOf'
import { readLineForm } from '../rules/lineForm'
import { type BillDraft, type BillRow, EMPTY_DRAFT } from './BillDraft'
import { isOrnament, unitFactorOf } from './billRow'
import { draftFromCart } from './draftFromCart'
import { readTexts, textsOf } from './draftTexts'
import { formOfRow } from './rowsFromForms'
import { typedTerms } from './typedTerms'

/** The counter asks nobody about the price of a held bill: it gets those alone that may be billed. */
const mayKeepPrices = (draft: BillDraft): boolean =>
  setsPrices() || draft.termsAllowed === typedTerms(draft)

/** What the customer was told, of one piece. Those of a box cost what the box does, and not what single ones do. */
function toldPrice(
  row: BillRow,
  factor: string,
  { isKept, withoutGst }: { isKept: boolean; withoutGst: boolean },
): OwnPrice {
  // It costs what it weighs, at the rate of the day on which it is sold.
  if (isOrnament(row)) return row.tradeFields ? { tradeFields: row.tradeFields } : {}
  const isTyped = isKept && row.price !== ''
  if (!isTyped && factor === '1') return {}
  const paise = isTyped ? rupeesToPaise(row.price) : cataloguePriceOf(row)
  if (paise === null) return {}
  return {
    unitPricePaise: Math.round(paise / Number(factor)),
    ...(!withoutGst && { priceIncludesTax: row.inclusive }),
  }
}

/** The counter brings a held bill back without any of them. */
const hasDiscount = ({ rows, billPct, billOff }: BillDraft): boolean =>
  [billPct, billOff, ...rows.flatMap(({ pct, discount }) => [pct, discount])].some(Boolean)

/**
 * The whole bill as the phone's list of held bills keeps it.
 * @param withoutGst whether the shop charges none now: it may when the bill is picked up
 */
export function heldBill(draft: BillDraft, withoutGst = false): HeldBill {
  const { customer, rows } = draft
  const isPriced = mayKeepPrices(draft)
  const form = {
    customerId: customer?.id ?? null,
    // The counter sells in the item's own unit: two boxes are twenty-four pieces there.
    lines: rows.map((row) => {
      const { productId, qty } = formOfRow(row)
      const factor = unitFactorOf(row) ?? '1'
      const own = toldPrice(row, factor, {
        isKept: isPriced || row.isSettled,
        withoutGst,
      })
      return { productId, qty: packStockQuantity(qty, factor) ?? qty, ...own }
    }),
    ...(draft.billDay && { billDay: draft.billDay }),
    ...(hasDiscount(draft) && { hadDiscount: true as const }),
    typed: { lines: rows.map((row) => formOfRow(row, withoutGst)), texts: textsOf(draft) },
  }
  return {
    // One and the same bill is on the list once.
    id: draft.newId || randomUuid(),
    heldAt: new Date().toISOString(),
    customer: customer?.name ?? '',
    lines: rows.length,
    form,
  }
}

/**
 * The bill as it was put aside, here or at the counter, how many of its lines are gone, and whether its discount is: the
 * counter keeps none.
 */
export async function draftOfHeld({ form }: HeldBill) {
  const { customerId } = form
  const typed = 'typed' in form && isValueObject(form.typed) ? form.typed : null
  const stored: unknown = typed ? typed['lines'] : form.lines
  const lines = (Array.isArray(stored) ? stored : []).flatMap((line) => readLineForm(line) ?? [])
  const base = { ...EMPTY_DRAFT, ...readTexts(typed?.['texts']) }
  const lostDiscount = !typed && form.hadDiscount === true
  return { ...(await draftFromCart({ customerId, lines }, base)), lostDiscount }
}
