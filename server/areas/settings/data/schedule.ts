/*
 * Lets a shop's members see its backup schedule and its owner or admins change it. Each route
 * answers with the schedule as it then stands, and backUpWhenDue is handed over to run by the
 * minute.
 */
import { z } from 'zod'
import {
  backUpWhenDue,
  deviceHasSaved,
  saveSchedule,
  toldSchedule,
} from '#server/core/backups/schedule'
import { DAY_OF_MONTH, DAY_OF_WEEK, FREQUENCIES, HOUR } from '#/settings/data/backup/rules/schedule'
import { area } from '#server/frame/area'
import { everyMember, only } from '#server/frame/rights'
import type { Role } from '#server/frame/shop'

const EDITORS: readonly Role[] = ['owner', 'admin']

/**
 * Whole numbers only, with both ends allowed.
 */
const within = ({ min, max }: { min: number; max: number }) => z.int().min(min).max(max)

/**
 * The two days are optional whatever the frequency, so a daily schedule can send just its hour.
 */
const times = z.object({
  enabled: z.boolean(),
  frequency: z.enum(FREQUENCIES),
  dayOfWeek: within(DAY_OF_WEEK).optional(),
  dayOfMonth: within(DAY_OF_MONTH).optional(),
  hour: within(HOUR),
})

export const answers = area({
  everyMinute: backUpWhenDue,

  answers: {
    'GET /backup-schedule': everyMember(({ shop, user }) =>
      toldSchedule(shop, EDITORS.includes(user.role)),
    ),
    'PUT /backup-schedule': only(EDITORS, ({ shop, body }) => {
      saveSchedule(shop, body(times))
      // Only EDITORS get this far, so the flag that the GET works out from the role is plainly
      // true.
      return toldSchedule(shop, true)
    }),
    'POST /backup-schedule/device-saved': only(EDITORS, ({ shop, log }) => {
      deviceHasSaved(shop)
      log({ type: 'backup.created', summary: 'took a backup' })
      return toldSchedule(shop, true)
    }),
  },

  deeds: {
    'changed the backup settings': ['PUT /backup-schedule'],
  },
})
