/*
 * Holds the shapes and calls of the diamond desk: parcels of stones, their sales, job work charged
 * by the carat, the bills made of both, and the commission of brokers. A parcel is added and then
 * sold in parts; sales and jobs get an invoiceId once billed, and those that name a broker appear
 * in his month. Money is in paise and shares are in basis points. Calls that change something take
 * a Keyed value, which is handed on with the request.
 */
import { api, withQuery } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'

/** Weights are whole points: hundredths of a carat. */
export type DiamondKind = 'POLISHED' | 'ROUGH'

export interface DiamondSummary {
  stock: readonly {
    kind: DiamondKind
    /**
     * 250 points are 2.50 carats.
     */
    leftPoints: number
    /** Null for whoever may not see costs. */
    costPaise: number | null
  }[]
  /** Of this month. */
  sales: { amountPaise: number }
  jobs: { amountPaise: number }
}

export const getDiamondSummary = (): Promise<DiamondSummary> => api.get('/diamonds/summary')

/**
 * The cost must be given when a parcel is added, though it may be hidden when the parcel is read
 * back.
 */
export interface NewParcel {
  kind: DiamondKind
  points: number
  pieces?: number
  shape?: string
  sizeLabel?: string
  clarity?: string
  colour?: string
  labName?: string
  certificateNo?: string
  supplierName?: string
  costPerCaratPaise: number
  askPerCaratPaise: number
  receivedOn: string
}

/**
 * The cost is left out of the base and declared again below, because an extending interface may
 * not widen number to number | null.
 */
export interface DiamondParcel extends Omit<NewParcel, 'costPerCaratPaise'> {
  id: string
  number: string
  /**
   * What is still in stock, while points is the weight the parcel came with.
   */
  leftPoints: number
  soldPoints: number
  gstBps: number
  costPerCaratPaise: number | null
}

/** What is charged by the carat, and who brought it. */
export interface ByCarat {
  /**
   * Weight is in points but the rate is for a carat, so a hundredth is taken: 150 points at 200000
   * paise come to 300000 paise.
   */
  points: number
  ratePerCaratPaise: number
  termDays?: number
  brokerName?: string
  /**
   * Basis points: 150 is 1.5%.
   */
  brokerBps?: number
}

interface Charged extends ByCarat {
  id: string
  party: string
  /** Before GST. */
  amountPaise: number
  /**
   * Null as long as it is on no bill.
   */
  invoiceId: string | null
  /** It waits on this phone. */
  queued?: boolean
}

export interface DiamondSale extends Charged {
  soldOn: string
  voided: boolean
}

export type ParcelFilter = 'instock' | 'sold' | 'all'

export const listDiamondParcels = (
  status: ParcelFilter,
  search: string,
): Promise<{ items: readonly DiamondParcel[] }> =>
  api.get(withQuery('/diamonds/parcels', { status, q: search }))

export const getDiamondParcel = (
  id: string,
): Promise<DiamondParcel & { sales: readonly DiamondSale[] }> => api.get(`/diamonds/parcels/${id}`)

export const addDiamondParcel = (parcel: NewParcel, keyed: Keyed): Promise<DiamondParcel> =>
  api.post('/diamonds/parcels', parcel, keyed)

/**
 * Sent as a POST and not a DELETE, since a reason goes with it.
 */
export const removeDiamondParcel = (id: string, reason: string, keyed: Keyed): Promise<unknown> =>
  api.post(`/diamonds/parcels/${id}/remove`, { reason }, keyed)

export interface NewDiamondSale extends ByCarat {
  contactId: string
}

export const sellDiamondParcel = (
  id: string,
  sale: NewDiamondSale,
  keyed: Keyed,
): Promise<DiamondSale> => api.post(`/diamonds/parcels/${id}/sell`, sale, keyed)

export const cancelDiamondSale = (id: string, reason: string, keyed: Keyed): Promise<unknown> =>
  api.post(`/diamonds/sales/${id}/cancel`, { reason }, keyed)

/**
 * A job is charged like a sale, with customer, weight, rate and broker, and adds the work done.
 */
export interface NewDiamondJob extends NewDiamondSale {
  /** What was done. */
  process: string
  lotRef?: string
}

export interface DiamondJob extends Charged {
  process: string
  lotRef?: string
  jobOn: string
}

/**
 * The status is fixed to all, so any narrowing is up to the caller.
 */
export const listDiamondJobs = (): Promise<{ items: readonly DiamondJob[] }> =>
  api.get('/diamonds/jobs?status=all')

export const addDiamondJob = (job: NewDiamondJob, keyed: Keyed): Promise<DiamondJob> =>
  api.post('/diamonds/jobs', job, keyed)

export const cancelDiamondJob = (id: string, reason: string, keyed: Keyed): Promise<unknown> =>
  api.post(`/diamonds/jobs/${id}/cancel`, { reason }, keyed)

/**
 * The key tells the server which kind of ids it gets.
 */
export type Billed = { saleIds: readonly string[] } | { jobIds: readonly string[] }

/** One draft for all of them: they are of one customer. */
export const billDiamonds = (picked: Billed, keyed: Keyed): Promise<{ invoiceId: string }> =>
  api.post('/diamonds/bill', picked, keyed)

/**
 * One entry for each broker, with the sales and jobs behind his commission. A base of 100000 paise
 * at 150 basis points earns 1500 paise.
 */
export interface BrokerMonth {
  items: readonly {
    broker: string
    commissionPaise: number
    duePaise: number
    rows: readonly {
      kind: 'SALE' | 'JOB'
      id: string
      on: string
      ref: string
      party: string
      basePaise: number
      bps: number
      commissionPaise: number
      /**
       * Null until the commission is paid.
       */
      paidOn: string | null
    }[]
  }[]
  totalCommissionPaise: number
  totalDuePaise: number
}

/**
 * The month is written YYYY-MM.
 */
export const getDiamondBrokers = (month: string): Promise<BrokerMonth> =>
  api.get(withQuery('/diamonds/brokers', { month }))

export type BrokerPaidBy = 'CASH' | 'UPI' | 'BANK'

/** Pays all that is due; refused if that is another amount by now. */
export const payDiamondBroker = (
  paid: { brokerName: string; month: string; mode: BrokerPaidBy; duePaise: number },
  keyed: Keyed,
): Promise<unknown> => api.post('/diamonds/brokers/pay', paid, keyed)
