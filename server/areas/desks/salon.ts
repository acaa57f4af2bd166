/*
 * Answers the calls of a salon's desk: appointments, visits and their bills, clients, rates, and
 * packages, wallets and vouchers. Each key under answers is a method and a path; its handler is
 * wrapped with the right it needs, reads the body through one of the zod schemas, and hands typed
 * values to a core function together with the shop of the call. The schemas check what a body can
 * show by itself, and no state is kept here between calls. One check needs a stored record:
 * changing a visit's stylists reads the visit before the body.
 */
import { z } from 'zod'
import {
  APPT_WORD,
  type AppointmentStatus,
  GENDER_VARIANTS,
  HAIR_VARIANTS,
  MOST_DISCOUNT_BPS,
  MOST_SESSIONS,
  TOUCH_UP_DAYS,
  VARIANTS,
} from '#/desks/salon/rules/salon'
import { ADVANCE_SOURCES } from '#/billing/advanceSources'
import { FIRST_DAY, LAST_DAY } from '../../core/books/voucher'
import { addAppointment, dayList, moveAppointment } from '../../core/salon/appointments'
import { clientRecord, clientRows, saveClient, touchUps } from '../../core/salon/clients'
import {
  cancelPass,
  giveBack,
  listed,
  payBill,
  sellPackage,
  takeMoney,
  tickOff,
} from '../../core/salon/passes'
import { changeSetup, saveTier, setup } from '../../core/salon/setup'
import { SITTING_INDEX, sittings } from '../../core/salon/sittings'
import { changeStylists } from '../../core/salon/stylists'
import { billVisit, report, saveVisit, takeSessionBack } from '../../core/salon/visits'
import { seedSalon } from '../../demo/seedSalon'
import { indiaDay } from '#/billing/indiaDay'
import { area } from '../../frame/area'
import { day, paise, quantity, readInput, someWords, text, wholeNumber } from '../../frame/input'
import { found, pageOf } from '../../frame/pages'
import { may } from '../../frame/rights'

/**
 * Two digits each for hour and minute on a 24-hour clock: 09:05 and 23:59 pass, 9:05 and 24:00
 * don't. The anchors keep out seconds or anything else around them.
 */
const time = z.string().regex(/^([01]\d|2[0-3]):[0-5]\d$/)

/**
 * The two refinements look at the whole object, as no single field can tell: a walk-in may leave
 * out startTime, a booking may not, and both need a contactId or a clientName. A phone alone is
 * refused.
 */
const newAppointment = z
  .object({
    day,
    walkIn: z.boolean(),
    startTime: time.optional(),
    contactId: text(100).optional(),
    clientName: text(120).optional(),
    phone: text(20).optional(),
    serviceItemId: text(100).optional(),
    stylist: text(60).optional(),
    confirmClash: z.boolean().optional(),
  })
  .refine(({ walkIn, startTime }) => walkIn || startTime, 'A booking needs its time.')
  .refine(({ contactId, clientName }) => contactId || clientName, 'Say who comes.')

/**
 * Object.keys is typed as plain strings, hence the cast. A status added to the table of words is
 * accepted by the PATCH route with no change here.
 */
const statuses = Object.keys(APPT_WORD) as AppointmentStatus[]

/**
 * A visit takes 1 to 50 lines, so an empty one is refused. makeBill has no default: the caller
 * must say true or false each time. A day left out reaches saveVisit as undefined.
 */
const newVisit = z.object({
  contactId: text(100),
  day: day.optional(),
  lines: z
    .array(
      z.object({
        serviceItemId: text(100),
        stylist: text(60).optional(),
        isCharged: z.boolean().optional(),
      }),
    )
    .min(1)
    .max(50),
  note: text(500).optional(),
  tipPaise: paise.optional(),
  tipSplit: z
    .array(z.object({ name: text(60), paise }))
    .max(50)
    .optional(),
  appointmentId: text(100).optional(),
  makeBill: z.boolean(),
})

/**
 * Each field may be null but none may be left out: a body without notes is refused, not taken as a
 * wish to clear them.
 */
const clientFile = z.object({
  gender: z.enum(GENDER_VARIANTS).nullable(),
  hairLength: z.enum(HAIR_VARIANTS).nullable(),
  tierId: text(100).nullable(),
  notes: text(500).nullable(),
})

