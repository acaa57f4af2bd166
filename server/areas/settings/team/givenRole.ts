import { z } from 'zod'

/** What somebody can be made: a shop has one owner. */
export const givenRole = z.enum(['admin', 'accountant', 'sales', 'staff', 'viewer', 'captain'])
