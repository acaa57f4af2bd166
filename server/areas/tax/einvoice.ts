/*
 * Answers the requests about the GST portal login, e-invoices, e-way bills and the trip sheets
 * that put several e-way bills on one vehicle. The schemas at the top check and tidy what was
 * sent, and the handlers then hand it to the core functions, which decide and store. Reading needs
 * gst.read and making or cancelling papers needs gst.file, while changing or testing the login is
 * for owners and admins.
 */
import { z } from 'zod'
import { LOGIN_REFUSED, LOGIN_TAKEN } from '#/tax/einvoice/rules/loginWords'
import {
  EWB_CANCEL_REASONS,
  EXTEND_REASONS,
  IRN_CANCEL_REASONS,
  VEHICLE_REASONS,
} from '#/tax/einvoice/rules/portalReasons'
import { cancelEway, changeVehicle, extendEway, raiseEway } from '../../core/einvoice/ewayBills'
import { disconnect, gspConnection, saveLogin } from '../../core/einvoice/gspLogin'
import { cancelReport, irnFields, report } from '../../core/einvoice/irns'
import { eInvoices, REPORT_INDEX } from '../../core/einvoice/rows'
import { makeTrip, moveTrip, tripSheets } from '../../core/einvoice/tripSheets'
import { bills } from '../../core/bills/bills'
import { setRegistered } from '../../core/business/registrations'
import { area } from '../../frame/area'
import { text, wholeNumber } from '../../frame/input'
import { Refusal } from '../../frame/refusal'
import { may, only } from '../../frame/rights'

/**
 * Takes the codes from the same lists that the reasons are kept in, so a reason added there is
 * accepted here as well.
 */
const codeOf = (reasons: readonly (readonly [string, string])[]) =>
  z.enum(reasons.map(([code]) => code))
const remark = text(200).min(3)
/**
 * Tidies before it checks, since the pattern allows neither spaces nor small letters: 'gj 01 ab
 * 1234' becomes 'GJ01AB1234' and passes. What the core functions get is the tidied form.
 */
const vehicle = z
  .string()
  .transform((typed) => typed.replace(/\s/g, '').toUpperCase())
  .pipe(z.string().regex(/^[A-Z0-9]{6,15}$/, 'That is not a vehicle number.'))
const km = z.int().min(1).max(9999)
/**
 * Kept as text, because a number would lose the zero of a code such as 07.
 */
const state = z.string().regex(/^\d{2}$/)
/**
 * Trims before it measures, so spaces around the text do not count towards the limit.
 */
const optional = (longest: number) => z.string().trim().max(longest).optional()

/**
 * Distance and mode are enough to pass. A request without a vehicle number passes for ROAD too, so
 * raiseEway has to expect that.
 */
const transport = z.object({
  distanceKm: km,
  transportMode: z.enum(['ROAD', 'RAIL', 'AIR', 'SHIP']),
  vehicleNumber: vehicle.optional(),
  transportDocNumber: optional(15),
  transportDocDate: optional(10),
  transporterId: optional(15),
  transporterName: optional(100),
  voluntary: z.literal(true).optional(),
})

const extension = z.object({
  fromPlace: text(50).min(3),
  fromStateCode: state,
  fromPincode: z.string().regex(/^\d{6}$/),
  remainingDistanceKm: km,
  consignmentStatus: z.enum(['M', 'T']),
  reasonCode: codeOf(EXTEND_REASONS),
  remark: text(50).min(3),
  vehicleNumber: vehicle.optional(),
})

/**
 * Shared by making a trip and moving it; each adds its own fields with extend.
 */
const trip = z.object({ vehicleNumber: vehicle, fromPlace: text(50).min(3), fromStateCode: state })

const login = z.object({
  gstin: z.string().length(15),
  username: text(64).min(3),
  password: z.string().min(4).max(64),
})

/**
 * The list's limit is held between 1 and 100 whatever is asked: 0 gives 1 and 500 gives 100. Each
 * route that is not a GET also stands under one of the deeds at the end, so a new one needs its
 * place there.
 */
