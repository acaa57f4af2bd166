import type { JobOrder, PrintJob } from '../../rules/jobOrder'

/** A print job as it is typed. */
export interface PrintForm {
  size: string
  paper: string
  gsm: string
  colours: string
  qty: string
  plates: string
  setup: string
  proofs: readonly { state: string; on: string; note: string }[]
}

export const printOf = (_job: JobOrder | undefined): PrintForm => ({
  size: '',
  paper: '',
  gsm: '',
  colours: '',
  qty: '',
  plates: '',
  setup: '',
  proofs: [],
})

/** What is sent, or what is wrong with it, in English. */
export const printBody = (
  _form: PrintForm,
): { body: { printJob?: PrintJob }; problem: string | null } => ({ body: {}, problem: null })