/**
 * isActive becomes true when it is left out, also when an id is sent, so a caller who edits a tier
 * that is off must send false again. discountBps counts hundredths of a percent: 1250 is 12.5 %.
 */
const tier = z.object({
  id: text(100).optional(),
  name: text(60),
  discountBps: z.int().min(0).max(MOST_DISCOUNT_BPS),
  isActive: z.boolean().default(true),
})

/**
 * A null price passes here, and the rates route drops that row before changeSetup: two rows, one
 * at 50000 and one null, arrive as one.
 */
const rates = z
  .array(z.object({ variant: z.enum(VARIANTS), pricePaise: paise.nullable() }))
  .max(VARIANTS.length)

/**
 * touchUpDays must be sent, either as null or as a whole number within the limits, both ends
 * included. usage may be an empty list, but not left out.
 */
const serviceSetup = z.object({
  touchUpDays: z.int().min(TOUCH_UP_DAYS.least).max(TOUCH_UP_DAYS.most).nullable(),
  usage: z.array(z.object({ productId: text(100), quantity })).max(50),
})

/**
 * The first item of each entry in ADVANCE_SOURCES is the value accepted, so the choices follow
 * that table.
 */
const source = z.enum(ADVANCE_SOURCES.map(([one]) => one))

/**
 * Shared by the wallet and voucher routes, whose second argument tells takeMoney which one it is.
 * The least amount is 1 paisa, so zero is refused.
 */
const moneyIn = z.object({
  contactId: text(100).optional(),
  holderName: text(120).optional(),
  amountPaise: paise.min(1),
  source,
  validTill: day.optional(),
})

const soldPackage = z.object({
  contactId: text(100),
  name: text(120),
  serviceItemId: text(100),
  sessions: z.int().min(1).max(MOST_SESSIONS),
  pricePaise: paise,
  validDays: z.int().min(1).max(9999).optional(),
})

/**
 * The order matters, as zod takes the first shape that fits. Everything in the second is optional
 * and unknown keys are dropped, so if it stood first, { invoiceId: 'a1' } would fit it as an empty
 * object and no bill would be paid.
 */
const use = z.union([
  z.object({ invoiceId: text(100) }),
  z.object({ note: text(120).optional(), confirmDuplicate: z.boolean().optional() }),
])

/**
 * Keys under deeds must be spelled as under answers; each route here that isn't a GET has its
 * phrase there, so a new one needs both. The client list is filtered before it is cut into pages,
 * so pages count found clients. A report without bounds runs from FIRST_DAY to LAST_DAY.
 */
