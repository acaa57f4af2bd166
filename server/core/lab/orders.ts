import {
  type LabOrder,
  type LabOrderTest,
  type LabResult,
  type LabTest,
  type NewSample,
  reportDueOn,
  type SampleStatus,
} from '#/desks/lab/rules/sample'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { bills } from '../bills/bills'
import { checkNames } from '../settings/checkNames'
import { DatedSettings } from '../settings/datedSettings'
import { DeskBills } from '../deskBills/DeskBills'
import { patientBoxes } from '../deskBills/patientBoxes'
import { toAskOn } from '../figures/owedInAll'
import { contacts } from '../parties/parties'
import { phoneOf } from '../parties/phones'

interface Order extends Omit<NewSample, 'tests' | 'contactId'> {
  contactId: string | null
  sampleNo: string
  status: SampleStatus
  collectedOn: string
  reportNo: string | null
  /** Not kept of those that an earlier version released. */
  reportedOn?: string | null
  /** When a result was last put right after that. */
  correctedOn?: string
  reportDueOn: string | null
  tests: LabOrderTest[]
  cancelReason: string | null
  invoiceId: string | null
}

export const orders = (shop: Shop): Records<Order> => shop.records<Order>('labOrder', 'Sample')

interface Settings {
  tests: LabTest[]
}

const settings = new DatedSettings<Settings>('labSettings', { tests: [] })

export const settingsOf = (shop: Shop): Settings => settings.at(shop, shop.madeAt())

export function saveSettings(shop: Shop, sent: Settings, began?: string): Settings {
  checkNames(sent.tests)
  return settings.save(shop, sent, began)
}

export function takeSample(shop: Shop, { tests: asked, ...sent }: NewSample): Saved<Order> {
  const { contactId = null } = sent
  if (contactId) contacts(shop).get(contactId)
  checkNames(asked)
  const listed = settingsOf(shop).tests
  const tests = asked.map((test) => {
    const known = listed.find(({ name }) => name === test.name)
    const ratePaise = 'ratePaise' in test ? test.ratePaise : known?.ratePaise
    if (ratePaise === undefined) {
      return refuse(422, 'NO_PRICE', `${test.name} is not on the test list. Type its price.`)
    }
    const { sample = '', hours = null, unit = null, range = null } = known ?? {}
    return { name: test.name, sample, ratePaise, hours, unit, range, result: null, flag: null }
  })
  const collectedAt = shop.madeAt()
  return orders(shop).add({
    ...sent,
    contactId,
    // None is ever removed.
    sampleNo: `S-${String(orders(shop.whole).count() + 1).padStart(5, '0')}`,
    status: 'COLLECTED',
    collectedOn: new Date(collectedAt).toISOString(),
    reportNo: null,
    reportedOn: null,
    reportDueOn: reportDueOn(
      collectedAt,
      tests.map(({ hours }) => hours),
    ),
    tests: tests.map(({ hours: _hours, ...test }) => test),
    cancelReason: null,
    invoiceId: null,
  })
}

/**
 * @param isCorrection somebody saw that the report is out; another phone may have typed results before, and send them
 *   late
 */
export function saveResults(
  shop: Shop,
  id: string,
  results: readonly LabResult[],
  isCorrection = false,
): Saved<Order> {
  const order = orders(shop).get(id)
  const isOut = order.status !== 'COLLECTED'
  if (isOut && (!isCorrection || order.status === 'CANCELLED')) {
    refuse(409, 'REPORT_OUT', `The results of ${order.sampleNo} cannot be changed any more.`)
  }
  const tests = order.tests.map((test) => {
    const typed = results.find(({ name }) => name === test.name)
    return typed ? { ...test, result: typed.result.trim() || null, flag: typed.flag || null } : test
  })
  if (!isOut) return orders(shop).change(id, { tests })
  checkResults(tests)
  return orders(shop).change(id, { tests, correctedOn: new Date(shop.madeAt()).toISOString() })
}

