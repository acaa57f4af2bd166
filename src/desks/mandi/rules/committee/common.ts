import type { Cell, Column } from '#/books/reports/rules/reportTable'
import { trf } from '#/i18n/tr'
import { dayText, dayWords } from '../tables/common'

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

export const fromTo = ({ from, to }: Period): string =>
  trf('{0} to {1}', dayWords(from), dayWords(to))

export const span = (period: Period): string =>
  dayText(period.from) === dayText(period.to) ? dayWords(period.from) : fromTo(period)
