/*
 * Holds the requests for the pharmacy's registers, its near-expiry stock and its fridge log, with
 * the shapes of their answers. A register comes as a pair: one function gets the rows for the
 * screen, the other asks the same path with /export added and returns the bytes of a file. The
 * export also sends the format and the language in use at the time of the call. Screen and file
 * agree only when both are given the same period and schedule.
 */
import type { DayRange } from '#/books/reports/rules/dayRange'
import type { FileFormat } from '#/books/reports/rules/reportTable'
import { getLang } from '#/i18n/tr'
import { api, withQuery } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'
import type { FridgeState } from './rules/fridge'
import type {
  ControlledItem,
  DrugSchedule,
  FreeGoodsRow,
  H1Total,
  PharmacistRow,
  PurchaseRow,
  SaleRow,
} from './rules/registerRows'

/** A change that waits on the phone is answered with the queue's marker. */
export interface Queued {
  /**
   * The literal true marks an answer that is not the saved record, so its fields must not be read
   * as if it were.
   */
  queued: true
}

/**
 * An undefined schedule is what ScheduleChips passes on for all schedules. The list by pharmacist
 * may be absent from the answer.
 */
export const getScheduleRegister = (
  range: DayRange,
  schedule?: DrugSchedule,
): Promise<{ items: readonly SaleRow[]; byPharmacist?: readonly PharmacistRow[] }> =>
  api.get(withQuery('/pharmacy/schedule-register', { ...range, schedule }))

/**
 * The format stands before the schedule here, while getScheduleRegister takes the schedule second;
 * the other register pairs follow the same order.
 */
export const exportScheduleRegister = (
  range: DayRange,
  format: FileFormat,
  schedule?: DrugSchedule,
): Promise<Uint8Array> =>
  api.getBytes(
    withQuery('/pharmacy/schedule-register/export', {
      ...range,
      schedule,
      format,
      lang: getLang(),
    }),
  )

export const getControlledRegister = (
  range: DayRange,
  schedule?: DrugSchedule,
): Promise<{ items: readonly ControlledItem[] }> =>
  api.get(withQuery('/pharmacy/controlled-register', { ...range, schedule }))

export const exportControlledRegister = (
  range: DayRange,
  format: FileFormat,
  schedule?: DrugSchedule,
): Promise<Uint8Array> =>
  api.getBytes(
    withQuery('/pharmacy/controlled-register/export', {
      ...range,
      schedule,
      format,
      lang: getLang(),
    }),
  )

export const getPurchaseRegister = (
  range: DayRange,
  schedule?: DrugSchedule,
): Promise<{ items: readonly PurchaseRow[] }> =>
  api.get(withQuery('/pharmacy/purchase-register', { ...range, schedule }))

export const exportPurchaseRegister = (
  range: DayRange,
  format: FileFormat,
  schedule?: DrugSchedule,
): Promise<Uint8Array> =>
  api.getBytes(
    withQuery('/pharmacy/purchase-register/export', {
      ...range,
      schedule,
      format,
      lang: getLang(),
    }),
  )

/** @param month "2026-12" */
export const getH1Return = (
  month: string,
): Promise<{ sales: readonly SaleRow[]; totals: readonly H1Total[] }> =>
  api.get(withQuery('/pharmacy/schedule-register/h1-return', { month }))

/**
 * Takes the same month text as getH1Return, not a range of days as the other exports do.
 */
export const exportH1Return = (month: string, format: FileFormat): Promise<Uint8Array> =>
  api.getBytes(
    withQuery('/pharmacy/schedule-register/h1-return/export', { month, format, lang: getLang() }),
  )

export const getFreeGoods = (range: DayRange): Promise<{ items: readonly FreeGoodsRow[] }> =>
  api.get(withQuery('/pharmacy/free-goods', { ...range }))

export const exportFreeGoods = (range: DayRange, format: FileFormat): Promise<Uint8Array> =>
  api.getBytes(withQuery('/pharmacy/free-goods/export', { ...range, format, lang: getLang() }))

/** What the home screen says of the pharmacy today. */
export interface PharmacySummary {
  nearExpiry: { batches: number; expired: number; days: number }
  refills: { patients: number; lines: number }
  schedule: { bills: number; lines: number }
}

export const pharmacySummary = (): Promise<PharmacySummary> => api.get('/pharmacy/summary')

export interface ExpiringBatch {
  batchId: string
  productName: string
  batchNo: string
  expired: boolean
  expDate: string
  /** Below zero once the day is past. */
  daysLeft?: number | null
  /**
   * Text, not a number: convert it before adding or comparing.
   */
  quantityInStock: string
  valuePaise?: number | null
  /** It came on a purchase bill and can go back on it. */
  returnable: boolean
  /** All that is there waits in drafts to go back. */
  drafted?: boolean
  billNumber?: string | null
  shortExpiry: boolean
  /** Marked by hand, whatever its day. */
  shortExpiryTicked: boolean
}

/**
 * The id may be missing while the name is always declared, so several groups without an id can
 * stand in one list and the id alone cannot serve as their key.
 */
export interface ExpiringFromSupplier {
  supplierId?: string | null
  supplierName: string
  batches: readonly ExpiringBatch[]
}

export const getNearExpiry = (days: number): Promise<{ items: readonly ExpiringFromSupplier[] }> =>
  api.get(withQuery('/pharmacy/near-expiry', { days }))

/**
 * The outcome for one requested batch. Both fields are optional and an error can come inside a
 * successful answer, so a fulfilled request does not prove that every draft was made; look at each
 * item.
 */
export interface ReturnDrafted {
  /** The draft, where one was made. */
  debitNoteId?: string
  error?: string
}

/** One draft return for each batch; without a quantity all of the batch goes back. */
export const draftExpiryReturns = (
  items: readonly { batchId?: string; quantity?: string }[],
  keyed: Keyed,
): Promise<{ items: ReturnDrafted[] }> =>
  api.post('/pharmacy/near-expiry/return-drafts', { items }, keyed)

/**
 * Sends the wanted state and not a flip, so sending the same value twice leaves the mark as it was
 * after the first time.
 */
export const setShortExpiry = (batchId: string, on: boolean, keyed: Keyed): Promise<unknown> =>
  api.put(`/pharmacy/batches/${batchId}/short-expiry`, { on }, keyed)

export interface FridgeReading {
  id: string
  /** Tenths of a degree Celsius. */
  tempTenths: number
  readAt: string
  fridgeName?: string | null
  note?: string | null
  state: FridgeState
}

export const getFridgeLog = (
  range: DayRange,
): Promise<{ items: readonly FridgeReading[]; out: number }> =>
  api.get(withQuery('/pharmacy/fridge-log', { ...range }))

export interface NewFridgeReading {
  /**
   * Multiply degrees by ten before sending: 4.5 °C is 45, and -1.2 °C is -12.
   */
  tempTenths: number
  readAt: string
  fridgeName?: string
  note?: string
}

/**
 * A reading that was queued comes back without id or state, because those belong to the server's
 * FridgeReading. It cannot be put into the log's list as it is.
 */
export const addFridgeReading = (
  body: NewFridgeReading,
  keyed: Keyed,
): Promise<FridgeReading | Queued> => api.post('/pharmacy/fridge-log', body, keyed)
