/*
 * Turns a bill's options into the fields sent to the server and into the text kept with the bill.
 * Small helpers reduce each typed value to a usable one or to undefined, and `optionFields`
 * gathers them in a fixed order. `encodeOptions` uses that result only to judge whether anything
 * was said, then stores the options themselves. That judgement counts keys, so it depends on
 * `present` leaving out fields without a value.
 */
import { DEFAULT_SERIES, HEADER_TEXT_FIELDS, type BillOptions } from './billOptions'
import { isoDay } from './isoDay'
import { filledFields, positive, present, typed } from './present'

/**
 * `series` and `patientAge` are declared again below in the form they are sent in. The other names
 * are not sent at all; they are the same ones `holdsExtras` checks, so a new option of this sort
 * belongs in both places.
 */
type SentAsTyped = Omit<
  BillOptions,
  | 'series'
  | 'patientAge'
  | 'offersPaise'
  | 'ecoGstin'
  | 'godownId'
  | 'noAutoSend'
  | 'untilPaid'
  | 'roundOffPaise'
  | 'offline'
  | 'soldBy'
  | 'usualTcs'
  | 'billedTo'
  | 'issuedBy'
  | 'payTerms'
  | 'keptBack'
  | 'lineDescriptions'
  | 'lineBatches'
  | 'lineServices'
>

/** What the server is told of a bill's options. */
export interface OptionFields extends SentAsTyped {
  series: string
  patientAge?: number
}

const day = (text: string | undefined): string | undefined => isoDay(text) ?? undefined

/**
 * `typed` only decides whether there is an id; the id itself goes out unchanged.
 */
const chosen = (id: string | undefined): string | undefined => (typed(id) ? id : undefined)

/** Without a supply type no export detail is sent, whatever was typed before it was taken back. */
const exportFields = (options: BillOptions): Partial<OptionFields> =>
  options.supplyType
    ? {
        supplyType: options.supplyType,
        exportType: options.exportType || undefined,
        destinationCountryCode: typed(options.destinationCountryCode)?.toUpperCase(),
        shippingBillNumber: typed(options.shippingBillNumber),
        shippingBillDate: day(options.shippingBillDate),
        portCode: typed(options.portCode)?.toUpperCase(),
      }
    : {}

const headerTexts = (options: BillOptions): Partial<OptionFields> =>
  Object.fromEntries(HEADER_TEXT_FIELDS.map(([field]) => [field, typed(options[field])]))

/**
 * The test is for undefined, so a rate of 0 is still sent. A section without a rate is dropped.
 */
const tcsFields = ({ tcsRateBps, tcsSection }: BillOptions): Partial<OptionFields> =>
  tcsRateBps === undefined ? {} : { tcsRateBps, tcsSection: typed(tcsSection) }

/**
 * One to three digits count: '42' gives 42 and '0' gives 0, while '4.5', '-1' and '1234' give
 * undefined.
 */
function ageOf(text: string | undefined): number | undefined {
  const age = typed(text)
  return age && /^\d{1,3}$/.test(age) ? Number(age) : undefined
}

/**
 * The order of the fields is fixed: a draft that is sent again after a lost answer is recognised by
 * its text.
 */
export function optionFields(options: BillOptions = {}): OptionFields {
  return present<OptionFields>({
    series: typed(options.series) ?? DEFAULT_SERIES,
    priceListId: chosen(options.priceListId),
    ...exportFields(options),
    ...headerTexts(options),
    poDate: day(options.poDate),
    deliveryDate: day(options.deliveryDate),
    salespersonUserId: chosen(options.salespersonUserId),
    storeId: chosen(options.storeId),
    counterStaffId: chosen(options.counterStaffId),
    billDiscountBps: positive(options.billDiscountBps),
    billDiscountPaise: positive(options.billDiscountPaise),
    creditOverrideReason: typed(options.creditOverrideReason),
    ...tcsFields(options),
    patientName: typed(options.patientName),
    doctorName: typed(options.doctorName),
    doctorRegNo: typed(options.doctorRegNo),
    patientAge: ageOf(options.patientAge),
    couponCode: typed(options.couponCode)?.toUpperCase(),
    loyaltyPointsRedeem: positive(options.loyaltyPointsRedeem),
    tradeFields: filledFields(options.tradeFields),
  })
}

/**
 * Looks at what `optionFields` leaves out. Fields compared with undefined count even when they
 * hold 0 or false, so a `roundOffPaise` of 0 is enough to keep the text.
 */
const holdsExtras = (options: BillOptions): boolean =>
  Boolean(typed(options.godownId)) ||
  Boolean(options.ecoGstin) ||
  options.noAutoSend === true ||
  options.untilPaid === true ||
  // Without it a bill that is opened again would lose its offers.
  Boolean(options.offersPaise) ||
  options.roundOffPaise !== undefined ||
  options.offline !== undefined ||
  options.soldBy !== undefined ||
  options.usualTcs !== undefined ||
  options.billedTo !== undefined ||
  options.issuedBy !== undefined ||
  options.payTerms !== undefined ||
  options.keptBack !== undefined ||
  Object.values(options.lineDescriptions ?? {}).some(typed) ||
  Object.keys(options.lineBatches ?? {}).length > 0 ||
  Object.keys(options.lineServices ?? {}).length > 0

/** The text kept with the bill; null when the options say nothing beyond the default. */
export function encodeOptions(options: BillOptions): string | null {
  // `series` is always filled in, so it is set apart before the remaining keys are counted.
  const { series, ...others } = optionFields(options)
  const plain = series === DEFAULT_SERIES && Object.keys(others).length === 0
  // The full options are stored, not the reduced fields, so what is never sent survives too: `{
  // noAutoSend: true }` is kept although it adds no field for the server.
  return plain && !holdsExtras(options) ? null : JSON.stringify(options)
}
