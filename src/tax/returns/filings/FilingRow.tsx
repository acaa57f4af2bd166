/*
 * Shows where one return of one period stands and leads the user through two steps, preparing it
 * and recording it as filed. The filing passed in decides which figures and buttons appear, while
 * the local step decides which confirm box is open. Both steps go through run, which books the
 * call, closes the box and hands a finished sentence to the parent. The row never changes the
 * filing itself, so a new status appears only once the parent passes a new one.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { isArn } from '#/billing/typedFields'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import type { Keyed } from '#/net/requestHeaders'
import { Btn } from '#/ui/compact/Btn'
import { shortDate } from '#/ui/dates'
import { Confirm } from '#/ui/form/Confirm'
import { ErrorNote } from '#/ui/form/ErrorNote'
import { errorText, isForbidden } from '#/ui/form/failures'
import { Field } from '#/ui/form/Field'
import { Row } from '#/ui/form/Row'
import { useBooking } from '#/ui/page/useBooking'
import { useLoad } from '#/ui/page/useLoad'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { getLateFee } from '#/tax/compliance/client'
import { LeftToPay } from '#/tax/compliance/parts/LeftToPay'
import { type GstFiling, type GstReturn, markReturnFiled, prepareReturn } from '../client'
import { filingStatus, returnName } from '../rules/filingWords'
import { periodLabel } from '../rules/returnPeriods'

interface FilingRowProps {
  returnType: GstReturn
  period: string
  /**
   * Undefined when the period has no record of this return yet: the row then says "Not started"
   * and offers to prepare it.
   */
  filing: GstFiling | undefined
  /**
   * Called only after a booking went through, with text already translated and filled in, so the
   * parent can show it as it is.
   */
  onChanged: (sentence: string) => void
}

type Step = 'prepare' | 'file'

/**
 * The same 32 that the field's error text names as the upper limit, so change both together.
 */
const LONGEST_ARN = 32

/** One return of a period: prepared from the books here, filed by its owner on the portal. */
export function FilingRow({ returnType, period, filing, onChanged }: FilingRowProps) {
  const t = useTheme()
  // A missing filing counts as DRAFT for colours and buttons. The status text tests the filing
  // itself, so "Not started" and a real draft still read differently.
  const status = filing?.status ?? 'DRAFT'
  // Null means no box is open and lets the buttons show. One value for both boxes means they can't
  // be open together.
  const [step, setStep] = useState<Step | null>(null)
  const [arn, setArn] = useState('')
  const { busy, problem, book } = useBooking({
    form: `${returnType} ${period}`,
    // A refusal for lack of rights gets its own sentence, which sends the user to the owner; other
    // failures keep their general wording.
    why: (error) =>
      isForbidden(error)
        ? tr('Your account cannot prepare or file returns. Ask the owner.')
        : errorText(error),
  })
  const [name, label] = [returnName(returnType), periodLabel(period)]

  // The path shared by both steps. The deed is passed along to book, and the sentence is built by
  // the caller before anything is sent.
  async function run(
    deed: Step,
    send: (keyed: Keyed) => Promise<unknown>,
    sentence: string,
  ): Promise<void> {
    // Leaving here on a failed booking keeps the box open and the typed ARN in place, with the
    // problem shown under the row, so the user can try again.
    if (!(await book(send, { step: deed }))) return
    setStep(null)
    onChanged(sentence)
  }

  // Needs no filing id, only the return and the period, so the same call serves the first
  // preparation and "Prepare again".
  const prepare = () =>
    run(
      'prepare',
      (keyed) => prepareReturn(returnType, period, keyed),
      trf('{0} for {1} is checked and ready to file on the portal.', name, label),
    )
  const file = async () => {
    // The confirm button stays pressable with a bad ARN, so this check is what stops the call. It
    // also narrows filing, whose id is needed below.
    if (!filing || !isArn(arn)) return
    // One cleaned value goes both to the server and into the sentence: " aa2406260012345 " becomes
    // "AA2406260012345".
    const sent = arn.trim().toUpperCase()
    await run(
      'file',
      (keyed) => markReturnFiled(filing.id, sent, keyed),
      trf('{0} for {1} recorded as filed, ARN {2}.', name, label, sent),
    )
  }

  const tone = status === 'FILED' ? t.success : status === 'REVIEWED' ? t.warning : t.textTertiary
  // A FILED return gets neither late fee nor buttons, since recording it cannot be undone. "Record
  // as filed" needs REVIEWED, so a draft must be prepared first.
  return (
    <View style={styles.filing}>
      <View style={styles.head}>
        <Text style={[styles.name, { color: t.textPrimary }]}>{name}</Text>
        <Text style={[styles.small, { color: tone }]}>
          {filing ? tr(filingStatus(status)) : tr('Not started')}
        </Text>
      </View>
      {filing && status !== 'DRAFT' && <Payable filing={filing} />}
      {status !== 'FILED' && <Late returnType={returnType} period={period} />}
      {filing?.arn ? (
        <Text style={[styles.small, { color: t.textSecondary }]}>
          {[`ARN ${filing.arn}`, filing.filedAt && shortDate(filing.filedAt)]
            .filter(Boolean)
            .join(' · ')}
        </Text>
      ) : null}
      {step === null && status !== 'FILED' && (
        <View style={styles.buttons}>
          <Btn
            kind="ghost"
            label={status === 'DRAFT' ? tr('Prepare for filing') : tr('Prepare again')}
            onPress={() => setStep('prepare')}
            style={styles.button}
          />
          {status === 'REVIEWED' && (
            <Btn
              label={tr('Record as filed')}
              onPress={() => setStep('file')}
              style={styles.button}
            />
          )}
        </View>
      )}
      {step === 'prepare' && (
        <Confirm
          text={trf(
            "Take today's figures for {0}, {1}, from your books and mark it checked? Nothing is sent to the GST portal.",
            name,
            label,
          )}
          confirmLabel={tr('Prepare')}
          busy={busy}
          onConfirm={() => void prepare()}
          onCancel={() => setStep(null)}
        />
      )}
      {step === 'file' && (
        <Confirm
          danger
          text={trf(
            'Record {0} for {1} as FILED? Do this only after the GST portal gave you an ARN. This cannot be undone.',
            name,
            label,
          )}
          confirmLabel={tr('Record filed')}
          busy={busy}
          onConfirm={() => void file()}
          onCancel={() => {
            // Cancelling also drops the typed ARN, so the box opens empty the next time.
            setStep(null)
            setArn('')
          }}
        >
          <View style={styles.arn}>
            <Field
              label={tr('ARN FROM THE PORTAL')}
              placeholder="e.g. AA2406260012345"
              autoCapitalize="characters"
              maxLength={LONGEST_ARN}
              value={arn}
              onChangeText={setArn}
              error={
                arn.trim() === '' || isArn(arn)
                  ? undefined
                  : tr('The ARN is 8 to 32 letters and digits.')
              }
            />
          </View>
        </Confirm>
      )}
      <ErrorNote message={problem} />
    </View>
  )
}

