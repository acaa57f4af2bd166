/*
 * Holds the rules of the print form and carries a print job from its saved shape to typed texts
 * and back. printOf fills the form, the PRINT rules read each box, and printBody gathers the
 * values or stops at a problem. The readers written out here give a value, null for an empty box,
 * or undefined for text they do not accept, and `asking` supplies the sentence for that last case.
 */
import {
  aboveZero,
  asking,
  atMost,
  choice,
  day,
  money,
  whole,
  words,
} from '#/desks/kit/rules/fields'
import { valuesOf } from '#/desks/kit/rules/form'
import { readTyped, type Typed, typedOf } from '#/desks/kit/rules/group'
import { rows } from '#/desks/kit/rules/rows'
import { trk } from '#/i18n/tr'
import type { JobOrder, PrintJob } from '../../rules/jobOrder'

/** How far a round of proofs has come. */
export const PROOF_STATES = [
  ['SENT', trk('Sent to the customer')],
  ['CHANGES', trk('Changes asked')],
  ['APPROVED', trk('Approved')],
] as const

export const PROOFS_MAX = 12

const PROOF = {
  state: choice('', PROOF_STATES, 'SENT'),
  on: day(trk('Day')),
  note: words(trk('Note'), 120),
} as const

/**
 * Named apart from PRINT so that its entry can spread this field and replace `read`, yet still
 * call the first `read` inside the new one.
 */
const gsm = whole(trk('Paper weight (GSM)'), 4)
const colours = words(trk('Colours (front + back)'), 12)
/**
 * One or two digits, with or without a plus and one or two more: '4' and '4+0' fit, '4/0' does
 * not.
 */
const COLOURS = /^\d{1,2}(\+\d{1,2})?$/

export const PRINT = {
  size: words(trk('Size'), 40),
  paper: words(trk('Paper'), 40),
  gsm: asking(trk('Paper weight is a whole number from 10 to 2000 GSM'), {
    ...gsm,
    // An empty box stays allowed, as null passes through. 10 and 2000 are both accepted; 9 becomes
    // undefined and so earns the sentence above.
    read: (raw: string) => {
      const weight = gsm.read(raw)
      return weight == null || (weight >= 10 && weight <= 2000) ? weight : undefined
    },
  }),
  qty: asking(
    trk('Quantity must be a whole number above 0'),
    aboveZero(whole(trk('Quantity (copies)'), 9)),
  ),
  plates: asking(trk('Plates must be a whole number'), atMost(1000, whole(trk('Plates'), 4))),
  colours: asking(trk('Colours are written like 4+0 (front + back), 4+4 or 1+1'), {
    ...colours,
    // Spaces are taken out before the test, so '4 + 4' is accepted and saved as '4+4'.
    read: (raw: string) => {
      const text = raw.replace(/\s/g, '')
      if (text === '') return null
      return COLOURS.test(text) ? text : undefined
    },
  }),
  setup: asking(
    trk('Type the plates and setup charge in rupees, like 500 or 500.50'),
    money(trk('Plates and setup charge ({0})')),
  ),
  proofs: rows(trk('Proofs'), PROOF),
} as const

export type PrintForm = Typed<typeof PRINT>

/**
 * Without a job, or for a job without print facts, each field starts from undefined, which gives
 * the empty form.
 */
export function printOf(job: JobOrder | undefined): PrintForm {
  const { printJob } = job ?? {}
  return typedOf(PRINT, {
    size: printJob?.sizeText,
    paper: printJob?.paperKind,
    gsm: printJob?.paperGsm,
    qty: printJob?.printQty,
    colours: printJob?.colours,
    setup: printJob?.setupChargePaise,
    plates: printJob?.plates,
    proofs: printJob?.proofs,
  })
}

/** What is sent, or what is wrong with it, in English. */
export function printBody(form: PrintForm): {
  body: { printJob?: PrintJob }
  problem: string | null
} {
  const { values, problem } = readTyped(PRINT, form)
  if (problem !== null) return { body: {}, problem }
  // Missing texts go out as '' and missing numbers as null. The proofs are read row by row and
  // keep their order, and without rows the list is sent as [].
  const printJob = {
    sizeText: values.size ?? '',
    paperKind: values.paper ?? '',
    paperGsm: values.gsm,
    colours: values.colours ?? '',
    printQty: values.qty,
    plates: values.plates,
    setupChargePaise: values.setup,
    proofs: form.proofs.map((proof) => valuesOf(PROOF, proof)),
  }
  return { body: { printJob }, problem: null }
}
