import { tr, trf } from '#/i18n/tr'
import { millisToQty, qtyMillis } from '../rules/quantities'
import { type BillPick, splitByItems, splitByWeights, splitEqually } from '../rules/split'
import { paiseFromText } from '../rules/typedMoney'
import type { SettlePayMode, SettleRequest, SplitKind } from '../types/settle'

export const FEWEST_BILLS = 2
export const MOST_BILLS = 20

export interface ChargedDish {
  id: string
  qty: string
}

/** LATER to take the payment on the bill. */
export type PayChoice = SettlePayMode | 'LATER'

/** What is chosen and typed to close an order. */
export interface SettleDraft {
  split: SplitKind
  count: number
  /** Of a dish, by its id: how much of it goes on each bill. */
  quantities: Readonly<Record<string, readonly string[]>>
  amounts: readonly string[]
  delivery: string
  packing: string
  coupon: string
  points: string
  tip: string
  /** Null until somebody says: one hasty press would free the table unpaid. */
  payMode: PayChoice | null
  /** Of a split, for those after the first who pay in another way than he does. */
  payModes: Readonly<Record<number, PayChoice>>
  cash: string
  /** Why the owner lets somebody pay later whom the shop lends no more. */
  creditReason: string
}

export const emptyDraft = (): SettleDraft => ({
  split: 'NONE',
  count: FEWEST_BILLS,
  quantities: {},
  amounts: [],
  delivery: '',
  packing: '',
  coupon: '',
  points: '',
  tip: '',
  payMode: null,
  payModes: {},
  cash: '',
  creditReason: '',
})

/** Until somebody types, the first bill has all of a dish. */
export const quantityOn = ({ quantities }: SettleDraft, dish: ChargedDish, bill: number): string =>
  quantities[dish.id]?.[bill] ?? (bill === 0 ? dish.qty : '0')

export function withQuantity(
  draft: SettleDraft,
  dish: ChargedDish,
  bill: number,
  text: string,
): SettleDraft['quantities'] {
  const texts = Array.from({ length: draft.count }, (_, at) =>
    at === bill ? text : quantityOn(draft, dish, at),
  )
  return { ...draft.quantities, [dish.id]: texts }
}

/** Until somebody chooses, all guests pay as the first one does. */
export const payModeOn = ({ payMode, payModes }: SettleDraft, bill: number): PayChoice | null =>
  payModes[bill] ?? payMode

export const withPayMode = (
  { payModes }: SettleDraft,
  bill: number,
  mode: PayChoice,
): Partial<SettleDraft> =>
  bill === 0 ? { payMode: mode } : { payModes: { ...payModes, [bill]: mode } }

const choices = (draft: SettleDraft): (PayChoice | null)[] =>
  draft.split === 'NONE' ? [draft.payMode] : bills(draft).map((at) => payModeOn(draft, at))

/** Whether somebody has said of each bill how it is paid, or that it is paid later. */
export const isPaymentChosen = (draft: SettleDraft): boolean => !choices(draft).includes(null)

/** How each bill is paid now; empty where all are paid later. */
export function payChoices(draft: SettleDraft): (SettlePayMode | null)[] {
  const modes = choices(draft).map((mode) => (mode === 'LATER' ? null : mode))
  return modes.some(Boolean) ? modes : []
}

const bills = ({ count }: SettleDraft): number[] => Array.from({ length: count }, (_, at) => at)

const amountsOf = (draft: SettleDraft): number[] =>
  bills(draft).map((bill) => {
    const paise = paiseFromText(draft.amounts[bill] ?? '')
    if (!paise) throw new Error(tr('Type what each guest will pay.'))
    return paise
  })

/** Which dishes go on which bill, or a sentence that says why they cannot. */
export function billPlan(draft: SettleDraft, dishes: readonly ChargedDish[]): BillPick[][] {
  const lines = dishes.map(({ id, qty }) => ({ id, qtyMillis: qtyMillis(qty) }))
  switch (draft.split) {
    case 'NONE':
      return [lines.map((line) => ({ itemId: line.id, qtyMillis: line.qtyMillis }))]
    case 'EQUAL':
      return splitEqually(lines, draft.count)
    case 'AMOUNT':
      return splitByWeights(lines, amountsOf(draft))
    case 'ITEMS':
      return splitByItems(
        lines,
        bills(draft).map((bill) =>
          dishes
            .map((dish) => ({
              itemId: dish.id,
              qtyMillis: qtyMillis(quantityOn(draft, dish, bill).trim() || '0'),
            }))
            .filter((pick) => pick.qtyMillis > 0),
        ),
      )
  }
}

