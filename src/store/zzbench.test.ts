/*
 * Times two ways of finding parties by typed text and prints the milliseconds each takes. Every
 * run resets the database, writes 10,000 customers and fetches them once, so the timings cover
 * work in memory only. The "new" way adds a search by town when no name matches, then builds a
 * label for each row shown.
 */
import { test } from 'vitest'
import { customers, database } from './database'
import { matchesName } from './catalogue'
import { foundInTowns, townOf } from '#/masters/parties/rules/inTown'
import { nameText } from '#/billing/searchText'
import { onlyNamed } from '#/masters/rules/onlyNamed'
import { dotted } from '#/ui/dotted'

const MOST = 4
const isAlike = (one: any, other: any): boolean => nameText(one.name) === nameText(other.name)
/**
 * The result can be longer than MOST: later rows that share a name with one of the first four are
 * added behind them.
 */
const firstOf = (found: readonly any[]): any[] => {
  const first = found.slice(0, MOST)
  return [...first, ...found.slice(MOST).filter((one) => first.some((of) => isAlike(one, of)))]
}
function nameAmong(all: readonly any[], one: any): string {
  const namesakes = all.filter((other) => other.id !== one.id && isAlike(one, other))
  if (namesakes.length === 0) return one.name
  const town = townOf(one)
  // The town settles it only if no namesake has the same one; otherwise the phone is added to the
  // label.
  const isTold = town !== null && namesakes.every((other) => townOf(other) !== town)
  return dotted([one.name, town, !isTold && one.phone])
}
// With 100, the first name and number repeat together every 200 rows, so each written name occurs
// 50 times; with 10,000 none repeats.
test.each([10_000, 100])('speed, %s names', async (names) => {
  await database.reset()
  const first = ['Ramesh', 'રમેશ', 'Suresh', 'जशोदा', 'Meena', 'Kiran', 'Hetal', 'Jignesh']
  const towns = ['Dhari', 'Babra', 'રાજકોટ', 'Amreli', 'Rajkot', null]
  await database.write(() => Array.from({ length: 10_000 }, (_, i) => customers.create({ name: `${first[i % 8]} Patel ${i % names}`, type: 'CUSTOMER', phone: String(9800000000 + i), billing_address: towns[i % 6] ? JSON.stringify({ line1: 'x', city: towns[i % 6] }) : null, server_id: 's' + i } as any)))
  const parties: any[] = await (customers as any).query().fetch()
  const time = (name: string, f: () => any) => { const t = performance.now(); const r = f(); console.log(name, (performance.now() - t).toFixed(1), r.length ?? r) }
  for (const typed of ['', 'r', 'ra', 'ram', 'rame', 'z', 'zu', 'zub']) {
    time('old ' + typed, () => {
      const payers = parties.filter((p: any) => p.type !== 'VENDOR' && p.serverId)
      const found = typed === '' ? [] : payers.filter(({ name, aliases }) => matchesName(typed, name, aliases))
      // The result is dropped; the call is here for the time it takes.
      onlyNamed(payers, typed, ({ name }) => name)
      return found.slice(0, 4)
    })
    time('new ' + typed, () => {
      const all = parties.filter((p: any) => p.type !== 'VENDOR' && p.serverId)
      const named = typed === '' ? [] : all.filter(({ name, aliases }) => matchesName(typed, name, aliases))
      onlyNamed(all, typed, ({ name }) => name)
      const found = typed === '' || named.length > 0 ? named : foundInTowns(all, typed)
      const shown = firstOf(found)
      return shown.map((one) => nameAmong(all, one))
    })
  }
})
