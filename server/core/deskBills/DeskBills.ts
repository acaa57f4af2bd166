import { qtyToMillis } from '#/billing/units'
import type { Nameable } from '../../frame/area'
import type { Records, Saved, Search } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { type Bill, bills, draftOf } from '../bills/bills'
import { cancelBill } from '../bills/cancel'
import { type Deed, followBills, followNotes } from '../bills/followers'
import { addOrigin } from '../bills/madeHere'
import type { BillLine } from '../bills/price'
import { goodsMillis } from '../bills/sell'
import { NOTHING_BACK, type TakenBack, takenBackOf } from '../bills/takenBack'
import { beforeGst } from '../reports/trade/billFacts'
import { billInputOf, type Contents, type DeskCharge, type DeskLine, idsIn } from './contents'
import { draftFrom, moved, type Own, redraft } from './making'

/** At least one. */
type Some<Each> = readonly [Each, ...Each[]]

type Hook<Data> = (shop: Shop, bill: Saved<Bill>, records: readonly Saved<Data>[]) => void

interface Desk<Data extends object, Asked> {
  /** What its bills are known by, such as "RENTAL": no other desk has it. */
  origin: string
  /** What is billed. */
  records: (shop: Shop) => Records<Data>
  /** Where a record names its bill. One that can be on bills of two kinds has a second field. */
  field?: keyof Data & string
  /** How people know a record, such as "LR-104": it begins the sentence that refuses to bill it twice. */
  nameOf: (record: Saved<Data>) => string
  /** Given, it refuses to put records of two customers on one bill. */
  customerOf?: (record: Saved<Data>) => string | null | undefined
  /**
   * What the bill says of these records; it refuses what cannot be billed. It is asked again with the same `asked`
   * whenever one of them has changed while the bill is a draft.
   */
  write: (shop: Shop, records: Some<Saved<Data>>, asked: Asked) => Contents
  /**
   * Where the bill's customer is supplied with them, asked anew when it is issued: his state may have been put right
   * by then. Without it, or for null, that is where he is.
   */
  placeOf?: (shop: Shop, contactId: string, records: Some<Saved<Data>>) => string | null
  /** A draft keeps the day that it was made with. Others have the day on which they are issued. */
  keepsDate?: boolean
  /** Nobody chose that day: once its year is closed, the bill has the day on which it is issued, too. */
  leavesClosedYears?: boolean
  /** It sells items, each with its warranty from the day of the bill. */
  sellsGoods?: boolean
  /** The bill comes to what was paid or told before, to the paisa: it is not rounded. */
  isExact?: boolean
  /** Its lines stay in the unit in which they were weighed, whatever the item is counted in by now. */
  keepsUnits?: boolean
  /** Why nobody writes on a bill by hand, a draft or an issued one, where that would belie the records. */
  lockedWords?: string
  /** Why the quantities on a bill stay those of its records, where goods are counted by these. Prices are free. */
  quantityWords?: string
  /** What follows for the desk, such as a payment that it took before (`payFrom`). Advances have `keepForBills`. */
  issued?: Hook<Data>
  /**
   * Undoes what `issued` has done, also where a credit note took back all of some records: the bill is "ISSUED" then.
   * It may have been a mere draft; the records are free already.
   */
  cancelled?: Hook<Data>
  /**
   * The bill was cancelled only to be made anew, or its credit note was lowered: does again what `cancelled` has
   * undone. It refuses where that is too late.
   */
  remade?: Hook<Data>
  /**
   * For goods that left before there was a bill: what a credit note takes back of them lies here again, so that
   * their record is not free to be billed anew. Told of each note, and refuses one by which they would be gone twice.
   */
  cameBack?: Hook<Data>
}

const idsOf = (records: readonly { id: string }[]): string[] => records.map(({ id }) => id)

/** By the id of the bill. */
interface Making<Asked> extends Own {
  recordIds: string[]
  /** Of these, the ones that a credit note took back. */
  creditedIds?: string[]
  asked: Asked
}

