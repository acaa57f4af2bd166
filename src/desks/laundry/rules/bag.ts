import { indiaDay } from '#/billing/indiaDay'
import { addDays } from '#/billing/lawDays'
import { trk } from '#/i18n/tr'

export interface LaundrySettings {
  rates: readonly { name: string; ratePaise: number }[]
  /** Of the bag. */
  expressBps: number
  /** For pickup and delivery together. */
  handlingFeePaise: number
}

export interface BagLine {
  item: string
  quantity: number
  /** For one piece, of an item that is not on the rate list. */
  ratePaise?: number
}

export interface NewBag {
  tagNo: string
  contactId?: string
  customerName: string
  customerPhone?: string
  express: boolean
  pickup: boolean
  delivery: boolean
  address?: string
  notes?: string
  lines: readonly BagLine[]
}

export type BagStatus = 'RECEIVED' | 'READY' | 'DELIVERED' | 'CANCELLED'

export interface LaundryTicket extends Omit<NewBag, 'lines' | 'contactId'> {
  id: string
  contactId?: string | null
  number: string
  receivedOn: string
  dueOn?: string | null
  status: BagStatus
  pieces: number
  lines: readonly { item: string; quantity: number; amountPaise: number }[]
  expressPaise: number
  handlingPaise: number
  totalPaise: number
  invoiceId?: string | null
  /** Nobody has issued that bill yet. */
  isDraft?: boolean
  /** What the customer has still to pay, on its bill or without one. Kept answers of an earlier version have none. */
  toPayPaise?: number
  readyMessage?: string | null
}

export interface QuoteRequest {
  express: boolean
  handling: boolean
  lines: readonly BagLine[]
}

export interface LaundryQuote {
  problem: string | null
  pieces: number
  subtotalPaise: number
  expressPaise: number
  handlingPaise: number
  totalPaise: number
}

export type BagFilter = 'open' | 'DELIVERED' | 'unbilled' | 'all'

const DAYS_UNBILLED = 30

/**
 * A walk-in's bag that went out without a bill may have been paid at the till, or not at all: years of such bags would
 * bury those that are still to be billed.
 */
const mayOwe = ({ contactId, receivedOn }: LaundryTicket, today: string): boolean =>
  Boolean(contactId) || receivedOn > (addDays(today, -DAYS_UNBILLED) ?? today)

export function isListed(bag: LaundryTicket, filter = 'all', today = indiaDay()): boolean {
  const { status, invoiceId, isDraft = false } = bag
  if (filter === 'open') return isInShop(bag)
  if (filter === 'unbilled') {
    return (!invoiceId || isDraft) && (status === 'DELIVERED' ? mayOwe(bag, today) : isInShop(bag))
  }
  return filter === 'all' || status === filter
}

export const MOST_PIECES = 10_000_000

const plain = (name: string): string => name.trim().toLowerCase()

/** What the list says of an item, however it is typed. */
export const listedRate = (
  { rates }: Pick<LaundrySettings, 'rates'>,
  item: string,
): number | undefined => rates.find(({ name }) => plain(name) === plain(item))?.ratePaise

export const isInShop = ({ status }: Pick<LaundryTicket, 'status'>): boolean =>
  status === 'RECEIVED' || status === 'READY'

/**
 * What a washed bag came to that is called off: the owner hears of it, and a till asks a manager first. Many never press
 * “ready”.
 */
export const droppedPaise = (
  { status, receivedOn, totalPaise }: Pick<LaundryTicket, 'status' | 'receivedOn' | 'totalPaise'>,
  today = indiaDay(),
): number => (status === 'READY' || receivedOn < today ? totalPaise : 0)

/** Both phone and server price a bag so. A surcharge comes to whole rupees, which is what the customer pays. */
export function priceBag(
  settings: LaundrySettings,
  { express, handling, lines: asked }: QuoteRequest,
): Omit<LaundryQuote, 'problem'> & Pick<LaundryTicket, 'lines'> {
  const lines = asked.map(({ item, quantity, ratePaise = 0 }) => ({
    item,
    quantity,
    amountPaise: quantity * (listedRate(settings, item) ?? ratePaise),
  }))
  const subtotalPaise = lines.reduce((sum, { amountPaise }) => sum + amountPaise, 0)
  const surcharge = (subtotalPaise * settings.expressBps) / 10_000
  const expressPaise = express ? Math.round(surcharge / 100) * 100 : 0
  const handlingPaise = handling ? settings.handlingFeePaise : 0
  return {
    lines,
    pieces: lines.reduce((sum, { quantity }) => sum + quantity, 0),
    subtotalPaise,
    expressPaise,
    handlingPaise,
    totalPaise: subtotalPaise + expressPaise + handlingPaise,
  }
}

const DAYS = { express: 1, usual: 3 }

/** The day on which a bag is promised. */
export const readyBy = (receivedOn: string, { express }: Pick<NewBag, 'express'>): string =>
  addDays(receivedOn, express ? DAYS.express : DAYS.usual) ?? receivedOn

/** The item that has no price yet, neither on the list nor typed. */
export const unpriced = (
  settings: Pick<LaundrySettings, 'rates'>,
  lines: readonly { item: string; ratePaise?: number | null | undefined }[],
): string | undefined =>
  lines.find(
    ({ item, ratePaise }) =>
      listedRate(settings, item) === undefined && (ratePaise === undefined || ratePaise === null),
  )?.item

export const UNPRICED = trk('Type the price of {0}: it is not on the rate list.')
