import { dayDigits } from '#/billing/dayDigits'
import type { FieldEntity } from '../client'
import { fieldTexts } from './itemExtras'

/** One of the shop's own boxes on the forms of items and parties. */
export interface OwnBox {
  id: string
  entity: string
  label: string
  fieldType: string
  printOnBill: boolean
  sortOrder: number
  deletedAt: unknown
}

/** What a bill says of the shop's own boxes: those marked so that hold something. */
export function printedBoxes(
  boxes: readonly OwnBox[],
  entity: FieldEntity,
  values: unknown,
): (readonly [label: string, value: string])[] {
  const texts = fieldTexts(values as Readonly<Record<string, unknown>> | null | undefined)
  return boxes
    .filter((box) => box.entity === entity && box.printOnBill && !box.deletedAt)
    .sort((a, b) => a.sortOrder - b.sortOrder)
    .flatMap(({ id, label, fieldType }) => {
      const text = texts[id]?.trim()
      return text ? [[label, fieldType === 'DATE' ? dayDigits(text) : text] as const] : []
    })
}

/** What stands in them, for the shop's own eyes: a line for each. */
export function filledBoxes(
  boxes: readonly Pick<OwnBox, 'id' | 'label'>[],
  values: unknown,
): string[] {
  const texts = fieldTexts(values as Readonly<Record<string, unknown>> | null | undefined)
  return boxes.flatMap(({ id, label }) => (texts[id] ? `${label}: ${texts[id]}` : []))
}
