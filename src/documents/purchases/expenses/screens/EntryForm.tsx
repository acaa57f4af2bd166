/*
 * Lays out the form for one expense or one income, new or under correction. One form object from
 * useEntryForm holds the draft; the parts read from it and write back through change, and saving
 * and cancelling go through it as well. The side decides what is asked: project, input credit and
 * TDS belong to money going out. A correction loses the date and gains the part that cancels the
 * entry.
 */
import { StyleSheet, View } from 'react-native'
import { indiaDay } from '#/billing/indiaDay'
import { useNoGstThen } from '#/billing/useSeller'
import { ProjectCharge } from '#/desks/projects/parts/ProjectCharge'
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { GST_SLABS_BPS } from '#/trade/data/templates'
import { Btn } from '#/ui/doc/Btn'
import { Chips } from '#/ui/doc/Chips'
import { DocFrame } from '#/ui/doc/DocFrame'
import { Input } from '#/ui/doc/Input'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { DatePick } from '#/ui/form/DatePick'
import { GuideAnchor } from '#/ui/page/GuideAnchor'
import { useToday } from '#/ui/useToday'
import { FromAccount } from '#/documents/purchases/parts/FromAccount'
import { PAY_MODES } from '#/documents/purchases/rules/payModes'
import type { PurchaseStart } from '#/documents/purchases/rules/purchaseStart'
import { CannotSave } from '#/settings/team/parts/CannotSave'
import { AmountPart, RatePart } from '../parts/AmountPart'
import { CancelPart } from '../parts/CancelPart'
import { CategoryPart } from '../parts/CategoryPart'
import { CreditPart } from '../parts/CreditPart'
import { TdsPart } from '../parts/TdsPart'
import type { ExpensePrefill } from '../rules/expensePrefill'
import { SIDE_TEXTS } from '../rules/sideTexts'
import { type EntryFormProps, useEntryForm } from '../useEntryForm'

interface EntryFormScreenProps extends EntryFormProps {
  /**
   * Passed on to the category part, which offers a supplier bill only when this is given.
   */
  onServiceBill?: ((start: PurchaseStart) => void) | undefined
}

