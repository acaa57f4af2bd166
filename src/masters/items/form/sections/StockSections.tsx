/*
 * Holds two parts of the item form: how pieces are tracked, and what stock the item starts with.
 * The tracking switches write tracksBatches and tracksSerials to the draft, and the stock part
 * reads them back to decide which boxes to show. A new item gets the full choice and an opening
 * stock; a saved one gets only its batch switch and the reorder level. Stock is kept as typed
 * text, and stockProblem judges it on each render.
 */
import { StyleSheet, Text, View } from 'react-native'
import { FIRST_BATCH } from '#/trade/rules/startsInBatches'
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { serialWord, switchWords } from '#/sell/bill/rules/itemWords'
import { Input } from '#/ui/doc/Input'
import { Section } from '#/ui/doc/Section'
import { GuideAnchor } from '#/ui/page/GuideAnchor'
import { ToggleLine } from '#/ui/signin/ToggleLine'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { isShown, PIECE_BLOCKS } from '../rules/moreBlocks'
import { stockKindOf } from '../rules/problemOf'
import { type StockText, stockProblem } from '../rules/stockText'
import type { ItemFormState } from '../useItemForm'
import { LongField } from './LongField'
import { MoreOptions } from './MoreOptions'

interface SwitchProps {
  label: string
  value: boolean
  disabled?: boolean
  onChange: (value: boolean) => void
}

/**
 * The label is drawn as the child of ToggleLine; value, disabled and onChange go straight through
 * to it.
 */
function Switch({ label, ...toggle }: SwitchProps) {
  const t = useTheme()
  return (
    <ToggleLine {...toggle}>
      <Text style={[styles.label, { color: t.textPrimary }]}>{label}</Text>
    </ToggleLine>
  )
}

/** Whether the form offers, or shows, batches or serial numbers. */
export const tracksPieces = ({ plan, isNew, editing }: ItemFormState): boolean =>
  plan.batch !== 'off' || (isNew ? plan.serial !== 'off' : editing?.tracksBatches === true)

/** How an item's pieces are told apart: by their batch, or each by its own number. */
export function TrackingSection({ form }: { form: ItemFormState }) {
  const { draft, change, plan, opened, isNew, trade } = form
  const words = switchWords(trade)
  // A saved item has no serial switch here and no chips for folded blocks, and its batch switch
  // ignores the plan.
  if (!isNew) return <SavedBatchSwitch form={form} />
  // Compares with the untranslated word, so it works in every language. It also ties this line to
  // the exact text in serialWord: if that were reworded, the heading and hint would turn to the
  // IMEI ones.
  const isMotor = serialWord(trade) === 'Serial numbers'
  return (
    <>
      <MoreOptions form={form} blocks={PIECE_BLOCKS} />
      {isShown(plan, 'batch', opened) && (
        <>
          <Section>{tr('BATCH & EXPIRY')}</Section>
          <Switch
            label={tr('Stocked by batch')}
            value={draft.tracksBatches}
            onChange={(tracksBatches) => change({ tracksBatches })}
          />
          <Words tone="quiet">
            {draft.tracksBatches
              ? [
                  tr(
                    'Every delivery of this item will ask for its batch number and expiry, and a bill ',
                  ),
                  tr(
                    'will always sell the earliest-expiring stock first. With no batch in stock, ',
                  ),
                  tr('it sells past zero only if your stock rule allows it.'),
                ].join('')
              : tr(words.batch)}
          </Words>
        </>
      )}
      {isShown(plan, 'serial', opened) && (
        <>
          <Section>{isMotor ? tr('SERIAL NUMBERS') : tr('SERIAL / IMEI')}</Section>
          <Switch
            label={tr('Track serial numbers')}
            value={draft.tracksSerials}
            onChange={(tracksSerials) => change({ tracksSerials, isSerialPicked: true })}
          />
          <Words tone="quiet">
            {!draft.tracksSerials
              ? tr(words.serial)
              : isMotor
                ? tr(
                    'Every piece gets its own serial number: taking stock in asks for them, and a bill picks the ones going out. Put opening stock in with Stock in, which asks for the serials.',
                  )
                : tr(
                    'Every piece gets its own serial or IMEI: taking stock in asks for them, and a bill picks the ones going out. Put opening stock in with Stock in, which asks for the serials.',
                  )}
          </Words>
        </>
      )}
    </>
  )
}

