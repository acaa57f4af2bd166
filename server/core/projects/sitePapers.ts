/*
 * Prints the papers of a site as PDF: the measurement sheet, the wage sheet and the retention
 * release note. Each exported function reads its record, shapes it into a title, some lines of
 * text and tables, and hands these to sitePaper. That builds one HTML page with the shop's head on
 * top and passes it to pdfOf. Texts are escaped while the page is built, so the functions above it
 * must pass plain text and no HTML.
 */
import { dayDigits } from '#/billing/dayDigits'
import { indiaDay } from '#/billing/indiaDay'
import { formatPaise } from '#/billing/units'
import { markLetter } from '#/desks/projects/rules/wages'
import { escapeHtml } from '#/sell/issued/render/escapeHtml'
import type { Shop } from '../../frame/shop'
import { shopHead } from '../business/shopHead'
import { pdfOf } from '../papers/pdfOf'
import { payments } from '../payments/payments'
import { projects } from './projects'
import { labelOf, raBillsOf } from './raBills'
import { releases } from './releases'
import { sentSheet, sheetOf } from './sheets'
import { clientOf } from './sentProject'
import { sentWageSheet, wageSheets } from './wageSheets'

/**
 * The classes n, sum and sign are set by tableHtml and sitePaper, so a new name here needs a
 * change there. Rows are not split over two pages, and long words wrap except in figure cells,
 * which stay on one line.
 */
const STYLE = `@page { size: A4; margin: 12mm } body { font: 12px sans-serif; color: #111 }
p, td:not(.n) { overflow-wrap: anywhere } tr { break-inside: avoid }
h1 { font-size: 1.5em; margin: 10px 0 } p { margin: 2px 0 }
table { border-collapse: collapse; width: 100%; margin-top: 10px }
td, th { border: 1px solid #bbb; padding: 4px 6px; text-align: left; vertical-align: top }
.n { text-align: right; white-space: nowrap } .sum td { font-weight: bold }
.sign { margin-top: 40px; text-align: right } .sign img { height: 60px }`

/**
 * Cells are matched to their heading by position alone. A column added to the head must also be
 * added to the rows and to the sum.
 */
interface Table {
  head: readonly string[]
  /** Of figures, from this column on. */
  figuresFrom: number
  /**
   * Plain texts, already formatted: amounts and quantities arrive here as they are to be read.
   */
  rows: readonly (readonly string[])[]
  sum?: readonly string[]
}

interface SitePaper {
  title: string
  /**
   * Empty values are dropped at printing, so a caller can write `notes` or `reason && text`
   * without testing first.
   */
  about: readonly (string | null | false | undefined)[]
  tables: readonly Table[]
  /** Who signed, with a picture where there is one. */
  sign?: { words: string; image?: string | null }
}

function tableHtml({ head, figuresFrom, rows, sum }: Table): string {
  // The cells are escaped, but `look` goes into the tag as it is, so it must be fixed text from
  // this code. A cell is a figure from its position on: with figuresFrom 3 the first three columns
  // are text and the fourth is the first one set to the right.
  const row = (tag: 'td' | 'th', cells: readonly string[], look = '') =>
    `<tr${look}>${cells
      .map(
        (cell, at) =>
          `<${tag}${at >= figuresFrom ? ' class="n"' : ''}>${escapeHtml(cell)}</${tag}>`,
      )
      .join('')}</tr>`
  return `<table><thead>${row('th', head)}</thead>${rows.map((cells) => row('td', cells)).join('')}${
    sum ? row('td', sum, ' class="sum"') : ''
  }</table>`
}

/** A paper of a site: the shop, what it is about, and its tables. */
function sitePaper(shop: Shop, { title, about, tables, sign }: SitePaper): Response {
  const head = shopHead(shop)
  // Used for the shop's own lines and for those about the paper. An empty text gives no paragraph,
  // so no gap is left.
  const lines = (texts: SitePaper['about']) =>
    texts.flatMap((text) => (text ? `<p>${escapeHtml(text)}</p>` : [])).join('')
  // The picture was checked to be one when it came.
  const image = sign?.image ? `<img src="${escapeHtml(sign.image)}" alt="">` : ''
  // STYLE goes in unescaped, because escaping would spoil the CSS. Without `sign` the whole block
  // for the signature is left out.
  return pdfOf(
    shop,
    `<!doctype html><html><head><meta charset="utf-8"><title>${escapeHtml(title)}</title>
<style>${STYLE}</style></head><body><b>${escapeHtml(head.name)}</b>
${lines(head.lines)}<h1>${escapeHtml(title)}</h1>${lines(about)}
${tables.map(tableHtml).join('')}
${sign ? `<div class="sign">${image}<p>${escapeHtml(sign.words)}</p></div>` : ''}</body></html>`,
  )
}

/**
 * The heading lines that the three papers share. The client and the address are joined only where
 * they are filled, so no loose comma is left, and without a work order the last line is empty and
 * is dropped by sitePaper.
 */
const siteOf = (shop: Shop, projectId: string): string[] => {
  const project = projects(shop).get(projectId)
  const { code, name, siteAddress, workOrderNo } = project
  return [
    `${code} · ${name}`,
    [clientOf(shop, project), siteAddress].filter(Boolean).join(', '),
    workOrderNo ? `Work order ${workOrderNo}` : '',
  ]
}

