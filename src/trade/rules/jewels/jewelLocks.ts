import type { PrefKey } from '#/trade/rules/tradeProfile'

export const WEIGHT_LOCK_KEYS = ['grossWt', 'stoneWt', 'netWt'] as const
export const MAKING_LOCK_KEYS = ['makingMode', 'making', 'wastage'] as const

/** The boxes that decide an ornament's price and that staff may not change in this shop. */
export const jewelLockedKeys = (prefOn: (key: PrefKey) => boolean, isStaff: boolean): string[] =>
  isStaff
    ? [
        ...(prefOn('staff.lockWeight') ? WEIGHT_LOCK_KEYS : []),
        ...(prefOn('staff.lockMaking') ? MAKING_LOCK_KEYS : []),
      ]
    : []

const PERCENT = /^(\d{1,3})(?:\.(\d{1,2}))?$/

/** Null for a text that is no percentage. */
export function percentBps(value: unknown): number | null {
  const text = typeof value === 'number' || typeof value === 'string' ? String(value).trim() : ''
  if (text === '') return 0
  const [, whole, decimals = ''] = PERCENT.exec(text) ?? []
  return whole === undefined ? null : Number(whole) * 100 + Number(decimals.padEnd(2, '0'))
}

/** More off the making charge than staff may give. A text that is no percentage is another check's. */
export const makingDiscOver = (
  capBps: number | null | undefined,
  discount: unknown,
  isStaff: boolean,
): boolean => isStaff && capBps != null && (percentBps(discount) ?? 0) > capBps

export const capText = (bps: number): string => String(bps / 100)
