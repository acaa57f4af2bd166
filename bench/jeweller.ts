/*
 * Builds two jewellery shops, one with a single tag and bill and one with many, and sends both the
 * same two requests. Each request is timed in both shops, and the median in the large one may be
 * at most twice that in the small one. This tells whether a lookup grows with the register or the
 * bills, whatever the speed of the machine.
 */
import { type Bill, bills, createDraft, issueBill } from '../server/core/bills/bills'
import { products } from '../server/core/items/items'
import { keepBilledHuids } from '../server/core/jewellery/huids'
import { rates } from '../server/core/jewellery/metalRates'
import { readEarlierBills } from '../server/core/jewellery/places'
import { tags } from '../server/core/jewellery/tags'
import { contacts } from '../server/core/parties/parties'
import { testShop } from '../server/demo/testShop'
import { median } from './lib/median'

// A jeweller with 10,000 pieces in the tag register and 50,000 bills, beside one with a single piece.
const TAGS = 10_000
const BILLS = 50_000
const ROUNDS = 51
const START = Date.parse('2026-04-01T00:00:00+05:30')
const STEP_MS = (365 * 86_400_000) / BILLS
const FIELDS = { metal: 'GOLD', purity: '22K', netWt: '4.000' }

/**
 * With one piece and one sale the second loop adds nothing, and the issued bill is the only one.
 * The shop is returned with its send function, which the timing uses.
 */
function jeweller(pieces: number, sales: number) {
  const server = testShop('jewellery', '2027-04-01T06:00:00Z')
  const { shop } = server
  const ring = products(shop).add({
    name: 'Gold ring',
    hsnCode: '7113',
    sellingPricePaise: 50_000_00,
    defaultGstRateBps: 300,
    tradeFields: FIELDS,
    isActive: true,
  })
  const rate = { metal: 'GOLD', purity: '22K', kind: 'SELL', ratePerGramPaise: 9_000_00 } as const
  rates(shop).add({ ...rate, rateDay: '2026-04-01' })
  const party = { displayName: 'Sunita Shah', stateCode: '24', isActive: true }
  const { id: contactId } = contacts(shop).add(party)
  shop.db.transaction(() => {
    for (let at = 0; at < pieces; at++) {
      const tag = { tagNo: `T${at}`, productId: ring.id, tray: `Tray ${at % 40}`, netWt: '4.000' }
      // The number in base 36, filled up to five digits, keeps each HUID at six characters: piece
      // 0 gets H00000 and piece 9,999 gets H007PR.
      const huid = `H${at.toString(36).padStart(5, '0')}`.toUpperCase()
      tags(shop).add({ ...tag, grossWt: '4.100', stoneWt: '0.100', huid })
    }
  })
  const draft = createDraft(shop, {
    contactId,
    invoiceDate: new Date(START).toISOString(),
    lines: [{ productId: ring.id, quantity: '1', tradeFields: { ...FIELDS, huid: 'OLD000' } }],
  })
  const bill: Bill = issueBill(shop, draft.id)
  shop.db.transaction(() => {
    for (let at = 1; at < sales; at++) {
      // Starts with S where the tags have H, so no copied bill sells a piece that is in the tag
      // register.
      const huid = `S${at.toString(36).padStart(5, '0')}`.toUpperCase()
      bills(shop).add({
        ...bill,
        invoiceNumber: `INV/${at}`,
        invoiceDate: new Date(START + at * STEP_MS).toISOString(),
        lines: bill.lines.map((line) => ({
          ...line,
          tradeFields: { ...FIELDS, huid, tagNo: `S${at}` },
        })),
      })
    }
  })
  // The copied bills did not go through issueBill, so their HUIDs are taken up from the stored
  // bills, which must all be there by now.
  readEarlierBills(shop, { register: 'huids', field: 'huid', follow: keepBilledHuids })
  shop.db.script('ANALYZE')
  return server
}

async function time({ send }: ReturnType<typeof jeweller>, path: string): Promise<number> {
  const times: number[] = []
  for (let round = 0; round < ROUNDS; round++) {
    const start = performance.now()
    // An answer with an error stops the run, since a quick refusal would otherwise count as a fast
    // lookup.
    const { error } = await send(`GET ${path}`)
    times.push(performance.now() - start)
    if (error) throw new Error(`${path}: ${error}`)
  }
  return median(times)
}

/**
 * Tag T0 and HUID H00000 come from piece 0, which both shops have, so the requests find the same
 * piece in each.
 */
const [small, large] = [jeweller(1, 1), jeweller(TAGS, BILLS)]
for (const [what, path] of [
  ['a scanned tag', '/jewellery/tags/by-no/T0'],
  ['a HUID', '/jewellery/huid/H00000/check'],
] as const) {
  const [few, many] = [await time(small, path), await time(large, path)]
  console.log(`${what}: ${few.toFixed(1)} ms, in the large shop ${many.toFixed(1)} ms`)
  // With 3 ms in the small shop, 6 ms still passes and 6.1 ms does not.
  if (many > 2 * few) {
    console.log('It may not wait for the size of the shop.')
    process.exitCode = 1
  }
}
