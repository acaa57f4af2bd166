import { allocateBillDiscount } from './billDiscount'
import { inBaseUnit, inPacks } from './packUnits'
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
  /** Free pieces that no line can hold, in thousandths of the item's own unit; told on one of the lines. */
  leftMillis?: number
}

interface OfferedLine {
  qty: string
  unitPricePaise: number
  /** How many of the item's own units one unit sold holds; nothing for the item's own. */
  unitFactor?: string | null
}

/** What each line gets when a scheme counts them together: a box of twelve is twelve of them. */
export function schemeShares(scheme: Scheme, lines: readonly OfferedLine[]): SchemeShare[] {
  const shares: SchemeShare[] = lines.map(() => ({ free: null, offPaise: 0 }))
  const buyMillis = qtyToMillis(scheme.buyQty)
  const sold = lines.map(({ qty }) => qtyToMillis(qty) ?? 0)
  const quantities = lines.map(({ unitFactor }, i) => inBaseUnit(sold[i] ?? 0, unitFactor))
  const totalMillis = quantities.reduce((sum, qty) => sum + qty, 0)
  if (buyMillis === null || totalMillis <= 0) return shares

  const subtotals = lines.map((line, i) => lineSubtotalPaise(sold[i] ?? 0, line.unitPricePaise))
  const subtotal = subtotals.reduce((sum, paise) => sum + paise, 0)
  const effect = schemeEffect(totalMillis, timesOver(subtotal, 1000, totalMillis), {
    kind: scheme.kind,
    buyMillis,
    freeMillis: qtyToMillis(scheme.freeQty ?? '') ?? 0,
    bundlePricePaise: scheme.bundlePricePaise,
  })

  const off = allocateBillDiscount(subtotals, effect.offPaise)
  const gift = giftOn(lines, quantities, effect.freeMillis)
  const leftMillis =
    effect.freeMillis - inBaseUnit(gift?.millis ?? 0, lines[gift?.at ?? 0]?.unitFactor)
  const tellsLeft = gift?.at ?? quantities.findLastIndex((millis) => millis > 0)
  return shares.map((_, i) => ({
    free: i === gift?.at ? millisToQtyString(gift.millis) : null,
    offPaise: off[i] ?? 0,
    ...(leftMillis > 0 && i === tellsLeft && { leftMillis }),
  }))
}

/**
 * The last of the cheapest lines has what is free, in the unit that it is sold in. A line of boxes has no single
 * pieces: those go to a line that has, or are not given.
 */
function giftOn(lines: readonly OfferedLine[], quantities: readonly number[], freeMillis: number) {
  const ways = lines.flatMap(({ unitPricePaise, unitFactor }, at) => {
    if ((quantities[at] ?? 0) <= 0) return []
    const packs = inPacks(freeMillis, unitFactor)
    const millis = unitFactor ? packs - (packs % 1000) : packs
    const isWhole = inBaseUnit(millis, unitFactor) === freeMillis
    return [{ at, millis, isWhole, paise: unitPricePaise / Number(unitFactor || 1) }]
  })
  const whole = ways.filter(({ isWhole }) => isWhole)
  const found = (whole.length > 0 ? whole : ways).reduce<(typeof ways)[number] | null>(
    (best, way) => (best && best.paise < way.paise ? best : way),
    null,
  )
  return found && found.millis > 0 ? found : null
}
