/*
 * Builds the user's job rights by testing boxes with canDo.
 */
import { canDo } from '#/settings/team/rules/canDo'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { jobRights } from '../rules/jobRights'

export function useJobRights() {
  const boxes = useMyBoxes()
  return jobRights((box) => canDo(boxes, box))
}
