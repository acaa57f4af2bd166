import type { JobOrder } from '../../rules/jobOrder'

/** The trial and the karigar of a tailoring order, as they are typed. */
export interface TailorForm {
  /** "YYYY-MM-DD", or empty. */
  trial: string
  pieces: string
  /** In rupees a piece. */
  rate: string
}

export const tailorOf = (_job: JobOrder | undefined): TailorForm => ({
  trial: '',
  pieces: '',
  rate: '',
})

export type TailorBody = Partial<Pick<JobOrder, 'trialDate' | 'karigarPieces' | 'karigarRatePaise'>>

/** What is sent, or what is wrong with it, in English. `promised` is the job's promised day, or empty. */
export const tailorBody = (
  _form: TailorForm,
  _promised: string,
): { body: TailorBody; problem: string | null } => ({ body: {}, problem: null })
