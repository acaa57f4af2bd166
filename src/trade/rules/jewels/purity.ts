import { JEWEL_MAX_BPS } from '#/billing/jewelleryPrice'
import { timesOver } from '#/billing/rounding'

const SAME_GOLD = [
  ['22K', '916'],
  ['18K', '750'],
  ['14K', '585'],
] as const

const capitals = (text: string): string => text.trim().toUpperCase()

/** The other name of a purity of gold. */
export function purityAlias(metal: string, purity: string): string | null {
  if (capitals(metal) !== 'GOLD') return null
  const name = capitals(purity)
  for (const [karat, fineness] of SAME_GOLD) {
    if (name === karat) return fineness
    if (name === fineness) return karat
  }
  return null
}

const KARATS = 24
const IN_KARATS = /^(\d{1,2})\s*(K|KT|CT|[CK]ARATS?|कैरेट|કેરેટ)?$/i

function karatsIn(mark: string): number | null {
  const [, digits = '', unit] = IN_KARATS.exec(mark) ?? []
  const karats = Number(digits)
  const isMeant = unit !== undefined || digits.length === 2
  return isMeant && karats > 0 && karats <= KARATS ? karats : null
}

/**
 * How much of a metal is pure, as people write it: "22", "22K", "22 carat", "916" and "91.6" are the same gold. No
 * metal that is traded is 22 % pure.
 */
export function purityBps(typed: string): number | null {
  const mark = typed.trim()
  const karats = karatsIn(mark)
  if (karats !== null) {
    // What a hallmark says counts, not the karats by the book: 22 of 24 would be 916.7.
    const hallmark = purityAlias('GOLD', `${karats}K`)
    return hallmark ? purityBps(hallmark) : timesOver(karats, JEWEL_MAX_BPS, KARATS)
  }
  const [, thousandths] = /^(\d{3})$/.exec(mark) ?? []
  if (thousandths) return Number(thousandths) * 10
  const [, whole = '', part = ''] = /^(\d{2})(?:\.(\d{1,2}))?$/.exec(mark) ?? []
  return Number(whole) > KARATS ? Number(whole) * 100 + Number(part.padEnd(2, '0')) : null
}

export const isSamePurity = (one: string, other: string): boolean =>
  capitals(one) === capitals(other) ||
  (purityBps(one) !== null && purityBps(one) === purityBps(other))
