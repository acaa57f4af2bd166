/*
 * Describes the load form as plain data: an entry pairs a label with a sort of value, and wrappers
 * such as needed, asking and aboveZero add a rule or a message around it. GOODS is the field set
 * of one goods line, and LOAD takes it in through rows. Tile and chemical boxes sit together in
 * that one set, and the two pack choices draw on their own lists in PACKS.
 */
import {
  aboveZero,
  asking,
  capitals,
  choice,
  day,
  money,
  needed,
  percent,
  whole,
  words,
} from '#/desks/kit/rules/fields'
import { amount, ewayBill, item, party } from '#/desks/kit/rules/picks'
import { rows } from '#/desks/kit/rules/rows'
import { trk } from '#/i18n/tr'
import { PACKS } from './packs'

/** One line of goods. Each kind of load shows its own of them. */
const GOODS = {
  productId: needed(item(trk('Item')), trk('Pick the item from your item list')),
  quantity: needed(amount(trk('Quantity'))),
  ratePaise: money(trk('Rate')),
  shade: words(trk('Shade'), 30),
  calibre: words(trk('Calibre'), 30),
  grade: words(trk('Grade'), 30),
  batchNo: words(trk('Batch'), 40),
  packSize: words(trk('Pack size (200 L drum)'), 40),
  tilePack: choice(trk('Packed in'), PACKS.TILES, 'CARTON'),
  chemicalPack: choice(trk('Packed in'), PACKS.CHEMICALS, 'DRUM'),
  packCount: asking(
    trk('The pack count is a whole number above 0'),
    aboveZero(whole(trk('How many'), 9)),
  ),
  palletCount: whole(trk('Pallets'), 9),
}

/**
 * The broker and the commission are separate boxes with no needed around them, so nothing here
 * ties one to the other.
 */
export const LOAD = {
  customer: needed(party(trk('Customer')), trk('Pick the customer')),
  truckNo: capitals(trk('Truck no.'), 20),
  driverName: words(trk('Driver'), 60),
  loadedOn: needed(day(trk('Date'))),
  ewayBillNumber: ewayBill,
  brokerContactId: party(trk('Broker or agent (optional)')),
  brokerBps: asking(
    trk('The commission is a percent from 0 to 100, like 1.5'),
    percent(trk('Commission %'), 6),
  ),
  certificateNo: words(trk('Test certificate no.'), 40),
  safetySheetRef: words(trk('Safety sheet (SDS) ref.'), 80),
  hazardNote: words(trk('Hazardous goods: class, UN no., handling'), 240),
  notes: words(trk('Note'), 240),
  lines: rows(trk('Goods'), GOODS),
}
