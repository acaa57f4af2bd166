/*
 * Turns what is typed in the RA bill form into the values that are sent, turns saved values back
 * into typed text, and words whatever stands in the way. Quantities are kept by BOQ line id and
 * pass through one filter that drops blanks, so reading and fault finding see the same lines. The
 * escalation boxes work alike, keyed by part name and steered by the kind of formula. Quantities
 * are compared as whole thousandths, never as text. `raFields` closes over the lines and the
 * formula, so it must be built again when either changes.
 */
import { formatPaise, paiseToInput, rupeesToPaise } from '#/billing/units'
import { day, lines, money, needed, own } from '#/desks/kit/rules/fields'
import type { Fault } from '#/desks/kit/rules/form'
import { tr, trf, trk } from '#/i18n/tr'
import type { EscalationFormula, EscalationNow } from '../../rules/escalation'
import { cumulativeCapMilli, measureMilli, milliText, plainQty } from '../../rules/measures'
import { raBillAllowed } from '../../rules/steps'
import type { AbstractLine, ContractProject } from '../../types/project'
import type { RaBill, RaBillBody, RaWarning } from '../../types/raBills'

/** Today's figures of one part of the formula, as they are typed. */
export interface NowTyped {
  index: string
  qty: string
  rate: string
}

/** By the id of the BOQ line: what is typed of its quantity to date. */
export type Quantities = Readonly<Record<string, string>>
export type NowByPart = Readonly<Record<string, NowTyped>>

/**
 * One shared object stands in for every part without an entry, so it must not be changed in place.
 */
export const NOTHING_TYPED: NowTyped = { index: '', qty: '', rate: '' }

/**
 * These two stay `trk` values until they are shown; `lineProblem`, for one, passes `NO_NUMBER`
 * through `tr`.
 */
const NO_LINES = trk('Type the quantity to date on the lines measured.')
const NO_NUMBER = trk('Type the quantity to date as a number (up to 3 decimals)')

/**
 * The result follows the order of the abstract, and an id that the abstract lacks is ignored.
 * Blank boxes drop out, while a text that is no number stays in, so that the callers can report
 * it.
 */
const typedLines = (abstract: readonly AbstractLine[], typed: Quantities) =>
  abstract.flatMap(({ boqLineId }) => {
    const cumulativeQty = plainQty(typed[boqLineId] ?? '')
    return cumulativeQty ? { boqLineId, cumulativeQty } : []
  })

/** Zero recovered is nothing recovered. */
const amount = (label: string) => {
  const field = money(label)
  return { ...field, read: (typed: string) => (field.read(typed) === 0 ? null : field.read(typed)) }
}

/**
 * The index decides for an INDEX formula, the quantity for the other kind. A rate typed without a
 * quantity does not count, and spaces alone are blank.
 */
const isMoved = (formula: EscalationFormula, typed: NowTyped): boolean =>
  Boolean((formula.kind === 'INDEX' ? typed.index : typed.qty).trim())

function nowOf(formula: EscalationFormula | null, typed: NowByPart): EscalationNow[] {
  return (formula?.parts ?? []).flatMap(({ name }): EscalationNow | [] => {
    const now = typed[name] ?? NOTHING_TYPED
    // With no formula there are no parts and this never runs; the test on `formula` is there to
    // narrow its type.
    if (!formula || !isMoved(formula, now)) return []
    if (formula.kind === 'INDEX') return { name, currentIndex: now.index.trim() }
    const currentRatePaise = rupeesToPaise(now.rate)
    // A part whose rate is zero or unreadable is left out here. `rateFault` must therefore keep
    // testing the same conditions, or the part would vanish unnoticed.
    return currentRatePaise ? { name, qty: plainQty(now.qty), currentRatePaise } : []
  })
}

/** A quantity whose rate cannot be read would leave the bill without a word. */
function rateFault(formula: EscalationFormula | null, typed: NowByPart): Fault | null {
  const part = formula?.parts.find(
    ({ name }) =>
      formula.kind === 'MATERIAL' &&
      isMoved(formula, typed[name] ?? NOTHING_TYPED) &&
      !rupeesToPaise(typed[name]?.rate ?? ''),
  )
  return part
    ? { label: trk('Price escalation'), ask: trf('Type today\'s rate for "{0}"', part.name) }
    : null
}

/**
 * The way back from `nowOf`: fields that the kind of formula does not use become empty boxes.
 */
const typedNow = ({ currentIndex = '', qty = '', currentRatePaise }: EscalationNow): NowTyped => ({
  index: currentIndex,
  qty,
  rate: currentRatePaise ? paiseToInput(currentRatePaise) : '',
})

