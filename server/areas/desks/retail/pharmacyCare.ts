/*
 * Answers the pharmacy's requests by handing them to the core modules for refills, doctors,
 * patients, generics and the inspector's register. Each route names the right or the roles it
 * needs, and where it takes a body, reads it through one of the schemas before anything is
 * changed. Little is worked out here, apart from the prescription photos, which are stored
 * directly under the id of their bill. The `deeds` at the end group the writing routes under the
 * words for what was done.
 */
import { z } from 'zod'
import { REFILL_LANGS } from '#/desks/retail/pharmacy/rules/refills'
import { RX_CONSENT_FALLBACK } from '#/desks/retail/rules/rxPhotos'
import { bills } from '#server/core/bills/bills'
import type { Days } from '#server/core/books/voucher'
import { daysAsked } from '#server/core/figures/periods'
import { contacts } from '#server/core/parties/parties'
import {
  changeDoctor,
  checkDoctor,
  DOCTOR_INDEX,
  doctors,
  doctorsOf,
  removeDoctor,
} from '#server/core/pharmacy/doctors'
import { genericSearch } from '#server/core/pharmacy/generics'
import { inspectorPage, medicinesFound } from '#server/core/pharmacy/inspector'
import { inspectorFile } from '#server/core/pharmacy/inspectorFile'
import { patientsOf, visitsOf } from '#server/core/pharmacy/patients'
import { markRefills, REFILL_INDEX, REFILL_STATES, refillsOf } from '#server/core/pharmacy/refills'
import { wholeBook } from '#server/core/pharmacy/wholeBook'
import { fileAsked } from '#server/core/reports/askedFile'
import { area } from '#server/frame/area'
import { bps, text } from '#server/frame/input'
import { may, only } from '#server/frame/rights'
import type { Shop } from '#server/frame/shop'

/**
 * Adding a doctor needs all five fields, with null for what is not known, because nullable is not
 * optional. Changing one uses `partial()`, so a field may then be left out altogether.
 */
const doctorInput = z.object({
  name: text(100),
  regNo: z.string().trim().max(40).nullable(),
  clinic: z.string().trim().max(200).nullable(),
  phone: z.string().trim().max(20).nullable(),
  commissionBps: bps.nullable(),
})

/**
 * One call marks between 1 and 500 lines, all with the same status; an empty list is refused.
 */
const marking = z.object({
  lineIds: z.array(z.string()).min(1).max(500),
  status: z.enum(REFILL_STATES),
  lang: z.enum(REFILL_LANGS).optional(),
})

/**
 * The limit counts characters of the data URL, not bytes of the picture. Base64 takes four
 * characters for three bytes, so 2,100,000 characters hold a picture of about 1.5 MB. Consent must
 * be exactly true: a missing or false value is refused, and the picture with it.
 */
const photoInput = z.object({
  imageDataUrl: z
    .string()
    .max(2_100_000, 'That picture is too large even after shrinking it. Choose a smaller picture.')
    .regex(/^data:image\/(png|jpeg);base64,[A-Za-z0-9+/=]+$/, 'That is no picture.'),
  consent: z.literal(true, 'The customer has to agree first.'),
})

/**
 * Keyed by the bill's id, so a bill has at most one photo, and reading or removing it needs no id
 * of its own.
 */
const photos = (shop: Shop) =>
  shop.records<{ imageDataUrl: string }>('prescription', 'Prescription photo')

type Query = Record<string, string | undefined>

/**
 * The refills route calls this only when both `from` and `to` are given, and otherwise leaves the
 * period to `refillsOf`. The inspector's page calls it every time.
 */
const daysOf = (shop: Shop, query: Query): Days => daysAsked(query, shop.db.now())

/** Who keeps the list of doctors: it says what each of them is paid. */
const KEEPERS = ['owner', 'admin'] as const

/** What a pharmacy does for its patients and their doctors. */
export const answers = area({
  tables: [REFILL_INDEX, DOCTOR_INDEX].join('\n'),

  answers: {
    'GET /pharmacy/refills': may('billing.read', ({ shop, query }) =>
      refillsOf(shop, query.from && query.to ? daysOf(shop, query) : undefined),
    ),
    'POST /pharmacy/refills/mark': may('billing.write', ({ shop, body }) => {
      markRefills(shop, body(marking))
    }),

    'GET /pharmacy/doctors': may('billing.read', ({ shop }) => ({ items: doctorsOf(shop) })),
    'POST /pharmacy/doctor-master': only(KEEPERS, ({ shop, body }) => {
      // The check comes before the adding, and its result is not used, so it can hold a doctor
      // back only by throwing.
      const doctor = body(doctorInput)
      checkDoctor(shop, doctor)
      return doctors(shop).add(doctor)
    }),
    'PATCH /pharmacy/doctor-master/{id}': only(KEEPERS, ({ shop, params, body }) =>
      changeDoctor(shop, params.id, body(doctorInput.partial())),
    ),
    'DELETE /pharmacy/doctor-master/{id}': only(KEEPERS, ({ shop, params }) =>
      removeDoctor(shop, params.id),
    ),

    'GET /pharmacy/patients': may('contacts.read', ({ shop, query }) => patientsOf(shop, query.q)),
    'GET /pharmacy/patients/{id}/visits': may('billing.read', ({ shop, params }) =>
      visitsOf(shop, contacts(shop).get(params.id).id),
    ),

    'GET /pharmacy/generic-search': may('catalog.read', ({ shop, query }) =>
      genericSearch(shop, query.q ?? ''),
    ),

    'GET /pharmacy/inspector': may('catalog.read', ({ shop, query }) =>
      medicinesFound(shop, query.q),
    ),
    'GET /pharmacy/inspector/{id}': may('billing.read', ({ shop, params, query }) =>
      inspectorPage(wholeBook(shop), params.id, daysOf(shop, query)),
    ),
    'GET /pharmacy/inspector/{id}/export': may(
      'billing.read',
      async ({ shop, params, query }) =>
        inspectorFile(wholeBook(shop), params.id, await fileAsked(shop, query)),
      (_, file) => file,
    ),

    'GET /pharmacy/consent-text': may('billing.read', () => ({ text: RX_CONSENT_FALLBACK })),
    'GET /pharmacy/prescriptions/{id}': may('billing.read', ({ shop, params }) => ({
      imageDataUrl: photos(shop).get(params.id).imageDataUrl,
    })),
    'PUT /pharmacy/prescriptions/{id}': may('billing.write', ({ shop, params, body }) => {
      // Parsed first, so that without consent nothing is looked up or stored. Consent is a
      // condition here and is not kept: the record holds the picture alone.
      const { imageDataUrl } = body(photoInput)
      bills(shop).get(params.id)
      photos(shop).put(params.id, { imageDataUrl }, { imageDataUrl })
    }),
    'DELETE /pharmacy/prescriptions/{id}': may('billing.write', ({ shop, params }) =>
      photos(shop).remove(params.id),
    ),
  },

  deeds: {
    'marked a refill': ['POST /pharmacy/refills/mark'],
    'changed the doctor list': [
      'POST /pharmacy/doctor-master',
      'PATCH /pharmacy/doctor-master/{id}',
      'DELETE /pharmacy/doctor-master/{id}',
    ],
    'changed a prescription': [
      'PUT /pharmacy/prescriptions/{id}',
      'DELETE /pharmacy/prescriptions/{id}',
    ],
  },
})
