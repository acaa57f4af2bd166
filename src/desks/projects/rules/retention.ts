import { percentToBps } from '#/billing/typedFields'
import { trk } from '#/i18n/tr'
import { OVERRUN_MAX_BPS, RETENTION_MAX_BPS } from './measures'

export const RETENTION_LIMIT_BPS = RETENTION_MAX_BPS
export const OVERRUN_LIMIT_BPS = OVERRUN_MAX_BPS
export const RETENTION_STAGES_MAX = 4

/** Until the work measured reaches this share of the contract value, so much of a bill is held back. */
export interface RetentionStage {
  uptoBps: number
  retentionBps: number
}

/** The same as it is typed. */
export interface StageRow {
  upto: string
  rate: string
}

type StageCode = 'UPTO' | 'RATE' | 'ORDER' | 'MAX'

export const STAGE_WORDS: Readonly<Record<StageCode, string>> = {
  UPTO: trk('Stage {0}: the work done must be between 1% and 99.99% of the contract value'),
  RATE: trk('Stage {0}: retention can be up to 20%'),
  ORDER: trk('Stage {0}: each stage must end after the one before it'),
  MAX: trk('Up to 4 stages of retention'),
}

/** A typed percentage, without its sign. */
export const bpsOf = (text: string): number | null =>
  text.includes('%') ? null : percentToBps(text)

export const bpsText = (bps: number): string => String(bps / 100)

export const stageRows = (stages: readonly RetentionStage[] | null | undefined): StageRow[] =>
  (stages ?? []).map(({ uptoBps, retentionBps }) => ({
    upto: bpsText(uptoBps),
    rate: bpsText(retentionBps),
  }))

interface Stages {
  stages: RetentionStage[]
  problem: { code: StageCode; stage: number } | null
}

/** Rows that nobody has filled in are none, and are not counted. */
export function stagesOf(rows: readonly StageRow[]): Stages {
  const stages: RetentionStage[] = []
  const filled = rows.filter(({ upto, rate }) => upto.trim() || rate.trim())
  for (const [at, { upto, rate }] of filled.entries()) {
    const wrong = (code: StageCode): Stages => ({ stages, problem: { code, stage: at + 1 } })
    const uptoBps = bpsOf(upto)
    if (uptoBps === null || uptoBps < 100 || uptoBps > 9999) return wrong('UPTO')
    const retentionBps = bpsOf(rate)
    if (retentionBps === null || retentionBps > RETENTION_LIMIT_BPS) return wrong('RATE')
    if (uptoBps <= (stages.at(-1)?.uptoBps ?? 0)) return wrong('ORDER')
    stages.push({ uptoBps, retentionBps })
  }
  const { length } = stages
  return { stages, problem: length > RETENTION_STAGES_MAX ? { code: 'MAX', stage: length } : null }
}

/** The same day so many months later, or the last one of a shorter month. */
export function addMonthsDay(day: string, months: number): string | null {
  const found = /^(\d{4})-(\d{2})-(\d{2})$/.exec(day)
  if (!found || !Number.isInteger(months) || months < 0 || months > 240) return null
  const month = Number(found[1]) * 12 + Number(found[2]) - 1 + months
  const [year, at] = [Math.floor(month / 12), month % 12]
  const last = new Date(Date.UTC(year, at + 1, 0)).getUTCDate()
  const two = (value: number) => String(value).padStart(2, '0')
  return `${String(year).padStart(4, '0')}-${two(at + 1)}-${two(Math.min(Number(found[3]), last))}`
}
