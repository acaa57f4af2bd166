import { allocateBillDiscount } from './billDiscount'
import { timesOver } from './rounding'
import { lineSubtotalPaise, millisToQtyString, qtyToMillis } from './units'

type SchemeKind = 'BUY_X_GET_Y' | 'BUY_N_AT_PRICE'

/** An offer on an item as the server sends it, with quantities as text. */
export interface Scheme {
  kind: SchemeKind
  buyQty: string
  freeQty?: string | null | undefined
  /** The price of one whole set. */
  bundlePricePaise?: number | null | undefined
}

export interface SchemeTerms {
  kind: SchemeKind
  buyMillis: number
  freeMillis?: number | undefined
  bundlePricePaise?: number | null | undefined
}

export interface SchemeEffect {
  freeMillis: number
  offPaise: number
}

/** Only whole sets count. */
export function schemeEffect(
  qtyMillis: number,
  unitPricePaise: number,
  scheme: SchemeTerms,
): SchemeEffect {
  const { kind, buyMillis } = scheme
  if (buyMillis <= 0 || qtyMillis <= 0) return { freeMillis: 0, offPaise: 0 }
  const sets = Math.floor(qtyMillis / buyMillis)
  if (kind === 'BUY_X_GET_Y') {
    return { freeMillis: sets * Math.max(0, scheme.freeMillis ?? 0), offPaise: 0 }
  }
  const bundle = Math.max(0, scheme.bundlePricePaise ?? 0)
  const saving = lineSubtotalPaise(buyMillis, unitPricePaise) - bundle
  return { freeMillis: 0, offPaise: sets * Math.max(0, saving) }
}

export interface SchemeShare {
  /** A quantity text. */
  free: string | null
  offPaise: number
}

/** What each line gets when a scheme counts them together. */
export function schemeShares(
  scheme: Scheme,
  lines: readonly { qty: string; unitPricePaise: number }[],
): SchemeShare[] {
  const shares: SchemeShare[] = lines.map(() => ({ free: null, offPaise: 0 }))
  const buyMillis = qtyToMillis(scheme.buyQty)
  const quantities = lines.map(({ qty }) => qtyToMillis(qty) ?? 0)
  const totalMillis = quantities.reduce((sum, qty) => sum + qty, 0)
  if (buyMillis === null || totalMillis <= 0) return shares

  const subtotals = lines.map((line, i) =>
    lineSubtotalPaise(quantities[i] ?? 0, line.unitPricePaise),
  )
  const subtotal = subtotals.reduce((sum, paise) => sum + paise, 0)
  const effect = schemeEffect(totalMillis, timesOver(subtotal, 1000, totalMillis), {
    kind: scheme.kind,
    buyMillis,
    freeMillis: qtyToMillis(scheme.freeQty ?? '') ?? 0,
    bundlePricePaise: scheme.bundlePricePaise,
  })

  const off = allocateBillDiscount(subtotals, effect.offPaise)
  const cheapest = effect.freeMillis > 0 ? lastCheapest(lines, quantities) : -1
  return shares.map((_, i) => ({
    free: i === cheapest ? millisToQtyString(effect.freeMillis) : null,
    offPaise: off[i] ?? 0,
  }))
}

function lastCheapest(
  lines: readonly { unitPricePaise: number }[],
  quantities: readonly number[],
): number {
  let [found, lowest] = [-1, Infinity]
  for (const [i, { unitPricePaise }] of lines.entries()) {
    if ((quantities[i] ?? 0) > 0 && unitPricePaise <= lowest) {
      found = i
      lowest = unitPricePaise
    }
  }
  return found
}
