import { OUTSIDE_GST } from './rateBookTable'

/** They hold engine oil beside petrol and diesel: the rate tells which it is. */
const SHORT = new Set(['2710', '271012', '271019'])

/** Whether a code may be that of petrol, diesel, CNG or liquor. */
export const isOutsideGst = (code: string): boolean =>
  SHORT.has(code) || OUTSIDE_GST.some(([, prefix]) => code.startsWith(prefix))