/** Only the server knows whether a change would strand what is in stock. */
function SavedBatchSwitch({ form }: { form: ItemFormState }) {
  const { draft, change, editing, online } = form
  // Being online is not enough: an item without a serverId stays locked too, as there is no server
  // record to ask about. While locked, the switch still shows the draft's value.
  const canChange = online && Boolean(editing?.serverId)
  return (
    <>
      <Section>{tr('BATCH & EXPIRY')}</Section>
      <Switch
        label={tr('Stocked by batch')}
        value={draft.tracksBatches}
        disabled={!canChange}
        onChange={(tracksBatches) => change({ tracksBatches })}
      />
      <Words tone="quiet">
        {canChange
          ? trf(
              'Switched on, what is in stock is the batch {0}, until the next delivery brings its own. It can be switched off while no other batch holds any.',
              FIRST_BATCH,
            )
          : tr('Connect to the internet to change batch tracking.')}
      </Words>
    </>
  )
}

/** What is on the shelf already, and when the shop wants to be warned. */
export function StockSection({
  form,
  hasHeading,
}: {
  form: ItemFormState
  /** Something else stands above it. */
  hasHeading: boolean
}) {
  // Opening stock is asked for only on a new item without serial numbers, since those pieces come
  // in through Stock in, one serial each. The batch row needs batch tracking and a quantity
  // besides. The reorder level is there in every case.
  const { draft, change, isNew } = form
  const { stock, unit, tracksBatches, tracksSerials } = draft
  // The same kind feeds the check and the layout, so the two agree on what is asked for. With
  // lotOnly the batch box is labelled as a lot or shade number, and the expiry box is left out.
  const kind = stockKindOf(draft, isNew)
  const problem = stockProblem(stock, kind)
  // Merges into the stock of this render, as change is given the whole stock object.
  const set = (changes: Partial<StockText>) => change({ stock: { ...stock, ...changes } })
  // Makes the box for one key of the stock text: the two dates are marked isDay, and the batch
  // number gets the full keyboard and capitals. Call it as a plain function, as below. Used as a
  // component it would be a new type on each render, and the box would be remounted and lose its
  // focus after every letter.
  const field = (key: keyof StockText, label: string) => (
    <Input
      isDay={key === 'mfgDate' || key === 'expDate'}
      placeholder={label}
      value={stock[key]}
      onChangeText={(text) => set({ [key]: text })}
      style={styles.half}
      keyboardType={key === 'batchNo' ? 'default' : 'numbers-and-punctuation'}
      autoCapitalize={key === 'batchNo' ? 'characters' : 'none'}
    />
  )
  // Asks whether something is typed, not whether it is more than zero: "0" opens the date and the
  // batch row, while "" and "  " do not. Emptying the quantity only locks or hides those boxes;
  // what was typed in them stays in the draft.
  const hasQuantity = stock.openingQty.trim() !== ''
  return (
    <>
      {hasHeading && <Section>{tr('STOCK')}</Section>}
      {isNew && !tracksSerials && (
        <View style={styles.row}>
          <GuideAnchor id="newItem.stock" style={styles.half}>
            <Input
              placeholder={trf('Opening stock{0}', unit ? ` (${unit})` : '')}
              keyboardType="decimal-pad"
              value={stock.openingQty}
              onChangeText={(openingQty) => set({ openingQty })}
            />
          </GuideAnchor>
          <Input
            isDay
            placeholder={tr('As of YYYY-MM-DD')}
            keyboardType="numbers-and-punctuation"
            editable={hasQuantity}
            value={stock.openingDate}
            onChangeText={(openingDate) => set({ openingDate })}
            style={styles.half}
          />
        </View>
      )}
      {isNew && !tracksSerials && tracksBatches && hasQuantity && (
        <View style={styles.row}>
          {field('batchNo', kind.lotOnly ? tr('Lot / shade no. *') : tr('Batch no. *'))}
          {field('mfgDate', tr('Mfg YYYY-MM-DD'))}
          {!kind.lotOnly && field('expDate', tr('Expiry * (MM/YYYY)'))}
        </View>
      )}
      <LongField
        label={tr('Warn me below this quantity (reorder level)')}
        value={stock.reorderLevel}
        onChange={(reorderLevel) => set({ reorderLevel })}
      />
      {problem ? (
        <Words tone="danger">{tr(problem)}</Words>
      ) : (
        <Words tone="quiet">
          {isNew
            ? tr(
                'What is already on the shelf. Leave blank for a new item you have not received yet.',
              )
            : tr('To correct the count, use Adjust stock under Inventory.')}
        </Words>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  label: { flex: 1, fontFamily: fonts.semibold, fontSize: textSize.body },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  half: { flexGrow: 1, flexBasis: 130 },
})
