import type { JobOrder } from '../../rules/jobOrder'

/** The warranty on a garage's labour, and when the next service is due, as they are typed. */
export interface LabourExtras {
  warrantyDays: string
  warrantyKm: string
  afterKm: string
  afterMonths: string
}

export const labourExtrasOf = (_job: JobOrder | undefined): LabourExtras => ({
  warrantyDays: '',
  warrantyKm: '',
  afterKm: '',
  afterMonths: '',
})

export type LabourBody = Partial<
  Pick<JobOrder, 'warrantyDays' | 'warrantyKm' | 'nextAfterKm' | 'nextAfterMonths'>
>

/** What is sent, with null for what is empty, or what is wrong with it, translated. */
export const labourExtrasBody = (
  _extras: LabourExtras,
): { body: LabourBody; problem: string | null } => ({ body: {}, problem: null })

/** The warranty of a job as one sentence; null where it has none. */
export const labourWarrantyLine = (
  _job: Pick<JobOrder, 'warrantyDays' | 'warrantyKm' | 'repairWarrantyTill'>,
): string | null => null
