/*
 * Gives a courier shop its rates and fees, then books two parcels at different stages. The chart
 * is saved first, and both parcels name zones from it.
 */
import { businessOf } from '../core/business/business'
import { bookParcel, moveParcel, saveSettings } from '../core/courier/parcels'
import { contacts } from '../core/parties/parties'
import type { Shop } from '../frame/shop'

/**
 * Rates are in paise for up to 500 g and up to 1 kg, with a step for each further 500 g. The
 * parcels below weigh 800 g and 2,300 g, one within the second slab and one beyond both.
 */
const zone = (name: string, half: number, one: number, step: number) => ({
  name,
  slabs: [
    { upToGrams: 500, ratePaise: half },
    { upToGrams: 1000, ratePaise: one },
  ],
  extraStepGrams: 500,
  extraStepPaise: step,
})

/** A rate chart, a parcel on its way, and one whose cash waits to be handed on. */
export function seedCourier(shop: Shop): void {
  if (!businessOf(shop).tradeSections?.includes('courier')) return
  saveSettings(
    shop,
    {
      chart: {
        zones: [zone('Gujarat', 40_00, 60_00, 20_00), zone('Rest of India', 80_00, 120_00, 45_00)],
      },
      commissionBps: 1500,
      codFeeBps: 150,
      codFeeMinPaise: 40_00,
    },
    undefined,
  )
  const regular = contacts(shop).first({ type: 'CUSTOMER' })
  // Without a customer the settings stay, but no parcel is booked.
  if (!regular) return
  // The fee of 150 basis points on 1,450 rupees would be 21.75, which is under the minimum of 40.
  const delivered = bookParcel(shop, {
    consignorContactId: regular.id,
    consignorName: regular.displayName,
    pieces: 1,
    consigneeName: 'Rupal Mehta',
    consigneePhone: '9825033410',
    zone: 'Gujarat',
    weightGrams: 800,
    codPaise: 1_450_00,
  })
  moveParcel(shop, delivered.id, { status: 'DELIVERED', receiverName: 'Rupal Mehta' })
  bookParcel(shop, {
    consignorName: 'Anand Sarees',
    pieces: 1,
    consigneeName: 'Joseph Fernandes',
    consigneePincode: '403001',
    zone: 'Rest of India',
    weightGrams: 2300,
  })
}
