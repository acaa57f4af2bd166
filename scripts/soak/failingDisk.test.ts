/*
 * Lets each statement of saving a bill fail in turn and checks that the bill, its lines and its
 * payment are stored together or not at all. The app runs on a database in memory, wrapped by
 * failingDisk(), which counts statements in `asked` and throws at the number in `failing`. Both
 * are shared with the test, which sets them before each save and turns the fault off before it
 * reads the books.
 */
import { beforeAll, expect, it } from 'vitest'
import { openSqlite } from '#/store/drivers/sqlite.node'
import type { Driver } from '#/store/engine/driver'
import { buildApplication, type Application } from './bundle'
import { inRealTime, OWNER_TOKEN } from './inRealTime'

let app: Application
/** Counts the statements; the one with this number fails. */
let [asked, failing] = [0, Infinity]
let isConnected = true

async function failingDisk(): Promise<Driver> {
  const disk = await openSqlite(':memory:')
  // The count passes the number once, so a single statement fails and those after it work again.
  const failNow = (sql: string) => {
    // SQLite ends a transaction whatever the disk says.
    if (sql !== 'ROLLBACK' && ++asked === failing) throw new Error('disk I/O error')
  }
  return {
    async all(sql, values) {
      failNow(sql)
      return disk.all(sql, values)
    },
    async run(sql, values) {
      failNow(sql)
      return disk.run(sql, values)
    },
    close: () => disk.close(),
  }
}

beforeAll(async () => {
  const start = await buildApplication()
  const around = inRealTime(failingDisk)
  around.host.networkState = async () => ({ connected: isConnected, reachable: isConnected })
  app = start(around)
  await app.setSession(OWNER_TOKEN, 'refresh')
})

/** Everything that the disk holds of the bills. */
async function books(): Promise<object[]> {
  const [bills, lines, payments] = await Promise.all([
    app.invoices.query().fetch(),
    app.invoiceLines.query().fetch(),
    app.payments.query().fetch(),
  ])
  const records: { raw: object }[] = [...bills, ...lines, ...payments]
  return records.map(({ raw }) => raw)
}

const line = async (name: string, qty: string) => ({
  qty,
  product: await app.addProduct({
    name,
    hsnCode: '3401',
    unit: 'PCS',
    sellingPricePaise: 2000,
    gstRateBps: 1800,
  }),
})

it.each(['a new bill', 'a new bill without a connection', 'a changed bill'])(
  '%s is there whole or not at all, whichever statement fails',
  async (kind) => {
    // The three kinds share one app, so each has to start from an empty database.
    await app.database.reset()
    const buyer = await app.addCustomer({ name: 'Meena', stateCode: '24' })
    const lines = [await line('Soap', '2'), await line('Rice', '1')]
    await app.keepOfflineLine({
      series: 'INVP1',
      numberFormat: '{SERIES}/{N:4}',
      fiscalYear: '2026-27',
      nextNumber: 1,
    })
    const bill = kind === 'a changed bill' && (await app.createLocalInvoice(buyer, lines))
    isConnected = kind !== 'a new bill without a connection'
    const save = () =>
      bill
        ? app.updateLocalInvoice(bill, buyer, lines.slice(1))
        : app.createLocalInvoice(buyer, lines, {
            alongside: (saved) => void app.createPayment(saved, saved.totalPaise),
          })

    let refusals = 0
    // Goes on until a save ends before its fault is reached. If it takes ten statements, the
    // eleventh round counts 10, which is less than 11, and is the last.
    for (let statement = 1; ; statement++) {
      const before = await books()
      ;[asked, failing] = [0, statement]
      // allSettled keeps the refusal as a value, so the fault is turned off whatever happened.
      const [result] = await Promise.allSettled([save()])
      // Asked before books() reads again, since those reads are counted too.
      const isOver = asked < statement
      failing = Infinity
      if (result.status === 'rejected') {
        refusals++
        expect(String(result.reason)).toContain('The storage of this device has a fault')
        expect(await books()).toEqual(before)
      } else {
        const { id, totalPaise } = result.value
        const [rows, paid] = await Promise.all([
          app.invoiceLines.query().fetch(),
          app.payments.query().fetch(),
        ])
        // The change leaves out the first of two lines, so one remains; a new bill has both.
        expect(rows.filter((row) => row.raw.invoice_id === id)).toHaveLength(bill ? 1 : 2)
        const payments = paid.filter((payment) => payment.raw.invoice_id === id)
        expect(payments.map(({ raw }) => raw.amount_paise)).toEqual(bill ? [] : [totalPaise])
      }
      if (isOver) break
    }
    // Without this the test would also pass if the faults never reached the save.
    expect(refusals).toBeGreaterThan(4)
  },
)
