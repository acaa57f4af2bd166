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

/** What the shop's settings add to the paper of a bill, for the member who prints it. */
export function furnitureOf(shop: Shop, totalPaise: number, printedBy?: string): PrintFurniture {
  const settings = printSettingsOf(shop)
  const own = printedBy ? ownSignatureOf(shop, printedBy) : null
  const { signatoryName: name, signatoryDesignation: designation = '' } = settings
  const ofShop = name ? { name, designation: designation || null } : null
  return {
    totalInWords: inWords(totalPaise),
    bank: bankOf(settings),
    signatory: own ? { name: own.signerName, designation: own.designation } : ofShop,
  }
}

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
