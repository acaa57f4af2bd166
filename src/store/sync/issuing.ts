import { database } from '../database'
import { sentKey, unanswered } from './unanswered'

export const billSent = (billId: string): string => sentKey('invoices', billId)

/**
 * Whether the bill's issue has gone out and the server has not said yet what became of it: until
 * then nobody may change the bill, since the server may hold it as final.
 */
export const isIssuing = async (billId: string): Promise<boolean> =>
  (await unanswered(billSent(billId), database.kv))?.op === 'issue'
