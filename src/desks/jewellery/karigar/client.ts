import { api, withQuery } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'

export type LabourMode = 'PER_GRAM' | 'PER_PIECE'
/** What GST the karigar charges on his labour. */
export type LabourGst = 'METAL' | 'DIAMOND' | 'NONE'

/** Metal that was given. All weights are in grams, with three decimals. */
export interface MetalIssue {
  id: string
  issuedOn: string
  purity: string
  weightGrams: string
  fineGrams: string
  /** The item off whose stock it was taken; none where nothing was. */
  takenOff?: string | null
  /** Struck out, and why. */
  voided: boolean
  voidReason?: string | null
}

export interface WorkReceipt {
  id: string
  receivedOn: string
  description: string | null
  pieces: number
  netGrams: string
  /** Given back as metal, not made up. */
  scrapGrams: string
  labourPaise: number
  voided: boolean
  voidReason?: string | null
}

/** What the karigar had for his labour, and what he is still to have, with GST. */
export interface LabourDue {
  paidPaise: number
  duePaise: number
}

/** An item in stock that is sold by the gram, of the metal and purity of a job. */
export interface MetalSource {
  id: string
  name: string
}

export interface KarigarJob {
  id: string
  number: string
  karigarName: string
  status: 'OPEN' | 'CLOSED' | 'CANCELLED'
  title: string
  metal: string
  purity: string
  dueOn: string | null
  totals: LabourDue & {
    issuedGrams: string
    issuedFineGrams: string
    receivedNetGrams: string
    receivedFineGrams: string
    pieces: number
    withKarigarFineGrams: string
    /** Known once the job is closed. */
    wastageFineGrams: string
    wastageBps: number | null
    allowedFineGrams: string
    overAllowanceFineGrams: string
    labourPaise: number
    gstPaise: number
    labourWithGstPaise: number
  }
  issues: readonly MetalIssue[]
  receipts: readonly WorkReceipt[]
  /** Off which items the next metal may be taken; only in the list of jobs. */
  sources?: readonly MetalSource[]
}

export const getKarigarJobs = (): Promise<{ items: readonly KarigarJob[] }> =>
  api.get('/jewellery/karigar-jobs')

export interface NewKarigarJob {
  contactId: string
  title: string
  metal: string
  purity: string
  labourMode: LabourMode
  gstKind: LabourGst
  labourRateRs?: string
  wastageAllowedPct?: string
  dueOn?: string
}

const jobPath = (id: string) => `/jewellery/karigar-jobs/${id}`

export const startKarigarJob = (job: NewKarigarJob, keyed: Keyed): Promise<KarigarJob> =>
  api.post('/jewellery/karigar-jobs', job, keyed)

/** Without a `barId` the metal is taken off no stock. */
export const issueToKarigar = (
  id: string,
  metal: { weightG: string; barId?: string },
  keyed: Keyed,
): Promise<KarigarJob> => api.post(`${jobPath(id)}/issue`, metal, keyed)

export interface TakenBack {
  description?: string
  pieces?: number
  netG?: string
  scrapG?: string
}

export const receiveFromKarigar = (
  id: string,
  back: TakenBack,
  keyed: Keyed,
): Promise<KarigarJob> => api.post(`${jobPath(id)}/receive`, back, keyed)

export type LineKind = 'issues' | 'receipts'

export const voidKarigarLine = (
  id: string,
  kind: LineKind,
  lineId: string,
  reason: string,
  keyed: Keyed,
): Promise<KarigarJob> => api.post(`${jobPath(id)}/${kind}/${lineId}/void`, { reason }, keyed)

/** What is not back by then is lost for good, so the server refuses where that is not so much any more. */
export const closeKarigarJob = (
  id: string,
  notBackFineGrams: string,
  keyed: Keyed,
): Promise<KarigarJob> => api.post(`${jobPath(id)}/close`, { notBackFineGrams }, keyed)

export const cancelKarigarJob = (id: string, reason: string, keyed: Keyed): Promise<KarigarJob> =>
  api.post(`${jobPath(id)}/cancel`, { reason }, keyed)

export type KarigarPaidBy = 'CASH' | 'UPI' | 'BANK'

/** Pays what is due, or a part of it; refused if less is due by now. */
export const payKarigar = (
  id: string,
  paid: { amountPaise: number; mode: KarigarPaidBy },
  keyed: Keyed,
): Promise<KarigarJob> => api.post(`${jobPath(id)}/pay`, paid, keyed)

/** Pure metal of one kind, in grams, and the labour for it. */
export interface MetalAccount extends LabourDue {
  metal: string
  issuedFineGrams: string
  returnedFineGrams: string
  withKarigarFineGrams: string
  lostFineGrams: string
  labourPaise: number
  gstPaise: number
}

/** One karigar and one metal: 5 g of missing gold would not be seen among 100 g of silver. */
export interface KarigarAccount extends MetalAccount {
  id: string
  contactId: string
  karigarName: string
  overAllowanceFineGrams: string
}

export interface KarigarLedger {
  items: readonly KarigarAccount[]
  totals: readonly MetalAccount[]
}

export const karigarLedger = (): Promise<KarigarLedger> => api.get('/jewellery/karigar-ledger')

export interface KarigarStatement extends LabourDue {
  karigarName: string
  lines: readonly {
    date: string
    kind: 'GIVEN' | 'BACK' | 'METAL_BACK' | 'LOST'
    text: string
    job: string
    grams: string
    fineGrams: string
    balanceFineGrams: string
  }[]
  labourPaise: number
  gstPaise: number
  labourWithGstPaise: number
}

export const karigarStatement = (contactId: string, metal: string): Promise<KarigarStatement> =>
  api.get(withQuery(`/jewellery/karigar-ledger/${contactId}`, { metal }))
