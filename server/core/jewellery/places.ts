import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { type Bill, bills } from '../bills/bills'
import { challanOf } from '../bills/goods'
import type { Challan, ChallanDeed } from '../challans/challans'
import type { Deed } from '../bills/followers'
import { mayBeCredited } from '../bills/worthOf'
import { billsHaving, fieldOf, linesKept } from '../reports/trade/billFacts'
import { contacts, type Contact } from '../parties/parties'
import { codeOf, type Tag, TAG_INDEXES, tagNosOf, tags, tagsWith } from './tags'

/**
 * Where the pieces of the tag register are: the one record of it, for bills, trays, memos, the hallmarking
 * centre and every sum of pieces. A piece that has no row here lies in its tray.
 */
export const PLACE_TABLES = `
  CREATE TABLE IF NOT EXISTS ornament_places (
    business_id TEXT NOT NULL,
    tag_id TEXT NOT NULL,
    place TEXT NOT NULL,
    document_id TEXT NOT NULL,
    number TEXT,
    PRIMARY KEY (business_id, tag_id, document_id)
  ) STRICT, WITHOUT ROWID;
  CREATE INDEX IF NOT EXISTS ornament_places_by_document ON ornament_places (business_id, document_id);
  ${TAG_INDEXES}
`

export interface Place {
  place: 'SOLD' | 'ON_APPROVAL' | 'AT_CENTRE'
  /** The bill, memo or batch that took the piece there. */
  documentId: string
  number: string | null
}

type Placed = Place & { tagId: string }

const PLACED = `SELECT tag_id AS tagId, place, document_id AS documentId, number FROM ornament_places
  WHERE business_id = :business`

/** Of all pieces that are not in their trays, by the ids of their tags. */
export const placesOf = (shop: Shop): ReadonlyMap<string, Place> =>
  new Map(shop.rows<Placed>(PLACED).map((one) => [one.tagId, one] as const))

/** Null for a piece in its tray. */
export const placeOf = (shop: Shop, tagId: string, besides = ''): Place | null =>
  shop.row<Placed>(`${PLACED} AND tag_id = :tagId AND document_id <> :besides`, {
    tagId,
    besides,
  }) ?? null

type Paper = 'approvalMemo' | 'deliveryChallan'

const givenTo = ({ whole }: Shop, kind: Paper, { documentId }: Place): string | undefined =>
  whole.records<{ contactId: string }>(kind).find(documentId)?.contactId

/** Who looks at the piece at home. */
export function holderOf(shop: Shop, place: Place): Saved<Contact> | null {
  if (place.place !== 'ON_APPROVAL') return null
  const id = givenTo(shop, 'approvalMemo', place) ?? givenTo(shop, 'deliveryChallan', place)
  return id === undefined ? null : contacts(shop.whole).find(id)
}

export function refusePlaced({ tagNo }: Pick<Tag, 'tagNo'>, { place, number }: Place): never {
  switch (place) {
    case 'SOLD':
      return refuse(409, 'TAG_SOLD', `Tag ${tagNo} is sold already, on bill ${number}.`)
    case 'ON_APPROVAL':
      return refuse(409, 'TAG_ON_APPROVAL', `Tag ${tagNo} is out on approval, with memo ${number}.`)
    case 'AT_CENTRE':
      return refuse(
        409,
        'TAG_AT_CENTRE',
        `Tag ${tagNo} is at the hallmarking centre, with batch ${number}.`,
      )
  }
}

/** A piece leaves its tray with a memo or a batch; one that is somewhere else is refused. */
export function takeOut(shop: Shop, tag: Saved<Tag>, place: Place): void {
  const now = placeOf(shop, tag.id)
  if (now) refusePlaced(tag, now)
  put(shop, tag.id, place)
}

