import { percentToBps } from '#/billing/typedFields'
import { trk } from '#/i18n/tr'
import type { RealtyKind, StageBody } from '../types'

export const REALTY_KINDS = [
  'FLAT',
  'HOUSE',
  'SHOP',
  'OFFICE',
  'PLOT',
] as const satisfies readonly RealtyKind[]

/** How flats are usually paid for: the name of each stage, and its percent. */
export const STAGE_TEMPLATES = {
  construction: [
    [trk('Booking'), '10'],
    [trk('On agreement'), '20'],
    [trk('Plinth completed'), '15'],
    [trk('Slabs completed'), '30'],
    [trk('Brickwork and plaster'), '10'],
    [trk('Flooring and fittings'), '10'],
    [trk('On possession'), '5'],
  ],
  possession: [
    [trk('Booking'), '10'],
    [trk('On agreement'), '20'],
    [trk('On possession'), '70'],
  ],
  single: [[trk('Full payment'), '100']],
} as const

/** A stage while it is typed. */
export interface StageDraftRow {
  label: string
  pct: string
  /** Empty for none. */
  dueOn: string
  billedBefore?: boolean
}

/** The names are those of the language in use: they go on the bills. */
export const draftOfTemplate = (
  key: keyof typeof STAGE_TEMPLATES,
  translate: (text: string) => string = (text) => text,
): StageDraftRow[] =>
  STAGE_TEMPLATES[key].map(([label, pct]) => ({ label: translate(label), pct, dueOn: '' }))

export const percentOfBps = (bps: number): string => String(bps / 100)

/** Of a percent that is written without its sign. */
const bpsOfPercent = (text: string): number | null =>
  text.includes('%') ? null : percentToBps(text)

type Checked = { stages: StageBody[]; problem?: never } | { stages?: never; problem: string }

/** The stages to send, or in English what stops them. */
export function stagesOfDraft(rows: readonly StageDraftRow[]): Checked {
  if (rows.length === 0) return { problem: trk('Add at least one stage') }
  const stages: StageBody[] = []
  for (const { label, pct, dueOn, billedBefore } of rows) {
    const name = label.trim()
    const shareBps = bpsOfPercent(pct)
    if (!name) return { problem: trk('Every stage needs a name') }
    if (!shareBps) {
      return { problem: trk('Type the percent of every stage (above 0, at most 100)') }
    }
    if (dueOn && !/^\d{4}-\d{2}-\d{2}$/.test(dueOn)) {
      return { problem: trk('A due date is not a date') }
    }
    stages.push({
      label: name,
      shareBps,
      ...(dueOn && { dueOn }),
      ...(billedBefore && { billedBefore }),
    })
  }
  const sum = stages.reduce((total, { shareBps }) => total + shareBps, 0)
  return sum === 10_000 ? { stages } : { problem: trk('The stages must add up to 100%') }
}

/** What the percents come to; null while one of them cannot be read. */
export function draftTotalText(rows: readonly StageDraftRow[]): string | null {
  const shares = rows.map(({ pct }) => bpsOfPercent(pct))
  return shares.includes(null)
    ? null
    : percentOfBps(shares.reduce<number>((sum, bps) => sum + (bps ?? 0), 0))
}
