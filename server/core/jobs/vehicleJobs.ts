import { cleanRegNo } from '#/billing/marginScheme'
import type { VehicleHistory } from '#/desks/vehicles/garage/client'
import type { Shop } from '../../frame/shop'

type VehicleJob = VehicleHistory['jobs'][number] & { regNo: string | null }

const field = (name: string): string => `json_extract(job.data, '$.${name}') AS ${name}`

/** The jobs that name a number, the latest first. */
export const vehicleJobs = (shop: Shop): VehicleJob[] =>
  shop
    .rows<VehicleJob & { serialNo: string }>(
      `SELECT job.id AS id, job.created_at AS receivedAt,
         ${['number', 'status', 'problem', 'deliveredAt', 'serialNo'].map(field).join()}
       FROM records AS job WHERE job.business_id = :business AND job.kind = 'jobOrder'
         AND json_extract(job.data, '$.serialNo') IS NOT NULL
       ORDER BY job.created_at DESC, job.rowid DESC`,
    )
    .map(({ serialNo, ...job }) => ({ ...job, regNo: cleanRegNo(serialNo) }))
