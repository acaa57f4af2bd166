import { trf } from '../../../../i18n/tr'
import type { Cell, Column, ReportTable } from '../../../../books/reports/rules/reportTable'

/** Its key stays the same however often the figures are asked for. */
export interface KeyedTable {
  key: string
  table: ReportTable
}

export const percentOf = (bps: number): string => `${bps / 100}%`

export const dayOf = (sent: string | null | undefined): string => (sent ?? '').slice(0, 10)

export const qtyOf = (quantity: string, unit: string): string => `${quantity} ${unit}`

/** A total that the server could not work out stays empty. */
export const finite = (value: number | null | undefined): Cell =>
  typeof value === 'number' && Number.isFinite(value) ? value : null

export const texts = (...labels: string[]): Column[] => labels.map((label) => ({ label }))

export const sums = (...labels: string[]): Column[] =>
  labels.map((label) => ({ label, money: true }))

interface FormHeader {
  shopName: string
  licence?: string | null
  gstin?: string | null
}

/** Whose form it is, and of which days: the committee asks for the licence on every sheet. */
export const formHeadline = (header: FormHeader, period: string): string =>
  [
    header.shopName,
    header.licence && trf('APMC licence {0}', header.licence),
    header.gstin && `GSTIN ${header.gstin}`,
    period,
  ]
    .filter(Boolean)
    .join(' · ')

interface Period {
  from: string
  to: string
}

export const fromTo = ({ from, to }: Period): string => trf('{0} to {1}', dayOf(from), dayOf(to))

export const span = (period: Period): string =>
  dayOf(period.from) === dayOf(period.to) ? dayOf(period.from) : fromTo(period)
