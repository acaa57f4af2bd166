import type { DocKind, TemplateKey, TradeProfile } from './tradeProfile'

export const TEMPLATE_KEYS: readonly TemplateKey[] = [
  'MINIMAL',
  'CLASSICAL',
  'BRAND_FORWARD',
  'MODERN',
  'BOLD_HEADER',
  'ELEGANT_SERIF',
  'COMPACT',
  'RETAIL',
  'WHOLESALE',
  'PHARMACY',
  'RESTAURANT',
  'GARMENTS',
  'SERVICES',
  'TRANSPORT',
  'EXPORT',
  'COLOURFUL',
  'MONOCHROME',
  'KIRANA',
  'AUTO_PARTS',
  'AUTO_WORKSHOP',
  'ELECTRONICS',
]

/** Every trade may print with these. */
export const NEUTRAL_TEMPLATES: readonly TemplateKey[] = [
  'CLASSICAL',
  'MINIMAL',
  'BRAND_FORWARD',
  'MODERN',
  'BOLD_HEADER',
  'ELEGANT_SERIF',
  'COMPACT',
  'COLOURFUL',
  'MONOCHROME',
]

export const templateAllowed = (profile: TradeProfile, template: string): boolean =>
  [...NEUTRAL_TEMPLATES, ...profile.templates.allowed].some((key) => key === template)

export function defaultTemplate(profile: TradeProfile, docKind: DocKind): TemplateKey {
  const { defaults } = profile.templates
  return defaults[docKind] ?? defaults['*'] ?? 'CLASSICAL'
}
