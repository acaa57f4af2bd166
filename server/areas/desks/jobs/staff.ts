/*
 * Answers the staff desk: who is on the staff, the commission rules, the monthly sheet with its
 * export, and the payout. The work is done by the shared commission code, which is told by STAFF
 * or 'staffMember' whose commission is meant. The code here checks input and translates between
 * the client's words, staffId and mode, and the stored ones, personId and a rate with one of two
 * keys. Reading needs the finance.read right and changing needs finance.write.
 */
import { z } from 'zod'
import type { StaffRate, StaffRule } from '#/desks/jobs/people/client'
import { languageOf } from '#/i18n/languageOf'
import type { Days } from '#server/core/books/voucher'
import { payCommission } from '#server/core/commission/pay'
import { addPerson, people, peopleNow, removePerson } from '#server/core/commission/people'
import { type Rate, ratesNow, removeRate, setRate } from '#server/core/commission/rates'
import { monthOf } from '#server/core/figures/periods'
import { STAFF, staffSheet } from '#server/core/jobs/staff/staffSheet'
import { staffSheetFile } from '#server/core/jobs/staff/staffSheetFile'
import { fileFormat } from '#server/core/reports/askedFile'
import { seedStaff } from '#server/demo/seedStaff'
import { area } from '#server/frame/area'
import { bps, month, paise, readInput, text } from '#server/frame/input'
import { may } from '#server/frame/rights'

const whose = { staffId: z.string().nullish() }
/**
 * The mode decides which amount must be there. A percentage is in basis points, so 1200 is 12%,
 * and a flat amount is in paise. Neither may be 0.
 */
const rule = z.discriminatedUnion('mode', [
  z.object({ ...whose, mode: z.literal('PERCENT'), rateBps: bps.min(1) }),
  z.object({ ...whose, mode: z.literal('FLAT'), flatPaise: paise.min(1) }),
])

const settlement = z.object({
  staffId: z.string(),
  amountPaise: paise.min(1),
  paymentSource: z.enum(['CASH', 'UPI', 'BANK']).default('CASH'),
})

/**
 * The month is checked before a day is put to it: '2026-12' becomes '2026-12-01', from which
 * monthOf takes the days.
 */
const daysOf = (asked: string | undefined): Days => monthOf(`${readInput(month, asked)}-01`)

/**
 * A stored rate has no mode. Its kind is told by whether the key rateBps is there, so a flat rate
 * must not carry that key even as undefined.
 */
const sentRate = (rate: Rate): StaffRate =>
  'rateBps' in rate
    ? { mode: 'PERCENT', rateBps: rate.rateBps }
    : { mode: 'FLAT', flatPaise: rate.flatPaise }

/**
 * A rule for nobody in particular has a null personId and goes out without staffId.
 */
const sentRule = (rate: Rate & { id: string; personId: string | null }): StaffRule => ({
  id: rate.id,
  ...(rate.personId && { staffId: rate.personId }),
  ...sentRate(rate),
})

export const answers = area({
  seed: seedStaff,
  answers: {
    'GET /staff': may('finance.read', ({ shop }) => ({
      items: peopleNow(shop, 'staffMember').map(({ id, name }) => ({ id, name })),
    })),
    'PUT /staff': may('finance.write', ({ shop, body }) => {
      const { id, name } = addPerson(shop, 'staffMember', body(z.object({ name: text(100) })))
      return { id, name }
    }),
    'DELETE /staff/{id}': may('finance.write', ({ shop, params }) =>
      removePerson(shop, 'staffMember', params.id),
    ),

    'GET /staff/rates': may('finance.read', ({ shop }) => ({
      items: ratesNow(shop, STAFF).map(sentRule),
    })),
    'PUT /staff/rates': may('finance.write', ({ shop, body }) => {
      const { staffId, ...sent } = body(rule)
      // The person is looked up before the rule is set. A staffId left out or null makes the rule
      // one for nobody in particular.
      const personId = staffId ? people(shop, 'staffMember').get(staffId).id : null
      // Just one key is written, because sentRate reads the kind from it.
      const rate =
        sent.mode === 'PERCENT' ? { rateBps: sent.rateBps } : { flatPaise: sent.flatPaise }
      return sentRule(setRate(shop, STAFF, { personId, ...rate }))
    }),
    'DELETE /staff/rates/{id}': may('finance.write', ({ shop, params }) =>
      removeRate(shop, STAFF, params.id),
    ),

    'GET /staff/commission': may('finance.read', ({ shop, query }) =>
      staffSheet(shop, daysOf(query.month)),
    ),
    'GET /staff/commission/export': may(
      'finance.read',
      async ({ shop, query }) => {
        // The format is read first, so a wrong one is turned down before the sheet is worked out.
        const format = readInput(fileFormat, query.format)
        const sheet = staffSheet(shop, daysOf(query.month))
        const language = await languageOf(query.lang)
        return staffSheetFile(shop, sheet, { month: query.month ?? '', format }, language)
      },
      (_, file) => file,
    ),
    'POST /staff/commission/settle': may('finance.write', ({ shop, body, log }) => {
      const { staffId: personId, ...paid } = body(settlement)
      const payout = payCommission(shop, STAFF, { personId, ...paid })
      // Logged after payCommission has returned, so a payout that throws leaves no entry.
      log({
        summary: 'paid a commission',
        amountPaise: paid.amountPaise,
        subject: STAFF.nameOf(shop, personId),
      })
      return payout
    }),
  },

  deeds: {
    'paid commission': ['POST /staff/commission/settle'],
    'added somebody to the staff': ['PUT /staff'],
    'took somebody off the staff': ['DELETE /staff/{id}'],
    'changed a commission rule': ['PUT /staff/rates', 'DELETE /staff/rates/{id}'],
  },
})
