import { dayPlus } from '#/billing/lawDays'
import type { Shop } from '../../frame/shop'
import { fromJson } from '../../frame/trusted'
import { monthOf } from '../figures/periods'
import { BILL, type Heads, PAYMENT } from './heads'
import type { Asked, Days, GroupBy } from './voucher'

const monthIn = ({ day }: Heads): string => `substr(${day}, 1, 7)`

/** An expression over a document, for the old or the new one of a change. */
const of = (row: 'OLD' | 'NEW', sql: string): string => sql.replaceAll('(data,', `(${row}.data,`)

/** What is still owed on a bill changes with each payment, and its sums hold none of that. */
const NOT_SUMMED = ['balanceDuePaise', 'dueDay', 'contactId', 'invoiceNumber']

function triggersOf(heads: Heads): string {
  const { kind, counts, day, fields } = heads
  const summed = Object.entries(fields).flatMap(([name, sql]) =>
    NOT_SUMMED.includes(name) ? [] : sql,
  )
  // With other items in it, a bill may come to the same.
  const lines = "json_extract(data, '$.lines')"
  const contents = `json_array(${[counts, day, ...summed, lines].join(', ')})`
  const forget = (...rows: ('OLD' | 'NEW')[]) =>
    `BEGIN
       DELETE FROM book_months WHERE business_id = ${rows[0]}.business_id AND kind = '${kind}'
         AND month IN (${rows.map((row) => of(row, monthIn(heads))).join(', ')});
     END;`
  const trigger = (when: string) =>
    `CREATE TEMP TRIGGER IF NOT EXISTS book_${kind}_${when} ON main.records`
  return `
    ${trigger('came AFTER INSERT')} WHEN NEW.kind = '${kind}' ${forget('NEW')}
    ${trigger('went AFTER DELETE')} WHEN OLD.kind = '${kind}' ${forget('OLD')}
    ${trigger('changed AFTER UPDATE')}
      WHEN OLD.kind = '${kind}' AND ${of('OLD', contents)} <> ${of('NEW', contents)}
      ${forget('OLD', 'NEW')}`
}

/**
 * Home, ledgers and returns add up all years, of which only the last days change. So what the bills and the payments
 * of a month come to is kept while the server runs. The database itself forgets it with the first change of one of
 * them: no way to change a document can leave an old sum behind.
 */
export const MONTH_TABLES = `
  CREATE TEMP TABLE IF NOT EXISTS book_months (
    business_id TEXT NOT NULL,
    kind TEXT NOT NULL,
    month TEXT NOT NULL,
    question TEXT NOT NULL,
    rows TEXT NOT NULL,
    PRIMARY KEY (business_id, kind, month, question)
  ) STRICT, WITHOUT ROWID;
  ${[BILL, PAYMENT].map(triggersOf).join('\n')}
`

/** The days between the first and the last document; none where there are no documents. */
function daysWith(shop: Shop, { kind, counts, day }: Heads): Days | null {
  const end = (which: 'min' | 'max') =>
    `(SELECT ${which}(${day}) FROM records
      WHERE business_id = :business AND kind = '${kind}' AND ${counts})`
  const row = shop.row<{ from: string | null; to: string | null }>(
    `SELECT ${end('min')} AS "from", ${end('max')} AS "to"`,
  )
  return row?.from && row.to ? { from: row.from, to: row.to } : null
}

interface Question<Row> {
  heads: Heads
  /** Tells one question about such documents from the others. */
  name: string
  read: (asked: Asked, by: GroupBy) => Row[]
}

/** Answers a question about all documents of some days, month by month, with what is kept of whole months. */
export function inMonths<Row extends object>(
  shop: Shop,
  asked: Asked,
  by: GroupBy,
  { heads, name, read }: Question<Row>,
): Row[] {
  // Whoever sees only their own has other sums, and so has each day and each party.
  if (!shop.isAll || asked.contactId || by === 'day' || by === 'contact') return read(asked, by)
  const there = daysWith(shop, heads)
  if (!there) return []

  const key = { kind: heads.kind, question: name }
  const kept = new Map(
    shop
      .rows<{ month: string; rows: string }>(
        `SELECT month, rows FROM book_months
         WHERE business_id = :business AND kind = :kind AND question = :question`,
        key,
      )
      .map(({ month, rows }) => [month, rows]),
  )
  const ofMonth = (days: Days): Row[] => {
    const month = days.from.slice(0, 7)
    const known = kept.get(month)
    if (known) return fromJson<Row[]>(known)
    const rows = read({ ...asked, ...days }, 'month')
    shop.run(`INSERT INTO book_months VALUES (:business, :kind, :month, :question, :rows)`, {
      ...key,
      month,
      rows: JSON.stringify(rows),
    })
    return rows
  }

  const found: Row[] = []
  const last = there.to < asked.to ? there.to : asked.to
  let from = there.from > asked.from ? there.from : asked.from
  while (from <= last) {
    const month = monthOf(from)
    if (asked.from <= month.from && month.to <= asked.to) {
      const rows = ofMonth(month)
      found.push(...(by === 'all' ? rows.map((row) => ({ ...row, group: '' })) : rows))
    } else {
      const to = month.to < asked.to ? month.to : asked.to
      found.push(...read({ ...asked, from, to }, by))
    }
    from = dayPlus(month.to, 1)
  }
  return found
}
