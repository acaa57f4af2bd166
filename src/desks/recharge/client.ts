/*
 * The calls of the recharge desk to the server: the day, the unbilled work, jobs, the wallet, the
 * cash-out and bills. Reads take no key, while each write hands on the one its caller gives.
 */
import { api } from '#/net/client'
import { paperSource } from '#/net/downloadSource'
import type { Keyed } from '#/net/requestHeaders'
import type {
  NewRechargeJob,
  RechargeBill,
  RechargeDay,
  RechargeJob,
  RechargeUnbilled,
  TillCount,
  WalletMove,
} from './rules/job'

/** Without a day: today's. */
export const getRechargeDay = (day = '') =>
  api.get<RechargeDay>(day ? `/recharge/day?day=${day}` : '/recharge/day')

export const getRechargeUnbilled = () => api.get<RechargeUnbilled>('/recharge/unbilled')

export const takeRechargeJob = (job: NewRechargeJob, keyed: Keyed) =>
  api.post<RechargeJob>('/recharge/jobs', job, keyed)

/**
 * The id is encoded because it is part of the path, where a slash in it would lead to another
 * route.
 */
export const cancelRechargeJob = (id: string, keyed: Keyed) =>
  api.post<RechargeJob>(`/recharge/jobs/${encodeURIComponent(id)}/cancel`, {}, keyed)

/**
 * Answers with what the wallet holds, so the caller need not work it out.
 */
export const moveRechargeWallet = (move: WalletMove, keyed: Keyed) =>
  api.post<{ walletPaise: number }>('/recharge/wallet', move, keyed)

/**
 * Answers with the whole day, not only with the count.
 */
export const closeRechargeDay = (count: TillCount, keyed: Keyed) =>
  api.put<RechargeDay>('/recharge/close', count, keyed)

export const billRecharge = (bill: RechargeBill, keyed: Keyed) =>
  api.post<{ invoiceId: string }>('/recharge/bill', bill, keyed)

export const rechargeSlipSource = (id: string) =>
  paperSource(`/recharge/jobs/${encodeURIComponent(id)}/slip`)
