import { randomUUID } from 'node:crypto'
import { z } from 'zod'
import { gstinProblem } from '#/billing/gstin'
import { TRADE_KEYS } from '#/trade/rules/tradeKeys'
import type { Business } from '../../core/business/business'
import { keepConsent } from '../../core/consents'
import { GSTIN_INDEX, numberApart } from '../../core/documents/underOneGstin'
import { personOf } from '../../core/signIn/personOf'
import { savePreferences } from '../../core/settings/preferences'
import { goOnIn } from '../../core/signIn/sessions'
import { area, type House } from '../../frame/area'
import { text } from '../../frame/input'
import { refuse } from '../../frame/refusal'
import { letOver } from './letIn'

const agreed = (sentence: string) => z.literal(true, sentence)

const newBusiness = z.object({
  legalName: text(120),
  industryType: z.enum(TRADE_KEYS),
  stateCode: z.string().regex(/^\d{2}$/),
  gstin: z.string().optional(),
  registrationType: z.enum(['regular', 'unregistered']),
  tosAccepted: agreed('Accept the terms of service first.'),
  privacyAccepted: agreed('Accept the privacy policy first.'),
  ageConfirmed: agreed('Only people of 18 or older can open a business.'),
  aiProcessingConsent: z.boolean(),
  marketingConsent: z.boolean(),
  /** Of the notice that they were shown, which may be an older one. */
  noticeVersion: text(20).optional(),
  tradeSections: z.array(text(40)).max(30).default([]),
})

type NewBusiness = z.output<typeof newBusiness>

export const answers = area({
  // What a repeat gets again is the business, not the first answer: its tokens have run out by then.
  tables: `
    CREATE TABLE IF NOT EXISTS made_businesses (
      user_id TEXT NOT NULL,
      key TEXT NOT NULL,
      business_id TEXT NOT NULL,
      PRIMARY KEY (user_id, key)
    ) STRICT, WITHOUT ROWID;
    ${GSTIN_INDEX}
  `,

  openAnswers: {
    'POST /businesses': (call) => {
      const { house, body, header } = call
      const { db } = house
      const userId = personOf(call)
      const key = header('Idempotency-Key') ?? randomUUID()
      const made = db.row<{ business_id: string }>(
        'SELECT business_id FROM made_businesses WHERE user_id = :userId AND key = :key',
        { userId, key },
      )
      if (made) return { id: made.business_id, ...goOnIn(call, userId, made.business_id) }

      const hasOne = db.row('SELECT 1 FROM members WHERE user_id = :userId', { userId })
      if (!call.session && hasOne) {
        refuse(409, 'HAS_BUSINESS', 'This account has a business already. Sign in to it.')
      }
      const id = open(house, userId, body(newBusiness))
      db.run('INSERT INTO made_businesses VALUES (:userId, :key, :id)', { userId, key, id })
      return { id, ...goOnIn(call, userId, id) }
    },

    'POST /businesses/switch': (call) => {
      const { businessId } = call.body(z.object({ businessId: z.string() }))
      return letOver(call, personOf(call), businessId)
    },
  },
})

/** They sell packed goods to people, at what is printed on them: GST on top would be more than the law allows. */
const AT_MRP: ReadonlySet<string> = new Set([
  'kirana',
  'retail',
  'pharmacy',
  'garments',
  'automobile',
  'clinic',
])

/** These sell to the trade or to builders, quote, or price labour, and say their prices before GST. */
const BEFORE_GST: ReadonlySet<string> = new Set([
  'wholesale',
  'textile',
  'scrap',
  'workshop',
  'vehicles',
  'building',
  'furniture',
  'electricals',
])

/** Whoever types prices before GST and gets them taken as whole loses on each sale: in doubt it comes on top. */
function startsAtMrp({ industryType, tradeSections }: NewBusiness, hasGst: boolean): boolean {
  // Other shops without GST are asked on the day on which it begins.
  if (!hasGst) return industryType === 'pharmacy'
  return AT_MRP.has(industryType) && !tradeSections.some((section) => BEFORE_GST.has(section))
}

/** An empty shop with its owner. Its bill numbers and its devices' own begin with the first of them. */
function open(house: House, userId: string, sent: NewBusiness): string {
  const { legalName, industryType, stateCode, registrationType, tradeSections } = sent
  const gstin = sent.gstin?.trim().toUpperCase() || null
  const problem = gstinProblem(gstin)
  if (problem) refuse(400, 'BAD_GSTIN', problem)
  if (registrationType === 'regular' && !gstin) {
    refuse(400, 'GSTIN_MISSING', 'A GST-registered business needs its GSTIN.')
  }
  const id = randomUUID()
  const shop = house.shop(id)
  shop.records<Business>('business').add(
    {
      legalName,
      tradeName: legalName,
      gstin,
      stateCode,
      countryCode: 'IN',
      address: null,
      // Who gives a GSTIN is registered, whatever kind of shop was chosen.
      registrationType: gstin ? 'regular' : 'unregistered',
      gstRegisteredOn: null,
      industryType,
      tradeSections,
      tradeFieldsVersion: 1,
      barMode: false,
      fssaiNumber: null,
      drugLicenseNumber: null,
      udyamNumber: null,
      ruleOverrides: [],
    },
    id,
  )
  shop.run(
    `INSERT INTO members (business_id, user_id, role) VALUES (:business, :userId, 'owner')`,
    { userId },
  )
  numberApart(shop)
  if (startsAtMrp(sent, gstin !== null)) {
    savePreferences(shop, { priceIncludesTaxDefault: true, startedAtMrp: true })
  }
  const choices = {
    TOS: true,
    PRIVACY: true,
    AI_PROCESSING: sent.aiProcessingConsent,
    MARKETING: sent.marketingConsent,
  }
  for (const [code, granted] of Object.entries(choices)) {
    keepConsent(shop, userId, code, granted, sent.noticeVersion)
  }
  return id
}
