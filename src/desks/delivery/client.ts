/*
 * Wraps the delivery endpoints in typed functions: subscriptions, the day's sheet and marks, month
 * bills, rounds, rates and wallets. Reads put their filters in the query. Changes hand a `Keyed`
 * value to the network layer, except the marks, which carry headers made from the time of their
 * first mark. Nothing is caught or kept here, so a failed call reaches the caller as a rejection.
 */
import { api, withQuery } from '#/net/client'
import { type Keyed, recordedAt } from '#/net/requestHeaders'
import type {
  AppliedWallets,
  CollectionSheet,
  DeliveryMonthBills,
  DeliveryRate,
  DeliveryRateBody,
  DeliveryWallet,
  DeliveryWallets,
  IssuedMonthBills,
  MadeMonthBills,
  WalletSource,
} from './types/money'
import type {
  DeliveryCans,
  DeliverySheet,
  MarksAnswer,
  RoundAssignments,
  SentMark,
} from './types/round'
import type {
  DeliveryMonthSummary,
  DeliverySubscription,
  SubscriptionList,
  SubscriptionRecord,
} from './types/subscriptions'

interface DeliveryQuery {
  /** "open": all that are running. */
  status?: string
  search?: string
  page?: number
}

/**
 * Called without arguments it asks for page 1 without filters. A page is limited to 100, so a
 * longer list takes further calls. The search is trimmed, so ' asha ' goes out as 'asha'.
 */
export const listDeliveries = ({
  status,
  search,
  page = 1,
}: DeliveryQuery = {}): Promise<SubscriptionList> =>
  api.get(
    withQuery('/delivery/subscriptions', { page, limit: 100, status, search: search?.trim() }),
  )

export const getDelivery = (id: string): Promise<SubscriptionRecord> =>
  api.get(`/delivery/subscriptions/${id}`)

/**
 * Gives the new id and perhaps a name, not the whole record that the later changes return;
 * getDelivery reads that.
 */
export const createDelivery = (
  subscription: DeliverySubscription,
  keyed: Keyed,
): Promise<{ id: string; customerName?: string | null }> =>
  api.post('/delivery/subscriptions', subscription, keyed)

/**
 * By its type this takes only the amount, the days, the day of the month and the start. The
 * contact and the product cannot be changed through it.
 */
export const updateDelivery = (
  id: string,
  changes: Partial<Pick<DeliverySubscription, 'quantity' | 'days' | 'monthDay' | 'startOn'>>,
  keyed: Keyed,
): Promise<SubscriptionRecord> => api.patch(`/delivery/subscriptions/${id}`, changes, keyed)

/** Until it is resumed, or for a holiday, of which both days belong to it. */
export const pauseDelivery = (
  id: string,
  days: { from: string; until?: string; isForAll?: boolean },
  keyed: Keyed,
): Promise<SubscriptionRecord> => api.post(`/delivery/subscriptions/${id}/pause`, days, keyed)

/**
 * The id in the path is the whole request, so the body is an empty object.
 */
export const resumeDelivery = (id: string, keyed: Keyed): Promise<SubscriptionRecord> =>
  api.post(`/delivery/subscriptions/${id}/resume`, {}, keyed)

/**
 * `keyed` comes after the default, so a caller with nothing to add still has to pass undefined or
 * an empty object for the body.
 */
export const stopDelivery = (
  id: string,
  body: object = {},
  keyed: Keyed,
): Promise<SubscriptionRecord> => api.post(`/delivery/subscriptions/${id}/stop`, body, keyed)

/**
 * Returned cans can also travel with a day's mark; this sends a count on its own, for the
 * subscription.
 */
export const takeCansBack = (
  id: string,
  body: { cansReturned: number },
  keyed: Keyed,
): Promise<SubscriptionRecord> => api.post(`/delivery/subscriptions/${id}/cans`, body, keyed)

export const deliveryMonth = (id: string, month: string): Promise<DeliveryMonthSummary> =>
  api.get(withQuery(`/delivery/subscriptions/${id}/month`, { month }))

