/*
 * Decides which documents a trade's gallery offers, which layouts they can have and which one each
 * uses now. The server's catalogue leads; where it is missing, the app's own tables and the
 * trade's profile fill in. A document carries both its key, by which the trade's rules know it,
 * and its document type, by which the catalogue files the shop's choice.
 */
import { trk } from '#/i18n/tr'
import type { CatalogueTemplate, TemplateCatalogue } from '#/sell/issued/delivery/rules/billLook'
import { TEMPLATES } from '#/sell/issued/delivery/rules/documentTables'
import { defaultTemplate, templateAllowed } from '#/trade/rules/printTemplates'
import type { DocKind, TradeProfile } from '#/trade/rules/tradeProfile'

/** They go as messages, or have a page of their own. */
const NOT_IN_LAYOUTS: readonly DocKind[] = [
  'salesOrder',
  'purchaseOrder',
  'supplierDebitNote',
  'purchaseBill',
  'jobOrder',
]

/** Whether what is chosen for it shows on its paper. */
export const isInLayouts = ({ key }: GalleryDoc): boolean => !NOT_IN_LAYOUTS.includes(key)

/** A layout as the server describes it. */
export type TemplateInfo = CatalogueTemplate

/**
 * Several entries can share a documentType: quotation, estimate and proforma are all 'ESTIMATE'
 * and differ by estimateKind.
 */
export interface GalleryDoc {
  key: DocKind
  /** Shown by `tr`. */
  label: string
  documentType: string
  estimateKind?: 'QUOTATION' | 'ESTIMATE' | 'PROFORMA'
}

/**
 * Leaves estimateKind out altogether where none is given, instead of setting it to undefined.
 */
const doc = (
  key: DocKind,
  label: string,
  documentType: string,
  estimateKind?: GalleryDoc['estimateKind'],
): GalleryDoc => ({ key, label, documentType, ...(estimateKind && { estimateKind }) })

/**
 * Has a name of its own because chosenDoc falls back on it when its list is empty.
 */
const INVOICE = doc('invoice', trk('Invoice'), 'INVOICE')

export const GALLERY_DOCS: readonly GalleryDoc[] = [
  INVOICE,
  doc('quotation', trk('Quotation'), 'ESTIMATE', 'QUOTATION'),
  doc('estimate', trk('Estimate'), 'ESTIMATE', 'ESTIMATE'),
  doc('proforma', trk('Proforma'), 'ESTIMATE', 'PROFORMA'),
  doc('salesOrder', trk('Sales order'), 'SALES_ORDER'),
  doc('creditNote', trk('Credit note'), 'CREDIT_NOTE'),
  doc('salesDebitNote', trk('Debit note'), 'SALES_DEBIT_NOTE'),
  doc('challan', trk('Challan'), 'DELIVERY_CHALLAN'),
  doc('receipt', trk('Receipt'), 'RECEIPT'),
  doc('purchaseOrder', trk('Purchase order'), 'PURCHASE_ORDER'),
  doc('supplierDebitNote', trk('Supplier debit note'), 'SUPPLIER_DEBIT_NOTE'),
  doc('purchaseBill', trk('Purchase bill'), 'PURCHASE_BILL'),
  doc('jobOrder', trk('Job card'), 'JOB_ORDER'),
]

/**
 * The invoice is offered even if the trade's docs do not name it. The order is that of
 * GALLERY_DOCS, whatever the order in docs.
 */
export const galleryDocsFor = ({ docs }: Pick<TradeProfile, 'docs'>): readonly GalleryDoc[] =>
  GALLERY_DOCS.filter(({ key }) => key === 'invoice' || docs.includes(key))

/**
 * A key that the list lacks gives the first document of the list, so the caller has one to show in
 * any case.
 */
export const chosenDoc = (docs: readonly GalleryDoc[], key: DocKind): GalleryDoc =>
  docs.find((one) => one.key === key) ?? docs[0] ?? INVOICE

export const TRADE_LAYOUTS: readonly { value: string; label: string }[] = [
  { value: 'KIRANA', label: trk('Kirana') },
  { value: 'AUTO_PARTS', label: trk('Auto parts') },
  { value: 'AUTO_WORKSHOP', label: trk('Workshop') },
  { value: 'ELECTRONICS', label: trk('Electronics') },
]

/**
 * Serves as the list of layouts when there is no catalogue, and as a source of names for ids that
 * the given layouts lack. TEMPLATES comes first, so its label would win for a value found in both.
 */
const KNOWN = [...TEMPLATES, ...TRADE_LAYOUTS]

/** The server's layouts; without a catalogue those that the trade may have, by their names alone. */
export const layoutsOf = (
  catalogue: TemplateCatalogue | null | undefined,
  profile: TradeProfile,
): readonly TemplateInfo[] =>
  catalogue?.templates ??
  KNOWN.filter(({ value }) => templateAllowed(profile, value)).map(({ value, label }) => ({
    id: value,
    label,
    description: '',
    bestFor: '',
    accent: '',
    defaultFor: [],
  }))

/** To be translated; what nobody knows is called by its id. */
export const layoutLabel = (layouts: readonly TemplateInfo[], id: string): string =>
  layouts.find((one) => one.id === id)?.label ??
  KNOWN.find(({ value }) => value === id)?.label ??
  id

export interface Defaults {
  /** The layout that the document has now. */
  current: string
  /** The one that the trade starts with. */
  ofTrade: string | undefined
}

export function defaultsOf(
  catalogue: TemplateCatalogue | null | undefined,
  layouts: readonly TemplateInfo[],
  profile: TradeProfile,
  { key, documentType, estimateKind }: GalleryDoc,
): Defaults {
  // Without a catalogue both tables are empty, and the choice falls through to the trade's layout.
  const { defaults = {}, estimateKindDefaults = {} } = catalogue ?? {}
  // Looked up by the document's key, not its type. The layouts that layoutsOf builds without a
  // catalogue have an empty defaultFor, so then this is undefined.
  const ofTrade = layouts.find(({ defaultFor }) => defaultFor.includes(key))?.id
  const ofKind = estimateKind && estimateKindDefaults[estimateKind]
  // The narrowest choice wins: the kind of estimate, then the document type, then 'ALL'. A
  // proforma without an entry of its own thus takes the one for 'ESTIMATE', which quotations
  // without one share. With || an empty entry is passed over as well.
  const chosen = ofKind || defaults[documentType] || defaults['ALL']
  // ofTrade is returned even when a choice overrides it, so the caller can tell the two apart.
  return { current: chosen || ofTrade || defaultTemplate(profile, key), ofTrade }
}
