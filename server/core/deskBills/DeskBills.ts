import type { Records, Saved, Search } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { type Bill, bills, draftOf } from '../bills/bills'
import { cancelBill } from '../bills/cancel'
import { type Deed, followBills } from '../bills/followers'
import { addOrigin } from '../bills/madeHere'
import { billInputOf, type Contents, idsIn } from './contents'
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
  /** A draft keeps the day that it was made with. Others have the day on which they are issued. */
  keepsDate?: boolean
  /** The bill comes to what was paid or told before, to the paisa: it is not rounded. */
  isExact?: boolean
  /** Why nobody writes on a bill by hand, a draft or an issued one, where that would belie the records. */
  lockedWords?: string
  /** What follows for the desk, such as a payment that it took before (`payFrom`). Advances have `keepForBills`. */
  issued?: Hook<Data>
  /** Undoes what `issued` has done. The bill may have been a mere draft; its records are free already. */
  cancelled?: Hook<Data>
  /** The bill was cancelled only to be made anew: does again what `cancelled` has undone. */
  remade?: Hook<Data>
}

const idsOf = (records: readonly { id: string }[]): string[] => records.map(({ id }) => id)

/** By the id of the bill. */
interface Making<Asked> extends Own {
  recordIds: string[]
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
      isExact: desk.isExact,
      lockedWords: desk.lockedWords,
      written: ({ whole }, draft) => this.#freeMissing(whole, draft),
      madeAnew: ({ whole }, id, draft) => this.#handOver(whole, id, draft.id),
    })
    followBills(({ whole }, bill, deed) => {
      if (bill.origin === desk.origin) this.#follow(whole, bill, deed)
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

  /** What was said when the bill was asked for; nothing of another desk's. */
  askedFor({ whole }: Shop, bill: Pick<Saved<Bill>, 'id' | 'origin'>): Asked | undefined {
    return bill.origin === this.#desk.origin ? this.#makings(whole).find(bill.id)?.asked : undefined
  }

  /** The records that a bill was made of; none for a bill of another desk. */
  recordsOn({ whole }: Shop, bill: Saved<Bill>): Saved<Data>[] {
    return bill.origin === this.#desk.origin ? this.#recordsOn(whole, bill.id) : []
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
    const { customerOf, write } = this.#desk
    if (customerOf && new Set(records.map(customerOf)).size > 1) {
      refuse(409, 'TWO_CUSTOMERS', 'A bill is for one customer. Pick what one of them has to pay.')
    }
    return write(shop, records, asked)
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
      this.#freeMissing(shop, bill)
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
