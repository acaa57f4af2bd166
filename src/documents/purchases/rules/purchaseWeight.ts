type TradeFields = Readonly<Record<string, unknown>> | null | undefined

/** Of these `purchaseWeightLine` tells. */
export const WEIGHT_FIELDS = ['metal', 'purity', 'netWt', 'ratePerGram', 'makingRs'] as const

const METALS: Readonly<Record<string, string>> = {
  GOLD: 'Gold',
  SILVER: 'Silver',
  PLATINUM: 'Platinum',
}

function textOf(fields: TradeFields, key: string): string {
  const value = fields && Object.hasOwn(fields, key) ? fields[key] : null
  return typeof value === 'string' || typeof value === 'number' ? String(value).trim() : ''
}

/** The digits of a decimal text as a whole number of its smallest parts; null for any other text. */
function scaled(text: string, wholeDigits: number, decimals: number): number | null {
  const found = /^(\d+)(?:\.(\d+))?$/.exec(text)
  const [whole = '', part = ''] = [found?.[1], found?.[2]]
  if (!found || whole.length > wholeDigits || part.length > decimals) return null
  return Number(whole + part.padEnd(decimals, '0'))
}

const milligrams = (fields: TradeFields) => scaled(textOf(fields, 'netWt'), 5, 3)
const gramPaise = (fields: TradeFields) => scaled(textOf(fields, 'ratePerGram'), 5, 2)
const makingPaise = (fields: TradeFields) => scaled(textOf(fields, 'makingRs') || '0', 7, 2)

/** What a line bought by weight costs, in rupees as typed: "68250.00". */
export function purchaseCostFromWeight(fields: TradeFields): string | null {
  const weight = milligrams(fields)
  const rate = gramPaise(fields)
  const making = makingPaise(fields)
  if (!weight || !rate || making === null) return null
  const product = weight * rate
  const rest = product % 1000
  const paise = (product - rest) / 1000 + (rest * 2 >= 1000 ? 1 : 0) + making
  return `${Math.floor(paise / 100)}.${String(paise % 100).padStart(2, '0')}`
}

/** "Gold 22K · Net 10.5 g · Rate ₹6,500.00/g · Making ₹1,200.00", or null without any of it. */
export function purchaseWeightLine(
  fields: TradeFields,
  money: (paise: number) => string,
): string | null {
  const metal = textOf(fields, 'metal')
  const word = Object.hasOwn(METALS, metal) ? METALS[metal] : metal
  const weight = textOf(fields, 'netWt')
  const rate = gramPaise(fields)
  const making = makingPaise(fields)
  const pieces = [
    [word, textOf(fields, 'purity')].filter(Boolean).join(' '),
    weight && `Net ${weight} g`,
    rate && `Rate ${money(rate)}/g`,
    making && `Making ${money(making)}`,
  ]
  return pieces.filter(Boolean).join(' · ') || null
}
