import { hiddenLines } from './accessGridFor'
import { canDo } from './canDo'

/** Trades that hide the line of the counter's screen have nobody who could be given its box. */
export const mayUseCounter = (
  holder: Parameters<typeof canDo>[0],
  trade: string | null | undefined,
): boolean => canDo(holder, 'pos.read') || hiddenLines(trade).includes('counter')
