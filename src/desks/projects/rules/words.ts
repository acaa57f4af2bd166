/*
 * Gives the codes used on the project desk the words people read for them. The step and unit
 * tables are Records over unions declared elsewhere, so a step or unit added there does not
 * compile until it has words here. Pay modes and retention states go the other way: the table
 * comes first and its type is read off it.
 */
import { trk } from '#/i18n/tr'
import type { DocTag } from '#/ui/doc/Tag'
import type { BoqUnit } from './measures'
import type { ProjectStep } from './steps'

interface StepWords {
  label: string
  tone: DocTag['tone']
  /** The button that moves a project there. */
  button: string
}

export const PROJECT_STATUS_WORDS: Readonly<Record<ProjectStep, StepWords>> = {
  ACTIVE: { label: trk('Active'), tone: 'done', button: trk('Mark active') },
  ON_HOLD: { label: trk('On hold'), tone: 'wait', button: trk('Put on hold') },
  COMPLETED: { label: trk('Completed'), tone: 'off', button: trk('Mark completed') },
  CLOSED: { label: trk('Closed'), tone: 'off', button: trk('Close project') },
}

export const BOQ_UNIT_WORDS: Readonly<Record<BoqUnit, string>> = {
  SQFT: trk('sq ft'),
  SQM: trk('sq m'),
  CUM: trk('cu m'),
  RMT: trk('running m'),
  NOS: trk('nos'),
  KG: trk('kg'),
  MT: trk('tonne'),
  LTR: trk('litre'),
  SET: trk('set'),
  POINT: trk('point'),
  DAY: trk('day'),
  LS: trk('lump sum'),
}

/** How money is received on a project. */
export const PROJECT_PAY_MODES = [
  ['BANK', trk('Bank')],
  ['CHEQUE', trk('Cheque')],
  ['UPI', trk('UPI')],
  ['CASH', trk('Cash')],
  ['CARD', trk('Card')],
] as const
/**
 * Works out to 'BANK' | 'CHEQUE' | 'UPI' | 'CASH' | 'CARD'. Without "as const" on the table, the
 * codes would widen to string and a misspelt mode would compile.
 */
export type ProjectPayMode = (typeof PROJECT_PAY_MODES)[number][0]

export const RETENTION_DUE_WORDS = {
  NONE: trk('Nothing held'),
  NOT_SET: trk('No date set'),
  DUE_LATER: trk('retention|Due later'),
  DUE_TODAY: trk('Due today'),
  OVERDUE: trk('Overdue'),
} as const
export type RetentionDue = keyof typeof RETENTION_DUE_WORDS
