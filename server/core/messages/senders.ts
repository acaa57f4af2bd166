/*
 * Lists the providers that can carry messages and keeps, per shop, a switch for each.
 * connectedProviders answers in the order of PROVIDERS, and activeWhatsApp in the settings relies
 * on that order when it falls back to the first.
 */
import type { Shop } from '../../frame/shop'

/** Whose service carries a shop's messages. */
export const PROVIDERS = [
  { key: 'whatsapp_cloud', name: 'Meta', channel: 'whatsapp' },
  { key: 'interakt', name: 'Interakt', channel: 'whatsapp' },
  { key: 'wati', name: 'Wati', channel: 'whatsapp' },
  { key: 'msg91', name: 'MSG91', channel: 'sms' },
] as const

type ProviderKey = (typeof PROVIDERS)[number]['key']

const connected = (shop: Shop) => shop.records<{ isOn: boolean }>('messageSender')

export function connectSender(shop: Shop, key: ProviderKey, isOn = true): void {
  connected(shop).put(key, { isOn }, { isOn })
}

export const connectedProviders = (shop: Shop, channel: 'whatsapp' | 'sms'): ProviderKey[] =>
  PROVIDERS.filter((one) => one.channel === channel && connected(shop).find(one.key)?.isOn).map(
    ({ key }) => key,
  )
