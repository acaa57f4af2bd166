/*
 * Drafts a bill at each of several desks for one contact, then gives that contact a GSTIN of state
 * 27, issues all the drafts and checks where each was supplied and which tax it bears. Most steps
 * go through requests, as a client would send them, while a few reach into the stores of the same
 * shop.
 */
import { expect, test } from 'vitest'
import type { RepairTicket } from '#/desks/jewellery/repairs/client'
import { bills } from '#server/core/bills/bills'
import { repairBills, repairs } from '#server/core/jewellery/repairs'
import { CLASS, testGym } from '#server/demo/testGym'

/** Who has a GSTIN in another state is supplied there, except with what is done to him on the spot. */
test('a GSTIN that was added after the draft decides whose tax it is, at every desk', async () => {
  const { contactId, plan, enrol, read, make, send, shop } = await testGym('2027-03-08')
  // Some routes answer with invoiceId and others with id, so both are tried. An error is thrown at
  // once, or a failed draft would show up only later as an empty id.
  const draft = async (path: string, body: object) => {
    const { data, error } = await send<{ id?: string; invoiceId?: string }>(`POST ${path}`, body)
    if (error) throw new Error(error)
    return data.invoiceId ?? data.id ?? ''
  }

  const course = await plan({ ...CLASS, pricePaise: 3_150_00 })
  const [fee] = (await read(await enrol(course.id, '2027-03-08'))).bills

  const parcel = await make('/courier/consignments', {
    consignorName: 'Asha Rao',
    consignorContactId: contactId,
    consigneeName: 'Rupal',
    zone: 'North',
    pieces: 1,
    weightGrams: 700,
    freightPaise: 465_00,
  })
  const ring = (
    await send<RepairTicket>('POST /jewellery/repairs', {
      customerName: 'Asha Rao',
      contactId,
      kind: 'POLISH',
      description: 'Ring',
      estimateRs: '735',
    })
  ).data
  // Written straight to the record, so no request for delivery is part of this test.
  repairs(shop).change(ring.id, { status: 'DELIVERED' })

  const { id: serviceItemId } = await make('/service-items', {
    name: 'Haircut',
    sacCode: '999721',
    sellingPricePaise: 912_00,
    defaultGstRateBps: 500,
  })
  const line = { serviceItemId, quantity: '1', unitPricePaise: 912_00 }
  const typed = {
    contactId,
    invoiceDate: '2027-03-08T06:00:00Z',
    placeOfSupplyStateCode: '24',
    lines: [line],
  }
  // With makeBill false the sitting has no bill yet; its draft is made below by a route of its
  // own.
  const salon = await make('/salon/sittings', {
    contactId,
    lines: [{ serviceItemId }],
    makeBill: false,
  })
  const drafts = {
    course: fee!.id,
    parcel: await draft('/courier/bill', { ids: [parcel.id] }),
    repair: repairBills.make(shop, [ring.id]).id,
    // Phones send the place that they have read, also with what is changed later.
    typed: await draft('/invoices', typed),
    again: await draft('/invoices', typed),
    salon: await draft(`/salon/sittings/${salon.id}/bill`, {}),
  }
  // Has to come after all the drafts and before they are issued, since the test is about that gap.
  await send(`PATCH /contacts/${contactId}`, { gstin: '27AAACC1206D1ZG', stateCode: '27' })
  // Sends the old place 24 once more. The draft called again must still end in 27, and the salon
  // one stays in 24.
  for (const id of [drafts.again, drafts.salon]) await send(`PATCH /invoices/${id}`, typed)

  // Promise.all keeps the order of the entries, so the rows can be compared as one list.
  const told = Object.entries(drafts).map(async ([desk, id]) => {
    const { error } = await send(`POST /invoices/${id}/issue`, {})
    if (error) throw new Error(`${desk}: ${error}`)
    const { placeOfSupplyStateCode, igstPaise, cgstPaise } = bills(shop).get(id)
    return [desk, placeOfSupplyStateCode, igstPaise, cgstPaise]
  })
  // The tax follows from the prices above: 18% of 3_150_00 is 567_00, of 465_00 is 83_70 and of
  // 735 rupees is 132_30. The haircut bears 5% of 912_00, which is 45_60 as IGST; at the salon it
  // is split, so CGST is half of that, 22_80.
  expect(await Promise.all(told)).toEqual([
    ['course', '27', 567_00, 0],
    ['parcel', '27', 83_70, 0],
    ['repair', '27', 132_30, 0],
    ['typed', '27', 45_60, 0],
    ['again', '27', 45_60, 0],
    ['salon', '24', 0, 22_80],
  ])
})
