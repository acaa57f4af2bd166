import type { TradeFieldDef, TradeValue } from '#/trade/rules/tradeField'

/** A power or an axis that no lens has. It is marked, and saved all the same. */
export function rxCellOff(
  field: TradeFieldDef | undefined,
  value: TradeValue | undefined,
): boolean {
  if (!field || value === undefined || value === null || value === '') return false
  const { type, min = -Infinity, max = Infinity, pattern } = field
  if (type === 'int') return typeof value !== 'number' || value < min || value > max
  return pattern !== undefined && typeof value === 'string' && !new RegExp(pattern).test(value)
}
