import type { JobOrder } from '../../rules/jobOrder'

/** What a garage notes of the vehicle and its insurance, as it is typed. */
export interface GarageExtras {
  make: string
  year: string
  policy: string
  surveyor: string
  /** A code, or empty for no claim. */
  claimType: string
  /** In rupees. */
  share: string
  /** A code, or empty for none. */
  pickupDrop: string
  pickupAddress: string
}

export const garageExtrasOf = (_job: JobOrder | undefined): GarageExtras => ({
  make: '',
  year: '',
  policy: '',
  surveyor: '',
  claimType: '',
  share: '',
  pickupDrop: '',
  pickupAddress: '',
})

export type GarageBody = Partial<
  Pick<
    JobOrder,
    | 'vehicleMake'
    | 'vehicleYear'
    | 'policyNo'
    | 'surveyorName'
    | 'claimType'
    | 'insurerSharePaise'
    | 'pickupDrop'
    | 'pickupAddress'
  >
>

/** What is sent, with null for what is empty, or what is wrong with it, translated. */
export const garageExtrasBody = (
  _extras: GarageExtras,
): { body: GarageBody; problem: string | null } => ({ body: {}, problem: null })
