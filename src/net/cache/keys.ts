/** How long each kind of kept answer counts as fresh, in milliseconds. */
export const TTL = {
  sample: 43_200_000,
  issued: 86_400_000,
  draft: 120_000,
  card: 60_000,
} as const

export interface SampleDescription {
  template: string
  documentType: string
  width: number
  printFormat: string
  colour: string | null
}

export const sampleKey = (sample: SampleDescription): string =>
  [
    'sample',
    sample.template,
    sample.documentType,
    'png',
    sample.width,
    sample.printFormat,
    sample.colour ?? '-',
  ].join('|')

export interface DocumentDescription {
  kind: string
  documentType: string
  id: string
  /** Changes whenever the document does, so that a changed one never meets an old copy. */
  stamp: string
  printFormat: string
  /** None for the shop's own. */
  template?: string | null | undefined
  copies?: readonly string[] | undefined
  width?: number | undefined
}

export const documentKey = (document: DocumentDescription): string =>
  [
    document.kind,
    document.documentType,
    document.id,
    document.stamp,
    document.printFormat,
    document.template ?? 'shop',
    document.copies?.join('+') || '-',
    document.width ?? '-',
  ].join('|')
