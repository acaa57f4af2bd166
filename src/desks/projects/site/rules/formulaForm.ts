/*
 * Carries a price formula between the text in the boxes and the figures that are saved, and finds
 * what is wrong with it. formulaOf goes from text to figures and typedOf back again; FORMULA gives
 * both to the form. The check runs on the output of formulaOf, so it judges the same figures that
 * would be sent. Percentages are kept as hundredths of a percent and money as paise.
 */
import { percentToBps } from '#/billing/typedFields'
import { paiseToInput, rupeesToPaise } from '#/billing/units'
import type { Fault } from '#/desks/kit/rules/form'
import { own } from '#/desks/rentals/rules/fields'
import { trk } from '#/i18n/tr'
import { type EscalationFormula, formulaProblem } from '../../rules/escalation'

/**
 * Everything stays text until formulaOf reads it, so a half-typed figure is not lost. The share is
 * read for an INDEX formula only.
 */
interface PartTyped {
  name: string
  share: string
  /** An index, or a rate. */
  base: string
}

/** A formula as it is typed. */
export interface FormulaTyped {
  kind: EscalationFormula['kind']
  /**
   * Read only when the kind is INDEX; with the other kind it stays in the boxes and is not sent.
   */
  fixed: string
  parts: readonly PartTyped[]
}

/**
 * One shared object, which NEW_FORMULA holds too: copy it to change a part, or the blank would
 * change for everyone.
 */
export const BLANK_PART: PartTyped = { name: '', share: '', base: '' }
/**
 * The 15 here and the fallback of 1500 in typedOf are the same share, 1500 / 100, and should be
 * changed together.
 */
const NEW_FORMULA: FormulaTyped = { kind: 'INDEX', fixed: '15', parts: [BLANK_PART] }

/** What cannot be read is given a figure that the rules refuse. */
export const formulaOf = ({ kind, fixed, parts }: FormulaTyped): EscalationFormula =>
  kind === 'INDEX'
    ? {
        kind,
        fixedBps: percentToBps(fixed) ?? -1,
        parts: parts.map(({ name, share, base }) => ({
          name: name.trim(),
          weightBps: percentToBps(share) ?? 0,
          baseIndex: base.trim(),
        })),
      }
    : {
        kind,
        parts: parts.map(({ name, base }) => ({
          name: name.trim(),
          baseRatePaise: rupeesToPaise(base) ?? 0,
        })),
      }

/**
 * A formula without a fixed part still gets "15" in that box, ready for when INDEX is chosen. A
 * missing or zero weight or rate becomes an empty box and not "0"; a weight of 1250 becomes
 * "12.5".
 */
const typedOf = ({ kind, fixedBps = 1500, parts }: EscalationFormula): FormulaTyped => ({
  kind,
  fixed: String(fixedBps / 100),
  parts: parts.map(({ name, weightBps, baseIndex = '', baseRatePaise }) => ({
    name,
    share: weightBps ? String(weightBps / 100) : '',
    base: kind === 'INDEX' ? baseIndex : baseRatePaise ? paiseToInput(baseRatePaise) : '',
  })),
})

export const FORMULA = {
  formula: {
    ...own<EscalationFormula, FormulaTyped>(
      trk('Price escalation'),
      '',
      NEW_FORMULA,
      formulaOf,
      typedOf,
    ),
    isNeeded: true as const,
    faultIn(typed: FormulaTyped): Fault | null {
      // By now the text is already figures: a fixed part that could not be read arrives as -1, and
      // an unreadable share, or a rate that could not be read, as 0.
      const ask = formulaProblem(formulaOf(typed))
      return ask === null ? null : { label: trk('Formula'), ask }
    },
  },
}
