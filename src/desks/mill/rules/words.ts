/*
 * Turns mill statuses and weights into the words and tones the screens show. Labels are translated
 * inside functions, so `tr` runs when a tag is drawn and not when the module loads.
 */
import { trimQty } from '#/documents/rules/savedLine'
import { tr, trc } from '#/i18n/tr'
import type { DocTag } from '#/ui/doc/Tag'
import type { GrindStatus, MillSlip } from '#/desks/loads/client'

/**
 * Any status other than OPEN and DONE ends up as Cancelled, so a new status needs its own branch
 * before the last one.
 */
export function slipTag(status: MillSlip['status']): DocTag {
  if (status === 'OPEN') return { label: tr('Waiting for the second weighing'), tone: 'wait' }
  return status === 'DONE'
    ? { label: trc('slip', 'Complete'), tone: 'done' }
    : { label: tr('Cancelled'), tone: 'off' }
}

/** "10240.000" as 10240. */
export const weightText = (kg: string | null | undefined): string => (kg ? trimQty(kg) : '—')

export const weighWord = (next: 'GROSS' | 'TARE'): string =>
  next === 'GROSS' ? tr('Loaded weight (gross)') : tr('Empty weight (tare)')

/**
 * `satisfies` makes a GrindStatus without an entry a compile error, which keeps the lookup in
 * `grindTag` total.
 */
const GRINDING = {
  RECEIVED: () => ({ label: tr('Grain received'), tone: 'wait' }),
  READY: () => ({ label: tr('Ready'), tone: 'wait' }),
  DELIVERED: () => ({ label: tr('Given back'), tone: 'done' }),
  CANCELLED: () => ({ label: tr('Cancelled'), tone: 'off' }),
} satisfies Record<GrindStatus, () => DocTag>

export const grindTag = (status: GrindStatus): DocTag => GRINDING[status]()
