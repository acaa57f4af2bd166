import type { PaperExtras, PrintFurniture, SlipExtras } from '#/sell/issued/types'
import type { Shop } from '../../frame/shop'
import { ownSignatureOf, printImageOf } from '../settings/printImages'
import { hasHsnSummary, type KeptPrintSettings, printSettingsOf } from '../settings/printSettings'
import { inWords } from './inWords'
import { qrCode } from './qrCode'

/** Half an account number would send the customer's money nowhere: all of these, or none. */
const NEEDED = ['bankAccountName', 'bankName', 'bankAccountNumber', 'bankIfsc'] as const

function bankOf(settings: KeptPrintSettings): string[] | null {
  const [holder, bank, account, ifsc] = NEEDED.map((key) => settings[key])
  if (!settings.showBankOnInvoice || !NEEDED.every((key) => settings[key])) return null
  return [
    `${holder}`,
    [bank, settings.bankBranch].filter(Boolean).join(', '),
    `A/c ${account}`,
    `IFSC ${ifsc}`,
  ]
}

function signerOf(shop: Shop, printedBy?: string): PrintFurniture['signatory'] {
  const own = printedBy ? ownSignatureOf(shop, printedBy) : null
  if (own) return { name: own.signerName, designation: own.designation }
  const { signatoryName: name, signatoryDesignation: designation } = printSettingsOf(shop)
  return name ? { name, designation: designation || null } : null
}

/** Who answers for a paper, in one line; empty where the shop names nobody. */
export function signatoryOf(shop: Shop, printedBy?: string): string {
  const { name, designation } = signerOf(shop, printedBy) ?? {}
  return [name, designation].filter(Boolean).join(', ')
}

/** The same with pictures, for a paper that is signed as bills are. */
export const signedBy = (shop: Shop) => ({
  signatory: signerOf(shop),
  signature: printImageOf(shop, 'signature'),
  stamp: printImageOf(shop, 'stamp'),
})

/** What the shop's settings add to the paper of a bill, for the member who prints it. */
export const furnitureOf = (
  shop: Shop,
  totalPaise: number,
  printedBy?: string,
): PrintFurniture => ({
  totalInWords: inWords(totalPaise),
  bank: bankOf(printSettingsOf(shop)),
  signatory: signerOf(shop, printedBy),
})

interface Printed {
  printedBy?: string | undefined
  /** The member who made the sale. */
  soldBy?: string | null | undefined
}

/** Whoever has left the shop since sold it all the same. */
const nameOf = (shop: Shop, userId: string): string | null =>
  shop.db.row<{ name: string }>('SELECT name FROM users WHERE id = :userId', { userId })?.name ??
  null

/** Pictures, codes and columns, as the shop has chosen what prints. */
export function extrasOf(shop: Shop, { printedBy, soldBy }: Printed): Omit<PaperExtras, 'upiBox'> {
  const settings = printSettingsOf(shop)
  const { googleReviewUrl: review } = settings
  const own = printedBy ? ownSignatureOf(shop, printedBy) : null
  return {
    logo: printImageOf(shop, 'logo'),
    stamp: printImageOf(shop, 'stamp'),
    signature: own?.url ?? printImageOf(shop, 'signature'),
    reviewBox:
      settings.showGoogleReview && review
        ? { qr: qrCode(review), lines: ['Review us on Google'] }
        : null,
    salesperson: settings.showSalesperson && soldBy ? nameOf(shop, soldBy) : null,
    showMrp: settings.showMrpColumn !== false,
    hsnSummary: hasHsnSummary(settings, 'INVOICE'),
  }
}

/** The same choices, for the receipt printer. */
export function slipChoices(
  shop: Shop,
): Pick<SlipExtras, 'showMrp' | 'showSalesperson' | 'reviewUrl'> {
  const { showMrpColumn, showSalesperson, showGoogleReview, googleReviewUrl } =
    printSettingsOf(shop)
  return {
    showMrp: showMrpColumn !== false,
    showSalesperson: showSalesperson === true,
    reviewUrl: (showGoogleReview && googleReviewUrl) || null,
  }
}
