import type { Database } from '../../frame/database'
import { tellOlderPaidBefore } from './paidBefore'

/** Of an old balance that was paid in parts, phones were told one of them. */
export const tellPaidInParts = (db: Database): void => tellOlderPaidBefore(db)
