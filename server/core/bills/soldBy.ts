import { z } from 'zod'

const said = z.string().nullable()

/** The seller as the paper names it that a phone printed without a connection. */
export const soldBy = z.object({
  tradeName: said,
  legalName: said,
  gstin: said,
  stateCode: said,
  address: said,
  registrationType: said,
  gstRegisteredOn: said,
})

export type SoldBy = z.output<typeof soldBy>