/** The boxes of an RA bill: one for each line of work, and for each part of the formula. */
export const raFields = (abstract: readonly AbstractLine[], formula: EscalationFormula | null) => ({
  measuredOn: needed(day(trk('Measured on'))),
  certifiedOn: day(trk('Client certified on')),
  lines: {
    ...own<RaBillBody['lines'], Quantities>(
      trk('Quantity to date'),
      NO_LINES,
      {},
      (typed) => {
        // Three outcomes: null for nothing typed, undefined when even one quantity is unreadable,
        // otherwise the whole list. One bad line holds back all the others.
        const sent = typedLines(abstract, typed)
        if (sent.length === 0) return null
        return sent.some((line) => measureMilli(line.cumulativeQty) === null) ? undefined : sent
      },
      (saved) =>
        Object.fromEntries(saved.map((line) => [line.boqLineId, line.cumulativeQty] as const)),
    ),
    isNeeded: true as const,
    faultIn(typed: Quantities): Fault | null {
      const sent = typedLines(abstract, typed)
      const bad = sent.find((line) => measureMilli(line.cumulativeQty) === null)
      // Without a bad line the id looked for is undefined, which matches no line, and the check
      // for an empty form below takes over.
      const line = abstract.find(({ boqLineId }) => boqLineId === bad?.boqLineId)
      if (line) return { label: trf('Quantity to date on line {0}', line.lineNo), ask: NO_NUMBER }
      return sent.length === 0 ? { label: trk('Quantity to date'), ask: NO_LINES } : null
    },
  },
  advanceRecoveredPaise: amount(trk('Mobilisation advance recovered on this bill (₹)')),
  liquidatedDamagesPaise: amount(trk('Liquidated damages for delay (₹)')),
  isFinal: own<boolean, boolean>(
    trk('This is the final bill'),
    '',
    false,
    (isOn) => isOn || null,
    (isOn) => isOn,
  ),
  escalation: {
    ...own<readonly EscalationNow[], NowByPart>(
      trk('Price escalation'),
      '',
      {},
      (typed) => {
        const now = nowOf(formula, typed)
        return now.length > 0 ? now : null
      },
      (saved) => Object.fromEntries(saved.map((now) => [now.name, typedNow(now)] as const)),
    ),
    faultIn: (typed: NowByPart) => rateFault(formula, typed),
  },
  notes: lines(trk('Notes'), 1000),
})
export type RaFields = ReturnType<typeof raFields>

/** What a changed RA bill begins with; no amount is an empty box, and no zero. */
export const startOf = ({ advanceRecoveredPaise, liquidatedDamagesPaise, ...ra }: RaBill) => ({
  ...ra,
  advanceRecoveredPaise: advanceRecoveredPaise || null,
  liquidatedDamagesPaise: liquidatedDamagesPaise || null,
})

/** Why a quantity cannot be billed, in the words of its card. What an older bill had is no slip of this one. */
export function lineProblem(
  { billedToDate, contractQty }: Pick<AbstractLine, 'billedToDate' | 'contractQty'>,
  typed: string,
  overrunBps: number,
): string | undefined {
  const text = plainQty(typed)
  if (!text) return undefined
  const milli = measureMilli(text)
  if (milli === null) return tr(NO_NUMBER)
  // Equal is allowed. With 40 billed, 35 compares as 35000 < 40000 and is refused, while 40 passes
  // and bills nothing new. An unreadable billed figure counts as zero.
  if (milli < (measureMilli(billedToDate) ?? 0)) {
    return trf('Cannot be less than the {0} already billed', billedToDate)
  }
  // A contract quantity that cannot be read sets no upper limit.
  const contractMilli = measureMilli(contractQty)
  return contractMilli !== null && milli > cumulativeCapMilli(contractMilli, overrunBps)
    ? trf('More than the contract quantity {0} allows', contractQty)
    : undefined
}

/** Why nothing can be measured now; nothing where it can. */
export function blockedWords(
  { status }: Pick<ContractProject, 'status'>,
  isNew: boolean,
): string | null {
  // A new bill needs a status that `raBillAllowed` accepts; an existing one is stopped only by
  // CLOSED. So on ON_HOLD an existing bill can still be changed.
  if (isNew ? raBillAllowed(status) : status !== 'CLOSED') return null
  return status === 'ON_HOLD'
    ? tr('This project is on hold: take it off hold to measure a new RA bill.')
    : tr('This project is closed: no more RA bills.')
}

/** Each RA bill gets its bill before the next is measured; nothing where the latest has one. */
export function unbilledWords({ raBills }: Pick<ContractProject, 'raBills'>): string | null {
  // Takes the first bill that is not cancelled, so the list has to come newest first. Older bills
  // are not looked at.
  const latest = raBills.find(({ status }) => status !== 'CANCELLED')
  return latest && !latest.invoice
    ? tr('An RA bill of this project has no bill yet: make its bill or cancel it first')
    : null
}

interface SignedTotal {
  boqLineId: string
  signedQty: string
}

/** What the engineer has signed beyond what is billed, by line. */
export const signedBeyond = (
  abstract: readonly AbstractLine[],
  totals: readonly SignedTotal[],
): Quantities =>
  Object.fromEntries(
    totals.flatMap(({ boqLineId, signedQty }) => {
      const line = abstract.find((one) => one.boqLineId === boqLineId)
      const [signed, billed] = [measureMilli(signedQty), measureMilli(line?.billedToDate)]
      // Only a strictly greater total counts. Signed 12.5 against billed 10 is 12500 > 10000, and
      // the line gets 12.5, the full quantity to date, not the 2.5 beyond.
      return signed !== null && billed !== null && signed > billed
        ? [[boqLineId, milliText(signed)] as const]
        : []
    }),
  )

/**
 * Every code but RA_ABOVE_SIGNED falls to the second wording, which needs `overPaise`; a further
 * code would need a branch of its own.
 */
export const warningWords = (warning: RaWarning): string =>
  warning.code === 'RA_ABOVE_SIGNED'
    ? trf(
        'Line {0}: {1} is measured, but the client engineer signed only {2}. You can still save it.',
        warning.line,
        warning.measuredQty,
        warning.signedQty,
      )
    : trf(
        'The work billed with this bill would be {0} more than the contract value. A variation order or a wrong measurement? You can still save it.',
        formatPaise(warning.overPaise),
      )