/**
 * The day is a calendar date such as '2027-07-30'. The route is trimmed, so ' North ' asks for
 * 'North'.
 */
export const deliverySheet = (day: string, route?: string): Promise<DeliverySheet> =>
  api.get(withQuery('/delivery/sheet', { day, route: route?.trim() }))

/** @param since when the first of them was made: whoever could mark then can still send it */
export const saveDeliveryMarks = (
  marks: readonly SentMark[],
  since: number,
): Promise<MarksAnswer> => api.put('/delivery/marks', { marks }, { headers: recordedAt(since) })

/**
 * Only reads. Drafts are made by the next call and issued by the one after it, and sendAllMarks
 * has to succeed before either, since a mark that is still on the phone would be on no bill.
 */
export const deliveryMonthBills = (month: string): Promise<DeliveryMonthBills> =>
  api.get(withQuery('/delivery/month-bills', { month }))

/** One draft a customer. They are dated the last day of the month, unless another day is named. */
export const makeDeliveryMonthBills = (
  month: string,
  billDate: string | undefined,
  keyed: Keyed,
): Promise<MadeMonthBills> =>
  api.post('/delivery/month-bills', { month, ...(billDate && { billDate }) }, keyed)

/**
 * The flag is sent only when it is true, so false and undefined give the same request. It stands
 * before `keyed` and therefore cannot simply be left out.
 */
export const issueDeliveryMonthBills = (
  month: string,
  includeOverLimit = false,
  keyed: Keyed,
): Promise<IssuedMonthBills> =>
  api.post(
    '/delivery/month-bills/issue',
    { month, ...(includeOverLimit && { includeOverLimit }) },
    keyed,
  )

export const deliveryCollection = (route?: string): Promise<CollectionSheet> =>
  api.get(withQuery('/delivery/collection', { route: route?.trim() }))

export const deliveryCans = (): Promise<DeliveryCans> => api.get('/delivery/cans')

export const deliveryAssignments = (): Promise<RoundAssignments> => api.get('/delivery/assignments')

/** Without a member the route is nobody's, and everybody sees it. */
export const assignDeliveryRound = (
  route: string,
  userId: string | null,
  keyed: Keyed,
): Promise<RoundAssignments> => api.put('/delivery/assignments', { route, userId }, keyed)

export const listDeliveryRates = (productId?: string): Promise<{ items: DeliveryRate[] }> =>
  api.get(withQuery('/delivery/rates', { productId }))

export const addDeliveryRate = (rate: DeliveryRateBody, keyed: Keyed): Promise<DeliveryRate> =>
  api.post('/delivery/rates', rate, keyed)

/**
 * The answer has no declared shape, so a caller that needs the remaining rates reads the list
 * again.
 */
export const removeDeliveryRate = (id: string, keyed: Keyed): Promise<unknown> =>
  api.del(`/delivery/rates/${id}`, keyed)

export const deliveryWallets = (): Promise<DeliveryWallets> => api.get('/delivery/wallets')

export const deliveryWallet = (contactId: string): Promise<DeliveryWallet> =>
  api.get(`/delivery/wallets/${contactId}`)

/**
 * Amounts are whole paise, a hundred to the rupee: 500 rupees are 50000. The contact goes in the
 * body here, but in the path when money is paid back.
 */
export const topUpDeliveryWallet = (
  money: { contactId: string; amountPaise: number; source: WalletSource },
  keyed: Keyed,
): Promise<DeliveryWallet> => api.post('/delivery/wallets/top-up', money, keyed)

export const payDeliveryWalletBack = (
  contactId: string,
  money: { amountPaise: number; source: WalletSource },
  keyed: Keyed,
): Promise<DeliveryWallet> => api.post(`/delivery/wallets/${contactId}/pay-back`, money, keyed)

/** Puts what households have paid in advance against their issued bills of the month. */
export const applyDeliveryWallets = (
  month: string,
  contactIds: readonly string[] | undefined,
  keyed: Keyed,
): Promise<AppliedWallets> =>
  api.post('/delivery/wallets/apply', { month, ...(contactIds && { contactIds }) }, keyed)
