export type RefillStatus = 'OPEN' | 'REMINDED' | 'DONE'

/** In which a customer can be written to. */
export const REFILL_LANGS = ['en', 'hi', 'gu'] as const
export type RefillLang = (typeof REFILL_LANGS)[number]

/** A sold medicine that the customer should need again. */
export interface RefillLine {
  /** Of the bill's line. */
  lineId: string
  contactId: string
  customerName: string
  phone?: string | null
  item: string
  dueOn: string
  invoiceNumber?: string | null
  lang?: string | null
  status?: RefillStatus | null
}

/** One customer, with all medicines that run out. */
export interface RefillGroup {
  contactId: string
  name: string
  phone: string | null
  lang: string | null
  /** What runs out first stands first. */
  lines: readonly RefillLine[]
  /** Those that are not done. */
  open: readonly RefillLine[]
  status: RefillStatus
  firstDue: string
}

export const refillLangOf = <Fallback>(
  code: string | null | undefined,
  fallback: Fallback,
): RefillLang | Fallback => REFILL_LANGS.find((lang) => lang === code) ?? fallback

const byText = (a: string, b: string): number => (a < b ? -1 : a > b ? 1 : 0)

function groupOf(first: RefillLine, all: readonly RefillLine[]): RefillGroup {
  const lines = [...all].sort((a, b) => byText(a.dueOn, b.dueOn))
  const open = lines.filter(({ status }) => status !== 'DONE')
  const isReminded = open.every(({ status }) => status === 'REMINDED')
  return {
    contactId: first.contactId,
    name: first.customerName,
    phone: first.phone ?? null,
    lines,
    open,
    lang: lines.find(({ lang }) => lang)?.lang ?? null,
    status: open.length === 0 ? 'DONE' : isReminded ? 'REMINDED' : 'OPEN',
    firstDue: lines[0]?.dueOn ?? first.dueOn,
  }
}

/** One card for each customer, whoever runs out first on top. */
export function groupRefills(lines: readonly RefillLine[]): RefillGroup[] {
  const byCustomer = new Map<string, RefillLine[]>()
  for (const line of lines) {
    byCustomer.set(line.contactId, [...(byCustomer.get(line.contactId) ?? []), line])
  }
  return [...byCustomer.values()]
    .flatMap((all) => (all[0] ? groupOf(all[0], all) : []))
    .sort((a, b) => byText(a.firstDue, b.firstDue) || a.name.localeCompare(b.name))
}

/** Customers read these: each has the language that was chosen for them, whatever the shop's own is. */
const WORDS: Readonly<Record<RefillLang, { and: string; message: string }>> = {
  en: {
    and: ' and ',
    message: 'Namaste {0}, your {1} may be running out. Shall we keep your refill ready? — {2}',
  },
  hi: {
    and: ' और ',
    message: 'नमस्ते {0}, आपकी {1} खत्म होने वाली हो सकती है। क्या हम आपका रिफ़िल तैयार रखें? — {2}',
  },
  gu: {
    and: ' અને ',
    message: 'નમસ્તે {0}, તમારી {1} પૂરી થવા આવી હશે. શું અમે તમારું રિફિલ તૈયાર રાખીએ? — {2}',
  },
}

/** "paracetamol, pantoprazole and telmisartan" */
export function joinMedicines(names: readonly string[], lang: string): string {
  const each = [...new Set(names.map((name) => name.trim()).filter(Boolean))]
  const last = each.pop() ?? ''
  return each.length === 0 ? last : each.join(', ') + WORDS[refillLangOf(lang, 'en')].and + last
}

interface RefillWords {
  name: string
  medicines: readonly string[]
  shop: string
  lang: string
}

export function refillMessage({ name, medicines, shop, lang }: RefillWords): string {
  const values = [name, joinMedicines(medicines, lang), shop]
  return WORDS[refillLangOf(lang, 'en')].message.replace(/\{(\d)\}/g, (_, at) => values[at] ?? '')
}

/** @param chosen the language chosen on the card; else the customer's own, else the application's */
export const refillMessageFor = (
  { name, open, lang }: Pick<RefillGroup, 'name' | 'open' | 'lang'>,
  shop: string,
  appLang: string,
  chosen?: RefillLang | null,
): string =>
  refillMessage({
    name,
    shop,
    lang: chosen ?? lang ?? appLang,
    medicines: open.map(({ item }) => item),
  })
