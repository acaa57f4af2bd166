import { DOC_KEY } from './documentTables'

export interface CatalogueTemplate {
  id: string
  label: string
  description: string
  bestFor: string
  accent: string
  /** The documents, by their key, for which the trade starts with this one. */
  defaultFor: readonly string[]
}

type ByDocument<Value> = Readonly<Partial<Record<string, Value>>>

export interface TemplateCatalogue {
  templates: readonly CatalogueTemplate[]
  /** What the shop chose for a type, or under "ALL" for every type. */
  defaults?: ByDocument<string>
  colours?: ByDocument<string | null>
  estimateKindDefaults?: ByDocument<string>
  colourPresets?: ByDocument<string>
  themeColours?: ByDocument<string>
}

export const CATALOGUE_EXAMPLE = {
  templates: [{ id: '', label: '', description: '', bestFor: '', accent: '', defaultFor: [''] }],
} as const

const PLAINEST = 'CLASSICAL'

export function defaultFor(
  catalogue: TemplateCatalogue | null | undefined,
  documentType: string,
): string {
  const key = DOC_KEY[documentType]
  const ofTrade = catalogue?.templates.find((template) =>
    template.defaultFor.some((document) => document === key),
  )
  const { [documentType]: own, ALL: all } = catalogue?.defaults ?? {}
  return own ?? all ?? ofTrade?.id ?? PLAINEST
}

/** Null stands for the template's own colours. */
export function defaultColourFor(
  catalogue: TemplateCatalogue | null | undefined,
  documentType: string,
): string | null {
  const colours = catalogue?.colours ?? {}
  return colours[catalogue?.defaults?.[documentType] ? documentType : 'ALL'] ?? null
}

export const themeColour = (palette: string): string => `THEME:${palette}`

export function hexColour(text: string): string | null {
  const digits = /^#?([\dA-F]{6})$/i.exec(text.trim())?.[1]
  return digits ? `#${digits.toUpperCase()}` : null
}
