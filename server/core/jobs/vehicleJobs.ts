/*
 * Reads jobs by the vehicle number written as their serial number, for two uses: the history of
 * vehicles, and delivered work without an issued bill. A job whose bill has another status, or is
 * not found, counts as unbilled. Both lists run the stored number through cleanRegNo after the
 * query, so numbers typed in different ways can be compared.
 */
import { cleanRegNo } from '#/billing/marginScheme'
import type { VehicleHistory } from '#/desks/vehicles/garage/client'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Job } from './jobs'

/**
 * The number is null where the serial number is not one of a vehicle; such jobs stay in this list.
 */
type VehicleJob = VehicleHistory['jobs'][number] & { regNo: string | null }

/**
 * The alias gives each column the name of its field, which the row types and the ORDER BY
 * deliveredAt rely on.
 */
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

type Unbilled = Pick<
  Saved<Job>,
  'id' | 'number' | 'contactId' | 'itemName' | 'vehicleMake' | 'kmReading' | 'nextAfterKm'
> &
  Pick<Job, 'nextAfterMonths'> & { regNo: string; deliveredAt: string }

/**
 * The serialNo is read only to make regNo from it, and is not passed on.
 */
const OF_UNBILLED = ['number', 'contactId', 'itemName', 'vehicleMake', 'kmReading', 'nextAfterKm']
  .concat('nextAfterMonths', 'deliveredAt', 'serialNo')
  .map(field)
  .join()

/** Work that was handed back and never billed: a free service, or one under warranty. The earliest first. */
export const unbilledWork = (shop: Shop): Unbilled[] =>
  shop
    .rows<Omit<Unbilled, 'regNo'> & { serialNo: string }>(
      `SELECT job.id AS id, ${OF_UNBILLED}
       FROM records AS job WHERE job.business_id = :business AND job.kind = 'jobOrder'
         AND json_extract(job.data, '$.status') = 'DELIVERED'
         AND json_extract(job.data, '$.serialNo') IS NOT NULL
         AND NOT EXISTS (SELECT 1 FROM main.records AS bill
           WHERE bill.business_id = :business AND bill.kind = 'invoice'
             AND bill.id = json_extract(job.data, '$.invoiceId')
             AND json_extract(bill.data, '$.status') = 'ISSUED')
       ORDER BY deliveredAt`,
    )
    .flatMap(({ serialNo, ...job }) => {
      const regNo = cleanRegNo(serialNo)
      // Unlike in vehicleJobs, a job without a usable number is dropped, so regNo is a string
      // here.
      return regNo ? { ...job, regNo } : []
    })
