import { canDo } from '#/settings/team/rules/canDo'
import { useMyBoxes } from './useMyBoxes'

/** Lent money leaves the drawer as a refund does: whoever only takes payments lends none. */
export function useMayLend(): boolean {
  const boxes = useMyBoxes()
  return canDo(boxes, 'payments.write') && canDo(boxes, 'billing.refund')
}
