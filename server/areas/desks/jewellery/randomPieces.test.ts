/*
 * Plays 300 random deeds on one jewellery shop, such as tagging, lending on memo, hallmarking,
 * billing and crediting, and checks after each of them where the pieces are. Tag numbers and
 * hallmark codes come from small pools, so clashes and refusals are expected, while an answer of
 * 500 fails the test. The deeds draw their targets from what the server lists at that moment or
 * from the bills and notes issued so far. The check then works out each tag's place from bills,
 * memos and hallmark batches and compares it with what the tag itself says.
 */
import { expect, test } from 'vitest'
import type { HallmarkBatch, HuidRegister, Memo } from '#/desks/jewellery/pieces/client'
import type { TagList } from '#/desks/jewellery/tags/client'
import type { Bill } from '#server/core/bills/bills'
import { linesKept } from '#server/core/reports/trade/billFacts'
import { dice } from '#server/demo/dice'
import { testShop } from '#server/demo/testShop'

const START = '2026-12-24T06:00:00Z'
const CODES = Array.from({ length: 9 }, (_, at) => `HUID0${at}`)

test.each([1, 3])(
  'whatever is done in whatever order, each piece is in one place (%i)',
  async (seed) => {
    const { clock, make, send: ask, shop } = testShop('jewellery', START)
    const roll = dice(seed)
    // An empty list is rolled as if it had one entry, and index 0 then gives undefined. The deed
    // goes out with an undefined id all the same, and the server has to cope with that without a
    // 500.
    const one = <Each>(all: readonly Each[]): Each | undefined => all[roll(all.length || 1)]
    const { id: productId } = await make('/products', {
      name: 'Ring',
      hsnCode: '7113',
      unit: 'PCS',
      defaultGstRateBps: 300,
      sellingPricePaise: 50_000_00,
      tradeFields: { metal: 'GOLD', purity: '22K', netWt: '4' },
    })
    await ask('PUT /metal-rates', {
      rates: [{ metal: 'GOLD', purity: '22K', kind: 'SELL', ratePerGramPaise: 12_100_00 }],
    })
    const buyers = [
      await make('/contacts', { displayName: 'Meena' }),
      await make('/contacts', { displayName: 'Asha' }),
    ]
    let deed = 0
    const send = async <Data>(route: string, body: object = {}) => {
      // Each deed gets a key of its own. About one success in four is sent again under the same
      // key, and the caller goes on with the second answer, so it has to be as good as the first.
      const key = { 'Idempotency-Key': `deed-${seed}-${deed++}` }
      const first = await ask<Data>(route, body, key)
      expect(first.status, `${route} ${JSON.stringify(first.error)}`).not.toBe(500)
      return roll(4) === 0 && !first.error ? ask<Data>(route, body, key) : first
    }
    const tagsNow = async () => (await ask<TagList>('GET /jewellery/tags?limit=500')).data.items
    const memosNow = async () => (await ask<{ items: Memo[] }>('GET /jewellery/memos')).data.items
    const batchesNow = async () =>
      (await ask<{ items: HallmarkBatch[] }>('GET /jewellery/hallmark-batches')).data.items
    const bills: string[] = []
    const notes: string[] = []
    const billNow = async () =>
      (await ask<Bill & { id: string }>(`GET /invoices/${one(bills)}`)).data
    // The tag is drawn from all that are listed, so it may well be sold or away already. If the
    // server billed such a piece, the check would find it in two places.
    const line = async () => {
      const tag = one(await tagsNow())
      return {
        productId,
        quantity: '1',
        tradeFields: {
          metal: 'GOLD',
          purity: '22K',
          netWt: '4',
          tagNo: tag?.tagNo ?? 'T0',
          ...(tag?.huid && { huid: tag.huid }),
        },
      }
    }
    const deeds = [
      () =>
        send('POST /jewellery/tags', {
          productId,
          tags: [
            {
              tagNo: `T${roll(14)}`,
              netWt: '4',
              tray: `Tray ${roll(3)}`,
              ...(roll(2) && { huid: one(CODES) }),
            },
          ],
        }),
      async () => roll(4) === 0 && send(`DELETE /jewellery/tags/${one(await tagsNow())?.id}`),
      async () =>
        send('POST /jewellery/memos', {
          contactId: one(buyers)?.id,
          pieces: [{ tagId: one(await tagsNow())?.id }, { tagId: one(await tagsNow())?.id }],
        }),
      async () => {
        const memo = one(await memosNow())
        return send(
          `POST /jewellery/memos/${memo?.id}/lines/${one(memo?.lines ?? [])?.id}/settle`,
          { outcome: 'RETURNED' },
        )
      },
      async () =>
        roll(3) === 0 &&
        send(`POST /jewellery/memos/${one(await memosNow())?.id}/cancel`, { reason: 'Slip' }),
      async () =>
        send('POST /jewellery/hallmark-batches', {
          centre: 'Anand',
          pieces: [{ tagId: one(await tagsNow())?.id }],
        }),
      async () => {
        const batch = one(await batchesNow())
        const pieceId = one(batch?.pieces ?? [])?.id
        const result =
          roll(3) === 0
            ? { outcome: 'REJECTED', rejectReason: 'Solder' }
            : { outcome: 'PASSED', huid: one(CODES) }
        return send(`POST /jewellery/hallmark-batches/${batch?.id}/receive`, {
          results: [{ pieceId, ...result }],
        })
      },
      async () =>
        roll(3) === 0 &&
        send(`POST /jewellery/hallmark-batches/${one(await batchesNow())?.id}/cancel`, {
          reason: 'Slip',
        }),
      async () => {
        // One bill in three has two lines, and both can draw the same tag.
        const lines = roll(3) === 0 ? [await line(), await line()] : [await line()]
        const invoiceDate = new Date(clock.now).toISOString()
        const { data } = await send<{ id: string }>('POST /invoices', {
          contactId: one(buyers)?.id,
          invoiceDate,
          lines,
        })
        const issued = await send(`POST /invoices/${data.id}/issue`)
        // Only issued bills are remembered. A later cancel leaves them in the list, which is why
        // the check filters by status.
        if (!issued.error) bills.push(data.id)
      },
      async () => {
        const bill = await billNow()
        // The new line has no id and often another tag, so the piece that was billed before has to
        // come free when the new one is taken.
        return bill && send(`PATCH /invoices/${bill.id}`, { lines: [await line()] })
      },
      async () => roll(3) === 0 && send(`POST /invoices/${one(bills)}/cancel`, { reason: 'Wrong' }),
      async () => {
        const bill = await billNow()
        const lines = [{ originalInvoiceLineId: one(bill?.lines ?? [])?.id, quantity: '1' }]
        const { data } = await send<{ id: string }>('POST /credit-notes', {
          originalInvoiceId: bill?.id,
          reason: 'Back',
          lines,
        })
        if (!data) return
        const issued = await send(`POST /credit-notes/${data.id}/issue`)
        if (!issued.error) notes.push(data.id)
      },
      async () => roll(2) === 0 && send(`POST /credit-notes/${one(notes)}/cancel`),
    ]
    const check = async (what: string) => {
      const tags = await tagsNow()
      const memos = await memosNow()
      const batches = await batchesNow()
      const issued = (
        await Promise.all(
          bills.map((id) =>
            ask<Bill & { id: string; createdAt: string; updatedAt: string }>(`GET /invoices/${id}`),
          ),
        )
      )
        .map(({ data }) => data)
        .filter(({ status }) => status === 'ISSUED')
      for (const tag of tags) {
        // A bill gives its number once for each kept line with this tag, so a tag that is billed
        // twice yields two entries.
        const on = issued.flatMap((bill) =>
          linesKept(shop, bill)
            .filter(
              ({ tradeFields }) => (tradeFields as { tagNo?: string } | null)?.tagNo === tag.tagNo,
            )
            .map(() => bill.invoiceNumber),
        )
        // Memo and batch lines are tied to a tag only by the end of their description, such as "
        // T7". If that text were built differently, these two lists would come out empty and
        // pieces that are away would fail the comparison.
        const out = memos.flatMap((memo) =>
          memo.status === 'CANCELLED'
            ? []
            : memo.lines
                .filter((one) => one.status === 'OUT' && one.description.endsWith(` ${tag.tagNo}`))
                .map(() => 'ON_APPROVAL'),
        )
        const centre = batches.flatMap((batch) =>
          batch.status === 'CANCELLED'
            ? []
            : batch.pieces
                .filter(
                  (one) => one.outcome === 'PENDING' && one.description.endsWith(` ${tag.tagNo}`),
                )
                .map(() => 'AT_CENTRE'),
        )
        // The tag's own side holds one place at most: its bill number or, without one, `away`. A
        // piece that is on a bill and also out on a memo gives two entries here and fails, and a
        // piece in hand must give none. `what` stands on both sides so that a failure shows the
        // press and the deed.
        const wanted = [...on, ...out, ...centre]
        expect({ what, tag: tag.tagNo, places: wanted }).toEqual({
          what,
          tag: tag.tagNo,
          places: [tag.soldOnBill ?? tag.away].filter(Boolean),
        })
      }
      // Two pieces in stock may not share a hallmark code, or the set would be smaller than the
      // list.
      const inHand = tags.flatMap(({ huid, status }) =>
        huid && status === 'IN_STOCK' ? [huid] : [],
      )
      expect(inHand.length, what).toBe(new Set(inHand).size)
      const { data } = await ask<HuidRegister>('GET /jewellery/huid-register')
      // The register may hold more codes than those in hand, but each code in hand must be there
      // and not as sold.
      const stock = data.items.filter(({ status }) => status !== 'SOLD').map(({ huid }) => huid)
      expect(stock, what).toEqual(expect.arrayContaining(inHand))
    }
    for (let press = 0; press < 300; press++) {
      clock.now += 1_000
      const at = roll(deeds.length)
      await deeds[at]!()
      await check(`${press}: ${at}`)
    }
    // A run in which nearly all bills were refused would prove little, so it fails here.
    expect(bills.length).toBeGreaterThan(3)
  },
)
