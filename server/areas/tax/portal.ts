/*
 * Takes a GST return through its filing on the portal: log in, verify the OTP, save, submit, ask
 * for the code and file. A handler reduces its request to a period and a return type, from the
 * body or, for the later steps, from the address, and passes them to the core, which does the
 * work. What a step has reached is not kept here. The last step is recorded as a deed of its own,
 * apart from the work that leads up to it.
 */
import { z } from 'zod'
import {
  askToFile,
  file,
  filingStatus,
  logIn,
  submit,
  upload,
  verify,
} from '../../core/portal/filing'
import { daysOfPeriod } from '../../core/returns/periods'
import { cashPreview } from '../../core/returns/cashPreview'
import { setRegistered } from '../../core/business/registrations'
import { area, type Call } from '../../frame/area'
import { readInput, text } from '../../frame/input'
import { may } from '../../frame/rights'

/**
 * This looks at the shape alone, so 132026 passes. The handlers for status and OTP therefore also
 * call daysOfPeriod and drop its result: the call is there as a check.
 */
const period = z.string().refine((key) => /^(\d{6}|Q[1-4]\d{4})$/.test(key))
const which = z.object({ period, returnType: z.enum(['GSTR1', 'GSTR3B']) })
/**
 * Kept as text, since a number would lose the leading zero of 012345.
 */
const otp = z.string().regex(/^\d{6}$/, 'Type the 6 digits of the OTP.')

const RETURNS = { 'gstr-1': 'GSTR1', 'gstr-3b': 'GSTR3B' } as const

/** The steps of a filing name their return in the address. */
function ofPath({ params, body }: Pick<Call<'/{form}'>, 'params' | 'body'>) {
  // Any other word in the address is refused here, before the body is read. The step that files
  // reads the body a second time, for its OTP.
  const form = readInput(z.enum(['gstr-1', 'gstr-3b']), params.form)
  return { ...body(z.object({ period })), returnType: RETURNS[form] }
}

export const answers = area({
  module: 'gst-compliance',
  seed: (shop) => setRegistered(shop, 'gstfiling'),
  answers: {
    'GET /gst-compliance/filing': may('gst.read', ({ shop, query }) => {
      const asked = readInput(which, query)
      daysOfPeriod(asked.period)
      return filingStatus(shop, asked)
    }),
    'GET /gst-compliance/filing/gstr-3b/preview': may('gst.read', ({ shop, query }) =>
      cashPreview(shop, query.period ?? ''),
    ),
    'POST /gst-compliance/filing/otp': may('gst.file', ({ shop, body }) => {
      const { username, ...asked } = body(which.extend({ username: text(60) }))
      daysOfPeriod(asked.period)
      return logIn(shop, asked, username)
    }),
    'POST /gst-compliance/filing/verify': may('gst.file', (call) => {
      const { otp: typed, ...asked } = call.body(which.extend({ otp }))
      return verify(call, asked, typed)
    }),
    'POST /gst-compliance/filing/{form}/save': may('gst.file', (call) =>
      upload(call.shop, ofPath(call)),
    ),
    'POST /gst-compliance/filing/{form}/submit': may('gst.file', (call) =>
      submit(call.shop, ofPath(call)),
    ),
    'POST /gst-compliance/filing/{form}/evc': may('gst.file', (call) =>
      askToFile(call.shop, ofPath(call)),
    ),
    'POST /gst-compliance/filing/{form}/file': may('gst.file', (call) =>
      file(call, ofPath(call), call.body(z.object({ otp })).otp),
    ),
  },

  deeds: {
    'worked on a GST return': [
      'POST /gst-compliance/filing/otp',
      'POST /gst-compliance/filing/verify',
      'POST /gst-compliance/filing/{form}/save',
      'POST /gst-compliance/filing/{form}/submit',
      'POST /gst-compliance/filing/{form}/evc',
    ],
    'filed a GST return': ['POST /gst-compliance/filing/{form}/file'],
  },
})
