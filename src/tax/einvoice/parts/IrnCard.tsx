/*
 * Shows where a bill stands with its IRN and offers the one step that fits: reporting while it is
 * pending, cancelling while a generated IRN is still inside its window. The card sends nothing
 * itself. Its buttons hand a form name to onOpen, and the parent passes the open form back in so
 * that the button for it disappears. Everything else is read from the row on each render.
 */
import { StyleSheet, Text } from 'react-native'
import { getLang, tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Foot } from '#/ui/compact/Foot'
import { dateText } from '#/ui/dates'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { irpLine } from '#/tax/returns/rules/limitLines'
import { type EInvoiceRow, SAMPLE_NOTE } from '../client'
import { irnWords, isLive, noIrnWords } from '../rules/irnWords'
import { IRN_CANCEL_REASONS, reasonWords } from '../rules/portalReasons'
import { stillOpen } from '../rules/timeWindows'
import type { PortalForm } from '../screens/Detail'

interface IrnCardProps {
  row: EInvoiceRow
  /**
   * Speaks of what would be made now, and changes only the label of the report button. The sample
   * note under an existing IRN follows the row's own irnMode instead, so the two can differ on one
   * card.
   */
  sample: boolean
  form: PortalForm | null
  onOpen: (form: PortalForm) => void
}

/** What the portal says of a bill, and what can be done about it. */
export function IrnCard({ row, sample, form, onOpen }: IrnCardProps) {
  const t = useTheme()
  // cancellableUntil picks between the cancel button and the closed-window sentence. A missing
  // time counts as closed, and so does the exact end: until 10:00, at 10:00 the button is gone. An
  // irpWindow whose state is 'late' removes the report button.
  const { irnStatus, irn, irnMode, ackDate, irnReason, irpWindow, cancellableUntil } = row
  // Kept as code and remark in one string. "2 Wrong rate" reads "Data entry mistake · Wrong rate",
  // which holds only with the IRN list, since the e-way list gives 2 another meaning.
  const { irnCancelReason } = row
  const day = (value: string) => dateText(value, getLang())
  // The reporting limit matters only before the bill is reported, so other states get no warning
  // even if the row still carries an irpWindow.
  const warning = irnStatus === 'pending' ? irpLine(irpWindow, tr, trf, day) : null
  return (
    <Card style={styles.card}>
      <Text style={[styles.status, { color: t.textPrimary }]}>{tr(irnWords(row))}</Text>
      {irn && (
        <>
          <Text selectable style={[styles.irn, { color: t.textSecondary }]}>
            {irn}
          </Text>
          {!isLive(irnMode) && <Foot style={styles.line}>{tr(SAMPLE_NOTE)}</Foot>}
          {ackDate && <Foot style={styles.line}>{trf('Acknowledged {0}', day(ackDate))}</Foot>}
        </>
      )}
      {irnCancelReason && (
        <Foot style={styles.line}>{reasonWords(IRN_CANCEL_REASONS, irnCancelReason, tr)}</Foot>
      )}
      {irnStatus === 'not_applicable' && (
        <Foot style={styles.line}>{tr(noIrnWords(irnReason))}</Foot>
      )}
      {warning && <Text style={[styles.warning, { color: t.warning }]}>{warning}</Text>}
      {irnStatus === 'pending' && form !== 'generate' && irpWindow?.state !== 'late' && (
        <Btn
          label={sample ? tr('See a sample IRN') : tr('Report to the IRP')}
          onPress={() => onOpen('generate')}
          style={styles.button}
        />
      )}
      {irnStatus === 'generated' &&
        (stillOpen(cancellableUntil) ? (
          form !== 'cancelIrn' && (
            <Btn
              kind="ghost"
              label={tr('Cancel IRN')}
              onPress={() => onOpen('cancelIrn')}
              style={styles.button}
            />
          )
        ) : (
          <Foot>
            {tr('The 24-hour cancel window has closed — a credit note is the way to correct it.')}
          </Foot>
        ))}
    </Card>
  )
}

const styles = StyleSheet.create({
  card: { marginBottom: 8 },
  status: { fontFamily: fonts.semibold, fontSize: textSize.body },
  irn: { fontFamily: 'monospace', fontSize: textSize.small, lineHeight: 18, marginTop: 4 },
  line: { marginTop: 4 },
  warning: { fontFamily: fonts.medium, fontSize: textSize.label, lineHeight: 19, marginTop: 8 },
  button: { marginTop: 10, alignSelf: 'flex-start' },
})
