import { adds, changes, deskKeep, does, keptList, rewrites } from '#/net/keep/rules/effects'
import { hasWords } from '#/net/keep/rules/fits'

interface LabTest {
  name: string
  sample: string
  ratePaise: number
  unit: string | null
  range: string | null
}

interface SampleBody {
  patientName: string
  contactId?: string
  patientAge?: string
  phone?: string
  referredBy?: string
  tests: readonly { name: string; ratePaise?: number }[]
}

interface Result {
  name: string
  result: string | null
  flag: string | null
}

interface LabOrder extends Omit<SampleBody, 'tests'> {
  id: string
  sampleNo: string
  status: 'COLLECTED' | 'REPORTED' | 'DELIVERED' | 'CANCELLED'
  collectedOn: string
  reportNo: string | null
  reportDueOn: string | null
  subtotalPaise: number
  resultsIn: number
  tests: readonly (Omit<LabTest, 'hours'> & Result)[]
  cancelReason: string | null
  invoiceId: string | null
}

const FILTERS: Readonly<Record<string, (order: LabOrder) => boolean>> = {
  open: ({ status }) => status === 'COLLECTED',
  ready: ({ status }) => status === 'REPORTED',
  unbilled: ({ status, invoiceId }) => status !== 'CANCELLED' && !invoiceId,
}

const orders = keptList<LabOrder>({
  route: '/lab/orders',
  fits: (order, { status = '', search }) =>
    (FILTERS[status]?.(order) ?? true) &&
    hasWords(search, order.sampleNo, order.patientName, order.phone, order.reportNo),
})

export const lab = deskKeep(['/lab'], {
  'POST /lab/orders': does<SampleBody>(({ body, at, answer }) => {
    const listed = answer<{ tests: readonly LabTest[] }>('/lab/settings')?.tests ?? []
    const tests = body.tests.map(({ name, ratePaise }) => {
      const test = listed.find((one) => one.name === name)
      return {
        name,
        sample: test?.sample ?? '',
        ratePaise: ratePaise ?? test?.ratePaise ?? 0,
        unit: test?.unit ?? null,
        range: test?.range ?? null,
        result: null,
        flag: null,
      }
    })
    return adds(orders, {
      ...body,
      tests,
      sampleNo: '',
      status: 'COLLECTED',
      collectedOn: new Date(at).toISOString(),
      reportNo: null,
      reportDueOn: null,
      subtotalPaise: tests.reduce((sum, { ratePaise }) => sum + ratePaise, 0),
      resultsIn: 0,
      cancelReason: null,
      invoiceId: null,
    })
  }),
  'POST /lab/orders/{id}/results': does<{ results: readonly Result[] }>(
    ({ id, body: { results } }) =>
      changes(orders, id, ({ tests }) => {
        const after = tests.map((test) => {
          const typed = results.find(({ name }) => name === test.name)
          return typed ? { ...test, result: typed.result || null, flag: typed.flag || null } : test
        })
        return { tests: after, resultsIn: after.filter(({ result }) => result).length }
      }),
  ),
  'POST /lab/orders/{id}/status': does<{ status: LabOrder['status']; reason?: string }>(
    ({ id, body: { status, reason = null } }) =>
      changes(orders, id, { status, ...(status === 'CANCELLED' && { cancelReason: reason }) }),
  ),
  'PUT /lab/settings': does<object>(({ body }) => rewrites('/lab/settings', body)),
})
