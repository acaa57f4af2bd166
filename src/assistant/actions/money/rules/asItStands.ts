/*
 * Turns the edited state of a card back into the prepared action that it came from, so that the
 * full form can go on from there. `billAsItStands` first builds the lines in one shape, then fits
 * them to the action: a sale keeps them in its draft, with prices in a separate list, while the
 * other bills hold them directly. Both functions return copies and leave the action they got as it
 * was.
 */
import { rupeesToPaise } from '#/billing/units'
import type { ItemMatch, PaidBy, PreparedOf } from '#/assistant/rules/preparedAction'
import {
  type BillAction,
  type CardLine,
  type CardParty,
  itemOfLine,
  type LocalItem,
  quantityOf,
  spokenPartyOf,
} from './cardLine'

const contactOf = (party: CardParty | null) => party && { contactId: party.id, name: party.name }

/** What the full form shows of the item that a line has now. */
function matchOf(line: CardLine, items: readonly LocalItem[] | undefined): ItemMatch | null {
  // A line without an item has no match and goes on under its spoken name alone.
  if (!line.productId) return null
  const item = itemOfLine(line, items)
  return {
    productId: line.productId,
    name: line.name,
    ...(line.isService && { isService: true }),
    ...(item && {
      unit: item.unit,
      sellingPricePaise: item.sellingPricePaise,
      purchasePricePaise: item.purchasePricePaise,
      hsnCode: item.hsnCode,
      gstRateBps: item.gstRateBps,
    }),
  }
}

/** The bill as the full form takes it, with all that was put right on the card. */
export function billAsItStands(
  p: BillAction,
  party: CardParty | null,
  rows: readonly CardLine[],
  items: readonly LocalItem[] | undefined,
): BillAction {
  const lines = rows.map((line) => {
    // Empty where the spoken quantity does not go into the item's unit. The line then falls back
    // to both the quantity and the unit that were said, since one without the other would change
    // the amount.
    const known = quantityOf(line, p, items)
    const match = matchOf(line, items)
    return {
      quantity: known || line.said.quantity,
      // What stands in the box is in the item's own unit.
      unit: known && match ? (match.unit ?? null) : line.said.unit,
      spokenName: line.name,
      pricePaise: rupeesToPaise(line.price),
      match,
    }
  })
  // `prices` and `draft.lines` belong together by position, so both are mapped from the same
  // `lines` in the same order.
  if (p.action === 'sale') {
    const match = party && { contactId: party.id, displayName: party.name }
    return {
      ...p,
      draft: {
        ...p.draft,
        customer: { match, spokenName: party?.name ?? spokenPartyOf(p) },
        lines: lines.map(({ quantity, unit, spokenName, match: item }) => ({
          quantity,
          spokenUnit: unit,
          spokenItemName: spokenName,
          match: item,
        })),
      },
      prices: lines.map(({ pricePaise }) => pricePaise),
    }
  }
  return p.action === 'purchase'
    ? { ...p, supplier: contactOf(party), lines }
    : { ...p, party: contactOf(party), lines }
}

/**
 * Serves money received and money paid out alike, as both hold these three fields; the type
 * parameter keeps the kind that was passed in.
 */
export const paymentAsItStands = <P extends PreparedOf<'payment' | 'pay_supplier'>>(
  p: P,
  party: CardParty | null,
  amount: string,
  paidBy: PaidBy,
): P => ({ ...p, party: contactOf(party), amountPaise: rupeesToPaise(amount), paidBy })
