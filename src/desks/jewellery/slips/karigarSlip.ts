/*
 * Writes the slip for one karigar job as a complete HTML page. It goes from the job's facts to the
 * metal issued, the ornaments received and the account, and ends with two places to sign. Each
 * table is made of Cell objects that pass through tableHtml and rowHtml, where the text is
 * escaped. The lines are listed from the job, while the account prints the job's own totals and
 * adds nothing up from those lines.
 */
import { escapeHtml } from '#/sell/issued/render/escapeHtml'
import type { KarigarJob } from '#/desks/jewellery/karigar/client'
import { labourText } from '#/desks/jewellery/karigar/rules/labourText'

/** All words of the slip, translated already. */
export type SlipWords = Readonly<
  Record<
    | 'title'
    | 'karigar'
    | 'job'
    | 'metalLine'
    | 'due'
    | 'issued'
    | 'received'
    | 'back'
    | 'pieces'
    | 'gramsShort'
    | 'fine'
    | 'withKarigar'
    | 'wastage'
    | 'allowed'
    | 'over'
    | 'labour'
    | 'paid'
    | 'left'
    | 'signGiven'
    | 'signTaken',
    string
  >
>

const CELL = 'padding:4px 6px;border-bottom:1px solid #ddd'

/**
 * One table cell before it is markup. The text is raw, and a number such as a count of pieces may
 * be given as it is.
 */
interface Cell {
  text: string | number
  isRight?: boolean
}

/**
 * Keeps the tables below readable, as most values stand on the right and labels are given as plain
 * objects.
 */
const right = (text: string | number): Cell => ({ text, isRight: true })

/**
 * The one place where table text is escaped, so a name like "Babu <Soni>" can be passed on
 * unchanged. An escaped text given here would be escaped twice.
 */
const rowHtml = (cells: readonly Cell[]): string =>
  `<tr>${cells
    .map(
      ({ text, isRight = false }) =>
        `<td style="${CELL}${isRight ? ';text-align:right' : ''}">${escapeHtml(String(text))}</td>`,
    )
    .join('')}</tr>`

/**
 * Rows may differ in length, and no rows gives an empty table.
 */
const tableHtml = (rows: readonly (readonly Cell[])[]): string =>
  `<table style="width:100%;border-collapse:collapse">${rows.map(rowHtml).join('')}</table>`

const headingHtml = (text: string): string =>
  `<h2 style="font-size:15px;border-bottom:2px solid #333">${escapeHtml(text)}</h2>`

const signatureHtml = (text: string): string =>
  `<div style="flex:1;border-top:1px solid #333;padding-top:4px">${escapeHtml(text)}</div>`

/** What both sign: the metal that was given, what came back, and the account of one job. */
export function karigarSlipHtml(
  shop: string,
  job: KarigarJob,
  words: SlipWords,
  money: (paise: number) => string,
): string {
  const { number, karigarName, title, metal, purity, dueOn, totals } = job
  // Weights arrive as text and are printed digit for digit; no rounding or arithmetic is done on
  // them here.
  const grams = (text: string) => right(`${text} ${words.gramsShort}`)
  const fine = (text: string) => right(`${text} ${words.gramsShort} ${words.fine}`)
  // Puts the gross and the fine weight in one cell: "10.000" and "9.160" become "10.000 g (fine
  // 9.160)".
  const both = (all: string, pure: string) => `${all} ${words.gramsShort} (${words.fine} ${pure})`
  // Struck out lines are dropped from both lists before printing. The totals are not touched by
  // this, so they must already leave those lines out for the account to agree with the tables
  // above it.
  const issues = job.issues.filter(({ voided }) => !voided)
  const receipts = job.receipts.filter(({ voided }) => !voided)
  // The due row appears only when the job has a date, and the paid and left rows only when
  // something was paid. The headings for issued and received metal stay even when their lists are
  // empty, so the paper shows that there was nothing to list.
  return [
    `<!doctype html><html><head><meta charset="utf-8"><title>${escapeHtml(number)}</title></head>`,
    '<body style="max-width:680px;margin:0 auto;padding:32px;font:14px/1.5 Arial,sans-serif">',
    `<h1 style="font-size:22px">${escapeHtml(shop)}</h1>`,
    `<p>${escapeHtml(`${words.title} ${number}`)}</p>`,
    tableHtml([
      [{ text: words.karigar }, right(karigarName)],
      [{ text: words.job }, right(title)],
      [{ text: words.metalLine }, right(`${metal} ${purity}`)],
      ...(dueOn ? [[{ text: words.due }, right(dueOn)]] : []),
    ]),
    headingHtml(words.issued),
    tableHtml(
      issues.map((line) => [
        { text: line.issuedOn },
        { text: line.purity },
        grams(line.weightGrams),
        grams(line.fineGrams),
      ]),
    ),
    headingHtml(words.received),
    tableHtml(
      receipts.map((line) => [
        { text: line.receivedOn },
        { text: line.description ?? '' },
        right(line.pieces),
        grams(line.netGrams),
        grams(line.scrapGrams),
      ]),
    ),
    headingHtml(words.back),
    tableHtml([
      [{ text: words.issued }, right(both(totals.issuedGrams, totals.issuedFineGrams))],
      [
        { text: words.received },
        right(
          `${both(totals.receivedNetGrams, totals.receivedFineGrams)} - ${totals.pieces} ${words.pieces}`,
        ),
      ],
      [{ text: words.withKarigar }, fine(totals.withKarigarFineGrams)],
      [{ text: words.wastage }, fine(totals.wastageFineGrams)],
      [{ text: words.allowed }, fine(totals.allowedFineGrams)],
      [{ text: words.over }, fine(totals.overAllowanceFineGrams)],
      [{ text: words.labour }, right(labourText(totals, money))],
      ...(totals.paidPaise > 0
        ? [
            [{ text: words.paid }, right(money(totals.paidPaise))],
            [{ text: words.left }, right(money(totals.duePaise))],
          ]
        : []),
    ]),
    '<div style="display:flex;gap:40px;margin-top:60px">',
    signatureHtml(words.signGiven),
    signatureHtml(words.signTaken),
    '</div></body></html>',
  ].join('')
}
