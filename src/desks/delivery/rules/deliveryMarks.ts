import { isValueObject } from '#/trade/rules/cleanTradeFields'

export const DELIVERY_FILE = 'delivery-marks.json'

/** What was delivered to a subscriber on a day, until the server has it. */
export interface DeliveryMark {
  subscriptionId: string
  day: string
  status: 'DELIVERED' | 'SKIPPED' | 'CHANGED'
  quantity?: string
  cansReturned?: number
  backdateReason?: string
  at: number
}

/** The marks of every shop that has worked on this phone. */
export interface DeliveryMarksStore {
  v: 1
  shops: Record<string, { pending: DeliveryMark[] }>
}

/** What is missing, damaged or of a later version reads as nothing. */
export function parseStore(text: string | null): DeliveryMarksStore {
  try {
    const { v, shops } = JSON.parse(text ?? '') as Partial<DeliveryMarksStore>
    if (v === 1 && isValueObject(shops)) return { v, shops }
  } catch {
    // Not a store.
  }
  return { v: 1, shops: {} }
}

export const pendingCount = ({ shops }: DeliveryMarksStore): number =>
  Object.values(shops).reduce((sum, { pending }) => sum + pending.length, 0)
