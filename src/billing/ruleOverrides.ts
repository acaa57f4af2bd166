/*
 * Holds the legal rules that a shop may knowingly step outside of, as constant tables without
 * logic. The functions in ruleRefusal.ts look an entry up by its code and set its wording and
 * citation into one warning, translated for the screen and in English for the server's records.
 * Each table is checked with satisfies instead of a type annotation, so a missing field fails to
 * compile while the literal keys stay known to the type system. The desk limits stand in a table
 * of their own with only wording and citation, so they have no code that could be sent or looked
 * up.
 */
import { trk } from '../i18n/tr'

/**
 * The wording of an entry is a fragment, not a sentence: it takes the place of {0} in "This breaks
 * {0} ({1}). You are responsible.", and the citation takes {1}. So it begins in lower case, has no
 * full stop at its end, and must read well straight after "This breaks".
 */
export interface RuleOverride {
  /**
   * Repeats the key of the entry. The type is a plain string, so the compiler accepts a code that
   * differs from its key; the comparison in ruleRefusal.test.ts is what holds the two together.
   */
  code: string
  /** What the rule says, to follow "This breaks". */
  breaks: string
  /** Where the law says it; shown as it stands in every language. */
  citation: string
  /** The official site that publishes the cited text. */
  link: string
}

/**
 * Shared by the entries of one field of law, so a link leads to the publisher's site as a whole,
 * and the citation beside it is what finds the passage.
 */
const GST_LAW = 'https://taxinformation.cbic.gov.in/'
const INCOME_TAX_LAW = 'https://incometaxindia.gov.in/'
const FOOD_LAW = 'https://www.fssai.gov.in/'

/** The rules that an owner or admin may step outside of, with a reason of their own. */
export const RULE_OVERRIDES = {
  CANCEL_AFTER_SENT: {
    code: 'CANCEL_AFTER_SENT',
    breaks: trk(
      'the rule that a bill your customer already holds is changed only by a credit note',
    ),
    citation: 'CGST Act s.34',
    link: GST_LAW,
  },
  COMPOSITION_EXCLUDED_MAKER: {
    code: 'COMPOSITION_EXCLUDED_MAKER',
    breaks: trk(
      'the rule that makers of ice cream, pan masala and tobacco cannot use the composition scheme',
    ),
    citation: 'CGST Act s.10(2)(e), Notification 14/2019-Central Tax',
    link: GST_LAW,
  },
  COMPOSITION_LAPSED: {
    code: 'COMPOSITION_LAPSED',
    breaks: trk('the rule that the composition scheme ends the day turnover goes over the limit'),
    citation: 'CGST Act s.10(3), Rule 6(2)',
    link: GST_LAW,
  },
  ITC_LOSS_REVERSAL_SKIPPED: {
    code: 'ITC_LOSS_REVERSAL_SKIPPED',
    breaks: trk(
      'the rule that credit on lost, expired or written-off stock is paid back in the GST return',
    ),
    citation: 'CGST Act s.17(5)(h)',
    link: GST_LAW,
  },
  FSSAI_MISSING: {
    code: 'FSSAI_MISSING',
    breaks: trk(
      'the rule that a food business prints its 14-digit FSSAI number on every bill and cash memo',
    ),
    citation: 'FSSAI order of 8 June 2021, in force from 1 January 2022',
    link: FOOD_LAW,
  },
  TDS_BASE_WITH_GST: {
    code: 'TDS_BASE_WITH_GST',
    breaks: trk(
      'the rule that TDS is cut on the amount without GST when the bill shows GST separately',
    ),
    citation: 'CBDT Circular 23/2017',
    link: INCOME_TAX_LAW,
  },
  TDS_BASE_WHOLE: {
    code: 'TDS_BASE_WHOLE',
    breaks: trk(
      'the rule that TDS is cut on the whole amount when the bill does not show GST separately',
    ),
    citation: 'CBDT Circular 23/2017',
    link: INCOME_TAX_LAW,
  },
  TDS_SECTION_PERSON_HUF: {
    code: 'TDS_SECTION_PERSON_HUF',
    breaks: trk(
      'the rule that a person or HUF not under tax audit deducts only under 194-IB and 194M',
    ),
    citation:
      'Income-tax Act 1961 ss.194-IB, 194M; Income-tax Act 2025 s.393(1) Table Sl. 2(i), 6(ii)',
    link: INCOME_TAX_LAW,
  },
  MANDI_CHARGE_GST: {
    code: 'MANDI_CHARGE_GST',
    breaks: trk(
      "the rule that a commission agent's commission and hamali on exempt farm produce carry no GST, that they are taxed on other goods, and that the market fee is part of the value unless every pure-agent condition is met",
    ),
    citation: 'Notification 12/2017-CT(Rate) Sl. 54(e) and (g), CGST Rules r.33',
    link: GST_LAW,
  },
  TABLE_GOODS_RATE: {
    code: 'TABLE_GOODS_RATE',
    breaks: trk(
      'the rule that a packaged drink or bottle of water served with a meal is part of the restaurant service and is billed at the restaurant rate',
    ),
    citation:
      'CGST Act Schedule II para 6(b), Notification 11/2017-CT(Rate), CBIC Circular 164/20/2021-GST',
    link: GST_LAW,
  },
  USED_VEHICLE_MARGIN_ITC: {
    code: 'USED_VEHICLE_MARGIN_ITC',
    breaks: trk(
      'the rule that a used vehicle is sold on the margin (GST only on selling price less purchase price) only when no input tax credit was taken on it',
    ),
    citation: 'Notification 8/2018-CT(Rate) para 2, CGST Rule 32(5)',
    link: GST_LAW,
  },
  USED_GOODS_MARGIN_ITC: {
    code: 'USED_GOODS_MARGIN_ITC',
    breaks: trk(
      'the rule that a used item (such as a phone) is sold on the margin (GST only on selling price less purchase price) only when no input tax credit was taken on it',
    ),
    citation: 'CGST Rule 32(5)',
    link: GST_LAW,
  },
  GOLD_SCHEME_LONG: {
    code: 'GOLD_SCHEME_LONG',
    breaks: trk(
      'the rule of thumb that a gold savings scheme runs at most 11 months (a longer one may count as a deposit scheme with its own rules)',
    ),
    citation: 'CGST Act s.2(31) proviso; CA register Q71',
    link: GST_LAW,
  },
} as const satisfies Readonly<Record<string, RuleOverride>>

/** Limits that one desk lets the owner go over, with a reason but without a code. */
export const DESK_RULES = {
  affordable: {
    breaks: trk('the rule that only a small flat is taxed as affordable housing'),
    citation: 'Notification 11/2017-CT(Rate) Sl. 3',
  },
  jobWork: {
    breaks: trk('the one-year / three-year limit for goods to come back from job work'),
    citation: 'CGST Act s.143',
  },
} as const satisfies Readonly<Record<string, Pick<RuleOverride, 'breaks' | 'citation'>>>

/**
 * The union of the table's keys, so a new entry widens it by itself, and the desk limits are not
 * part of it. An annotation as Record<string, RuleOverride> would turn it into plain string. Text
 * from outside is narrowed to it by isRuleCode at run time. Take care when renaming a key:
 * sellerOf looks for 'FSSAI_MISSING' and 'TABLE_GOODS_RATE' in an untyped list, where the compiler
 * does not notice a stale name.
 */
export type RuleCode = keyof typeof RULE_OVERRIDES
