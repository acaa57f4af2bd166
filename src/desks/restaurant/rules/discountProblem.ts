import { trf } from '#/i18n/tr'

/** One-tap choices, in basis points. */
export const SERVICE_PRESETS = [0, 250, 500, 750, 1000, 1250, 1500] as const

export interface GivenDiscount {
  discountBps: number
  discountPaise: number
  /** The most that the staff may give, of the menu's prices; null without a limit. */
  limitBps: number | null
  /** The owner and an admin give what they like. */
  mayExceed: boolean
  menuPaise: number
}

export const mayDiscountAll = (role: string | null): boolean => role === 'owner' || role === 'admin'

const partOf = (menuPaise: number, bps: number): number => Math.floor((menuPaise * bps) / 10_000)

export const paiseOff = ({
  discountBps,
  discountPaise,
  menuPaise,
}: Pick<GivenDiscount, 'discountBps' | 'discountPaise' | 'menuPaise'>): number =>
  partOf(menuPaise, discountBps) + discountPaise

/** Why this discount cannot be given, as a sentence. */
export function overLimit({ limitBps, mayExceed, ...given }: GivenDiscount): string | null {
  if (limitBps === null || mayExceed) return null
  return paiseOff(given) > partOf(given.menuPaise, limitBps)
    ? trf('A discount above {0}% of the bill needs the owner or an admin', limitBps / 100)
    : null
}

/** What part of the menu's prices it takes off, in basis points. */
export const shareOfMenu = ({
  discountBps,
  discountPaise,
  menuPaise,
}: Pick<GivenDiscount, 'discountBps' | 'discountPaise' | 'menuPaise'>): number =>
  discountBps + (menuPaise > 0 ? Math.ceil((discountPaise * 10_000) / menuPaise) : 0)

interface Terms {
  discountBps: number
  discountPaise: number
  serviceChargeBps: number
}

/** They belong to the order alone: another table's, or a room's bill, knows nothing of them. */
export const hasTerms = ({ discountBps, discountPaise, serviceChargeBps }: Terms): boolean =>
  discountBps + discountPaise + serviceChargeBps > 0
