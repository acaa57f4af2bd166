/*
 * Turns a job order into the starting values of an estimate. A vehicle field is left out when the
 * job has nothing for it, while a reading of 0 km is kept, because the reading is compared with
 * null.
 */
import type { EstimateJob } from '#/documents/sales/estimates/rules/estimateStart'
import { tr } from '#/i18n/tr'
import type { JobOrder } from '../../rules/jobOrder'

const LONGEST_MODEL = 40

/** What a new estimate for a job begins with. */
export const estimateJobStartOf = (job: JobOrder): EstimateJob => ({
  jobOrderId: job.id,
  jobNumber: job.number,
  customer: { id: job.contactId, name: job.customerName || tr('Customer') },
  lines: job.lines,
  tradeFields: {
    ...(job.serialNo && { vehicleRegNo: job.serialNo }),
    ...(job.itemName && { vehicleModel: job.itemName.slice(0, LONGEST_MODEL) }),
    ...(job.kmReading != null && { kmReading: job.kmReading }),
  },
})
