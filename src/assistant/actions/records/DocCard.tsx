/*
 * Shows one proposed action on a document or on stock and carries it out. Permission and missing
 * details are settled first; then `offerOf` turns the action into a button, a reason why not, or a
 * note. Pressing the button either saves under a kept key, looks up a bill on this phone and opens
 * it, or goes straight to a screen. Changing an issued invoice is handed to `BillEditCard`
 * instead. When a save fails with a problem that needs the form, the button gives way to one that
 * leads elsewhere.
 */
import { StyleSheet, View } from 'react-native'
import { todayIso } from '#/billing/calendarDay'
import { formatPaise } from '#/billing/units'
import type { DocAction } from '#/assistant/rules/cardOf'
import { STOCK_OUT_REASONS } from '#/assistant/rules/guideCan'
import { GuideSaveError, type SaveContext, type SaveResult } from '#/trade/rules/guide/guideSave'
import { tr, trc } from '#/i18n/tr'
import { ItemOnBill } from '#/masters/stock/parts/ItemOnBill'
import { reasonLabel } from '#/masters/stock/stockReasons'
import { findLocalInvoice } from '#/sell/bill/localFinders'
import { returnStartOf } from '#/sell/issued/change/rules/recordStart'
import { canDo } from '#/settings/team/rules/canDo'
import type { Route } from '#/shell/areas'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Chip } from '#/ui/doc/Chip'
import { Words } from '#/ui/Words'
import { BillEditCard } from '../money/BillEditCard'
import { CardTitle } from '../parts/CardTitle'
import type { LeadingCardProps } from '../parts/cardProps'
import { OddValues } from '../parts/OddValues'
import { Outcome } from '../parts/Outcome'
import { type NamedWork, useCardSave } from '../parts/useCardSave'
import { useKept } from '../parts/useKept'
import { CardFoot } from '../parts/CardFoot'
import { SaveBtn } from '../parts/SaveBtn'
import { DocFacts } from './parts/DocFacts'
import { cancelBlockOf, DOC_KINDS, editRouteOf } from './rules/docWays'
import { cancelDoc } from './saves/cancelDoc'
import { saveStock } from './saves/saveStock'

type OutReason = (typeof STOCK_OUT_REASONS)[number]

/**
 * The permission that the action asks for. For a change or a cancellation it depends on the type
 * of document. There is no default case: a new action needs its own box here.
 */
function boxOf(p: DocAction): string {
  switch (p.action) {
    case 'edit_doc':
      return DOC_KINDS[p.docType].toChange
    case 'cancel_doc':
      return DOC_KINDS[p.docType].toCancel
    case 'credit_note':
      return 'billing.adjust'
    case 'stock':
      return 'inventory.write'
  }
}

/** What the card's button does. */
interface Way {
  /**
   * Also what `SaveBtn` makes known as the name of the card's button.
   */
  label: string
  save?: (context: SaveContext) => Promise<SaveResult>
  /** Booked twice, it would be wrong twice. */
  work?: NamedWork
  isDanger?: boolean
  /** A bill's id on the server, which this phone knows by another one. */
  bill?: string
  route?: Route
}

/**
 * An empty offer is valid: the card then has no main button, but can still be declined while it is
 * live.
 */
interface Offer {
  way?: Way
  /** Why nothing can be done. */
  why?: string | undefined
  note?: string | undefined
}

/**
 * Works out the offer anew from the action, the connection and the chosen reason, without saving
 * anything itself. What is missing from the action comes back as an empty offer, not as an error.
 */
