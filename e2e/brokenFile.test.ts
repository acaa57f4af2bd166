/*
 * Sells soap five times on a till and makes the browser's file access fail at the commit of the
 * second and the fourth sale. After such a failure the till must show its message, keep the cart,
 * and save the same sale once the fault is mended. The books are compared only after a restart and
 * with the line up again.
 */
import { expect } from 'vitest'
import type { Device } from './Device'
import { test } from './test'
import { books, unlock } from './tillBooks'

type Deed = 'write' | 'flush'

interface SqliteWorker {
  FileSystemSyncAccessHandle: { prototype: Record<Deed, () => void> }
  onmessage: (message: { data: { data?: { source?: string } } }) => void
}

/** Of each block that is saved the browser breaks off a single write, or flush, until it is mended. */
async function breakOff({ page }: Device, deed: Deed): Promise<() => Promise<void>> {
  const [worker] = page.workers()
  if (!worker) throw new Error('SQLite does not run.')
  // The handle leaves the returned object inside the worker: `mend` closes over functions that
  // live there and could not be handed to the test.
  const sqlite = await worker.evaluateHandle((broken) => {
    const all = globalThis as unknown as SqliteWorker
    const file = all.FileSystemSyncAccessHandle.prototype
    const [work, answer] = [file[broken], all.onmessage]
    const breakOnce = () => {
      // The original goes back before the throw, so one call fails and those that follow it in the
      // same commit work again.
      file[broken] = work
      throw new DOMException('It was broken off', 'InvalidStateError')
    }
    all.onmessage = (message) => {
      // Set anew for each message: a COMMIT arms the fault, and another message puts the original
      // back, even if the fault was not used up.
      file[broken] = message.data.data?.source === 'COMMIT' ? breakOnce : work
      answer(message)
    }
    return { mend: () => void (all.onmessage = answer) }
  }, deed)
  return () => sqlite.evaluate(({ mend }) => mend())
}

async function fillCart(till: Device): Promise<void> {
  await till.type('Scan or search', 'soap')
  await till.press('Soap')
  await till.press('Pay ₹24.00')
  await till.press('₹100.00')
}

async function save(till: Device): Promise<void> {
  await till.press('Save sale ₹24.00')
  await till.sees('Change to give: ₹76.00')
  await till.press('New sale')
  await till.sees('Scan or tap an item to start a sale.')
}

test('a till whose browser cannot save a sale says so, and has each later one after a restart', async ({
  open,
  server,
}) => {
  const before = await books(server.address)
  const till = await open('counter', { size: 'tablet', signedIn: true })
  await unlock(till)
  // The till has read its items before the line goes down.
  await till.type('Scan or search', 'soap')
  await till.sees('Soap')
  await till.goOffline()
  const breaks = [null, 'write', null, 'flush', null] as const
  for (const broken of breaks) {
    await fillCart(till)
    if (broken) {
      const mend = await breakOff(till, broken)
      await till.press('Save sale ₹24.00')
      await till.sees('The storage of this device has a fault. Nothing was changed: try again.')
      await mend()
      await till.press('OK')
    }
    await save(till)
  }
  await till.restart()
  await unlock(till)
  await till.goOnline()
  const added = async () => {
    const { bills, payments } = await books(server.address)
    return [bills.slice(before.bills.length), payments.slice(before.payments.length)]
  }
  // Each sale of ₹24.00 is 2400 paise. A sixth entry would mean that a failed save was booked
  // beside its retry.
  await expect
    .poll(added)
    .toEqual([breaks.map(() => [2400, 0]), breaks.map(() => ['CASH', 2400, 0])])
})