function checkResults(tests: readonly LabOrderTest[]): void {
  if (tests.some(({ result }) => !result)) {
    refuse(409, 'RESULTS_MISSING', 'A report is released only when each test has its result.')
  }
}

const ORDER = ['COLLECTED', 'REPORTED', 'DELIVERED'] as const
const stepOf = (status: SampleStatus): number => ORDER.findIndex((one) => one === status)

/** Counted where they lie: every till would wait while years of samples are read. None is taken back. */
const reportsOut = ({ whole }: Shop): number =>
  orders(whole).count({ status: 'REPORTED' }) + orders(whole).count({ status: 'DELIVERED' })

/** A step that was done already, and was sent late, changes nothing. */
export function moveSample(
  shop: Shop,
  id: string,
  status: SampleStatus,
  reason: string | null,
): Saved<Order> {
  const order = orders(shop).get(id)
  const { sampleNo } = order
  if (order.status === status) return order
  if (order.status === 'CANCELLED') refuse(409, 'SAMPLE_CANCELLED', `${sampleNo} is cancelled.`)
  if (status === 'CANCELLED') {
    if (order.status !== 'COLLECTED') {
      refuse(409, 'REPORT_OUT', `The report of ${sampleNo} is out: it cannot be cancelled.`)
    }
    if (!reason) refuse(422, 'NO_REASON', 'Type why the sample is cancelled.')
    labBills.takeOff(shop, order, 'The sample is cancelled')
    return orders(shop).change(id, { status, cancelReason: reason })
  }
  if (stepOf(status) < stepOf(order.status)) return order
  checkResults(order.tests)
  const reportNo = order.reportNo ?? `R-${String(reportsOut(shop) + 1).padStart(5, '0')}`
  // Whoever is handed it a week later still reads of which day it is.
  const reportedOn = order.reportedOn ?? new Date(shop.madeAt()).toISOString()
  return orders(shop).change(id, { status, reportNo, reportedOn })
}

/** Health care bears no GST. */
const LAB = { hsnCode: '999316', gstRateBps: 0, quantity: '1' }

export const labBills = new DeskBills<Order, { contactId?: string }>({
  origin: 'LAB',
  records: orders,
  nameOf: ({ sampleNo }) => sampleNo,
  customerOf: ({ contactId }) => contactId,
  write: (_shop, [order], { contactId }) => {
    const { sampleNo, status, tests, patientName, patientAge: age, referredBy: doctor } = order
    if (status === 'CANCELLED') refuse(409, 'SAMPLE_CANCELLED', `${sampleNo} is cancelled.`)
    return {
      contactId: order.contactId ?? contactId,
      ...patientBoxes({ patientName, age, doctor }),
      lines: tests.map(({ name, ratePaise }) => ({
        ...LAB,
        description: `${name}, ${patientName}, ${sampleNo}`.slice(0, 500),
        unitPricePaise: ratePaise,
      })),
    }
  },
})

export function sentOrder(shop: Shop, order: Saved<Order>): LabOrder {
  const { tests, invoiceId } = order
  const bill = invoiceId ? bills(shop.whole).find(invoiceId) : null
  const phone = phoneOf(shop, order.phone, order.contactId)
  return {
    ...order,
    ...(phone && { phone }),
    subtotalPaise: tests.reduce((sum, { ratePaise }) => sum + ratePaise, 0),
    resultsIn: tests.filter(({ result }) => result).length,
    invoice: bill ? { id: bill.id, invoiceNumber: bill.invoiceNumber ?? null } : null,
  }
}

/**
 * What is still to be paid for a sample; nothing while its bill is a draft. Of one sample alone: patients without an
 * account share theirs, and to read its payments for each row of a list would hold up every till for seconds.
 */
export function toPayFor(shop: Shop, order: Saved<Order>): number {
  const bill = labBills.billOf(shop, order)
  return bill?.status === 'ISSUED' ? toAskOn(shop, bill) : 0
}
