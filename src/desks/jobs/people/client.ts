import type { FileFormat } from '#/books/reports/rules/reportTable'
import type { PaidCommission } from '#/desks/kit/rules/paidCommission'
import { getLang } from '#/i18n/tr'
import { api, withQuery } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'

/** Somebody who does the work: bill lines name them under "Done by". */
export interface StaffMember {
  id: string
  name: string
}

/** A share of what the work was sold for, or an amount for each unit. */
export type StaffRate = { mode: 'PERCENT'; rateBps: number } | { mode: 'FLAT'; flatPaise: number }

/** Without a person it is everybody's. */
export type StaffRule = { id: string; staffId?: string } & StaffRate

export interface StaffSheetRow {
  name: string
  /** Null for a name on bills that is not on the staff list. */
  staffId: string | null
  lines: number
  /** Before GST, less what came back. */
  salesPaise: number
  commissionPaise: number
  /** Of this month's commission: the oldest is paid first. */
  duePaise: number
  /** Of all months. */
  allDuePaise: number
}

export interface StaffSheet {
  items: readonly StaffSheetRow[]
  totalCommissionPaise: number
  totalDuePaise: number
  unknownNames: readonly string[]
  note: string
}

export const listStaff = (): Promise<{ items: readonly StaffMember[] }> => api.get('/staff')

export const saveStaff = (member: { name: string }, keyed: Keyed): Promise<StaffMember> =>
  api.put('/staff', member, keyed)

export const removeStaff = (id: string, keyed: Keyed): Promise<unknown> =>
  api.del(`/staff/${encodeURIComponent(id)}`, keyed)

export const listStaffRules = (): Promise<{ items: readonly StaffRule[] }> =>
  api.get('/staff/rates')

export const saveStaffRule = (
  rule: { staffId?: string } & StaffRate,
  keyed: Keyed,
): Promise<StaffRule> => api.put('/staff/rates', rule, keyed)

export const deleteStaffRule = (id: string, keyed: Keyed): Promise<unknown> =>
  api.del(`/staff/rates/${encodeURIComponent(id)}`, keyed)

/** @param month such as 2026-11 */
export const getStaffSheet = (month: string): Promise<StaffSheet> =>
  api.get(withQuery('/staff/commission', { month }))

export const exportStaffSheet = (
  month: string,
  format: FileFormat,
  view = 'sheet',
): Promise<Uint8Array> =>
  api.getBytes(withQuery('/staff/commission/export', { month, format, view, lang: getLang() }))

export const settleStaff = (
  paid: { staffId: string } & PaidCommission,
  keyed: Keyed,
): Promise<{ amountPaise: number }> => api.post('/staff/commission/settle', paid, keyed)
