import { aboveZero, asking, atMost, day, money, whole } from '#/desks/kit/rules/fields'
import { readTyped, type Typed, typedOf } from '#/desks/kit/rules/group'
import { trk } from '#/i18n/tr'
import type { JobOrder } from '../../rules/jobOrder'

const MOST_PIECES = 10_000
const HIGHEST_RATE = 1_00_000_00

/** The trial of a tailoring order, and what its karigar gets for it. */
export const TAILOR = {
  trial: asking(trk('The trial day must be a real day'), day(trk('Trial on'))),
  pieces: asking(
    trk('The pieces must be a whole number above 0'),
    atMost(MOST_PIECES, aboveZero(whole(trk('Pieces for the karigar'), 5))),
  ),
  rate: asking(
    trk('Type the rate per piece in rupees, like 250 or 250.50'),
    atMost(HIGHEST_RATE, money(trk('Karigar rate per piece ({0})'))),
  ),
} as const

export type TailorForm = Typed<typeof TAILOR>

export const tailorOf = (job: JobOrder | undefined): TailorForm =>
  typedOf(TAILOR, {
    trial: job?.trialDate,
    pieces: job?.karigarPieces,
    rate: job?.karigarRatePaise,
  })

export type TailorBody = Partial<Pick<JobOrder, 'trialDate' | 'karigarPieces' | 'karigarRatePaise'>>

/** What does not fit together, in English. `promised` is the job's promised day, or empty. */
export function tailorProblem(
  { trialDate, karigarPieces, karigarRatePaise }: TailorBody,
  promised: string,
): string | null {
  if (trialDate && promised && trialDate > promised) {
    return trk('The trial is on or before the delivery day')
  }
  return (karigarPieces == null) === (karigarRatePaise == null)
    ? null
    : trk('Give both the pieces and the rate for the karigar, or neither')
}

/** What is sent, or what is wrong with it, in English. */
export function tailorBody(
  form: TailorForm,
  promised: string,
): { body: TailorBody; problem: string | null } {
  const { values, problem: unread } = readTyped(TAILOR, form)
  const { trial: trialDate, pieces: karigarPieces, rate: karigarRatePaise } = values
  const body = { trialDate, karigarPieces, karigarRatePaise }
  const problem = unread ?? tailorProblem(body, promised)
  return problem === null ? { body, problem } : { body: {}, problem }
}
