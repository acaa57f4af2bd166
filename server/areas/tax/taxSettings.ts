/*
 * Reads and changes a shop's TCS rate and section, its composition rate, and the TCS rate of a
 * single customer. Both ways of changing the shop's settings end by reading them afresh, so the
 * reply shows what was stored.
 */
import { z } from 'zod'
import { TCS_SECTION_TERMS } from '#/billing/tcs'
import type { TcsSettings } from '#/tax/compliance/client'
import { type Business, businessOf } from '../../core/business/business'
import { compositionBps, usualCompositionBps } from '../../core/figures/composition'
import { contacts } from '../../core/parties/parties'
import { preferencesOf, savePreferences } from '../../core/settings/preferences'
import { area } from '../../frame/area'
import { may, only } from '../../frame/rights'
import type { Shop } from '../../frame/shop'

/**
 * In basis points: 1000 is 10%.
 */
const MOST_TCS_BPS = 1000
const rate = z.int().min(0).max(MOST_TCS_BPS, 'Type a rate between 0 and 10%')
const section = z.enum(Object.keys(TCS_SECTION_TERMS))

/**
 * Strict objects refuse unknown keys, so one request changes either TCS or the composition rate,
 * never both.
 */
const changes = z.union([
  z.strictObject({ rateBps: rate, section: section.nullable() }),
  z.strictObject({ compositionRateBps: z.literal([100, 500, 600]).nullable() }),
])

function settings(shop: Shop): TcsSettings {
  const { tcsRateBps, tcsSection } = preferencesOf(shop)
  const business = businessOf(shop)
  // A shop that never chose a rate is shown 0 and no section.
  return {
    rateBps: tcsRateBps ?? 0,
    section: tcsSection ?? null,
    sections: Object.entries(TCS_SECTION_TERMS).map(([code, { until }]) => ({ code, until })),
    compositionRateBps: compositionBps(business),
    compositionDefaultBps: usualCompositionBps(business),
  }
}

export const answers = area({
  module: 'gst-compliance',
  answers: {
    'GET /gst-compliance/tcs/settings': may('gst.read', ({ shop }) => settings(shop)),
    'PUT /gst-compliance/tcs/settings': only(['owner', 'admin'], ({ shop, body, log }) => {
      const sent = body(changes)
      // The two shapes share no key, so this one tells them apart.
      if ('rateBps' in sent) {
        savePreferences(shop, { tcsRateBps: sent.rateBps, tcsSection: sent.section })
        return settings(shop)
      }
      const { compositionRateBps } = sent
      shop.records<Business>('business').change(shop.id, { compositionRateBps })
      const usual = usualCompositionBps(businessOf(shop))
      // Neither null nor the usual rate is logged. 500 where 100 is usual logs "5%, not the usual
      // 1%".
      if (compositionRateBps && compositionRateBps !== usual) {
        // Whoever keeps the books reads this log.
        log({
          summary: `set the composition rate to ${compositionRateBps / 100}%, not the usual ${usual / 100}%`,
        })
      }
      return settings(shop)
    }),
    'PUT /gst-compliance/tcs/party/{id}': may('contacts.edit', ({ shop, params, body }) => {
      const sent = body(z.object({ rateBps: rate.nullable(), section: section.optional() }))
      // A rate of null is stored as such; a section left out is not part of the change.
      contacts(shop).change(params.id, {
        tcsRateBps: sent.rateBps,
        ...(sent.section && { tcsSection: sent.section }),
      })
    }),
  },

  deeds: {
    'changed the shop’s settings': ['PUT /gst-compliance/tcs/settings'],
    'changed what a customer is charged': ['PUT /gst-compliance/tcs/party/{id}'],
  },
})
