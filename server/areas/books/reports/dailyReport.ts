/*
 * Connects the HTTP routes and the clock to the daily report logic in core. Members may read the
 * setting and choose for themselves whether to receive it, while the owner alone decides who is
 * sent it.
 */
import { z } from 'zod'
import {
  dailyReportFor,
  receiveDailyReport,
  saveDailyReport,
  sendSample,
  sendWhenDue,
} from '#server/core/reports/dailyReport'
import { area } from '#server/frame/area'
import { everyMember, may, only } from '#server/frame/rights'

/**
 * Both fields are required, so a save states the whole choice and not a part of it.
 */
const choice = z.object({
  enabled: z.boolean(),
  recipientUserIds: z.array(z.string()).max(200),
})

/**
 * The sample is built from shop.seen, which keeps it within the records that the asking member may
 * see.
 */
export const answers = area({
  answers: {
    'GET /insights/daily-report': everyMember(({ shop, user }) =>
      dailyReportFor(shop, user.id, user.role === 'owner'),
    ),
    'PUT /insights/daily-report': only(['owner'], ({ shop, body }) => {
      const { enabled, recipientUserIds } = body(choice)
      saveDailyReport(shop, enabled, recipientUserIds)
    }),
    'PUT /insights/daily-report/me': everyMember(({ shop, user, body }) =>
      receiveDailyReport(shop, user.id, body(z.object({ receive: z.boolean() })).receive),
    ),
    // It holds the shop's figures.
    'POST /insights/daily-report/sample': may('reports.read', ({ shop, user }) =>
      sendSample(shop.seen, user.id),
    ),
  },

  deeds: {
    'changed the shop’s settings': [
      'PUT /insights/daily-report',
      'POST /insights/daily-report/sample',
    ],
  },

  everyMinute: sendWhenDue,
})
