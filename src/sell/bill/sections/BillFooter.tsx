/*
 * Draws the bar under the bill with the warnings, the notices that ask for an answer, and the save
 * button with the total. The checks themselves come from `bill` and from rule helpers; this code
 * chooses which of their results to show. Answers given here, such as a manager's leave or a tick
 * on moved tax slabs, go back into the draft through `change`. Saving itself belongs to the
 * parent, which hands in `onSave` and `isSaving`.
 */
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { panNeededFor } from '#/billing/jewelleryPrice'
import { slabMoveKey, slabMoveSentences } from '#/billing/slabMoves'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { useAskAbove } from '#/ui/page/askRoom'
import { GuideAnchor } from '#/ui/page/GuideAnchor'
import { OnGround } from '#/ui/surfaces/plate'
import { PushButton } from '#/ui/PushButton'
import { ToggleLine } from '#/ui/signin/ToggleLine'
import { fonts, soft, useTheme } from '#/ui/theme/theme'
import { ManagerLeave } from '#/sell/till/staff/ManagerLeave'
import { isFssaiMissing } from '../checks/foodProblem'
import { askedOfManager, termsInWords } from '../checks/managerLeave'
import { nameOf } from '../draft/billRow'
import { typedTerms } from '../draft/typedTerms'
import { Link } from '#/ui/Link'
import { Words } from '#/ui/Words'
import type { RateNews } from '../hooks/useRateNews'
import { isFertiliserHsn, mixedGstLines } from '../rules/lineLaw'
import { KycSection } from './KycSection'
import type { SectionProps } from './SectionProps'

interface BillFooterProps extends SectionProps {
  /**
   * While true, the button is disabled and reads as saving, so a second press cannot start another
   * save.
   */
  isSaving: boolean
  onSave: () => void
  /**
   * Undefined leaves out the link for adding the FSSAI number.
   */
  onOpenBusiness: (() => void) | undefined
  /** The rate board has changed under the open bill. */
  rateNews: RateNews | null
}

/**
 * True for a jewellery bill with a chosen customer when the total calls for a PAN and neither the
 * customer's data nor another typed ID settles it. Without a customer it is false, and the request
 * to choose one comes first.
 */
function isPanNeeded({ draft, bill }: SectionProps): boolean {
  const { customer, options } = draft
  if (!bill.modes.jewellery || !customer) return false
  // `tradeFields` may be unset and its values need not be text, hence the type check below. A
  // proof of blanks alone counts as none, since trimming '  ' leaves an empty string.
  const { buyerIdProof } = options.tradeFields ?? {}
  return (
    panNeededFor(bill.totals.totalPaise, customer.pan, customer.gstin) &&
    !(typeof buyerIdProof === 'string' && buyerIdProof.trim())
  )
}

/** What the last look before saving must not miss. */
function Warnings(section: BillFooterProps) {
  const { draft, bill, change, onOpenBusiness } = section
  // Picks one of three hints, which exclude each other: without lines it asks for an item, with
  // lines it shows the bill's problem, and with lines, no problem and no customer it asks for the
  // customer. That way an empty bill is not met with an error.
  const hasLines = draft.rows.length > 0
  const mixed = mixedGstLines(bill.views.map(({ rateBps }) => rateBps))
  // Set when the current problem is one that a manager may allow. On leave, the terms as typed at
  // that moment are stored in `termsAllowed`, so the leave is recorded together with what it was
  // given for and not as a bare yes.
  const asked = askedOfManager(section, bill.problem)
  return (
    <>
      <KycSection {...section} />
      {isPanNeeded(section) && (
        <Words tone="danger" alert>
          {tr(
            "A bill of more than ₹2,00,000 needs the customer's PAN (Income-tax Rule 114B). Add the PAN on the customer, or type another ID in “Customer ID if no PAN”, before you issue it.",
          )}
        </Words>
      )}
      {draft.rows.some(({ product }) => isFertiliserHsn(product?.hsnCode)) && (
        <Words>
          {tr(
            'Fertiliser sold under the government subsidy goes through the government POS device (Aadhaar). This bill is not the subsidy record and does not replace that step.',
          )}
        </Words>
      )}
      {mixed.mixed && (
        <Words tone="danger" alert>
          {trf(
            'This bill mixes lines with GST ({0}) and lines without GST ({1}). Check each line before you issue it.',
            mixed.taxed,
            mixed.free,
          )}
        </Words>
      )}
      {!hasLines && <Words>{tr('Add an item to save this bill.')}</Words>}
      {hasLines && bill.problem !== null && (
        <Words tone="danger" alert>
          {bill.problem}
        </Words>
      )}
      {asked && (
        <ManagerLeave
          action={asked}
          about={termsInWords(section)}
          onAllowed={() => change({ do: 'set', values: { termsAllowed: typedTerms(draft) } })}
        />
      )}
      {hasLines && bill.problem === null && draft.customer === null && (
        <Words>{tr('Choose the customer above, or Walk-in, to save this bill.')}</Words>
      )}
      {hasLines && onOpenBusiness && isFssaiMissing(section) && (
        <Link label={tr('Add the FSSAI number')} onPress={onOpenBusiness} />
      )}
    </>
  )
}