export function measurementFile(shop: Shop, id: string): Response {
  // Both forms are needed: the sent one has the row numbers and the abstract, the stored one has
  // the project and the signature picture. sheetOf comes first, as it also checks that the asker
  // can get the project.
  const own = sheetOf(shop, id)
  const sheet = sentSheet(own)
  const { number, measuredOn, notes, rows, abstract, cancelReason, signedByName } = sheet
  // A sheet of any status can be printed. An unsigned one shows just "Client engineer" where the
  // signature goes, and a cancelled one gives its reason.
  return sitePaper(shop, {
    title: `Measurement sheet ${number}`,
    about: [
      ...siteOf(shop, own.projectId),
      `Measured on ${dayDigits(measuredOn)}`,
      notes,
      cancelReason && `Cancelled: ${cancelReason}`,
    ],
    tables: [
      {
        head: ['No.', 'Work', 'Particulars', 'Nos', 'Length', 'Breadth', 'Height', 'Quantity'],
        figuresFrom: 3,
        rows: rows.map((row) => [
          String(row.rowNo),
          `${row.lineNo}. ${row.description}`,
          row.particulars,
          ...[row.nos, row.length, row.breadth, row.height].map((one) => one ?? ''),
          `${row.qty} ${row.unit}`,
        ]),
      },
      {
        head: ['Abstract', 'Quantity'],
        figuresFrom: 1,
        rows: abstract.map(({ lineNo, description, qty, unit }) => [
          `${lineNo}. ${description}`,
          `${qty} ${unit}`,
        ]),
      },
    ],
    sign: {
      words: signedByName
        ? `Measured and accepted by ${[signedByName, sheet.signedByRole].filter(Boolean).join(', ')}${sheet.signedOn ? ` on ${dayDigits(sheet.signedOn)}` : ''}`
        : 'Client engineer',
      image: own.signatureImage,
    },
  })
}

export function wageSheetFile(shop: Shop, id: string): Response {
  // This call also checks the project, before the sheet is read again for its projectId, which the
  // sent form lacks.
  const sheet = sentWageSheet(shop, id)
  const { projectId } = wageSheets(shop).get(id)
  // The pay day comes from the sent form, which leaves it null unless the sheet counts as paid. So
  // a sheet whose expense was voided prints no "Paid on".
  const { number, weekFrom, weekTo, paidOn, cancelReason, days, grid, lines } = sheet
  // A day's heading is cut down to the day of the month: 2024-05-06 becomes 06. Marks are looked
  // up in the grid under worker and day, and a day without an entry counts as 0. Overtime turns
  // into hours with two places: 100 minutes / 0.6 is 166.67, rounded to 167, and so 1.67. The last
  // column stays empty for the worker to sign in.
  return sitePaper(shop, {
    title: `Wage sheet ${number}`,
    about: [
      ...siteOf(shop, projectId),
      `${dayDigits(weekFrom)} to ${dayDigits(weekTo)}`,
      paidOn && `Paid on ${dayDigits(paidOn)}`,
      cancelReason && `Cancelled: ${cancelReason}`,
    ],
    tables: [
      {
        head: [
          'Worker',
          ...days.map((day) => day.slice(8)),
          'Overtime (h)',
          'Earned',
          'Advance',
          'Net',
          'Signature',
        ],
        figuresFrom: 1,
        rows: lines.map((line) => [
          line.workerName,
          ...days.map((day) => markLetter(grid[`${line.workerId}|${day}`] ?? 0)),
          line.otMinutes > 0 ? String(Math.round(line.otMinutes / 0.6) / 100) : '',
          formatPaise(line.earnedPaise),
          line.deductionPaise > 0 ? formatPaise(line.deductionPaise) : '',
          formatPaise(line.netPaise),
          '',
        ]),
        sum: [
          'Total',
          ...days.map(() => ''),
          '',
          formatPaise(sheet.earnedPaise),
          sheet.deductionPaise > 0 ? formatPaise(sheet.deductionPaise) : '',
          formatPaise(sheet.netPaise),
          '',
        ],
      },
    ],
  })
}

export function releaseFile(shop: Shop, id: string): Response {
  const { projectId, number, paymentId } = releases(shop).get(id)
  // Done before the payment is read, since that read goes through shop.whole and not through the
  // asker's own shop. If the asker cannot get the project, it ends here.
  const about = siteOf(shop, projectId)
  const { receivedAt, amountPaise, allocations, instrumentNo } = payments(shop.whole).get(paymentId)
  // Leads from an invoice to the label of its RA bill. Where a part of the payment went to an
  // invoice not found here, the label stays empty.
  const labels = new Map(raBillsOf(shop, projectId).map((ra) => [ra.invoiceId, labelOf(ra)]))
  // The amounts are those of the payment and its allocations, not of the release record, and the
  // last row shows the payment's own amount. The moment of receipt is turned into a day in India
  // before it is printed.
  return sitePaper(shop, {
    title: `Retention release note ${number}`,
    about: [
      ...about,
      `Received on ${dayDigits(indiaDay(receivedAt))}`,
      instrumentNo && `UTR / cheque no. ${instrumentNo}`,
      'GST was charged on the whole bill: none is charged again.',
    ],
    tables: [
      {
        head: ['RA bill', 'Bill no.', 'Retention released'],
        figuresFrom: 2,
        rows: allocations.map((part) => [
          labels.get(part.invoiceId) ?? '',
          part.invoice.invoiceNumber ?? '',
          formatPaise(part.amountPaise),
        ]),
        sum: ['Total', '', formatPaise(amountPaise)],
      },
    ],
  })
}
