import { eq } from '../clauses'
import { payments } from '../database'
import { SYNC_ERROR } from '../schema'
import { notDeleted } from '../writes/bills'

/** Money that the server would not take, or not put on its bill. */
export const refusedMoney = () => payments.query(eq('sync_status', SYNC_ERROR), notDeleted)
