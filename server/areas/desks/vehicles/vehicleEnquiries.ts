/*
 * Answers the requests to list, add and change enquiries for vehicles, and seeds two of them for
 * an automobile shop. An enquiry starts as OPEN, and a change here can move it to TEST_DRIVE or
 * LOST. Once a booking has made it BOOKED, changes are refused. Days are compared as Indian
 * calendar days.
 */
import { z } from 'zod'
import { indiaDay } from '#/billing/indiaDay'
import { ENQUIRY_SOURCES } from '#/desks/vehicles/deals/rules/deal'
import { businessOf } from '#server/core/business/business'
import { enquiries, enquiryList, sentEnquiry } from '#server/core/deals/enquiries'
import { area } from '#server/frame/area'
import { text } from '#server/frame/input'
import { refuse } from '#server/frame/refusal'
import { may } from '#server/frame/rights'
import { typedDay, words } from '#server/frame/typedInput'

const newEnquiry = z.object({
  name: text(191),
  source: z.enum(ENQUIRY_SOURCES),
  enquiredOn: typedDay,
  phone: words(20).optional(),
  interest: words(120).optional(),
  followUpOn: typedDay.optional(),
  notes: words(500).optional(),
})

/**
 * BOOKED is not among the statuses a caller may send: the handler that takes a vehicle booking
 * sets it. The two days accept null, so they can be emptied.
 */
const changes = z.object({
  followUpOn: typedDay.nullish(),
  testDriveOn: typedDay.nullish(),
  testDriveVehicle: words(60).optional(),
  testDriveDone: z.boolean().optional(),
  feedback: words(300).optional(),
  status: z.enum(['TEST_DRIVE', 'LOST']).optional(),
  lostReason: words(200).optional(),
})

const NOTHING = {
  phone: null,
  interest: null,
  notes: null,
  followUpOn: null,
  feedback: null,
  testDriveOn: null,
  testDriveVehicle: null,
  testDriveDone: false,
  lostReason: null,
}

export const answers = area({
  answers: {
    'GET /vehicle-enquiries': may('billing.read', ({ shop }) =>
      enquiryList(shop, indiaDay(shop.db.now())),
    ),

    'POST /vehicle-enquiries': may('billing.write', ({ shop, body }) => {
      const sent = body(newEnquiry)
      const today = indiaDay(shop.madeAt())
      if (sent.enquiredOn > today)
        refuse(422, 'DAY_AHEAD', 'The day of the enquiry has not come yet.')
      // The sent fields come last and so replace the nulls of NOTHING. The schema has no status,
      // so OPEN stands.
      const enquiry = enquiries(shop).add({
        ...NOTHING,
        status: 'OPEN',
        ...sent,
      })
      return sentEnquiry(enquiry, today)
    }),

    'PATCH /vehicle-enquiries/{id}': may('billing.write', ({ shop, params, body }) => {
      // followUpOn is read here, before the change, to be compared with the day that is sent.
      const { id, status, followUpOn } = enquiries(shop).get(params.id)
      const sent = body(changes)
      if (status === 'BOOKED') {
        refuse(409, 'ENQUIRY_BOOKED', 'There is a booking for this enquiry already.')
      }
      // The reason has to come in the same request as the status; one stored earlier does not
      // count.
      if (sent.status === 'LOST' && !sent.lostReason) {
        refuse(422, 'NO_REASON', 'Write why the enquiry was lost.')
      }
      // A day left out is no new day, nor is the same day sent again. Emptying a day that was set
      // does count, since null differs from it.
      const isNewDay = sent.followUpOn !== undefined && sent.followUpOn !== followUpOn
      // isCalledAgain becomes false for a lost enquiry and true for a new follow-up day. Otherwise
      // it is undefined, not false.
      return enquiries(shop).change(id, {
        ...sent,
        isCalledAgain: sent.status === 'LOST' ? false : isNewDay || undefined,
      })
    }),
  },

  seed: (shop) => {
    if (businessOf(shop).industryType !== 'automobile') return
    const dayIn = (days: number) => indiaDay(shop.db.now() + days * 86_400_000)
    // The const assertion keeps 'OPEN' and 'WALK_IN' as literal types instead of plain strings.
    const asked = { ...NOTHING, status: 'OPEN', source: 'WALK_IN' } as const
    enquiries(shop).add({
      ...asked,
      name: 'Hina Pathan',
      phone: '9824022222',
      interest: 'Scooter for college',
      enquiredOn: dayIn(-3),
      followUpOn: dayIn(0),
    })
    // Its own source and status come after the spread and replace those of asked.
    enquiries(shop).add({
      ...asked,
      name: 'Mahesh Solanki',
      interest: 'Used Swift',
      source: 'PHONE',
      enquiredOn: dayIn(-1),
      testDriveOn: dayIn(2),
      status: 'TEST_DRIVE',
    })
  },

  deeds: {
    'wrote down an enquiry for a vehicle': ['POST /vehicle-enquiries'],
    'worked on an enquiry for a vehicle': ['PATCH /vehicle-enquiries/{id}'],
  },
})
