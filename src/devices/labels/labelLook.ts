import { labelFieldsFor } from '#/sell/bill/rules/labelLines'
import type { Symbology } from './rules/barcode'
import { blanksOn, type LabelOptions, type LabelPreset, PRESETS } from './labelPdf'

/** How the labels are to look. */
export interface LabelLook {
  presetId: string
  symbology: Symbology
  /** Labels that are gone from the first sheet, as typed. */
  start: string
  show: LabelOptions['show']
  /** Of the trade's own fields, those that are left out. */
  hidden: readonly string[]
}

export const FIRST_LOOK: LabelLook = {
  presetId: 'a4-24',
  symbology: 'code128',
  start: '0',
  show: { company: true, name: true, code: true, price: true, hsn: false },
  hidden: [],
}

export const presetOf = ({ presetId }: LabelLook): LabelPreset =>
  PRESETS.find(({ id }) => id === presetId) ?? PRESETS[1]!

export const blanksOf = (look: LabelLook): number =>
  blanksOn(presetOf(look), Number(look.start) || 0)

export const fieldsOf = (
  { hidden }: LabelLook,
  trade: string | null,
  sections: readonly string[] | undefined,
): string[] => labelFieldsFor(trade, sections ?? null).filter((field) => !hidden.includes(field))