/**
 * The caller draws this only when the status is past DRAFT. The part about what is left to pay is
 * skipped when nothing was paid, be that zero or no value.
 */
const Payable = ({ filing }: { filing: GstFiling }) => (
  <>
    <Row label={tr('Output tax')} value={formatPaise(filing.outputTaxPaise)} />
    <Row label={tr('Input credit')} value={formatPaise(filing.eligibleItcPaise)} />
    <Row strong label={tr('Net tax payable')} value={formatPaise(filing.netPayablePaise)} />
    {filing.paidPaise ? (
      <LeftToPay taxPaise={filing.netPayablePaise} paidPaise={filing.paidPaise} />
    ) : null}
  </>
)

/** What it would cost to file today; without an answer nothing is said. */
function Late({ returnType, period }: { returnType: GstReturn; period: string }) {
  const t = useTheme()
  const { data } = useLoad(() => getLateFee({ returnType, period }), [returnType, period])
  // Covers loading, a failed call and a return that costs nothing extra: the row stays silent in
  // all three.
  if (!data || data.totalPaise <= 0) return null
  const { lateFee, interest } = data
  const fee = formatPaise(lateFee.totalPaise)
  return (
    <Text style={[styles.small, { color: t.danger }]}>
      {interest.interestPaise > 0
        ? trf(
            'Late by {0} days — filing today costs {1} late fee + {2} interest.',
            lateFee.daysLate,
            fee,
            formatPaise(interest.interestPaise),
          )
        : trf('Late by {0} days — filing today costs {1} late fee.', lateFee.daysLate, fee)}
    </Text>
  )
}

const styles = StyleSheet.create({
  filing: { paddingVertical: 8 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  name: { flex: 1, fontFamily: fonts.semibold, fontSize: textSize.body },
  small: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 18 },
  buttons: { flexDirection: 'row', gap: 10, marginTop: 8 },
  button: { flex: 1 },
  arn: { marginTop: 10 },
})