/** The bills that a desk makes of its records, each of which is on one live bill at most. See README.md. */
export class DeskBills<Data extends object, Asked = void> {
  readonly #desk: Desk<Data, Asked>
  readonly #field: string

  constructor(desk: Desk<Data, Asked>) {
    this.#desk = desk
    this.#field = desk.field ?? 'invoiceId'
    addOrigin(desk.origin, {
      datedAtIssue: !desk.keepsDate,
      leavesClosedYears: desk.leavesClosedYears,
      sellsGoods: desk.sellsGoods,
      placeOf: ({ whole }, id, contactId) => this.#placeNow(whole, id, contactId),
      isExact: desk.isExact,
      keepsUnits: desk.keepsUnits,
      lockedWords: desk.lockedWords,
      isFreed: !desk.cameBack,
      redraft: ({ whole }, id) => {
        // One that is older than what tells whose its lines are stays as it is.
        if (this.#makings(whole).find(id)) this.#redraft(whole, id, 'Nothing is left on it')
      },
      written: ({ whole }, draft) => this.#followWriting(whole, draft),
      madeAnew: ({ whole }, id, draft) => this.#handOver(whole, id, draft.id),
      since: ({ whole }, id) =>
        this.#recordsOn(whole, id)
          .map(({ createdAt }) => createdAt)
          .toSorted()
          .at(0),
    })
    followBills(({ whole }, bill, deed) => {
      if (bill.origin === desk.origin) this.#follow(whole, bill, deed)
    })
    followNotes(({ whole }, bill) => {
      if (bill.origin === desk.origin) this.#followNotes(whole, bill)
    })
  }

  /** The bill that `make` would make. */
  preview(shop: Shop, ids: readonly string[], asked: Asked): Bill {
    const contents = this.#write(shop, this.#picked(shop, ids), asked)
    return draftOf(shop, billInputOf(shop, this.#desk.origin, contents))
  }

  /** A draft, which somebody looks at and issues: the bill that there is, should it be asked for twice. */
  make(shop: Shop, ids: readonly string[], asked: Asked): Saved<Bill> {
    const picked = this.#picked(shop, ids)
    const made = this.#madeBefore(shop, picked)
    if (made) return made
    const { draft, own } = draftFrom(shop, this.#desk.origin, this.#write(shop, picked, asked))
    this.#makings(shop).add({ ...own, recordIds: idsOf(picked), asked }, draft.id)
    this.#bind(shop, picked, draft.id)
    return draft
  }

  /** The bill that a record is on, unless that is cancelled. */
  billOf({ whole }: Shop, record: Saved<Data>): Saved<Bill> | null {
    const id = this.#billIdOf(record)
    const bill = id === null ? null : bills(whole).find(id)
    return bill?.status === 'CANCELLED' ? null : bill
  }

  /** What has no bill yet, as the guide names it where somebody asks for another bill of the same customer. */
  waiting(shop: Shop): Nameable[] {
    const { records, nameOf, customerOf } = this.#desk
    const where = { [this.#field]: null } as Search<Data>['where']
    // What was paid in cash may never get one: years of it would hold up every till.
    return records(shop)
      .list({ where, newestFirst: true, limit: 500 })
      .flatMap((record) => {
        const contactId = customerOf?.(record)
        const isCancelled = 'status' in record && record.status === 'CANCELLED'
        return contactId && !isCancelled
          ? [{ id: record.id, label: nameOf(record), contactId }]
          : []
      })
  }

  /** What was said when the bill was asked for; nothing of another desk's. */
  askedFor({ whole }: Shop, bill: Pick<Saved<Bill>, 'id' | 'origin'>): Asked | undefined {
    return bill.origin === this.#desk.origin ? this.#makings(whole).find(bill.id)?.asked : undefined
  }

  /** The records that a bill was made of; none for a bill of another desk. */
  recordsOn({ whole }: Shop, bill: Saved<Bill>): Saved<Data>[] {
    return bill.origin === this.#desk.origin ? this.#recordsOn(whole, bill.id) : []
  }

  /** What credit notes took back of a record that is on a bill. */
  takenBack({ whole }: Shop, record: Saved<Data>): TakenBack {
    const bill = this.billOf(whole, record)
    return bill?.creditedPaise ? this.#takenBackOn(whole, bill)(record.id) : NOTHING_BACK
  }

  /** Whether credit notes took back all of some lines that the desk wrote, whatever else is left of the bill. */
  isBack(
    { whole }: Shop,
    record: Saved<Data>,
    isMeant: (part: DeskLine | DeskCharge) => boolean,
  ): boolean {
    const bill = this.billOf(whole, record)
    const making = bill?.creditedPaise ? this.#makings(whole).find(bill.id) : null
    if (!bill || !making) return false
    const meant = [...making.lines, ...making.charges].filter(({ part }) => isMeant(part))
    return takenBackOf(whole, bill)(meant.map(({ id }) => id)).isAll
  }

  /** What a record came to on its issued bill, before GST: another price may have been agreed on there. */
  billedPaise({ whole }: Shop, record: Saved<Data>): number | null {
    const bill = this.billOf(whole, record)
    const written = bill?.status === 'ISSUED' ? this.#makings(whole).find(bill.id)?.lines : null
    const own = written?.filter(({ part }) => idsIn(part.of).includes(record.id)) ?? []
    const lines = bill?.lines.filter((line) => own.some(({ id }) => id === line.id)) ?? []
    return lines.length > 0 ? lines.reduce((sum, line) => sum + beforeGst(line), 0) : null
  }

  /** Call it after a record has changed: its draft follows. A bill that is issued stays as it is. */
  follow({ whole }: Shop, record: Saved<Data>): void {
    const bill = this.billOf(whole, record)
    if (bill?.status === 'DRAFT') this.#redraft(whole, bill.id, 'Nothing is left on it')
  }

  /** Call it before a record is cancelled: it goes off its draft, and is refused once the bill is issued. */
  takeOff({ whole }: Shop, record: Saved<Data>, reason: string): void {
    const bill = this.billOf(whole, record)
    if (!bill) return
    if (bill.status !== 'DRAFT') {
      const name = this.#desk.nameOf(record)
      refuse(409, 'BILLED', `${name} is on bill ${bill.invoiceNumber}. Cancel the bill first.`)
    }
    this.#bind(whole, [record], null)
    this.#redraft(whole, bill.id, reason)
  }

  #picked(shop: Shop, ids: readonly string[]): Some<Saved<Data>> {
    const [first, ...others] = [...new Set(ids)].map((id) => this.#desk.records(shop).get(id))
    if (!first) return refuse(422, 'NOTHING_PICKED', 'Pick what goes on the bill.')
    return [first, ...others]
  }

  #write(shop: Shop, records: Some<Saved<Data>>, asked: Asked): Contents {
    const { customerOf, placeOf, write } = this.#desk
    if (customerOf && new Set(records.map(customerOf)).size > 1) {
      refuse(409, 'TWO_CUSTOMERS', 'A bill is for one customer. Pick what one of them has to pay.')
    }
    const contents = write(shop, records, asked)
    const { contactId } = contents
    return placeOf && contactId
      ? { ...contents, placeOfSupplyStateCode: placeOf(shop, contactId, records) }
      : contents
  }

  /** Undefined once it has no records any more. */
  #placeNow(shop: Shop, invoiceId: string, contactId: string): string | null | undefined {
    const [first, ...others] = this.#recordsOn(shop, invoiceId)
    if (!first) return undefined
    return this.#desk.placeOf?.(shop, contactId, [first, ...others]) ?? null
  }

  #madeBefore(shop: Shop, picked: readonly Saved<Data>[]): Saved<Bill> | null {
    const found = picked.map((record) => this.billOf(shop, record))
    const at = found.findIndex((bill) => bill !== null)
    const bill = found[at]
    if (!bill) return null
    const isOfThese =
      found.every((one) => one?.id === bill.id) &&
      this.#recordsOn(shop.whole, bill.id).length === picked.length
    if (isOfThese) return bill
    const name = this.#desk.nameOf(picked[at]!)
    return refuse(409, 'BILLED', `${name} is on a bill already.`, { invoiceId: bill.id })
  }

  #makings({ whole }: Shop): Records<Making<Asked>> {
    return whole.records<Making<Asked>>('billMaking')
  }

  #billIdOf(record: Saved<Data>): string | null {
    const fields: Record<string, unknown> = { ...record }
    const id = fields[this.#field]
    return typeof id === 'string' ? id : null
  }

  #bind(
    { whole }: Shop,
    bound: readonly { id: string }[],
    invoiceId: string | null,
  ): Saved<Data>[] {
    // That this field of a record holds the id of a bill is what the desk says by naming it.
    const binding = { [this.#field]: invoiceId } as Partial<Data>
    return bound.map(({ id }) => this.#desk.records(whole).change(id, binding))
  }

  #recordsOn(shop: Shop, invoiceId: string): Saved<Data>[] {
    const records = this.#desk.records(shop)
    const making = this.#makings(shop).find(invoiceId)
    if (!making) {
      // The bill is older than what tells this.
      const where = { [this.#field]: invoiceId } as Search<Data>['where']
      return records.list({ where })
    }
    return making.recordIds
      .flatMap((id) => records.find(id) ?? [])
      .filter((record) => this.#billIdOf(record) === invoiceId)
  }

  #redraft(shop: Shop, invoiceId: string, reason: string): void {
    const making = this.#makings(shop).find(invoiceId)
    const [first, ...others] = this.#recordsOn(shop, invoiceId)
    const contents = making && first && this.#write(shop, [first, ...others], making.asked)
    const own = contents && redraft(shop, invoiceId, making, contents)
    if (own) this.#makings(shop).change(invoiceId, own)
    else cancelBill(shop, invoiceId, reason)
  }

  /** Somebody may have written on the bill by hand. */
  #followWriting(shop: Shop, bill: Saved<Bill>): void {
    const { quantityWords } = this.#desk
    if (quantityWords && !this.#hasOwnQuantities(shop, bill)) {
      refuse(422, 'QUANTITY_OF_RECORD', quantityWords)
    }
    this.#freeMissing(shop, bill)
  }

  #hasOwnQuantities(shop: Shop, { id: billId, lines }: Saved<Bill>): boolean {
    const written = this.#makings(shop).find(billId)?.lines ?? []
    return written.every(({ id, part }) => {
      const isOwn = (line: BillLine) => goodsMillis(line) === qtyToMillis(part.quantity)
      const own = lines.find((one) => one.id === id)
      // No other line can stand for one of mere words. Taken off, it leaves its record to another bill.
      if (!part.productId) return !own || isOwn(own)
      const isGoods = (line: BillLine) => line.productId === part.productId
      const line = own && isGoods(own) ? own : lines.find(isGoods)
      return line && isOwn(line)
    })
  }

  /** A record whose lines were taken off the bill still waits for one: nobody would ever be billed for it. */
  #freeMissing(shop: Shop, { id, lines }: Saved<Bill>): void {
    const making = this.#makings(shop).find(id)
    if (!making) return
    const there = new Set(lines.map((line) => line.id))
    const parts = [...making.lines, ...making.charges]
    const records = this.#recordsOn(shop, id)
    const owners = (some: typeof parts) => new Set(some.flatMap(({ part }) => idsIn(part.of)))
    const written = owners(parts)
    const left = owners(parts.filter((part) => there.has(part.id)))
    const missing = records.filter((record) => written.has(record.id) && !left.has(record.id))
    // Where no line is left of any record, they were written anew for all of them.
    if (missing.length < records.length) this.#bind(shop, missing, null)
  }

  #follow(shop: Shop, bill: Saved<Bill>, deed: Deed): void {
    const { issued, cancelled } = this.#desk
    if (deed === 'issued' || deed === 'changed') {
      this.#followWriting(shop, bill)
      if (deed === 'issued') issued?.(shop, bill, this.#recordsOn(shop, bill.id))
    }
    if (deed !== 'cancelled') return
    const records = this.#recordsOn(shop, bill.id)
    // It may be made anew.
    if (this.#makings(shop).find(bill.id)) {
      this.#makings(shop).change(bill.id, { recordIds: idsOf(records) })
    }
    // Also for a desk that wants to hear nothing of it.
    const freed = this.#bind(shop, records, null)
    cancelled?.(shop, bill, freed)
  }

  /** By the lines of a record; where they name none, all of the bill is its own. */
  #takenBackOn(shop: Shop, bill: Saved<Bill>): (recordId: string) => TakenBack {
    const making = this.#makings(shop).find(bill.id)
    const parts = making ? [...making.lines, ...making.charges] : []
    const onBill = new Set(bill.lines.map(({ id }) => id))
    const takenBack = takenBackOf(shop, bill)
    return (recordId) => {
      const own = parts.filter(
        ({ id, part }) => onBill.has(id) && idsIn(part.of).includes(recordId),
      )
      return takenBack(own.length > 0 ? own.map(({ id }) => id) : undefined)
    }
  }

  /** What a credit note took back in full can be billed again; once it takes back less, it is on its bill again. */
  #followNotes(shop: Shop, bill: Saved<Bill>): void {
    const making = this.#makings(shop).find(bill.id)
    const there = this.#recordsOn(shop, bill.id)
    if (this.#desk.cameBack) return this.#desk.cameBack(shop, bill, there)
    // The bill is older than what tells whose its lines are.
    if (!making) return
    const takenBack = this.#takenBackOn(shop, bill)
    const isFree = (id: string) => takenBack(id).isAll
    const { creditedIds = [] } = making
    const again = creditedIds.filter((id) => !isFree(id))
    const free = there.filter(({ id }) => isFree(id) && !takenBack(id).isUsedUp)
    if (again.length + free.length === 0) return
    const stillCredited = creditedIds.filter(isFree)
    this.#makings(shop).change(bill.id, { creditedIds: [...stillCredited, ...idsOf(free)] })
    if (again.length > 0) this.#takeAgain(shop, bill, again, making.asked)
    if (free.length === 0) return
    // Also for a desk that wants to hear nothing of it.
    const freed = this.#bind(shop, free, null)
    this.#desk.cancelled?.(shop, bill, freed)
  }

  #takeAgain(shop: Shop, bill: Saved<Bill>, ids: readonly string[], asked: Asked): void {
    const records = ids.flatMap((id) => this.#desk.records(shop).find(id) ?? [])
    const [first, ...others] = records
    if (!first || records.length < ids.length || records.some((one) => this.billOf(shop, one))) {
      return refuse(
        409,
        'BILLED_ANEW',
        'What this credit note took back was sold or billed again since, so the note stays as it is.',
      )
    }
    // It refuses what was cancelled since.
    this.#write(shop, [first, ...others], asked)
    const bound = this.#bind(shop, records, bill.id)
    this.#desk.remade?.(shop, bill, bound)
    this.#desk.issued?.(shop, bill, bound)
  }

  /** The bill was cancelled only to be made anew: else its records could be billed a second time. */
  #handOver(shop: Shop, from: string, to: string): void {
    const making = this.#makings(shop).find(from)
    if (!making) return
    this.#makings(shop).add({ ...making, ...moved(shop, making, from, to) }, to)
    const bound = this.#bind(
      shop,
      making.recordIds.map((id) => ({ id })),
      to,
    )
    this.#desk.remade?.(shop, bills(shop).get(to), bound)
  }
}
