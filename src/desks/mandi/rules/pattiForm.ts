/*
 * Describes the boxes of the patti form and turns their values into the body that is sent.
 * Deduction rows are read as a whole: one invalid result from deductionsToSend makes the entire
 * field unreadable, so no part of the rows goes through.
 */
import { rupeesToPaise } from '#/billing/units'
import { percentToBps } from '#/billing/typedFields'
import { choice, day, type Field, money, needed, other } from '#/desks/kit/rules/fields'
import type { Values } from '#/desks/kit/rules/form'
import { trk } from '#/i18n/tr'
import type { MandiPattiBody, PattiDeduction } from '../types/pattis'
import { type DeductionRow, deductionsToSend } from './deductions'

const deductions: Field<readonly PattiDeduction[], readonly DeductionRow[], 'other'> = {
  kind: 'other',
  label: trk('Deductions from the farmer'),
  isNeeded: false,
  empty: [],
  read: (rows) => {
    const { lines, invalid } = deductionsToSend(rows, rupeesToPaise, percentToBps)
    return invalid ? undefined : lines
  },
  // Nothing is known of them before somebody types.
  write: () => [],
  ask: trk('Each deduction needs a name and either a percent (up to 20) or an amount.'),
}

export const PATTI = {
  lotIds: needed(other<readonly string[]>(trk('Lots in this patti'))),
  pattiDate: needed(day(trk('Patti date'))),
  deductions,
  advanceRecoveredPaise: money(trk('Advance to recover (₹)')),
  unsoldPart: choice<'CARRY' | 'RETURN'>(
    trk('The unsold part'),
    [
      ['CARRY', trk('Keep it on the yard as a new lot')],
      ['RETURN', trk('Send it back to the farmer')],
    ],
    'CARRY',
  ),
}

/**
 * Optional parts are sent just when they say something. An empty list of deductions leaves its key
 * out, and so does CARRY, the preset choice; RETURN is the one value of unsoldPart that is sent.
 */
export const pattiBody = (
  contactId: string,
  { lotIds, pattiDate, deductions: off, advanceRecoveredPaise, unsoldPart }: Values<typeof PATTI>,
): MandiPattiBody => ({
  contactId,
  lotIds: lotIds ?? [],
  pattiDate: pattiDate ?? '',
  advanceRecoveredPaise: advanceRecoveredPaise ?? 0,
  ...(off && off.length > 0 && { deductions: off }),
  ...(unsoldPart === 'RETURN' && { unsoldPart }),
})
