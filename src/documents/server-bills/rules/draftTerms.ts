import { timesOver } from '#/billing/rounding'
import { sumOf } from '#/billing/sumOf'
import { qtyToMillis } from '#/billing/units'
import { priceTyped, trimQty } from '#/documents/rules/savedLine'
import type { BuiltLine } from '#/sell/issued/change/rules/editedLines'
import type { ServerBillLine } from '../client'

/** A line whose price is another than the one before. */
interface Repriced {
  name: string
  fromPaise: number
  toPaise: number
}

export interface DraftTerms {
  repriced: readonly Repriced[]
  /** What the goods cost before, or by the catalogue where they are new on the bill. */
  listPaise: number
  givenPaise: number
}

type Priced = Pick<BuiltLine, 'quantity' | 'unitPricePaise' | 'priceIncludesTax'>

/** With its GST: a price that includes it from now on is a lower one. */
function worthOf({ quantity, unitPricePaise = 0, priceIncludesTax }: Priced, gstRateBps: number) {
  const paise = timesOver(unitPricePaise, qtyToMillis(trimQty(quantity)) ?? 0, 1000)
  return priceIncludesTax ? paise : timesOver(paise, 10_000 + gstRateBps, 10_000)
}

/**
 * What somebody takes off a draft that the server has priced, by lower prices, by less of something, or by a line less.
 * @param catalogue the price and the name of what was put on the bill, by the id of its item or service
 */
export function draftTerms(
  before: readonly ServerBillLine[],
  lines: readonly BuiltLine[],
  catalogue: ReadonlyMap<string, { name: string; pricePaise: number }>,
): DraftTerms {
  const now = new Map(lines.map((line) => [line.id, line]))
  const kept = before.flatMap((line) => {
    if (line.isCharge) return []
    const { sourceName: name, gstRateBps } = line
    const fromPaise = priceTyped(line) ?? 0
    const was = {
      quantity: String(line.quantity),
      unitPricePaise: fromPaise,
      priceIncludesTax: line.priceIncludesTax ?? false,
    }
    const is = now.get(line.id)
    const toPaise = is?.unitPricePaise ?? fromPaise
    const isSame = !is || (toPaise === fromPaise && !is.priceIncludesTax === !was.priceIncludesTax)
    return {
      listPaise: worthOf(was, gstRateBps),
      paise: is ? worthOf({ ...is, unitPricePaise: toPaise }, gstRateBps) : 0,
      repriced: isSame ? [] : [{ name, fromPaise, toPaise }],
    }
  })
  const added = lines.flatMap((line) => {
    const item = line.id ? undefined : catalogue.get(line.productId ?? line.serviceItemId ?? '')
    const { unitPricePaise: toPaise } = line
    if (!item || toPaise === undefined) return []
    const { name, pricePaise: fromPaise } = item
    return {
      listPaise: worthOf({ ...line, unitPricePaise: fromPaise }, 0),
      paise: worthOf(line, 0),
      repriced: toPaise === fromPaise ? [] : [{ name, fromPaise, toPaise }],
    }
  })
  const all = [...kept, ...added]
  return {
    repriced: all.flatMap((one) => one.repriced),
    listPaise: sumOf(all, (one) => one.listPaise),
    givenPaise: sumOf(all, (one) => Math.max(0, one.listPaise - one.paise)),
  }
}