/** Records or corrects one expense, or money that came in without a sale. */
export function EntryForm({ onServiceBill, ...props }: EntryFormScreenProps) {
  // A scan goes before a start: the note at the top speaks of the scan if there is one, just as
  // entryDraft takes the scan's amount and party first. For a correction neither is mentioned,
  // since the draft is then filled from the entry.
  const { side, used, entry, scan, start, online } = props
  // The parts share this one object, so a change in one of them shows in the others on the next
  // render. Picking a rate above 0 in the rate part, for example, brings up the credit part of an
  // expense.
  const form = useEntryForm(props)
  // Save needs canSave, a connection and no save under way. The cancel button does not look at
  // canSave, so an entry can be cancelled even while its correction is incomplete. An empty
  // problem means that there is nothing to report.
  const { draft, change, isCorrection, isSaving, canSave, problem } = form
  // Shown while the draft has no day, and the latest day that can be picked. It is not written
  // into the draft by being shown: the day stays empty until somebody picks one.
  const today = indiaDay(useToday())
  // Its customers pay none, whatever it earns.
  const noGst = useNoGstThen(draft.day || today)
  const isOut = side === 'out'
  const texts = SIDE_TEXTS[side]
  const add = tr(texts.add)
  // For income, the rate is hidden when the shop has no GST on that day, unless the draft already
  // carries a rate above 0. Then it stays, so that the rate can still be seen and set back. An
  // expense always shows it, because a supplier may charge GST whatever the shop does.
  return (
    <DocFrame
      title={!isCorrection ? add : isOut ? tr('Correct this expense') : tr('Correct this income')}
      onBack={form.back}
      online={online}
    >
      <CannotSave form={isOut ? 'POST /finance/expenses' : 'POST /finance/other-income'} />
      {!isCorrection && (scan || start) && (
        <Note>
          {scan
            ? scanWords(scan)
            : tr('Filled in on the screen. Check it, then press Save there yourself.')}
        </Note>
      )}
      <View style={styles.column}>
        <AmountPart form={form} side={side} />
        {!isCorrection && (
          <DatePick
            label={tr('Date')}
            hint={tr('Date')}
            value={draft.day || today}
            max={today}
            onChange={(day) => change({ day })}
          />
        )}
        <Section>{isOut ? tr('PAID BY') : tr('RECEIVED BY')}</Section>
        <Chips
          options={PAY_MODES.map(({ id, label }) => [id, tr(label)] as const)}
          value={draft.source}
          onChange={(source) => change({ source })}
        />
        {isOut && (
          <ProjectCharge value={draft.projectId} onChange={(projectId) => change({ projectId })} />
        )}
        {form.offersVehicle && (
          <>
            <Section>{tr('VEHICLE OR TRIP')}</Section>
            <Input
              name=""
              placeholder={tr('e.g. GJ36Y2290 or Surat trip 4')}
              autoCapitalize="characters"
              maxLength={30}
              value={draft.vehicle}
              onChangeText={(vehicle) => change({ vehicle })}
            />
          </>
        )}
        <FromAccount
          accounts={form.accounts}
          mode={draft.source}
          accountId={form.accountId}
          onPick={(accountId) => change({ accountId })}
        />
        <CategoryPart form={form} side={side} used={used} onServiceBill={onServiceBill} />
        <Input
          placeholder={tr(texts.party)}
          autoCapitalize="words"
          maxLength={191}
          value={draft.party}
          onChangeText={(party) => change({ party })}
        />
        {(isOut || !noGst || draft.gstRateBps > 0) && <RatePart form={form} />}
        {isOut && draft.gstRateBps > 0 && (
          <CreditPart form={form} clause={entry?.itcBlockedClause} />
        )}
        {isOut && <TdsPart form={form} entry={entry} />}
        {problem !== '' && (
          <Words tone="danger" alert>
            {problem}
          </Words>
        )}
        {!online ? (
          <Words>{tr('This needs a connection.')}</Words>
        ) : (
          !form.hasAmount &&
          !form.figures.isImpossible && (
            <Words>{tr('Type the amount in rupees, like 526 or 526.50.')}</Words>
          )
        )}
        <GuideAnchor id="newExpense.save">
          <Btn
            label={isSaving ? tr('Saving…') : isCorrection ? tr('Save the correction') : add}
            disabled={!canSave || isSaving || !online}
            onPress={() => void form.save()}
          />
        </GuideAnchor>
        {isCorrection && (
          <CancelPart
            side={side}
            disabled={!online || isSaving || form.isCancelling}
            onCancel={(reason) => void form.cancel(reason)}
          />
        )}
        {isCorrection && (
          <Words tone="quiet">
            {tr(
              'The date on the entry is not changed here. Cancelling keeps the record and stops it counting.',
            )}
          </Words>
        )}
      </View>
    </DocFrame>
  )
}

/**
 * Puts the note above a scanned entry together from two or three sentences. The last one comes
 * only when a rate was read that is no GST slab: entryDraft starts such an entry at 0%, so the
 * user has to pick one. A rate of 1200 is shown as 12%.
 */
function scanWords({ amountIsPrintedTotal, gstRateBps }: ExpensePrefill): string {
  // A condition that does not hold leaves false in the list, which the filter drops before the
  // sentences are joined.
  return [
    tr('Read from your scan.'),
    amountIsPrintedTotal
      ? tr(
          'The amount is the total printed on the receipt, GST included. If it shows GST, pick the rate: the box works the GST out of the amount. Nothing is saved until you tap Save.',
        )
      : tr('Check every box against the receipt. Nothing is saved until you tap Save.'),
    gstRateBps !== null &&
      !GST_SLABS_BPS.includes(gstRateBps) &&
      trf('The receipt shows {0}% GST — pick the nearest rate.', gstRateBps / 100),
  ]
    .filter(Boolean)
    .join(' ')
}

const styles = StyleSheet.create({ column: { gap: 10 } })
