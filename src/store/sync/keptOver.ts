import { isRecord } from '#/net/isRecord'
import { parseJson } from '../catalogue'
import type { Payment } from '../records/Payment'

/** What a bill had no more use for: another phone was paid, or the bill was lowered there. */
export interface KeptOver {
  paise: number
  /** On this phone. The payment itself may name the bill no longer. */
  billId: string
}

const isKeptOver = (value: unknown): value is KeptOver =>
  isRecord(value) && typeof value['paise'] === 'number' && typeof value['billId'] === 'string'

/** Stands with the payment until somebody has read it: the same cash may have been written down twice. */
export const keptOverText = (over: KeptOver): string => JSON.stringify(over)

export const keptOver = ({ syncError }: Pick<Payment, 'syncError'>): KeptOver | null =>
  parseJson<KeptOver | null>(syncError, isKeptOver, null)
