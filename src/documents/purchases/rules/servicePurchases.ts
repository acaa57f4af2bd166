/*
 * Ties an expense's category to a service and builds the new purchase bill for it.
 * servicePurchaseKeyOf finds the key by words in the category, and servicePurchaseStart makes a
 * start with one line from it.
 */
import type { PurchaseStart } from './purchaseStart'
import { trk } from '#/i18n/tr'

/** What a transporter buys as a service, and the words by which an expense's category tells it. */
export const SERVICE_PURCHASES = [
  {
    key: 'hire',
    label: trk('Hire charges (market vehicle)'),
    words: ['hire', 'rent', 'kiraya', 'bhada', 'market vehicle', 'किराया', 'भाड़ा', 'ભાડું', 'ભાડે'],
  },
  {
    key: 'repair',
    label: trk('Vehicle repair'),
    words: ['repair', 'garage', 'service', 'maintenance', 'mechanic', 'मरम्मत', 'સમારકામ', 'રિપેર'],
  },
  {
    key: 'toll',
    label: trk('Toll and road charges'),
    words: ['toll', 'fastag', 'टोल', 'ટોલ'],
  },
] as const

export type ServicePurchaseKey = (typeof SERVICE_PURCHASES)[number]['key']

export const offersServicePurchase = (templateKey: string | null | undefined): boolean =>
  templateKey === 'transport'

/**
 * A word may stand anywhere in the category, so 'office RENT' gives 'hire'. The list's order
 * decides where several fit: 'rent and repair' is 'hire' too. The words must be in lower case, as
 * the text is.
 */
export function servicePurchaseKeyOf(category: string): ServicePurchaseKey | null {
  const text = category.trim().toLowerCase()
  if (!text) return null
  return (
    SERVICE_PURCHASES.find(({ words }) => words.some((word) => text.includes(word)))?.key ?? null
  )
}

export function servicePurchaseStart(
  key: string,
  description?: string,
  unitCost = '',
): PurchaseStart {
  // An unknown key gives no label, so the line is then described only by what the caller passes.
  const label = SERVICE_PURCHASES.find((one) => one.key === key)?.label ?? ''
  return {
    vendorName: '',
    vendorGstin: '',
    contactId: '',
    lines: [
      {
        description: description || label,
        hsnCode: '',
        quantity: '1',
        unitCost,
        gstRate: '',
        productId: '',
      },
    ],
  }
}
