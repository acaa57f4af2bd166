/*
 * Works out what each lab write does to the kept orders and settings, from the body of the write
 * and what is already kept. A new order is built in full from the kept test list, results and
 * status moves change one order by its id, and new settings replace the old.
 */
import { adds, changes, deskKeep, does, keptList, rewrites } from '#/net/keep/rules/effects'
import { hasWords } from '#/net/keep/rules/fits'
import {
  isListed,
  type LabOrder,
  type LabResult,
  type LabTest,
  type NewSample,
  reportDueOn,
} from './sample'

const orders = keptList<LabOrder>({
  route: '/lab/orders',
  // Here `status` is the list's filter, such as "open", and not the status of an order.
  fits: (order, { status, search }) =>
    isListed(order, status) &&
    hasWords(search, order.sampleNo, order.patientName, order.phone, order.referredBy),
})

export const lab = deskKeep(['/lab'], {
  'POST /lab/orders': does<NewSample>(({ body, at, answer, known }) => {
    // Without a kept list, ticked tests still get a row, with a price of 0 and no unit.
    const listed = answer<{ tests: readonly LabTest[] }>('/lab/settings')?.tests ?? []
    const tests = body.tests.map((sent) => {
      const test = listed.find(({ name }) => name === sent.name)
      return {
        name: sent.name,
        sample: test?.sample ?? '',
        ratePaise: 'ratePaise' in sent ? sent.ratePaise : (test?.ratePaise ?? 0),
        unit: test?.unit ?? null,
        range: test?.range ?? null,
        result: null,
        flag: null,
      }
    })
    // A phone typed for this sample goes before the one known for the contact.
    const phone = body.phone ?? known(body.contactId)?.phone
    // The body is spread first, so the full test rows replace the bare ones that were sent.
    // Numbers are left empty. With tests of 4 and 24 hours, the report is due 24 hours after `at`.
    return adds(orders, {
      ...body,
      ...(phone && { phone }),
      tests,
      sampleNo: '',
      status: 'COLLECTED',
      collectedOn: new Date(at).toISOString(),
      reportNo: null,
      reportedOn: null,
      reportDueOn: reportDueOn(
        at,
        tests.map(({ name }) => listed.find((one) => one.name === name)?.hours),
      ),
      subtotalPaise: tests.reduce((sum, { ratePaise }) => sum + ratePaise, 0),
      resultsIn: 0,
      cancelReason: null,
      invoiceId: null,
    })
  }),
  'POST /lab/orders/{id}/results': does<{
    results: readonly LabResult[]
    isCorrection?: boolean
  }>(({ id, at, body: { results, isCorrection } }) =>
    changes(orders, id, ({ tests }) => {
      // Tests not named in the write keep their results, so two phones can fill in different ones.
      // Blank text becomes null.
      const after = tests.map((test) => {
        const typed = results.find(({ name }) => name === test.name)
        return typed ? { ...test, result: typed.result || null, flag: typed.flag || null } : test
      })
      // Counted afresh, not added up: blanking one of 3 results gives 2.
      return {
        tests: after,
        resultsIn: after.filter(({ result }) => result).length,
        ...(isCorrection && { correctedOn: new Date(at).toISOString() }),
      }
    }),
  ),
  'POST /lab/orders/{id}/status': does<{ status: LabOrder['status']; reason?: string }>(
    ({ id, at, body: { status, reason = null } }) =>
      changes(orders, id, ({ reportedOn }) =>
        status === 'CANCELLED'
          ? { status, cancelReason: reason }
          : { status, reportedOn: reportedOn ?? new Date(at).toISOString() },
      ),
  ),
  'PUT /lab/settings': does<object>(({ body }) => rewrites('/lab/settings', body)),
})