const put = (shop: Shop, tagId: string, { place, documentId, number }: Place): unknown =>
  shop.run(
    `INSERT OR REPLACE INTO ornament_places (business_id, tag_id, place, document_id, number)
     VALUES (:business, :tagId, :place, :documentId, :number)`,
    { tagId, place, documentId, number },
  )

/** A piece that was out with a memo or a batch lies in its tray again. */
export const bringBack = (shop: Shop, tagId: string, documentId: string): unknown =>
  shop.run(
    `DELETE FROM ornament_places
     WHERE business_id = :business AND tag_id = :tagId AND document_id = :documentId`,
    { tagId, documentId },
  )

/** Ornaments go out on approval with a challan, too: then they lie in no tray until they are back. */
export function sendOnApproval(
  { whole: shop }: Shop,
  challan: Saved<Challan>,
  deed: ChallanDeed,
  billId?: string,
): void {
  const { id: documentId, reason, challanNumber: number, lines, invoiceId, contactId } = challan
  if (reason !== 'SUPPLY_ON_APPROVAL') return
  const place: Place = { place: 'ON_APPROVAL', documentId, number }
  // It travels with its bill or with a memo of the same customer, and stays where that says.
  const isWithOther = (now: Place | null) =>
    now !== null &&
    (now.documentId === invoiceId || givenTo(shop, 'approvalMemo', now) === contactId)
  // What its bill had not sold is home since then, and so is what came back from it.
  const sold = new Set(billId ? soldOn(shop, billId) : [])
  for (const tag of tagsWith(shop, 'tagNo', tagNosOf(lines))) {
    if (deed === 'sent') {
      if (!isWithOther(placeOf(shop, tag.id))) takeOut(shop, tag, place)
    } else if (deed === 'back') bringBack(shop, tag.id, documentId)
    else if (sold.has(tag.id) && !placeOf(shop, tag.id, billId)) put(shop, tag.id, place)
  }
}

/** A HUID is engraved on one piece: a second one in hand with the same is a mistake in the register. */
export function checkHuid(shop: Shop, huid: string | null | undefined, besides = ''): void {
  const other = tagsWith(shop, 'huid', [huid]).find(
    ({ id }) => id !== besides && placeOf(shop, id)?.place !== 'SOLD',
  )
  if (!other) return
  refuse(409, 'HUID_THERE', `HUID ${other.huid} is in stock already, as tag ${other.tagNo}.`)
}

/** A bill that is changed still names what came back from it, and may be the next customer's by now. */
function cameBack(shop: Shop, billId: string, { tagNo }: Tag): boolean {
  const bill = bills(shop).find(billId)
  if (!bill || !mayBeCredited(bill)) return false
  const isOn = (lines: readonly object[]) => tagNosOf(lines).includes(codeOf(tagNo))
  return isOn(bill.lines) && !isOn(linesKept(shop, bill))
}

/** One piece is sold once: for the next bill it has to have come back. One on approval is sold by its memo's customer. */
export function checkPiecesInHand(
  { whole: shop }: Shop,
  billId: string,
  lines: readonly object[],
  buyerId: string,
): void {
  const numbers = tagNosOf(lines)
  const twice = numbers.find((tagNo, at) => numbers.indexOf(tagNo) !== at)
  if (twice) refuse(422, 'TAG_TWICE', `Tag ${twice} is on this bill twice.`)
  for (const line of lines) {
    const [tagNo, huid] = [codeOf(fieldOf(line, 'tagNo')), codeOf(fieldOf(line, 'huid'))]
    if ((!tagNo && !huid) || !('quantity' in line) || Number(line.quantity) === 1) continue
    if (tagNo) refuse(422, 'TAG_MANY', `Tag ${tagNo} is one piece: its quantity must be 1.`)
    refuse(422, 'HUID_MANY', `HUID ${huid} is one piece: its quantity must be 1.`)
  }
  for (const tag of tagsWith(shop, 'tagNo', numbers)) {
    const now = placeOf(shop, tag.id, billId)
    if (!now || holderOf(shop, now)?.id === buyerId || cameBack(shop, billId, tag)) continue
    refusePlaced(tag, now)
  }
}