export const answers = area({
  answers: {
    'GET /salon/day': may('billing.read', ({ shop, query }) =>
      dayList(shop, query.day ? readInput(day, query.day) : undefined),
    ),
    'POST /salon/appointments': may('billing.write', ({ shop, body }) =>
      addAppointment(shop, body(newAppointment)),
    ),
    'PATCH /salon/appointments/{id}': may('billing.write', ({ shop, params, body }) =>
      moveAppointment(shop, params.id, body(z.object({ status: z.enum(statuses) })).status),
    ),

    'POST /salon/sittings': may('billing.write', ({ shop, body }) =>
      saveVisit(shop, body(newVisit)),
    ),
    'PATCH /salon/sittings/{id}': may('billing.write', (call) => {
      const { shop, params, body } = call
      // Read before the body, because the schema for the body depends on how many lines this visit
      // has.
      const { lines } = sittings(shop).get(params.id)
      // One name for each line, or no list at all: a visit of three lines takes three names and
      // refuses two. The names carry no line id, so their order has to be that of the lines.
      const stylists = z.array(someWords(60)).length(lines.length).optional()
      const sent = body(z.object({ note: text(500).nullable(), stylists }))
      // The stylists go first: if this throws, the note is not touched.
      if (sent.stylists) changeStylists(call, params.id, sent.stylists)
      return { id: sittings(shop).change(params.id, { note: sent.note }).id }
    }),
    'POST /salon/sittings/{id}/bill': may('billing.write', ({ shop, params }) => ({
      invoiceId: billVisit(shop, params.id),
    })),

    'GET /salon/clients/due': may('billing.read', ({ shop, query }) => ({
      today: indiaDay(shop.db.now()),
      items: touchUps(shop, wholeNumber(query.ahead, 7, 365)),
    })),
    'GET /salon/clients': may('billing.read', ({ shop, query }) =>
      pageOf(
        query,
        clientRows(shop).filter(({ name, phone }) => found(query.search, name, phone)),
      ),
    ),
    'GET /salon/clients/{contactId}': may('billing.read', ({ shop, params }) =>
      clientRecord(shop, params.contactId),
    ),
    'PUT /salon/clients/{contactId}': may('billing.write', ({ shop, params, body }) =>
      saveClient(shop, params.contactId, body(clientFile)),
    ),

    'GET /salon/setup': may('billing.read', ({ shop }) => setup(shop)),
    'POST /salon/tiers': may('catalog.write', ({ shop, body }) => saveTier(shop, body(tier))),
    'PUT /salon/services/{id}/rates': may('catalog.write', ({ shop, params, body }) =>
      changeSetup(shop, params.id, {
        rates: body(z.object({ rates })).rates.filter(({ pricePaise }) => pricePaise !== null),
      }),
    ),
    'PUT /salon/services/{id}/setup': may('catalog.write', ({ shop, params, body }) =>
      changeSetup(shop, params.id, body(serviceSetup)),
    ),

    'GET /salon/passes': may('billing.read', ({ shop, query }) => ({
      items: listed(shop, { kind: query.kind, status: query.status, code: query.code }),
    })),
    'POST /salon/passes/package': may('billing.write', ({ shop, body }) =>
      sellPackage(shop, body(soldPackage)),
    ),
    'POST /salon/passes/wallet': may('payments.write', ({ shop, body }) =>
      takeMoney(shop, 'WALLET', body(moneyIn)),
    ),
    'POST /salon/passes/voucher': may('payments.write', ({ shop, body }) =>
      takeMoney(shop, 'VOUCHER', body(moneyIn)),
    ),
    'POST /salon/passes/{id}/use': may('billing.write', ({ shop, params, body }) => {
      const asked = body(use)
      // Testing for the key is enough, since zod drops keys a shape doesn't name: asked has
      // invoiceId just when the first shape of the union fitted.
      return 'invoiceId' in asked
        ? payBill(shop, params.id, asked.invoiceId)
        : tickOff(shop, params.id, asked)
    }),
    'POST /salon/passes/{id}/uses/{useId}/undo': may('billing.write', ({ shop, params }) =>
      takeSessionBack(shop, params.id, params.useId),
    ),
    'POST /salon/passes/{id}/give-back': may('payments.write', ({ shop, params, body }) =>
      giveBack(shop, params.id, body(z.object({ amountPaise: paise.min(1).optional(), source }))),
    ),
    'POST /salon/passes/{id}/cancel': may('billing.write', ({ shop, params, body }) =>
      cancelPass(shop, params.id, body(z.object({ reason: text(200).min(3) })).reason),
    ),

    'GET /salon/report': may('reports.read', ({ shop, query }) =>
      report(shop, {
        from: query.from ? readInput(day, query.from) : FIRST_DAY,
        to: query.to ? readInput(day, query.to) : LAST_DAY,
      }),
    ),
  },

  deeds: {
    'booked an appointment': ['POST /salon/appointments'],
    'changed an appointment': ['PATCH /salon/appointments/{id}'],
    'saved a salon visit': ['POST /salon/sittings'],
    'changed the note of a salon visit': ['PATCH /salon/sittings/{id}'],
    'made the bill of a salon visit': ['POST /salon/sittings/{id}/bill'],
    'changed a salon client': ['PUT /salon/clients/{contactId}'],
    'changed a member tier': ['POST /salon/tiers'],
    'changed a salon rate card': ['PUT /salon/services/{id}/rates'],
    'changed what a service uses': ['PUT /salon/services/{id}/setup'],
    'sold a package': ['POST /salon/passes/package'],
    'topped up a wallet': ['POST /salon/passes/wallet'],
    'sold a gift voucher': ['POST /salon/passes/voucher'],
    'used a package, wallet or voucher': ['POST /salon/passes/{id}/use'],
    'took back a session': ['POST /salon/passes/{id}/uses/{useId}/undo'],
    'gave money of a wallet or voucher back': ['POST /salon/passes/{id}/give-back'],
    'cancelled a package': ['POST /salon/passes/{id}/cancel'],
  },

  tables: SITTING_INDEX,
  seed: seedSalon,
})
