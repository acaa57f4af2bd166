import type { GatewayId } from '#/growth/rules/gatewayWords'
import { api } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'
import type { PaymentLink } from './rules/links'

/** The shop's account at a payment gateway. Its keys never leave the server. */
export interface GatewaySetting {
  provider: GatewayId
  connected: boolean
  /** "live", or anything else for keys that only test. */
  mode?: string | null
  keyIdMasked?: string | null
  /** It makes the shop's payment links. */
  isActive: boolean
  /** Nothing when the keys were never tested. */
  lastTestOk?: boolean | null
  lastTestMessage?: string | null
  /** What the gateway must be told to call when somebody has paid. */
  webhookUrl?: string | null
  webhookEvents?: readonly string[] | null
}

const SETTINGS = '/payment-gateway/settings'
const LINKS = '/payment-links'

const linksOf = (invoiceId: string) => `${LINKS}/invoices/${encodeURIComponent(invoiceId)}`
const linkPath = (id: string) => `${LINKS}/${encodeURIComponent(id)}`

export const listGateways = () => api.get<readonly GatewaySetting[]>(SETTINGS)

export const testGateway = (provider: GatewayId, keyed: Keyed) =>
  api.post<GatewaySetting | null>(`${SETTINGS}/${provider}/test`, {}, keyed)

export const activateGateway = (provider: GatewayId, keyed: Keyed) =>
  api.post<GatewaySetting | null>(`${SETTINGS}/${provider}/activate`, {}, keyed)

export async function removeGateway(provider: GatewayId, keyed: Keyed): Promise<null> {
  await api.del(`${SETTINGS}/${provider}`, keyed)
  return null
}

export const listInvoiceLinks = (invoiceId: string) =>
  api.get<readonly PaymentLink[]>(linksOf(invoiceId))

/** A link for what the bill still owes. One that still waits for its payment comes again. */
export const collectOnline = (invoiceId: string, keyed: Keyed) =>
  api.post<PaymentLink>(linksOf(invoiceId), {}, keyed)

/** Asks the gateway how it stands. */
export const refreshLink = (id: string, keyed: Keyed) =>
  api.post<PaymentLink>(`${linkPath(id)}/refresh`, {}, keyed)

export const cancelLink = (id: string, keyed: Keyed) =>
  api.post<PaymentLink>(`${linkPath(id)}/cancel`, {}, keyed)
