import { tr, trf } from '#/i18n/tr'

/** One-tap choices, in basis points. */
export const SERVICE_PRESETS = [0, 250, 500, 750, 1000, 1250, 1500] as const

interface AskedDiscount {
  discountBps: number
  discountPaise: number
  reason: string
  /** The most that the staff may give, of the menu's prices; null without a limit. */
  limitBps: number | null
  /** The owner and an admin give what they like. */
  mayExceed: boolean
  menuPaise: number
}

/** Why this discount cannot be given, as a sentence. */
export function discountProblem({
  discountBps,
  discountPaise,
  reason,
  limitBps,
  mayExceed,
  menuPaise,
}: AskedDiscount): string | null {
  if (discountBps === 0 && discountPaise === 0) return null
  if (!reason.trim()) return tr('Say why the discount is given')
  if (limitBps === null || mayExceed) return null
  const partOf = (bps: number) => Math.floor((menuPaise * bps) / 10_000)
  return partOf(discountBps) + discountPaise > partOf(limitBps)
    ? trf('A discount above {0}% of the bill needs the owner or an admin', limitBps / 100)
    : null
}

interface Terms {
  discountBps: number
  discountPaise: number
  serviceChargeBps: number
}

/** They belong to the order alone: another table's, or a room's bill, knows nothing of them. */
export const hasTerms = ({ discountBps, discountPaise, serviceChargeBps }: Terms): boolean =>
  discountBps + discountPaise + serviceChargeBps > 0
