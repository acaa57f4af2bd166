import type { Shop } from '../../frame/shop'

interface PartyAlerts {
  transactionAlerts: boolean
}

const kept = (shop: Shop) => shop.records<PartyAlerts>('partyAlerts')

/** Whether a party hears of its credit sales and payments, while the shop sends such alerts at all. */
export const alertsReach = (shop: Shop, contactId: string): boolean =>
  kept(shop).find(contactId)?.transactionAlerts ?? true

export const setPartyAlerts = (shop: Shop, contactId: string, alerts: PartyAlerts): void => {
  kept(shop).put(contactId, alerts, alerts)
}
