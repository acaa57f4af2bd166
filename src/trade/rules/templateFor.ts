import { NOT_YET_OFFERED } from '../data/labels'
import { TEMPLATES } from '../data/templates'
import {
  type FeatureKey,
  type RowKey,
  type ScreenTemplate,
  STOCK_TAB_ORDER,
  type TemplateSection,
} from './screenTemplate'
import { isTradeKey, type TradeKey } from './tradeKeys'
import { defaultSections, withAlways } from './tradeSections'
import { hasSectionWords, tradeWordsFor } from './tradeWordsFor'

type Text = string | null | undefined

/** The trade of an industry type as a business record gives it. */
export function tradeFor(industryType: Text): TradeKey {
  const key = (industryType ?? '').trim().toLowerCase()
  return isTradeKey(key) ? key : 'other'
}

const merged = <T>(
  sections: readonly TemplateSection[],
  list: (one: TemplateSection) => readonly T[],
) => [...new Set(sections.flatMap(list))]

/** What the screens of a shop offer, put together from its trade and the sections that it chose. */
export function templateFor(
  industryType: Text,
  sections?: readonly string[] | null,
): ScreenTemplate {
  const template = TEMPLATES[tradeFor(industryType)]
  const { key, sections: known } = template
  if (!known) return template
  const own = (sections ?? []).filter((code) => Object.hasOwn(known, code))
  const codes = withAlways(key, own.length > 0 ? own : defaultSections(key))
  const chosen = codes.flatMap((code) => known[code] ?? [])
  const rows = merged(chosen, (section) => section.rows)
  const tabs = merged(chosen, (section) => section.stockTabs)
  return {
    ...template,
    rows,
    features: merged(chosen, (section) => section.features),
    stockTabs: STOCK_TAB_ORDER.filter((tab) => tabs.includes(tab)),
    hiddenModules: template.hiddenModules.filter((hidden) => !rows.some((row) => row === hidden)),
    words: hasSectionWords(key, codes) ? tradeWordsFor(key, codes) : template.words,
  }
}

/**
 * The business's own list stands in for the trade's: a module that the owner has switched on shows,
 * also where the trade starts without it.
 */
export const effectiveTemplate = (
  template: ScreenTemplate,
  hiddenModules: readonly string[] | null | undefined,
): ScreenTemplate => (hiddenModules ? { ...template, hiddenModules } : template)

/** Those that some trade lists. */
export const listedRows: ReadonlySet<string> = new Set(
  Object.values(TEMPLATES).flatMap(({ rows, sections = {} }) => [
    ...rows,
    ...Object.values(sections).flatMap((section) => section.rows),
  ]),
)

/** A row that no trade lists, such as a settings row, is offered to every shop. */
export const rowOn = (template: ScreenTemplate, row: string): boolean =>
  !template.hiddenModules.includes(row) &&
  (template.rows.some((one) => one === row) || !listedRows.has(row))

export const hasFeature = (template: ScreenTemplate, feature: FeatureKey): boolean =>
  template.features.includes(feature)

export const moduleOn = (template: ScreenTemplate, module: string): boolean =>
  !template.hiddenModules.includes(module)

export const tradeOffered = (trade: string): boolean =>
  !NOT_YET_OFFERED.some((one) => one === trade)

/**
 * The rows that a shop without a regular GST registration has no use for.
 * @param before how it was registered lately: it still owes the returns of that time
 */
export function registrationHidden(
  registrationType: Text,
  before: readonly string[] = [],
): readonly RowKey[] {
  if (registrationType !== 'unregistered' && registrationType !== 'composition') return []
  if (before.includes('regular')) return ['einvoice']
  return registrationType === 'unregistered' && !before.includes('composition')
    ? ['gst', 'gstCompliance', 'einvoice']
    : ['gst', 'einvoice']
}

export const reportNeedsRegular = (key: string, label: string): boolean =>
  ['gstr1', 'gstr3b', 'hsn-summary'].includes(key) || label === 'GSTR-9'
