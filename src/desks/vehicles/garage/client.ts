import { api } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'

export interface ServiceDueRow {
  regNo: string
  /** The bill that set the next service, or the job where that was never billed. */
  invoiceId: string
  invoiceNumber: string | null
  jobId?: string
  customerName: string | null
  customerPhone: string | null
  make: string | null
  model: string | null
  /** What decides: the km that it has done, or the day. */
  dueBy: 'km' | 'date'
  dueOn: string
  /** The day is reckoned from the km that the vehicle does. */
  kmEstimated: boolean
  dueAtKm: number | null
  lastKm: number | null
  lastKmDay: string | null
  /** Nothing or less once it is reached. */
  kmLeft: number | null
  overdue: boolean
  lastVisit: string
  mark: { status: 'REMINDED' | 'BOOKED'; remindCount: number; bookedOn: string | null } | null
}

export interface ServiceDueReply {
  items: readonly ServiceDueRow[]
  /** Vehicles that are in for a job already. */
  hiddenInJob: number
}

export interface ServiceMark {
  regNo: string
  invoiceId: string
  status: 'REMINDED' | 'BOOKED' | 'CLEARED'
  bookedOn?: string
  /** On the odometer today. */
  kmNow?: number
}

export interface VehicleHistory {
  regNo: string
  make: string | null
  model: string | null
  bills: readonly {
    id: string
    invoiceNumber: string | null
    totalPaise: number
    invoiceDate: string
    customerName: string | null
    kmReading: number | null
    jobCardNo: string | null
    nextServiceDate: string | null
    lines: readonly { description: string; quantity: string; unit: string | null }[]
  }[]
  jobs: readonly {
    id: string
    number: string
    status: string
    problem: string
    receivedAt: string
    deliveredAt: string | null
  }[]
}

export const getServiceDue = (days: number): Promise<ServiceDueReply> =>
  api.get(`/auto/service-due?days=${days}`)

export const markServiceDue = (mark: ServiceMark, keyed: Keyed): Promise<unknown> =>
  api.put('/auto/service-due/mark', mark, keyed)

/** Refused where the shop has no workshop. */
export const getVehicleHistory = (regNo: string): Promise<VehicleHistory> =>
  api.get(`/auto/vehicle-history?regNo=${encodeURIComponent(regNo.trim())}`)