function offerOf(p: DocAction, online: boolean, reason: OutReason | null): Offer {
  switch (p.action) {
    case 'edit_doc': {
      const edit = p.target && editRouteOf(p.docType, p.target)
      if (!edit) return {}
      // Comes before the connection is looked at: a document that cannot be changed at all should
      // not send anybody off to find the internet.
      if ('why' in edit) return { why: tr(edit.why) }
      if (!online) return { why: tr('Changing a saved document needs the internet.') }
      // A route can be opened as it is. An invoice has only its server id here, and `openBill` has
      // to find the local one first.
      const opens = 'route' in edit ? { route: edit.route } : { bill: edit.invoice }
      return {
        way: { label: tr('Open to change'), ...opens },
        note: edit.note && tr(edit.note),
      }
    }
    case 'cancel_doc': {
      const block = p.target && cancelBlockOf(p.docType, p.target)
      if (!p.target) return {}
      if (block) return { why: tr(block) }
      if (!online) return { why: tr('Cancelling needs the internet. Nothing was changed.') }
      return {
        way: {
          label: tr('Save — cancel it'),
          isDanger: true,
          // There is no `work` with it, so the key of this press is held by the card's memory
          // alone.
          save: (context) => cancelDoc(p, context),
        },
      }
    }
    case 'credit_note': {
      const { invoice } = p
      if (!invoice) return {}
      if (!online) return { why: tr('A return needs the internet.') }
      // Without a number the label is just the total, with no dot in front.
      const label = [invoice.number, formatPaise(invoice.totalPaise)].filter(Boolean).join(' · ')
      const fromInvoice = { serverId: invoice.id, label }
      const route: Route = { name: 'creditNotes', fromInvoice, returnStart: returnStartOf(p) }
      return { way: { label: tr('Open the return form'), route } }
    }
    case 'stock': {
      if (!p.item) return {}
      if (!online) {
        return { why: tr('Changing stock needs the internet. Nothing was changed.') }
      }
      // Only stock going out needs a reason. Until one is chosen there is no button, and the note
      // says what to do.
      if (p.direction === 'out' && !reason) {
        return { note: tr('Choose why the stock is going out.') }
      }
      const { productId } = p.item
      // As much of it tomorrow is more of it, whatever became of today's press.
      const form = ['guide stock', productId, p.direction, p.quantity, reason, todayIso()].join(' ')
      // Quantity, direction and reason are part of the name too: 5 out for one reason and 5 out
      // for another are separate work with separate keys, while the very same again today goes on
      // with an unanswered press.
      return {
        way: {
          label: tr('Save'),
          save: (context) => saveStock(p, reason, context),
          work: { form },
        },
      }
    }
  }
}

/**
 * The matched name is preferred, and what was said stands in until there is a match. Changing and
 * cancelling get no title here.
 */
const titleOf = (p: DocAction): string | null | undefined => {
  if (p.action === 'stock') return p.item?.name ?? p.spokenItem
  return p.action === 'credit_note' ? (p.party?.name ?? p.spokenParty) : null
}

/**
 * A said reason counts only if it is exactly one of the known codes; otherwise none is chosen, and
 * the chips wait for a press.
 */
const codeOfSaid = (p: DocAction): OutReason | null =>
  (p.action === 'stock' && STOCK_OUT_REASONS.find((code) => code === p.reason)) || null

