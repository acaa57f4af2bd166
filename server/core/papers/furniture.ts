import type { PrintFurniture } from '../../../src/sell/issued/types'
import type { Shop } from '../../frame/shop'
import { printSettingsOf } from '../printSettings'
import { inWords } from './inWords'

/** Half an account number would send the customer's money nowhere: all of these, or none. */
const NEEDED = ['bankAccountName', 'bankName', 'bankAccountNumber', 'bankIfsc'] as const

/** What the shop's settings add to the paper of a bill. */
export function furnitureOf(shop: Shop, totalPaise: number): PrintFurniture {
  const settings = printSettingsOf(shop)
  const typed = (key: string): string => {
    const value = settings[key]
    return typeof value === 'string' ? value.trim() : ''
  }
  const [holder, bank, account, ifsc] = NEEDED.map(typed)
  const isComplete = settings['showBankOnInvoice'] === true && NEEDED.every(typed)
  const name = typed('signatoryName')
  return {
    totalInWords: inWords(totalPaise),
    bank: isComplete
      ? [
          `${holder}`,
          [bank, typed('bankBranch')].filter(Boolean).join(', '),
          `A/c ${account}`,
          `IFSC ${ifsc}`,
        ]
      : null,
    signatory: name ? { name, designation: typed('signatoryDesignation') || null } : null,
  }
}
