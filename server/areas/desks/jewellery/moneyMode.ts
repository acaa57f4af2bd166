import { z } from 'zod'

/** How the desk's small money comes and goes. */
export const moneyMode = z.enum(['CASH', 'UPI', 'BANK', 'CARD'])
