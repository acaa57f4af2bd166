/*
 * Builds the printable page that certifies the fees received in a period. feeCertificateHtml sets
 * up the page and the facts about the student, and paymentsHtml adds the table of payments or a
 * sentence that there were none. Values and words pass through safe once, at the point where they
 * enter the markup; the finished rows are then joined in as they are. Optional lines depend on
 * isSaid, so an absent value leaves no empty label behind.
 */
import { escapeHtml } from '#/sell/issued/render/escapeHtml'

/** All as it is to be printed: days and amounts are texts already. */
export interface FeeCertificate {
  shop: string
  shopAddress?: string | null | undefined
  student: string
  payer?: string | null | undefined
  classBatch?: string | null | undefined
  period: string
  payments: readonly {
    date: string
    amount: string
    mode: string
    bill?: string | null | undefined
  }[]
  /**
   * Printed as given: nothing here adds up the payments, so the caller has to keep the two in
   * step.
   */
  totalPaid: string
  stillOwed?: string | null | undefined
  madeOn: string
}

export const FEE_CERTIFICATE_WORDS = {
  title: 'Fee paid certificate',
  student: 'Student',
  payer: 'Paid by',
  classBatch: 'Class / batch',
  period: 'Period',
  date: 'Date',
  mode: 'Mode',
  bill: 'Bill',
  amount: 'Amount',
  totalPaid: 'Total fee paid',
  stillOwed: 'Still to pay on issued bills',
  statement: 'This is to certify that the fee shown below was received.',
  madeOn: 'Made on',
  signature: 'Authorised signatory',
  noPayments: 'No payment was received in this period.',
}

/**
 * Derived from the English words above, so a key added there must also be supplied by whoever
 * builds a set of words in another language.
 */
export type FeeCertificateWords = typeof FEE_CERTIFICATE_WORDS

type Text = string | null | undefined

const safe = (text: Text): string => escapeHtml(text ?? '')
/**
 * Text of nothing but spaces counts as unsaid. As a type guard it also lets the value be used as a
 * string afterwards.
 */
const isSaid = (text: Text): text is string => typeof text === 'string' && text.trim() !== ''

function paymentsHtml({ payments, totalPaid }: FeeCertificate, words: FeeCertificateWords): string {
  // Without payments the table is left out as a whole, and the total paid with it.
  if (payments.length === 0) return `<p>${safe(words.noPayments)}</p>`
  const rows = payments.map(
    ({ date, bill, mode, amount }) =>
      `<tr><td>${safe(date)}</td><td>${safe(bill)}</td><td>${safe(mode)}</td><td class="sum">${safe(amount)}</td></tr>`,
  )
  // The label of the total spans date, bill and mode, so the sum stands in the amount column. A
  // payment without a bill keeps an empty cell, which holds the columns in place.
  return `<table class="paid"><thead><tr><th>${safe(words.date)}</th><th>${safe(words.bill)}</th><th>${safe(words.mode)}</th><th class="sum">${safe(words.amount)}</th></tr></thead>
<tbody>${rows.join('')}</tbody>
<tfoot><tr><td colspan="3">${safe(words.totalPaid)}</td><td class="sum">${safe(totalPaid)}</td></tr></tfoot></table>`
}

/** What parents hand in for their tax return: the fees that a class received in a period. */
export function feeCertificateHtml(
  certificate: FeeCertificate,
  words: FeeCertificateWords = FEE_CERTIFICATE_WORDS,
): string {
  const { shop, shopAddress, student, payer, classBatch, period, stillOwed, madeOn } = certificate
  // Pairs of label and value in printed order. An unsaid value maps to an empty list, which
  // flatMap drops: a payer of two spaces gives no row.
  const facts = (
    [
      [words.student, student],
      [words.payer, payer],
      [words.classBatch, classBatch],
      [words.period, period],
    ] as const
  ).flatMap(([label, value]) =>
    isSaid(value) ? `<tr><th>${safe(label)}</th><td>${safe(value)}</td></tr>` : [],
  )
  return `<!doctype html>
<html><head><meta charset="utf-8"><title>${safe(words.title)}</title>
<style>
body { max-width: 720px; margin: 0 auto; padding: 28px; box-sizing: border-box; font: 14px Arial, Helvetica, sans-serif; color: #111; overflow-wrap: anywhere }
h1 { margin: 0; font-size: 22px }
h2 { text-align: center; font-size: 18px; margin: 24px 0 12px }
.quiet { color: #666; font-size: 12px }
table { width: 100%; border-collapse: collapse }
.facts th { width: 33%; text-align: left; font-weight: 400; color: #666; padding: 3px 0 }
.paid { margin-top: 16px; overflow-wrap: normal }
.paid tr, .sign { break-inside: avoid }
.paid th, .paid td { border: 1px solid #999; padding: 6px 8px; text-align: left }
/* Left to itself the foot of a table stands on each of its pages, as if it were that page's sum. */
.paid tfoot { display: table-row-group; font-weight: 700 }
.paid .sum { text-align: right }
.sign { display: flex; justify-content: flex-end; margin-top: 72px }
.sign div { min-width: 180px; border-top: 1px solid #111; padding-top: 6px; text-align: center }
</style></head><body>
<h1>${safe(shop)}</h1>
${isSaid(shopAddress) ? `<div class="quiet">${safe(shopAddress)}</div>` : ''}
<h2>${safe(words.title)}</h2>
<p>${safe(words.statement)}</p>
<table class="facts">${facts.join('')}</table>
${paymentsHtml(certificate, words)}
${isSaid(stillOwed) ? `<p>${safe(words.stillOwed)}: <b>${safe(stillOwed)}</b></p>` : ''}
<p class="quiet">${safe(words.madeOn)}: ${safe(madeOn)}</p>
<div class="sign"><div>${safe(words.signature)}</div></div>
</body></html>`
}
