/*
 * Starts cashier.ts as a process of its own, kills it at a random moment and compares the ids it
 * printed with the bills in its SQLite file. The tills run side by side, each on its own file. On
 * one file the kills follow one another, so a later run starts from what the last one left behind.
 */
import { spawn } from 'node:child_process'
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { DatabaseSync } from 'node:sqlite'
import { setTimeout as sleep } from 'node:timers/promises'
import { expect, it, onTestFinished } from 'vitest'

const TILLS = 4
const KILLS = 3
const LONGEST_DAY_MS = 150

/** Lets a till sell until it is killed without warning; gives the bills that it reported as saved. */
async function sellUntilKilled(file: string): Promise<string[]> {
  const till = spawn(
    process.execPath,
    ['--import', 'tsx', join(import.meta.dirname, 'cashier.ts'), file],
    { stdio: ['ignore', 'pipe', 'inherit'] },
  )
  // Listens before the kill, so that the event can't be missed. 'close' comes after the output has
  // ended, so what was printed is complete by then.
  const ended = new Promise((resolve) => till.once('close', resolve))
  let said = ''
  till.stdout.on('data', (text) => (said += text))
  // The random wait counts from the first output, not from the start of the process. Without ended
  // in the race, a till that ends without a word would hang the test.
  await Promise.race([new Promise((resolve) => till.stdout.once('data', resolve)), ended])
  await sleep(Math.random() * LONGEST_DAY_MS)
  till.kill('SIGKILL')
  await ended
  // What follows the last line break is a report cut short.
  return said.split('\n').slice(0, -1)
}

const BILLS = `
  SELECT id, total_paise AS total, CAST(notes AS INTEGER) AS sold, round_off_paise AS rounded,
    (SELECT count(*) FROM invoice_lines WHERE invoice_id = invoices.id) AS lines,
    (SELECT sum(line_total_paise) FROM invoice_lines WHERE invoice_id = invoices.id) AS amount,
    (SELECT sum(amount_paise) FROM payments WHERE invoice_id = invoices.id) AS paid
  FROM invoices`

it('a till that is killed at any moment keeps every bill it reported as saved, and none by half', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'killed-'))
  onTestFinished(() => rmSync(folder, { recursive: true }))
  const days = Array.from({ length: TILLS }, async (_, till) => {
    const file = join(folder, `till-${till}.db`)
    const reported: string[] = []
    for (let kill = 0; kill < KILLS; kill++) reported.push(...(await sellUntilKilled(file)))

    const shop = new DatabaseSync(file)
    const bills = shop.prepare(BILLS).all()
    expect(shop.prepare('PRAGMA integrity_check').get()).toEqual({ integrity_check: 'ok' })
    const strays = shop
      .prepare(
        `SELECT (SELECT count(*) FROM invoice_lines WHERE invoice_id NOT IN (SELECT id FROM invoices))
          + (SELECT count(*) FROM payments WHERE invoice_id NOT IN (SELECT id FROM invoices)) AS n`,
      )
      .get()
    shop.close()
    // Lines of 9960 paise with a rounding of 40 need a total of 10000 and payments of 10000.
    // Without payments the sum is null, which counts as half too.
    const halves = bills.filter(
      ({ total, sold, rounded, lines, amount, paid }) =>
        lines !== sold || Number(amount) + Number(rounded) !== total || paid !== total,
    )
    const kept = new Set(bills.map(({ id }) => id))
    // Without this, tills that reported nothing would pass.
    expect(reported.length).toBeGreaterThanOrEqual(KILLS)
    expect({ halves, strays, lost: reported.filter((id) => !kept.has(id)) }).toEqual({
      halves: [],
      strays: { n: 0 },
      lost: [],
    })
  })
  await Promise.all(days)
})
