import { fmtDay } from '#/ui/doc/fmtDay'
import type { JobOrder } from '../../rules/jobOrder'
import { labourWarrantyText } from '../rules/labourExtras'

/** The warranty of a job as one sentence; null where it has none. */
export const labourWarrantyLine = ({
  warrantyDays,
  warrantyKm,
  repairWarrantyTill,
}: Pick<JobOrder, 'warrantyDays' | 'warrantyKm' | 'repairWarrantyTill'>): string | null =>
  labourWarrantyText(warrantyDays, warrantyKm, repairWarrantyTill && fmtDay(repairWarrantyTill))
