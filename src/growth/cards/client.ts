import { api } from '#/net/client'
import type { CardQr } from './rules/cardQr'

export type { CardQr }

/** The code of the shop's WhatsApp chat, its UPI ID or its review link. */
export const getCardQr = (kind: 'whatsapp' | 'upi' | 'review'): Promise<CardQr> =>
  api.get(`/businesses/card-qr/${kind}`)

/** Who is signed in. */
export const getMe = (): Promise<{ name?: string | null }> => api.get('/auth/me')
