/*
 * Keeps one record of print settings for a shop, under the shop's own id. Reading lays the saved
 * fields over empty defaults, so a shop that has saved nothing still gets both fields as empty
 * strings.
 */
import { z } from 'zod'
import type { Shop } from '../frame/shop'

/** What the shop prints on its bills. Later settings ride along unchanged. */
export const printSettingsInput = z
  .looseObject({
    bankUpiId: z.string().trim().max(100),
    upiPayeeName: z.string().trim().max(50),
  })
  .partial()

export type PrintSettings = z.output<typeof printSettingsInput>

const START: PrintSettings = { bankUpiId: '', upiPayeeName: '' }

export const printSettingsOf = (shop: Shop): PrintSettings => ({
  ...START,
  ...shop.records<PrintSettings>('printSettings').find(shop.id),
})

export const savePrintSettings = (shop: Shop, changes: PrintSettings): PrintSettings =>
  shop.records<PrintSettings>('printSettings').put(shop.id, changes, START)
