import { ACCESS_NEEDS, type AccessBox, GRID_BOXES } from './accessGrid'

/** The boxes with all that they need. Keys that the grid does not have drop out. */
export function withNeeds(boxes: readonly string[]): AccessBox[] {
  const all = new Set<string>()
  const visit = (box: string) => {
    if (all.has(box)) return
    all.add(box)
    ACCESS_NEEDS.get(box)?.forEach(visit)
  }
  boxes.forEach(visit)
  return GRID_BOXES.filter((box) => all.has(box))
}

/** A ticked box brings along what it needs; an unticked one takes along what needs it. */
export function toggleBox(current: readonly string[], box: string, on: boolean): AccessBox[] {
  if (on) return withNeeds([...current, box])
  const gone = new Set([box])
  for (let before = 0; before < gone.size;) {
    before = gone.size
    for (const one of current) {
      if (ACCESS_NEEDS.get(one)?.some((need) => gone.has(need))) gone.add(one)
    }
  }
  return GRID_BOXES.filter((one) => current.includes(one) && !gone.has(one))
}
