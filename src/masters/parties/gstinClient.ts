import { api } from '#/net/client'

/** What the GST network tells about a GSTIN. */
export interface GstinRegistration {
  legalName: string
  tradeName: string
  address?: {
    line1?: string
    line2?: string
    city?: string
    state?: string
    pincode?: string
  }
  stateCode: string
  /** In the network's own words. */
  status: string
  registrationType?: string
  active: boolean
  registeredOn?: string
}

export const fetchGstin = (gstin: string): Promise<GstinRegistration> =>
  api.get(`/gstin/${encodeURIComponent(gstin.trim().toUpperCase())}`)
