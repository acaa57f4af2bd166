/*
 * Works out which document's look is being discussed and which template it prints with now. The
 * requested type is first narrowed to one the code accepts. That type then drives both the word
 * shown to the user and the default picked from the template catalogue. The result also carries
 * the connection state and a reload function, so a caller can refresh the catalogue after a
 * change.
 */
import { useSnapshot } from '#/books/reports/parts/useSnapshot'
import { tr } from '#/i18n/tr'
import { templateCatalogue } from '#/sell/issued/delivery/client'
import { CATALOGUE_EXAMPLE, defaultFor } from '#/sell/issued/delivery/rules/billLook'
import { DOCUMENT_TYPES } from '#/sell/issued/delivery/rules/documentTables'
import type { GuideChange } from '#/assistant/rules/guideReply'
import { useConnection } from '#/store/useConnection'

/**
 * The annotation treats each value as a plain string, so the comparisons below accept any
 * requested text, however narrowly the table itself is typed.
 */
const KNOWN: readonly { value: string; label: string }[] = DOCUMENT_TYPES

/** How a document prints now, and what else there is. */
export function useBillLook({ document }: GuideChange) {
  const { online } = useConnection()
  // SALES_ORDER is accepted by name, whether or not the table lists it. Anything else must match a
  // table value exactly, including case; a missing, empty or unknown type falls back to INVOICE.
  // So 'SALES_ORDER' stays as it is, while 'sales_order' would become INVOICE unless the table had
  // that spelling.
  const doc =
    document && (document === 'SALES_ORDER' || KNOWN.some(({ value }) => value === document))
      ? document
      : 'INVOICE'
  // Undefined when the table has no row for doc, and the returned docWord then reads "Sales
  // order". That fits only SALES_ORDER, so INVOICE has to stay in DOCUMENT_TYPES or the fallback
  // type would be given the wrong word.
  const word = KNOWN.find(({ value }) => value === doc)?.label
  // The key holds no document type: one catalogue serves all of them, and the choice for doc is
  // made from it afterwards.
  const { data: catalogue, reload } = useSnapshot('catalogue|templates', templateCatalogue, {
    online,
    example: CATALOGUE_EXAMPLE,
  })
  // The label is translated before it is lowercased, because the lookup needs the label as the
  // table spells it. The template is derived from the catalogue on each render and not kept in
  // state here, so it follows whatever catalogue and doc are current.
  return {
    online,
    doc,
    docWord: (word ? tr(word) : tr('Sales order')).toLowerCase(),
    catalogue,
    reload,
    template: defaultFor(catalogue, doc),
  }
}
