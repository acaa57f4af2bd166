import type { EnrolmentBill } from '#/desks/memberships/rules/enrolment'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { DeskLine } from '../deskBills/contents'
import type { LeftOver } from './leftOver'

/** So many of so many days. */
export type Share = readonly [days: number, of: number]

/** What a pack has changed about its enrolment, and changes back when its bill is cancelled. */
export interface PackStep {
  number: number
  /** By how many days the enrolment runs longer. */
  daysGained: number
  feePlanId: string
  sessionsTotal: number | null
  before: { feePlanId: string; sessionsTotal: number | null }
  /** The fee of the next pack, and how many of these days that has kept when this one was undone. */
  keptBy?: { id: string; days: number }
}

/** One fee of an enrolment: a period, a part of a fee, or what is charged beside them. Each has its own bill. */
export interface Fee {
  enrolmentId: string
  kind: EnrolmentBill['kind']
  name: string
  /** From this day on it is asked for. */
  dueOn: string
  periodFrom: string | null
  periodTo: string | null
  /** At the prices of the day on which it was made: a new price is for the next one. */
  lines: readonly DeskLine[]
  /** Where only some of a period's days are billed. */
  share?: Share | undefined
  /** Of a fee that is paid in parts, from 1. */
  seq: number | null
  /** What its days are worth to whoever moves to another pack: the price without what a concession took off. */
  worthPaise: number
  step: PackStep | null
  /** What a cheaper pack leaves of those before it; credited with its own bill, by these notes. */
  left?: readonly LeftOver[]
  /** The bills of which the unused days came off its price. */
  paidByBills?: readonly string[]
  leftNoteIds?: readonly string[]
  /** Who trained the member when the bill was issued, and earns on it whoever does so later. */
  trainer?: string
  invoiceId: string | null
  cancelledBills: readonly string[]
}

export const fees = (shop: Shop) => shop.records<Fee>('enrolmentFee', 'Fee')

/** The oldest first. */
export const feesOf = (shop: Shop, enrolmentId: string): Saved<Fee>[] =>
  fees(shop).list({ where: { enrolmentId } })
