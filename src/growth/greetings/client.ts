import { api } from '#/net/client'
import { type Keyed, newPress } from '#/net/requestHeaders'

export type Occasion = 'birthday' | 'anniversary'

/** The wording of a message, with {name} and {shop} in it. */
export interface CampaignTemplate {
  key: string
  name: string
  body: string
  /** Of those that come with the application. */
  bodyHi?: string | null | undefined
  bodyGu?: string | null | undefined
  kind?: string | null | undefined
  /** Written by the shop itself. */
  custom: boolean
}

export interface AudienceMember {
  contactId: string
  name: string
  phone: string
  /** "granted" for who agreed, "opted_out" for who asked not to be messaged. */
  consent: string
}

export interface OccasionRow {
  contactId: string
  name: string
  phone: string
  occasion: Occasion
  /** How old somebody, or a marriage, gets; not everybody tells the year. */
  turns?: number | null | undefined
  daysAway: number
  /** "MM-DD" */
  monthDay: string
  consent: string
}

export interface OccasionCoupon {
  code: string
  validTo: string
  valueBps?: number | null | undefined
}

type BuiltIn = Omit<CampaignTemplate, 'custom'>
type Own = Pick<CampaignTemplate, 'name' | 'kind' | 'body'> & { id: string }

/** Those of the application come first. */
export async function listCampaignTemplates(): Promise<CampaignTemplate[]> {
  const { builtIn, custom } = await api.get<{ builtIn: BuiltIn[]; custom: Own[] }>(
    '/campaigns/templates',
  )
  return [
    ...builtIn.map((template) => ({ ...template, custom: false })),
    ...custom.map(({ id, name, kind, body }) => ({ key: id, name, kind, body, custom: true })),
  ]
}

export const listCampaignOccasions = (days = 7): Promise<{ items: OccasionRow[] }> =>
  api.get(`/campaigns/occasions?days=${days}`)

export const listCampaignAudience = (): Promise<AudienceMember[]> => api.get('/campaigns/audience')

export const logCampaignSend = async (send: {
  templateKey: string
  contactId: string
  channel: 'whatsapp' | 'share'
}): Promise<unknown> => api.post('/campaigns/sends', send, await newPress())

/** A code for one customer that works once, for 7 days. Asked for again, it is the same. */
export const makeOccasionCoupon = (
  coupon: { contactId: string; occasion: Occasion; percent: number },
  keyed: Keyed,
): Promise<OccasionCoupon> => api.post('/offers/coupons/occasion', coupon, keyed)
