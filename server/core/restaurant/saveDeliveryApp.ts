import { z } from 'zod'
import { gstinCheckChar } from '#/billing/gstin'
import { appName, type AppPlatform } from '#/desks/restaurant/rules/deliveryApps'
import type { RestaurantAggregator } from '#/desks/restaurant/types/apps'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { TAXED_REGISTRATIONS } from '../bills/price'
import { businessOf } from '../business/business'
import { contacts } from '../parties/parties'
import { deliveryApps, type DeliveryApp } from './deliveryApps'

export const appInput = z
  .object({
    isActive: z.boolean(),
    displayName: z.string().trim().max(60),
    // Whoever collects tax for others has a number of another form than a shop: only its last character tells.
    gstin: z
      .string()
      .trim()
      .toUpperCase()
      .refine(
        (gstin) => /^\d{2}/.test(gstin) && gstinCheckChar(gstin.slice(0, 14)) === gstin.slice(14),
        'This GSTIN is not valid — check the last character',
      )
      .nullable(),
  })
  .partial()

const nameOf = (platform: AppPlatform, displayName?: string): string =>
  appName(platform, [{ platform, displayName: displayName ?? null }], 'Other app')

/** Whom its orders are billed to. Its GSTIN stands on the bills, and not with the party: the guests buy. */
function partyNamed(shop: Shop, name: string): string {
  const known = contacts(shop)
    .list({ where: { isActive: true } })
    .find(
      // The shop may know it as a supplier, by the bills for its commission.
      ({ displayName, type }) =>
        type !== 'VENDOR' && displayName.trim().toLowerCase() === name.toLowerCase(),
    )
  return (known ?? contacts(shop).add({ displayName: name, type: 'CUSTOMER', isActive: true })).id
}

export function saveDeliveryApp(
  shop: Shop,
  platform: AppPlatform,
  changes: z.output<typeof appInput>,
): Saved<DeliveryApp> {
  const before = deliveryApps(shop).find(platform)
  const next: DeliveryApp = {
    platform,
    displayName: null,
    gstin: null,
    isActive: false,
    ...before,
    ...changes,
    contactId: before?.contactId ?? partyNamed(shop, nameOf(platform, changes.displayName)),
  }
  const registration = businessOf(shop).registrationType ?? ''
  if (next.isActive && !before?.isActive && !TAXED_REGISTRATIONS.includes(registration)) {
    refuse(
      409,
      'NOT_REGULAR',
      'Delivery-app orders need a regular GST registration (not composition).',
    )
  }
  if (next.isActive && !next.gstin) {
    refuse(422, 'APP_GSTIN', 'Type the GSTIN of the app first: it pays the GST on these orders.')
  }
  // The party stays, with all that it owes: only what stands on its next bills is another name.
  if (before && changes.displayName && changes.displayName !== before.displayName) {
    contacts(shop).change(before.contactId, { displayName: changes.displayName })
  }
  return before ? deliveryApps(shop).change(platform, next) : deliveryApps(shop).add(next, platform)
}

export const sentApps = (shop: Shop): RestaurantAggregator[] =>
  deliveryApps(shop)
    .list()
    .map(({ platform, displayName, gstin, isActive, contactId }) => ({
      platform,
      displayName,
      gstin,
      isActive,
      contactName: contacts(shop).find(contactId)?.displayName ?? '',
    }))
