import { z } from 'zod'
import type { TdsQuote } from '#/books/banking/client'
import { timesOver } from '#/billing/rounding'
import { mayOverrideRule, overrideReasonOk } from '#/billing/ruleRefusal'
import { CONTRACT_TDS } from '#/books/banking/rules/contractTds'
import { tdsRow } from '#/books/banking/rules/tdsSections'
import { isPan } from '#/settings/business/rules/panOfGstin'
import { RULE_OVERRIDES } from '#/billing/ruleOverrides'
import type { Call } from '../../frame/area'
import { bps, paise } from '../../frame/input'
import { refuse } from '../../frame/refusal'
import { tellAccountant } from '../settings/rulesSetAside'

const inAddress = z
  .string()
  .regex(/^\d{1,15}$/, 'Type a whole number.')
  .transform(Number)

export const tdsQuestion = z.object({
  grossPaise: inAddress.pipe(paise.min(1)),
  rateBps: inAddress.pipe(bps),
  basePaise: inAddress.optional(),
  billTaxablePaise: inAddress.optional(),
  billTotalPaise: inAddress.optional(),
  gstRateBps: inAddress.pipe(bps).optional(),
  section: z.string().max(20).optional(),
  typedTdsPaise: inAddress.optional(),
})
type Question = z.output<typeof tdsQuestion>

/** Where the law has more than one rate for a section. */
const OTHER_RATES: Readonly<Record<string, readonly number[]>> = {
  '194C': [CONTRACT_TDS.personBps],
  '194J': [200],
  '194I': [200],
}

const percent = (rate: number): string => `${rate / 100}%`

/** What the tax is cut on: of a bill that shows its GST, the part without it. */
function baseOf(asked: Question): number {
  const { grossPaise, basePaise, billTaxablePaise, billTotalPaise, gstRateBps } = asked
  if (basePaise !== undefined) return Math.min(basePaise, grossPaise)
  if (billTaxablePaise !== undefined && billTotalPaise) {
    // A part of a bill has its part of the GST in it.
    return timesOver(grossPaise, Math.min(billTaxablePaise, billTotalPaise), billTotalPaise)
  }
  return gstRateBps ? timesOver(grossPaise, 10_000, 10_000 + gstRateBps) : grossPaise
}

function warningsOf(asked: Question, basePaise: number, tdsPaise: number) {
  const row = tdsRow(asked.section ?? '')
  const usual = row ? [...(OTHER_RATES[row.code] ?? []), row.rateBps].toSorted((a, b) => a - b) : []
  const isTyped = asked.typedTdsPaise !== undefined
  const warnings: NonNullable<TdsQuote['warnings']>[number][] = []
  if (row && !isTyped && !usual.includes(asked.rateBps)) {
    warnings.push({
      code: 'RATE_UNUSUAL',
      section: row.code,
      usual: usual.map(percent).join(' / '),
    })
  }
  if (row?.code === '194C' && tdsPaise > 0 && basePaise <= CONTRACT_TDS.smallBillPaise) {
    warnings.push({ code: 'SMALL_194C' })
  }
  if (tdsPaise % 100 !== 0) warnings.push({ code: 'NOT_WHOLE_RUPEE' })
  if (tdsPaise > basePaise) warnings.push({ code: 'MORE_THAN_BASE' })
  return warnings
}

const checkFits = (tdsPaise: number, grossPaise: number): void => {
  if (tdsPaise > grossPaise) {
    refuse(422, 'TDS_TOO_HIGH', 'The TDS cannot be more than what is paid.')
  }
}

export function quoteTds(asked: Question): TdsQuote {
  const { grossPaise, rateBps, typedTdsPaise } = asked
  const basePaise = baseOf(asked)
  const tdsPaise = typedTdsPaise ?? timesOver(basePaise, rateBps, 1_000_000) * 100
  checkFits(tdsPaise, grossPaise)
  return {
    tdsPaise,
    basePaise,
    netPaise: grossPaise - tdsPaise,
    typed: typedTdsPaise !== undefined,
    warnings: warningsOf(asked, basePaise, tdsPaise),
  }
}

/** Those of which the owner may decide otherwise. */
export const TDS_RULES = ['TDS_SECTION_PERSON_HUF', 'TDS_BASE_WITH_GST', 'TDS_BASE_WHOLE'] as const

/** What a payment says of the tax that was kept back from it. */
export const tdsFields = z.object({
  tdsPaise: paise.nullish(),
  tdsSection: z.string().max(20).nullish(),
  tdsRateBps: bps.nullish(),
  tdsBasePaise: paise.nullish(),
  tdsOverrideCode: z.enum(TDS_RULES).nullish(),
  tdsOverrideReason: z.string().trim().max(300).nullish(),
  /** A contractor with few goods carriages, who gave his PAN instead. */
  tdsDeclaration: z.literal('194C6').nullish(),
  tdsDeclarationPan: z.string().refine(isPan, 'Type the PAN like ABCDE1234F.').nullish(),
})
export type TdsFields = z.output<typeof tdsFields>

interface Broken {
  tdsOverrideCode?: (typeof TDS_RULES)[number] | null | undefined
  tdsOverrideReason?: string | null | undefined
}

/** Refuses what cannot be, and a rule that is broken by somebody who may not, or without a reason. */
export function checkTds(
  call: Pick<Call, 'shop' | 'user' | 'log'>,
  { amountPaise, ...tds }: TdsFields & { amountPaise: number },
): void {
  checkFits(tds.tdsPaise ?? 0, amountPaise)
  checkTdsRule(call, tds)
}

export function checkTdsRule(
  { shop, user, log }: Pick<Call, 'shop' | 'user' | 'log'>,
  { tdsOverrideCode, tdsOverrideReason: reason }: Broken,
): void {
  if (!tdsOverrideCode) return
  if (!mayOverrideRule(user.role)) {
    refuse(
      403,
      'NOT_ALLOWED',
      'Only the owner or an admin can go against this rule. Pick the usual section or base.',
    )
  }
  if (!reason || !overrideReasonOk(reason)) {
    refuse(422, 'REASON_NEEDED', 'Write why you go against this rule, in at least 10 letters.')
  }
  tellAccountant(shop, RULE_OVERRIDES[tdsOverrideCode], { reason })
  log({ summary: 'cut TDS against the usual rule', reason })
}

/** For one sum on several bills: cut in parts, the tax would go with all of them, or with none. */
export const refuseTds = (): never =>
  refuse(
    422,
    'TDS_ON_ONE_BILL',
    'TDS belongs to one bill. Pay that one by itself, under Purchases.',
  )
