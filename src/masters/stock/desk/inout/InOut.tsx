/*
 * Draws the form for one stock entry: direction, reason or project, place, items, note and the
 * button that books it. It keeps almost nothing itself. The draft and its setters come in through
 * the form, whose owner outlives this view, and each edit goes back there and returns as a new
 * draft. Booking runs from the button through a question to form.post, and the button stays grey
 * while the form names a problem. The serial picker sits once at the end and serves whichever line
 * asked for it.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { ProjectCharge } from '#/desks/projects/parts/ProjectCharge'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { Words } from '#/ui/Words'
import { SerialPicker } from '#/sell/bill/pickers/serials/SerialPicker'
import { wholePieces } from '#/sell/bill/rules/imei'
import { useTemplate } from '#/trade/useTemplate'
import { useTradeView } from '#/trade/useTradeView'
import { Btn } from '#/ui/compact/Btn'
import { Chips } from '#/ui/compact/Chips'
import { DoneNote } from '#/ui/compact/DoneNote'
import { Foot } from '#/ui/compact/Foot'
import { Label } from '#/ui/compact/Label'
import { Input } from '#/ui/doc/Input'
import { GuideAnchor } from '#/ui/page/GuideAnchor'
import type { StockReason } from '#/masters/stock/rules/stockReason'
import { GodownPicker } from '#/masters/stock/parts/GodownPicker'
import { ItemSearch } from '#/masters/stock/parts/ItemSearch'
import { UsedInVisits } from '#/masters/stock/parts/UsedInVisits'
import { reasonLabel, stockOutChoices } from '#/masters/stock/stockReasons'
import { useNotTakenIn } from '#/masters/stock/useNotTakenIn'
import { CannotSave } from '#/settings/team/parts/CannotSave'
import { type EntryDraft, withItem } from '../rules/stockEntry'
import { StockLineCard } from './StockLineCard'
import type { StockEntryForm } from './useStockEntry'

/**
 * The form is handed in, not made here: this view is unmounted when another tab opens, and state
 * of its own would be lost with it.
 */
interface InOutProps {
  form: StockEntryForm
  online: boolean
  onOpenBill: ((id: string) => void) | undefined
}

