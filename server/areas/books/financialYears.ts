/*
 * Serves what a shop asks about its financial years: which there are, what is still missing, what
 * closing one would show, and the closing and reopening themselves. Each handler checks the
 * caller's right, reads the input and hands the shop to a core function, which does the work.
 */
import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import { financialYears } from '../../core/books/closedYears'
import { missingThisYear, readinessOf } from '../../core/books/readiness'
import { bookedYears } from '../../core/books/bookedYears'
import { closePreview, closeYear, reopenYear } from '../../core/books/yearEnd'
import { fiscalYearOf } from '../../core/documents/numbers'
import { area } from '../../frame/area'
import { text } from '../../frame/input'
import { may, only } from '../../frame/rights'

/**
 * Closing is open to three roles, reopening to the owner alone and with a reason of ten characters
 * or more. Comparing labels as text puts the newest first, as '2027-28' sorts after '2026-27'.
 */
export const answers = area({
  module: 'accounting',
  answers: {
    'GET /accounting/foundation': may(
      'accounting.read',
      ({ shop }) => missingThisYear(shop),
      ({ shop }, missing) => readinessOf(shop, missing),
    ),
    'GET /financial-year': may('accounting.read', ({ shop }) => ({
      data: financialYears(shop)
        .list()
        .toSorted((a, b) => (a.label < b.label ? 1 : -1)),
      currentLabel: fiscalYearOf(indiaDay(shop.db.now())),
      bookedLabels: bookedYears(shop),
    })),
    'GET /financial-year/close-preview': may('accounting.read', ({ shop, query }) =>
      closePreview(shop, query.label ?? ''),
    ),
    'POST /financial-year/close': only(['owner', 'accountant', 'ca'], ({ shop, body }) =>
      closeYear(shop, body(z.object({ label: text(7) })).label),
    ),
    'POST /financial-year/{id}/reopen': only(['owner'], ({ shop, params, body }) =>
      reopenYear(shop, params.id, body(z.object({ reason: text().min(10) })).reason),
    ),
  },

  deeds: {
    'closed a financial year': ['POST /financial-year/close'],
    'reopened a financial year': ['POST /financial-year/{id}/reopen'],
  },
})
