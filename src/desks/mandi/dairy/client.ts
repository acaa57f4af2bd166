/*
 * Holds the requests of the dairy desk: its prices, the cans of milk, the farmers' dues and the
 * payment cycles made from them. Reads build their query with asked, and the paths of a single
 * cycle come from cyclePath, so both escape what they are given. Changes take a Keyed last and
 * mostly answer with the changed record.
 */
import type { ListPage } from '#/net/allPages'
import { api } from '#/net/client'
import { paperSource } from '#/net/downloadSource'
import type { Keyed } from '#/net/requestHeaders'
import type {
  CyclePreviewRow,
  DairyCycle,
  DairyDue,
  DairyPrices,
  MilkDay,
  MilkEntry,
  MilkQuote,
  MilkSample,
  NewDue,
  NewMilk,
  PaySource,
} from './rules/milk'

/**
 * Leaves out fields that are an empty string, so asked('/dairy/cycles', { status: 'MADE', page: ''
 * }) gives /dairy/cycles?status=MADE. A zero is kept, as only the empty string counts as unset.
 */
const asked = (path: string, fields: Readonly<Record<string, string | number>>): string => {
  const filled = Object.entries(fields).filter(([, value]) => value !== '')
  return `${path}?${new URLSearchParams(filled.map(([name, value]) => [name, String(value)]))}`
}

const cyclePath = (id: string, rest = ''): string =>
  `/dairy/cycles/${encodeURIComponent(id)}${rest}`

export const getDairySettings = () =>
  api.get<DairyPrices & { updatedAt?: string }>('/dairy/settings')

export const saveDairySettings = (prices: DairyPrices, keyed: Keyed) =>
  api.put<DairyPrices>('/dairy/settings', prices, keyed)

/**
 * The sample is in whole numbers: fat of 7.2 % is 72 tenths, and 9.5 litres are 9500 ml.
 */
export const dairyQuote = ({ milkType, fatTenths, snfTenths, litresMl }: MilkSample) =>
  api.get<MilkQuote>(asked('/dairy/quote', { milkType, fatTenths, snfTenths, litresMl }))

export const dairyDay = (date: string) => api.get<MilkDay>(asked('/dairy/day', { date }))

/**
 * Asks for every status, so voided cans come too. Whoever adds up litres must leave those out, as
 * Collect does.
 */
export const listDairyCollections = (date: string) =>
  api.get<{ items: MilkEntry[] }>(asked('/dairy/collections', { date, status: 'all' }))

export const addDairyCollection = (milk: NewMilk, keyed: Keyed) =>
  api.post<MilkEntry>('/dairy/collections', milk, keyed)

export const voidDairyCollection = (id: string, reason: string, keyed: Keyed) =>
  api.post<MilkEntry>(`/dairy/collections/${encodeURIComponent(id)}/void`, { reason }, keyed)

export const listDairyEntries = () =>
  api.get<{ items: DairyDue[] }>(asked('/dairy/entries', { status: 'open' }))

export const addDairyEntry = (due: NewDue, keyed: Keyed) =>
  api.post<DairyDue>('/dairy/entries', due, keyed)

export const voidDairyEntry = (id: string, reason: string, keyed: Keyed) =>
  api.post<DairyDue>(`/dairy/entries/${encodeURIComponent(id)}/void`, { reason }, keyed)

export const dairyCyclePreview = (upto: string) =>
  api.get<{ items: CyclePreviewRow[] }>(asked('/dairy/cycles/preview', { upto }))

/**
 * The first page is sent without a page number: 1 becomes an empty string, which asked drops.
 */
export const listDairyCycles = (status: DairyCycle['status'], page = 1) =>
  api.get<ListPage<DairyCycle>>(asked('/dairy/cycles', { status, page: page > 1 ? page : '' }))

export const getDairyCycle = (id: string) => api.get<DairyCycle>(cyclePath(id))

export const makeDairyCycles = (period: { from: string; to: string }, keyed: Keyed) =>
  api.post<{ items: DairyCycle[] }>('/dairy/cycles', period, keyed)

export const payDairyCycle = (id: string, paid: { source: PaySource }, keyed: Keyed) =>
  api.post<DairyCycle>(cyclePath(id, '/pay'), paid, keyed)

/**
 * Takes no reason, unlike cancelling or voiding, so the body is empty.
 */
export const unpayDairyCycle = (id: string, keyed: Keyed) =>
  api.post<DairyCycle>(cyclePath(id, '/unpay'), {}, keyed)

export const cancelDairyCycle = (id: string, reason: string, keyed: Keyed) =>
  api.post<DairyCycle>(cyclePath(id, '/cancel'), { reason }, keyed)

export const dairyStatementSource = (id: string) => paperSource(cyclePath(id, '/statement'))

export const dairySheetSource = (from: string, to: string) =>
  paperSource(asked('/dairy/cycles/sheet', { from, to }))