function splitPart(draft: SettleDraft, dishes: readonly ChargedDish[]): Partial<SettleRequest> {
  // What this phone refuses never reaches the server.
  const plan = billPlan(draft, dishes)
  switch (draft.split) {
    case 'NONE':
      return {}
    case 'EQUAL':
      return { split: 'EQUAL', parts: draft.count }
    case 'AMOUNT':
      return { split: 'AMOUNT', amountsPaise: amountsOf(draft) }
    case 'ITEMS':
      return {
        split: 'ITEMS',
        bills: plan.map((picks) => ({
          lines: picks.map(({ itemId, qtyMillis: millis }) => ({
            itemId,
            quantity: millisToQty(millis),
          })),
        })),
      }
  }
}

function rupees(text: string, what: string): number {
  const paise = paiseFromText(text)
  if (paise === null) throw new Error(trf('{0}: type a plain amount.', what))
  return paise
}

function pointsOf(text: string): number | null {
  const typed = text.trim()
  if (!typed) return null
  if (!/^\d{1,8}$/.test(typed) || Number(typed) < 1) {
    throw new Error(tr('Points: type a whole number.'))
  }
  return Number(typed)
}

/** Null where that is not said, or nobody pays in cash. */
export const cashHanded = ({ split, payMode, cash }: SettleDraft): number | null =>
  split === 'NONE' && payMode === 'CASH' && cash.trim() !== ''
    ? rupees(cash, tr('Cash handed over'))
    : null

function wholeBillPart(draft: SettleDraft): Partial<SettleRequest> {
  const deliveryChargePaise = rupees(draft.delivery, tr('Delivery charge'))
  const packingChargePaise = rupees(draft.packing, tr('Packing charge'))
  const couponCode = draft.coupon.trim()
  const loyaltyPointsRedeem = pointsOf(draft.points)
  const [mode] = payChoices(draft)
  const cashTenderedPaise = cashHanded(draft)
  return {
    ...(deliveryChargePaise > 0 && { deliveryChargePaise }),
    ...(packingChargePaise > 0 && { packingChargePaise }),
    ...(couponCode && { couponCode }),
    ...(loyaltyPointsRedeem !== null && { loyaltyPointsRedeem }),
    ...(mode && { payments: [{ mode }] }),
    ...(cashTenderedPaise !== null && { cashTenderedPaise }),
  }
}

/** What is brought and packed, as far as it can be read: the guest is told the sum before he pays it. */
export const extrasOf = ({ split, delivery, packing }: SettleDraft): number[] =>
  split === 'NONE' ? [delivery, packing].map((text) => paiseFromText(text) ?? 0) : []

/** What the server is asked to do. */
export function settleBody(
  draft: SettleDraft,
  dishes: readonly ChargedDish[],
): Partial<SettleRequest> {
  const { split } = draft
  const payModes = payChoices(draft)
  const tipPaise = rupees(draft.tip, tr('Tip'))
  const creditOverrideReason = draft.creditReason.trim()
  return {
    ...(creditOverrideReason && { creditOverrideReason }),
    ...splitPart(draft, dishes),
    ...(split === 'NONE' && wholeBillPart(draft)),
    ...(split !== 'NONE' && payModes.length > 0 && { payModes }),
    ...(tipPaise > 0 && { tipPaise }),
  }
}

/** Whether the phone cannot do it by itself. */
export const needsServer = (draft: SettleDraft): boolean => {
  const { split, tip, delivery, packing, coupon, points, creditReason } = draft
  const ofWholeBill = split === 'NONE' ? [delivery, packing, coupon, points] : []
  return [tip, creditReason, ...ofWholeBill].some((text) => text.trim() !== '')
}
