/*
 * Makes a draft of a licence from its rows of text. The kind of paper is sought in the whole text,
 * while most fields are sought row by row, each by a pattern for its label. What is not found
 * stays undefined until the end, where it is left out of the draft and its field is named in
 * needsReview. A low confidence puts all the fields there, found or not.
 */
import type { LicenceDraft } from '#/settings/business/documents/client'
import { DOCUMENT_CATEGORIES } from '#/settings/business/documents/rules/categories'
import { dayIn, gstinsIn } from './paperFacts'

/** What only one kind of paper says; the first that fits counts. */
const KINDS: readonly (readonly [category: string, words: RegExp])[] = [
  ['FSSAI', /food safety and standards|\bfssai\b/i],
  ['PHARMACIST_REGISTRATION', /pharmacy council/i],
  ['DRUG_LICENSE_20B', /\bform\s*20-?\s?b\b/i],
  ['DRUG_LICENSE_21B', /\bform\s*21-?\s?b\b/i],
  ['DRUG_LICENSE_20', /\bform\s*20\b/i],
  ['DRUG_LICENSE_21', /\bform\s*21\b/i],
  ['DRUG_LICENSE', /drugs? (?:licen[cs]e|and cosmetics|& cosmetics)/i],
  ['UDYAM', /\budyam\b/i],
  ['VEHICLE_PUC', /pollution under control/i],
  ['POLLUTION_NOC', /pollution control (?:board|committee)/i],
  ['VEHICLE_FITNESS', /certificate of fitness|fitness certificate/i],
  ['VEHICLE_NATIONAL_PERMIT', /national permit/i],
  ['VEHICLE_PERMIT', /goods.{0,12}permit/i],
  ['VEHICLE_INSURANCE', /(?:motor|vehicle).{0,40}(?:insurance|policy)/i],
  ['VEHICLE_RC', /\bchassis\b/i],
  ['INSURANCE', /\binsurance\b|\bpolicy (?:no|number|schedule)\b/i],
  ['WEIGHTS_MEASURES', /legal metrology|weights? (?:and|&) measures?/i],
  ['FIRE_NOC', /fire (?:safety|service|prevention|brigade|noc)/i],
  ['SHOP_ESTABLISHMENT', /shops? (?:and|&) (?:commercial )?establishments?/i],
  ['BIS_REGISTRATION', /bureau of indian standards|hallmark/i],
  ['LEASE_AGREEMENT', /lease (?:deed|agreement)|rent agreement|leave and licen[cs]e/i],
  ['GST_REGISTRATION', /goods and services tax|\bgst reg-?\s?0?6\b/i],
  ['PAN', /permanent account number|income tax department/i],
  ['TRADE_LICENSE', /trade licen[cs]e/i],
]

/**
 * The lookahead wants a digit with nothing but letters, slashes and hyphens before it:
 * "Certificate No. LM/88213" gives LM/88213, while "Registration No: pending" gives nothing.
 */
const NUMBER =
  /\b(?:licen[cs]e|registration|certificate|policy|permit|udyam\b.{0,14}|enrolment|reg)\.?\s*(?:number|no)\b\.?\s*[:.–-]*\s*((?=[A-Z/-]*\d)[A-Z0-9][A-Z0-9/.-]{3,39})/i
const UDYAM = /\bUDYAM-[A-Z]{2}-\d{2}-\d{7}\b/i
/**
 * A colon or dash must follow the label, so that a sentence which merely mentions the licensee is
 * not taken for a name.
 */
const HOLDER =
  /\b(?:name (?:and address )?of (?:the )?(?:licen[cs]ee|holder|business|establishment|enterprise|shop|owner|proprietor|insured|firm)|legal name|issued to|licen[cs]ee|insured name)\s*[:–-]+\s*(.{3,160})/i
const AUTHORITY =
  /\b(?:issued by|(?:issuing|licen[cs]ing|registering) authority)\s*[:–-]+\s*(.{3,120})/i
const BEGINS =
  /\b(?:date of (?:issue|registration|grant)|issued? (?:on|date)|valid from|with effect from|valid(?:ity)? from)\b(.*)/i
/**
 * The last way is for a row with both days: in "Valid from 15.12.2025 to 14.12.2026" it swallows
 * the first, and only what follows "to" is left to be read.
 */
const ENDS =
  /\b(?:valid(?:ity)? (?:up ?to|till|until)|up ?to|till|until|expir(?:y|es)(?: date| on)?|date of expiry|valid from .{6,20}\bto)\b(.*)/i

/**
 * Null, undefined and an empty string all send the search on to the next row, so a label without a
 * usable answer does not hide a later one that has it.
 */
function firstIn<Found>(
  rows: readonly string[],
  read: (row: string) => Found | null | undefined,
): Found | undefined {
  for (const row of rows) {
    const found = read(row)
    if (found) return found
  }
  return undefined
}

/**
 * Text of nothing but blanks becomes undefined, and so counts as missing.
 */
const tidy = (text: string | undefined): string | undefined =>
  text?.replace(/\s+/g, ' ').trim() || undefined

/** A form often has its answers below its questions. */
const dayAfter =
  (label: RegExp, rows: readonly string[]) =>
  (row: string): string | null => {
    const rest = label.exec(row)?.[1]
    // Only undefined means that the label is not in this row. An empty rest is a label whose
    // answer stands below, as with "Date of registration" above "01/07/2017".
    if (rest === undefined) return null
    // A day that was misread is none, and the next row's is another one.
    return /\d/.test(rest) ? dayIn(rest) : dayIn(rows[rows.indexOf(row) + 1] ?? '')
  }

/** A misread letter in a number is not seen by looking at it once. */
const SURE = 80

/** What a licence says about itself, by the rows of text on it. */
export function readLicence(rows: readonly string[], confidence: number): LicenceDraft {
  const text = rows.join('\n')
  // The order of KINDS decides: "Form 20-B" fits the pattern for form 20 as well, since the hyphen
  // ends the word, so the one with the B has to be tried before it.
  const category = KINDS.find(([, words]) => words.test(text))?.[0]
  // These numbers are known by their shape and need no label, so they go before whatever NUMBER
  // finds.
  const own = category === 'GST_REGISTRATION' ? gstinsIn(text)[0] : UDYAM.exec(text)?.[0]
  const read = {
    documentNumber: own ?? firstIn(rows, (row) => NUMBER.exec(row)?.[1]),
    holderName: tidy(firstIn(rows, (row) => HOLDER.exec(row)?.[1])),
    issuingAuthority: tidy(firstIn(rows, (row) => AUTHORITY.exec(row)?.[1])),
    issuedOn: firstIn(rows, dayAfter(BEGINS, rows)),
    expiresOn: firstIn(rows, dayAfter(ENDS, rows)),
  }
  const isSure = confidence >= SURE
  const label = DOCUMENT_CATEGORIES.find(({ id }) => id === category)?.label
  // Category and name are never put up for review, even where no kind fitted; they are just absent
  // then.
  return {
    ...Object.fromEntries(Object.entries(read).filter(([, value]) => value !== undefined)),
    ...(category && { category }),
    ...(label && { name: label }),
    needsReview: Object.entries(read).flatMap(([field, value]) =>
      value === undefined || !isSure ? [field] : [],
    ),
  }
}
