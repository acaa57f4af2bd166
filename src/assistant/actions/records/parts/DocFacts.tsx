/*
 * Draws the read-only facts on a document card: which bill is meant, what is coming back on a
 * credit note, or how stock will move. `DocFacts` picks the view by the action and hands over the
 * prepared data; nothing here changes or saves anything. Details that are still unknown are left
 * out or shown as a dash, so a half-prepared action can be drawn too.
 */
import { formatPaise } from '#/billing/units'
import type { DocAction } from '#/assistant/rules/cardOf'
import type { DocumentRef, PreparedOf } from '#/assistant/rules/preparedAction'
import { stockAfter } from '#/assistant/rules/stockAfter'
import { tr, trf } from '#/i18n/tr'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Words } from '#/ui/Words'
import { DOC_KINDS } from '../rules/docWays'

/** Which document it is, and how much is on it. */
function TheDocument({ word, of }: { word: string; of: DocumentRef }) {
  // The trim removes the space that would trail the word when the document has an empty number.
  return (
    <>
      <KV label={tr('Document')} value={`${word} ${of.number}`.trim()} />
      <KV label={tr('Party')} value={of.partyName || '—'} />
      <KV label={tr('Date')} value={fmtDay(of.date)} />
      <KV label={tr('Total')} value={formatPaise(of.totalPaise)} />
    </>
  )
}

/**
 * Lines matched to the invoice get a row each, such as '2 of 5 coming back'. Unmatched ones are
 * gathered into one warning, and that only when there is an invoice, for without one there is no
 * bill they could be missing from.
 */
function ComingBack({ lines, invoice }: PreparedOf<'credit_note'>) {
  const others = lines.filter(({ match }) => !match)
  return (
    <>
      {lines.map(
        ({ match, quantity }) =>
          match && (
            <KV
              key={match.invoiceLineId}
              label={match.name}
              value={trf('{0} of {1} coming back', quantity, match.billedQuantity)}
            />
          ),
      )}
      {invoice && others.length > 0 && (
        <Words tone="warning">
          {trf(
            'Not on this bill: {0}',
            others.map(({ quantity, spokenName }) => `${quantity} ${spokenName}`).join(', '),
          )}
        </Words>
      )}
      {lines.length === 0 && invoice && (
        <Words>{tr('Pick what is coming back on the form.')}</Words>
      )}
    </>
  )
}

/**
 * The unit carries its own leading space, so goods without a unit show a bare number. For example,
 * 7.5 KGS in hand with 5 going out gives '2.5 KGS' after. A stock of zero is still shown, since
 * `onHand` is tested against null and not for truth.
 */
function Moved({ item, quantity, direction, onHand }: PreparedOf<'stock'>) {
  if (!item) return null
  const unit = item.unit ? ` ${item.unit}` : ''
  const after = stockAfter(onHand, quantity, direction)
  return (
    <>
      <KV label={tr('Direction')} value={direction === 'in' ? tr('Stock in') : tr('Stock out')} />
      <KV label={tr('Quantity')} value={quantity ? `${quantity}${unit}` : '—'} />
      {onHand != null && <KV label={tr('Stock now')} value={`${onHand}${unit}`} />}
      {after !== null && <KV label={tr('Stock after')} value={`${after}${unit}`} />}
    </>
  )
}

/** What the card knows of the document or the stock that it is about. */
export function DocFacts({ p }: { p: DocAction }) {
  // An edit or a cancellation shows nothing until its document has been found. A credit note goes
  // on to its lines even without an invoice.
  switch (p.action) {
    case 'edit_doc':
      return p.target ? <TheDocument word={tr(DOC_KINDS[p.docType].word)} of={p.target} /> : null
    case 'cancel_doc':
      return p.target ? (
        <>
          <TheDocument word={tr(DOC_KINDS[p.docType].word)} of={p.target} />
          <KV label={tr('Reason')} value={p.reason || '—'} />
        </>
      ) : null
    case 'credit_note':
      return (
        <>
          {p.invoice && <TheDocument word={tr('Invoice')} of={p.invoice} />}
          <ComingBack {...p} />
        </>
      )
    case 'stock':
      return <Moved {...p} />
  }
}