/** Leads to a saved document, cancels it, begins a return, or moves stock. */
export function DocCard(props: LeadingCardProps<DocAction>) {
  const { p, say, open, saved, declined, onSaved, onDecline, onOpen } = props
  // The steps 'save' and 'open' run through this one hook, so while either is at work the card is
  // busy for both.
  const { online, busy, isOpen, problem, save } = useCardSave()
  const [reason, setReason] = useKept('reason', () => codeOfSaid(p))
  const isAllowed = canDo(useMyBoxes(), boxOf(p))
  // What nobody knows the end of can be pressed again, whatever was asked since.
  const live = (open || busy || isOpen) && !saved && !declined
  // Otherwise the offer stays empty, so neither a missing detail nor a missing permission can lead
  // to a save.
  const isReady = p.need.length === 0 && isAllowed
  const { way, why, note }: Offer = isReady ? offerOf(p, online, reason) : {}

  // Nothing is booked here. It goes through `save` to get the busy state and the place for a
  // problem, under a step of its own so that it does not touch the key of a real save.
  const openBill = (id: string) =>
    void save(
      async () => {
        // The screen wants the id used on this phone, not the server's. A bill that is not found
        // ends as a problem on the card and opens nothing.
        const bill = await findLocalInvoice(id)
        if (bill) return bill.id
        throw new GuideSaveError(tr('This bill is not on this phone yet. Sync, then try again.'))
      },
      (localId) => onOpen({ name: 'invoice', id: localId }),
      'open',
    )
  // Made once because both ways of drawing the card below show it.
  const trouble = live && problem && (
    <Words alert tone="danger">
      {problem.text}
    </Words>
  )

  // Status is compared without regard to case. An issued invoice with missing details or no
  // permission stays on the ordinary card, which says what is wrong. This return has to stay below
  // the hooks, which must run on each render.
  if (
    p.action === 'edit_doc' &&
    p.docType === 'invoice' &&
    p.target?.status.toUpperCase() === 'ISSUED' &&
    isReady
  ) {
    const { target } = p
    return (
      <>
        <BillEditCard
          {...{ target, open, saved, declined, onSaved, onDecline }}
          onOpenBill={() => openBill(target.id)}
        />
        {trouble}
      </>
    )
  }

  // A way carries just one of `save`, `bill` and `route`, so the order of these checks decides
  // nothing at present.
  function press({ save: send, work, bill, route }: Way): void {
    if (send) void save(send, onSaved, 'save', work)
    else if (bill) openBill(bill)
    else if (route) onOpen(route)
  }
  // The chips stay visible once the card is settled, so the chosen reason can still be read, but
  // they no longer take a press.
  return (
    <Card gap={8}>
      <CardTitle>{titleOf(p)}</CardTitle>
      {p.need.length > 0 && <Words>{say}</Words>}
      <DocFacts p={p} />
      {live && p.action === 'stock' && p.item && p.direction === 'in' && (
        <ItemOnBill
          productId={p.item.productId}
          unit={p.item.unit}
          onOpenBill={(openBillId) => onOpen({ name: 'purchases', openBillId })}
        />
      )}
      {p.action === 'stock' && p.item && p.direction === 'out' && (
        <View role="radiogroup" aria-label={tr('Reason')} style={styles.chips}>
          {STOCK_OUT_REASONS.map((code) => (
            <Chip
              key={code}
              role="radio"
              label={reasonLabel(code)}
              isOn={code === reason}
              disabled={!live || busy || isOpen}
              onPress={() => setReason(code)}
            />
          ))}
        </View>
      )}
      <OddValues checks={p.checks} />
      {!isAllowed && (
        <Words tone="warning">
          {tr('Your login cannot do this. Ask the owner for the box under Team.')}
        </Words>
      )}
      {why && <Words tone="warning">{why}</Words>}
      {live && note && <Words>{note}</Words>}
      {trouble}
      <Outcome
        saved={saved}
        declined={declined}
        done={p.action === 'cancel_doc' ? trc('document', 'Cancelled.') : undefined}
      />
      {live && (
        <CardFoot
          busy={busy}
          isOpen={isOpen}
          onDecline={onDecline}
          hint={Boolean(way?.save) && tr('Nothing is saved until you press Save.')}
        >
          {way && !problem?.needsForm && (
            <SaveBtn
              flex={1}
              kind={way.isDanger ? 'danger' : 'primary'}
              label={way.label}
              busy={busy}
              disabled={busy}
              onPress={() => press(way)}
            />
          )}
          {problem?.needsForm && <Onward {...props} busy={busy} openBill={openBill} />}
        </CardFoot>
      )}
    </Card>
  )
}

/** Where that is done which the card cannot do. */
function Onward({
  p,
  onOpen,
  busy,
  openBill,
}: Pick<LeadingCardProps<DocAction>, 'p' | 'onOpen'> & {
  busy: boolean
  openBill: (id: string) => void
}) {
  // Stock has a screen of its own to go on with, whether or not an item was matched.
  if (p.action === 'stock') {
    return (
      <Btn
        flex={1}
        label={tr('Open Stock tools')}
        disabled={busy}
        onPress={() => onOpen({ name: 'stockPro' })}
      />
    )
  }
  // Of the rest, only cancelling a known invoice has somewhere to lead. Other cases add no button.
  if (p.action !== 'cancel_doc' || p.docType !== 'invoice' || !p.target) return null
  const { id } = p.target
  return <Btn flex={1} label={tr('Open the bill')} disabled={busy} onPress={() => openBill(id)} />
}

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
})
