import { StyleSheet, Text } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { errText } from '#/ui/doc/errText'
import { useBooking } from '#/ui/page/useBooking'
import { useLoad } from '#/ui/page/useLoad'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { applyInvoiceAdvance, invoiceAdvance } from './client'
import { ADVANCE_SOURCE_WORD, type InvoiceAdvance, showAdvance } from './rules/advance'

interface AdvanceOnBillProps {
  /** The bill's id on the server. */
  invoiceId: string
  /** As the server has it. */
  status: string
  /** Another one whenever other money is on the bill. */
  asOf?: string | undefined
  onApplied: () => void
}

/** Offers to set money against the bill that was taken before there was one. */
export function AdvanceOnBill({ invoiceId, status, asOf, onApplied }: AdvanceOnBillProps) {
  const t = useTheme()
  const { data: advance, setData } = useLoad(
    () => invoiceAdvance(invoiceId),
    [invoiceId, status, asOf],
  )
  const { busy: isBusy, book } = useBooking({
    form: `advance on ${invoiceId}`,
    why: errText,
    failed: tr('That did not work'),
  })
  if (!showAdvance(advance, status)) return null

  async function apply(chosen: InvoiceAdvance): Promise<void> {
    const applied = await book((keyed) => applyInvoiceAdvance(chosen, keyed), {
      step: `${chosen.kind} ${chosen.sourceId}`,
    })
    if (!applied) return
    setData(null)
    onApplied()
  }

  const { kind, sourceNumber, availablePaise, balanceDuePaise, stillDuePaise } = advance
  const source = tr(ADVANCE_SOURCE_WORD[kind] ?? '')
  return (
    <Card gap={8}>
      <Text style={[styles.lead, { color: t.textPrimary }]}>
        {trf(
          '{0} advance taken on the {1} {2}.',
          formatPaise(availablePaise),
          source,
          sourceNumber ?? '',
        )}
      </Text>
      <Text style={[styles.text, { color: t.textSecondary }]}>
        {trf(
          'It is not against this bill yet. Apply it and {0} is still due, not {1}.',
          formatPaise(stillDuePaise),
          formatPaise(balanceDuePaise),
        )}
      </Text>
      <Btn
        label={isBusy ? tr('Working…') : tr('Apply the advance')}
        disabled={isBusy}
        onPress={() => void apply(advance)}
      />
    </Card>
  )
}

const styles = StyleSheet.create({
  lead: { fontFamily: fonts.semibold, fontSize: 13, lineHeight: 19 },
  text: { fontFamily: fonts.medium, fontSize: textSize.label, lineHeight: 17 },
})
