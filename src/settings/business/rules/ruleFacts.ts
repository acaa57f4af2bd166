import { isValueObject } from '#/trade/rules/cleanTradeFields'

/** What the law's rules ask about a business. */
export interface RuleFacts {
  registrationType: string | null
  restrictedMaker: string | null
  /** Codes of the rules that the owner has knowingly set aside. */
  ruleOverrides: readonly string[]
  /** The day on which each year's annual return was filed, by years such as "2024-25". */
  annualReturnFiled: Readonly<Record<string, string>>
  /** The day on which the turnover went over the limit of the composition scheme. */
  compositionLapsedOn: string | null
}

const textOrNull = (value: unknown): string | null => (typeof value === 'string' ? value : null)

export function ruleFactsOf(business: unknown): RuleFacts {
  const record = isValueObject(business) ? business : {}
  const { registrationType, restrictedMaker, ruleOverrides, annualReturnFiled } = record
  return {
    registrationType: textOrNull(registrationType),
    restrictedMaker: textOrNull(restrictedMaker),
    ruleOverrides: Array.isArray(ruleOverrides)
      ? ruleOverrides.filter((code) => typeof code === 'string')
      : [],
    annualReturnFiled: Object.fromEntries(
      Object.entries(isValueObject(annualReturnFiled) ? annualReturnFiled : {}).filter(
        (entry): entry is [string, string] => typeof entry[1] === 'string',
      ),
    ),
    compositionLapsedOn: textOrNull(record['compositionLapsedOn']),
  }
}

/** Null for what says nothing of a business. */
export const ruleFactsIn = (value: unknown): RuleFacts | null =>
  isValueObject(value) ? ruleFactsOf(value) : null
