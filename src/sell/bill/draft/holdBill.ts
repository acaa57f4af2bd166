import { packStockQuantity } from '#/billing/packUnits'
import { randomUuid } from '#/platform/random'
import { isValueObject } from '#/trade/rules/cleanTradeFields'
import type { HeldBill } from '#/sell/till/rules/heldBills'
import { readLineForm } from '../rules/lineForm'
import { type BillDraft, EMPTY_DRAFT } from './BillDraft'
import { unitFactorOf } from './billRow'
import { draftFromCart } from './draftFromCart'
import { readTexts, textsOf } from './draftTexts'
import { formOfRow } from './rowsFromForms'

/** The whole bill as the phone's list of held bills keeps it. */
export function heldBill(draft: BillDraft, now: number = Date.now()): HeldBill {
  const { customer, rows } = draft
  const form = {
    customerId: customer?.id ?? null,
    // The counter sells in the item's own unit: two boxes are twenty-four pieces there.
    lines: rows.map((row) => {
      const { productId, qty } = formOfRow(row)
      return { productId, qty: packStockQuantity(qty, unitFactorOf(row) ?? '1') ?? qty }
    }),
    typed: { lines: rows.map(formOfRow), texts: textsOf(draft) },
  }
  return {
    // One and the same bill is on the list once.
    id: draft.newId || randomUuid(),
    heldAt: new Date(now).toISOString(),
    customer: customer?.name ?? '',
    lines: rows.length,
    form,
  }
}

/** The bill as it was put aside, here or at the counter, and how many of its lines are gone. */
export function draftOfHeld({ form }: HeldBill): Promise<{ draft: BillDraft; leftOff: number }> {
  const { customerId } = form
  const typed = 'typed' in form && isValueObject(form.typed) ? form.typed : null
  const stored: unknown = typed ? typed['lines'] : form.lines
  const lines = (Array.isArray(stored) ? stored : []).flatMap((line) => readLineForm(line) ?? [])
  return draftFromCart({ customerId, lines }, { ...EMPTY_DRAFT, ...readTexts(typed?.['texts']) })
}