export const answers = area({
  module: 'gst-compliance',
  tables: REPORT_INDEX,
  seed: (shop) => setRegistered(shop, 'einvoice'),
  answers: {
    'GET /gsp/connection': may('gst.read', ({ shop }) => gspConnection(shop)),
    'PUT /gsp/connection': only(['owner', 'admin'], ({ shop, body }) => {
      // The password is checked for its length and goes no further; saveLogin gets the other two
      // fields.
      const { gstin, username } = body(login)
      return saveLogin(shop, gstin, username)
    }),
    'POST /gsp/connection/test': only(['owner', 'admin'], ({ shop }) => {
      // A login that does not work is a normal answer with ok false, not a refusal.
      const ok = gspConnection(shop).status === 'connected'
      return { ok, message: ok ? LOGIN_TAKEN : LOGIN_REFUSED }
    }),
    'DELETE /gsp/connection': only(['owner', 'admin'], ({ shop }) => disconnect(shop)),

    'GET /e-invoice': may('gst.read', ({ shop, query }) =>
      eInvoices(
        shop,
        Math.min(Math.max(wholeNumber(query.limit, 100, 1000), 1), 100),
        query.invoiceId,
      ),
    ),
    'POST /e-invoice/{invoiceId}/generate': may('gst.file', ({ shop, params }) =>
      report(shop, params.invoiceId),
    ),
    'POST /e-invoice/bulk-generate': may('gst.file', ({ shop, body }) => {
      const { invoiceIds } = body(z.object({ invoiceIds: z.array(z.string()).min(1).max(1000) }))
      // Goes through the ids in the order sent, and the results keep that order. An id sent twice
      // is tried twice.
      const results = invoiceIds.map((id) => {
        try {
          report(shop, id)
          return { ok: true }
        } catch (error) {
          // A refusal belongs to one bill and lets the rest go on. Any other error is thrown again
          // and ends the whole request.
          if (!(error instanceof Refusal)) throw error
          // The refused id may belong to no bill at all, and then the number is null.
          const invoiceNumber = bills(shop).find(id)?.invoiceNumber ?? null
          return { ok: false, error: error.message, invoiceNumber }
        }
      })
      const generated = results.filter(({ ok }) => ok).length
      return { generated, failed: results.length - generated, results }
    }),
    'POST /e-invoice/{invoiceId}/cancel': may('gst.file', ({ shop, params, body }) => {
      // Code and remark are kept as one text: '2' and 'Wrong rate' become '2 Wrong rate'.
      const sent = body(z.object({ reasonCode: codeOf(IRN_CANCEL_REASONS), remark }))
      return cancelReport(shop, params.invoiceId, `${sent.reasonCode} ${sent.remark}`)
    }),

    'POST /e-way-bill/{invoiceId}/generate': may('gst.file', ({ shop, params, body }) => {
      // The bill's IRN state is read here and handed over, so raiseEway learns from its caller
      // whether the IRN was cancelled.
      const bill = bills(shop).get(params.invoiceId)
      const isIrnCancelled = irnFields(shop, bill).irnStatus === 'cancelled'
      return raiseEway(shop, bill.id, body(transport), isIrnCancelled)
    }),
    'PATCH /e-way-bill/{id}/vehicle': may('gst.file', ({ shop, params, body }) => {
      const sent = body(
        z.object({
          vehicleNumber: vehicle,
          fromPlace: text(120).min(2),
          remark: optional(200),
          reasonCode: codeOf(VEHICLE_REASONS),
        }),
      )
      // The remark may be left out here, and trimming then removes the space after the code.
      const reason = `${sent.reasonCode} ${sent.remark ?? ''}`.trim()
      const { vehicleNumber, fromPlace: place } = sent
      return changeVehicle(shop, params.id, { vehicleNumber, reason, place })
    }),
    'POST /e-way-bill/{id}/extend': may('gst.file', ({ shop, params, body }) =>
      extendEway(shop, params.id, body(extension)),
    ),
    'POST /e-way-bill/{id}/cancel': may('gst.file', ({ shop, params, body }) => {
      const sent = body(z.object({ reasonCode: codeOf(EWB_CANCEL_REASONS), remark }))
      return cancelEway(shop, params.id, `${sent.reasonCode} ${sent.remark}`)
    }),
    'GET /e-way-bill/consolidated': may('gst.read', ({ shop }) => ({
      consolidated: tripSheets(shop),
    })),
    'POST /e-way-bill/consolidated': may('gst.file', ({ shop, body }) => {
      const { ewayBillIds, ...start } = body(
        trip.extend({ ewayBillIds: z.array(z.string()).min(2).max(500) }),
      )
      // The Set drops repeated ids and keeps the first of each in its place, so one e-way bill is
      // not put on the sheet twice.
      return makeTrip(shop, start, [...new Set(ewayBillIds)])
    }),
    'POST /e-way-bill/consolidated/{id}/regenerate': may('gst.file', ({ shop, params, body }) => {
      // The typed remark needs another name: a constant called remark would hide the schema of
      // that name inside its own initialiser, and reading it there would throw.
      const {
        reasonCode,
        remark: typed,
        ...start
      } = body(trip.extend({ reasonCode: codeOf(VEHICLE_REASONS), remark }))
      return moveTrip(shop, params.id, start, `${reasonCode} ${typed}`)
    }),
  },

  deeds: {
    'changed the connection to the GST portal': [
      'PUT /gsp/connection',
      'POST /gsp/connection/test',
      'DELETE /gsp/connection',
    ],
    'made an e-invoice': ['POST /e-invoice/{invoiceId}/generate', 'POST /e-invoice/bulk-generate'],
    'cancelled an e-invoice': ['POST /e-invoice/{invoiceId}/cancel'],
    'made an e-way bill': [
      'POST /e-way-bill/{invoiceId}/generate',
      'POST /e-way-bill/consolidated',
      'POST /e-way-bill/consolidated/{id}/regenerate',
    ],
    'changed an e-way bill': ['PATCH /e-way-bill/{id}/vehicle', 'POST /e-way-bill/{id}/extend'],
    'cancelled an e-way bill': ['POST /e-way-bill/{id}/cancel'],
  },
})