/**
 * Shows where a discount moved a line into another tax slab, and lets the user confirm it. It
 * renders nothing when no line moved.
 */
function SlabMoves({ draft, bill, change }: SectionProps) {
  const { slabMoves } = bill
  if (slabMoves.length === 0) return null
  // Stands for this very set of moves. The tick is on just while `slabsSeen` equals it, so when
  // the moves change and give another key, the box shows unticked and has to be confirmed anew.
  // Unticking stores an empty string.
  const key = slabMoveKey(slabMoves)
  // The moves name their lines by position. For a position without a row this gives undefined and
  // does not fail.
  const nameAt = (at: number) => {
    const row = draft.rows[at]
    return row && nameOf(row)
  }
  return (
    <View role="alert">
      {slabMoveSentences(slabMoves, nameAt, trf).map((sentence) => (
        <Words key={sentence} tone="danger">
          {sentence}
        </Words>
      ))}
      <ToggleLine
        value={draft.slabsSeen === key}
        onChange={(isSeen) => change({ do: 'set', values: { slabsSeen: isSeen ? key : '' } })}
      >
        <View style={styles.words}>
          <Words>
            {tr('I checked this. Keep the rate worked on the value after the discount.')}
          </Words>
        </View>
      </ToggleLine>
    </View>
  )
}

/**
 * Stays until the user presses OK, which runs the `close` that came with the news. Both amounts
 * are in paise.
 */
const NewTotal = ({ beforePaise, nowPaise, close }: RateNews) => (
  <View role="alert">
    <Words tone="danger">
      {trf(
        'The metal rate has changed: {0} before, {1} now. Tell the customer.',
        formatPaise(beforePaise),
        formatPaise(nowPaise),
      )}
    </Words>
    <Link label={tr('OK')} onPress={close} />
  </View>
)

/** Stays in view under the bill. */
export function BillFooter(section: BillFooterProps) {
  const t = useTheme()
  // The inset of the device is added to the padding: an inset of 34 gives 46 below the button, and
  // none gives 12.
  const safe = useSafeAreaInsets()
  const { draft, bill, isSaving, onSave, rateNews } = section
  // The colour, shadow and disabled state of the button all follow this one value, so they cannot
  // disagree.
  const canSave = bill.canSave && !isSaving
  // Goes behind the label of the button, also while saving. A bill without lines gets no amount at
  // all, not a zero.
  const total = draft.rows.length > 0 ? ` · ${formatPaise(bill.totals.totalPaise)}` : ''
  return (
    <View
      onLayout={useAskAbove()}
      style={[
        styles.footer,
        {
          backgroundColor: t.surface,
          borderTopColor: t.divider,
          paddingBottom: safe.bottom + 12,
        },
      ]}
    >
      <OnGround value={false}>
        <View style={styles.column}>
          <Warnings {...section} />
          <SlabMoves {...section} />
          {rateNews && <NewTotal {...rateNews} />}
          <GuideAnchor id="newInvoice.save">
            <PushButton
              label={(isSaving ? tr('Saving…') : tr('Save Invoice')) + total}
              disabled={!canSave}
              onPress={onSave}
              ink={canSave ? t.accentText : t.textSecondary}
              faded={1}
              style={(pressed) => [
                styles.save,
                { backgroundColor: canSave ? t.accent : t.inputBorder },
                canSave && soft(t, pressed ? 'press' : 'raiseSm'),
              ]}
              labelStyle={styles.saveLabel}
            />
          </GuideAnchor>
        </View>
      </OnGround>
    </View>
  )
}

/**
 * The bar itself sets no width, while its content stops at 808 and is centred in it.
 */
const styles = StyleSheet.create({
  footer: { borderTopWidth: 1, paddingTop: 10, paddingHorizontal: 16 },
  column: { width: '100%', maxWidth: 808, alignSelf: 'center', gap: 7 },
  words: { flex: 1 },
  save: { minHeight: 52, borderRadius: 11, paddingHorizontal: 16 },
  saveLabel: { fontFamily: fonts.bold, fontSize: 16 },
})
