import { boxesFor, boxesOfQuantity, quantityOfBoxes, tileShortBy } from '#/trade/rules/tiles'
import type { FieldValues } from '#/trade/rules/withField'
import type { LineItem } from './lineDefaults'
import { textIn } from './given'

export interface TileBoxes {
  area: string
  /** Null while nobody knows how much one box covers. */
  boxes: number | null
  /** What the line counts for them. */
  quantity: string | null
  /** Per cent, empty for none. */
  wastage: string
  short: { covers: string; needs: string } | null
}

/** How many boxes of tiles an area takes; null for a line without an area. */
export function tileBoxes(
  line: FieldValues,
  item: Pick<LineItem, 'tradeFields'> | null | undefined,
  quantity: string,
  unit: string,
): TileBoxes | null {
  const area = textIn(line?.['areaSqft'])
  if (area === null) return null
  // The boxes of this lot may cover more or less than the item's others; so the paper has it.
  const size = textIn(line?.['coverSqft']) ?? item?.tradeFields['coverSqft']
  const perBox = typeof size === 'string' || typeof size === 'number' ? size : null
  const typed = textIn(line?.['wastagePct']) ?? ''
  const wastage = Number(typed) > 0 ? typed : ''
  const boxes = boxesFor(area, perBox, wastage)
  return {
    area,
    boxes,
    quantity: boxes === null ? null : quantityOfBoxes(boxes, perBox, unit),
    wastage,
    short: tileShortBy(area, perBox, boxesOfQuantity(quantity, perBox, unit), wastage),
  }
}