interface Follower {
  /** A piece that was out with a memo or a batch is on an issued bill. */
  sold: (shop: Shop, from: Place, tagId: string, bill: Saved<Bill>) => void
  back: (shop: Shop, billId: string, tagId: string) => void
}

const FOLLOWERS: Follower[] = []

/** For a register that pieces go out with: it is told when a bill sells one, and when one comes back from a bill. */
export const followPieces = (follower: Follower): void => void FOLLOWERS.push(follower)

const soldOn = (shop: Shop, documentId: string): string[] =>
  shop
    .rows<Placed>(`${PLACED} AND document_id = :documentId`, { documentId })
    .map(({ tagId }) => tagId)

/** Whoever types a HUID from its certificate sells the piece of the register that bears it, too. */
function byHuid(shop: Shop, bill: Saved<Bill>, lines: readonly object[]): Saved<Tag>[] {
  const huids = lines.flatMap((line) => (fieldOf(line, 'tagNo') ? [] : fieldOf(line, 'huid')))
  // One that was sold and bought back has two tags: the older one is sold for good.
  return tagsWith(shop, 'huid', huids).filter(({ id }) => {
    const now = placeOf(shop, id)
    return now?.place !== 'SOLD' || now.documentId === bill.id
  })
}

/** The pieces of an issued bill are sold, but for those that came back; a cancelled one has none. */
export function sellPieces({ whole: shop }: Shop, bill: Saved<Bill>): void {
  const before = soldOn(shop, bill.id)
  const isNamed = bill.lines.some((line) => fieldOf(line, 'tagNo') || fieldOf(line, 'huid'))
  if (!isNamed && before.length === 0) return
  const kept = bill.status === 'ISSUED' && isNamed ? linesKept(shop, bill) : []
  const named = [...tagsWith(shop, 'tagNo', tagNosOf(kept)), ...byHuid(shop, bill, kept)]
  const sold = [...new Set(named.map(({ id }) => id))]
  for (const id of before) {
    if (sold.includes(id)) continue
    bringBack(shop, id, bill.id)
    for (const { back } of FOLLOWERS) back(shop, bill.id, id)
    const tag = tags(shop).find(id)
    if (tag) checkHuid(shop, tag.huid, id)
  }
  for (const id of sold) {
    if (before.includes(id)) continue
    // Wherever it was, it is the buyer's now.
    const was = placeOf(shop, id)
    for (const { sold: tell } of was ? FOLLOWERS : []) tell(shop, was!, id, bill)
    shop.run(
      `DELETE FROM ornament_places
       WHERE business_id = :business AND tag_id = :id AND place <> 'SOLD'`,
      { id },
    )
    put(shop, id, { place: 'SOLD', documentId: bill.id, number: bill.invoiceNumber })
  }
}

/** The customer kept one of three: what was on the challan and is not on its bill came home, as its stock did. */
export function endApproval({ whole: shop }: Shop, bill: Saved<Bill>): void {
  if (bill.status !== 'ISSUED') return
  for (const challanId of challanOf(shop, bill.id, bill)) {
    shop.run(
      `DELETE FROM ornament_places WHERE business_id = :business AND document_id = :challanId`,
      { challanId },
    )
  }
}

export const followSales = (shop: Shop, bill: Saved<Bill>, deed: Deed): void => {
  if (deed === 'cancelling') return
  sellPieces(shop, bill)
  endApproval(shop, bill)
}

/** Tells a register of the bills from before it was kept: once for each shop. */
export function readEarlierBills(
  shop: Shop,
  { register, field, follow }: { register: string; field: string; follow: typeof sellPieces },
): void {
  const done = shop.records<object>('ornamentStart')
  if (done.find(register)) return
  done.add({}, register)
  for (const bill of billsHaving(shop, field)) follow(shop, bill)
}