/** Goods that come in or go out other than by a bill. */
export function InOut({ form, online, onOpenBill }: InOutProps) {
  // The three setters differ. change merges fields into the draft and also clears the done
  // message; changeLine alters or removes one line; setDraft takes a function of the newest draft,
  // so two scans in quick succession both count.
  const { draft, change, changeLine, setDraft, godown, missing, failed, busy, done } = form
  const { direction, reason, note, project, lines } = draft
  // Decides which of the two blocks below is drawn, the wording of labels and button, and whether
  // the serial picker receives or sells.
  const isIn = direction === 'IN'
  // Passed on to the cards, which draw the three price fields for goods coming in and tracked by
  // batch.
  const hasPackPrices = useTemplate().key === 'pharmacy'
  // Draws the reasons anew once the trade is known.
  useTradeView()
  // Looked up by the product's server id, so that a card can point to a supplier's bill that still
  // holds the same goods.
  const onBills = useNotTakenIn()
  // Holds the id of an item and not its line, so the picker below reads the current quantity and
  // serials after each edit.
  const [serialsOf, setSerialsOf] = useState<string | null>(null)
  // Undefined when no picker was asked for, and also when the line has been removed meanwhile;
  // either way the picker is closed.
  const serialLine = lines.find(({ product }) => product.id === serialsOf)
  // Switching direction clears reason and project in the same change: a site picked for goods
  // coming back must not stay chosen for goods that are issued. The problem is told in red once
  // there are items. With none it is a quiet hint, held back while a done message shows, since a
  // booking that has just emptied the form would otherwise be followed by a request to add items.
  // Pressing the done message calls change with nothing, which just clears it.
  return (
    <>
      <CannotSave form="POST /inventory/stock-entries" />
      <GuideAnchor id="stockPro.stockInOut">
        <Chips
          label={tr('Stock in / out')}
          items={[
            { key: 'IN', label: tr('+ Stock in') },
            { key: 'OUT', label: tr('− Stock out') },
          ]}
          value={direction}
          onChange={(next) => change({ direction: next, reason: null, project: '' })}
        />
      </GuideAnchor>
      {isIn && (
        <ProjectCharge
          value={project}
          onChange={(next) => change({ project: next })}
          label={tr('Back from project / site')}
          isBack
        />
      )}
      {!isIn && (
        <>
          <Label>{tr('WHY IS IT GOING OUT')}</Label>
          <Chips<StockReason | ''>
            label={tr('WHY IS IT GOING OUT')}
            items={stockOutChoices().map((key) => ({ key, label: reasonLabel(key) }))}
            value={reason ?? ''}
            onChange={(next) => change({ reason: next || null })}
          />
          <UsedInVisits />
          {reason === 'ISSUED_SITE' && (
            <ProjectCharge
              value={project}
              onChange={(next) => change({ project: next })}
              label={tr('Issued to project / site')}
            />
          )}
        </>
      )}
      <GodownPicker g={godown} label={isIn ? tr('GOODS ARRIVE IN') : tr('GOODS LEAVE FROM')} />
      <View style={styles.search}>
        <ItemSearch
          placeholder={tr('Add item — name, code or scan')}
          onPick={(item) => setDraft((now) => ({ ...now, lines: withItem(now.lines, item) }))}
        />
      </View>
      {lines.map((line) => (
        <StockLineCard
          key={line.product.id}
          line={line}
          isIn={isIn}
          isExpired={reason === 'EXPIRED'}
          hasPackPrices={hasPackPrices}
          onBill={onBills.get(line.product.serverId ?? '')}
          onOpenBill={onOpenBill}
          onChange={(changes) => changeLine(line.product.id, changes)}
          onSerials={() => setSerialsOf(line.product.id)}
        />
      ))}
      {lines.length > 0 && (
        <Input
          placeholder={tr('Note (optional)')}
          value={note}
          onChangeText={(next) => change({ note: next })}
        />
      )}
      <View style={styles.foot}>
        {lines.length > 0 && missing && <Words tone="danger">{missing}</Words>}
        {lines.length === 0 && missing && done === '' && <Words tone="quiet">{missing}</Words>}
        {failed !== '' && (
          <Words tone="danger" alert>
            {failed}
          </Words>
        )}
        <Btn
          label={isIn ? tr('Add stock') : tr('Take out')}
          disabled={missing !== null}
          busy={busy}
          onPress={() => askFirst(draft, () => void form.post())}
        />
        <DoneNote text={done} onPress={() => change({})} />
      </View>
      <Foot>
        {online
          ? tr('Every line is saved together, or none of them is.')
          : tr(
              'No signal: stock in and out are saved on this phone and sent when the signal returns.',
            )}
      </Foot>
      <SerialPicker
        visible={serialLine !== undefined}
        onClose={() => setSerialsOf(null)}
        productServerId={serialLine?.product.serverId ?? null}
        productName={serialLine?.product.name ?? ''}
        need={wholePieces(serialLine?.qty ?? '')}
        value={serialLine?.serials ?? []}
        onChange={(serials) => serialsOf && changeLine(serialsOf, { serials })}
        mode={isIn ? 'receive' : 'sell'}
      />
    </>
  )
}

/**
 * Asks before booking, because a recorded entry cannot be edited. Cancelling has no handler, so
 * the draft stays as typed; post runs from the second button alone.
 */
function askFirst({ direction, lines }: EntryDraft, post: () => void): void {
  const isIn = direction === 'IN'
  // Counts lines, not pieces: one line of 5 pieces is told as 1 item.
  const count = lines.length
  alert(
    isIn ? tr('Add this stock?') : tr('Take this stock out?'),
    count === 1
      ? trf(
          '{0} item. This goes into the stock record and cannot be edited — only corrected by another entry.',
          count,
        )
      : trf(
          '{0} items. This goes into the stock record and cannot be edited — only corrected by another entry.',
          count,
        ),
    [
      { text: tr('Go back'), style: 'cancel' },
      { text: isIn ? tr('Add stock') : tr('Take out'), onPress: post },
    ],
  )
}

const styles = StyleSheet.create({
  search: { marginTop: 12 },
  foot: { gap: 10, marginTop: 12 },
})
