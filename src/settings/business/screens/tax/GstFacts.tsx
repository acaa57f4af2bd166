/*
 * Puts the GST facts held in a profile into words, one row for each. An unknown fact is kept apart
 * from a no, for the yes-or-no facts through answer, which has three outcomes.
 */
import { View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { AATO_BRACKET_LABEL, type GstProfile } from '#/settings/business/rules/gstProfile'
import { Fact } from './Fact'

const COMPOSITION_CRORE = 1.5

/**
 * The loose comparison catches both null and undefined, while false still reads as a no.
 */
const answer = (known: boolean | null | undefined, yes: string, no: string): string =>
  known == null ? tr('Not known until turnover is set') : known ? yes : no

/**
 * Tells two reasons for a no apart by turnover. At 1.2 or exactly 1.5 crore the limit cannot be
 * the cause, so the transport words show; at 2 the limit is named. An unknown turnover counts as 0
 * here.
 */
function compositionWords({ compositionEligible, aatoCrore }: GstProfile): string {
  if (compositionEligible === false && (aatoCrore ?? 0) <= COMPOSITION_CRORE) {
    return tr('Not offered to a goods transport agency')
  }
  return answer(compositionEligible, tr('Open to this business'), tr('Above the ₹1.5 crore limit'))
}

/** What the server makes of a registration. */
export function GstFacts({ gst }: { gst: GstProfile }) {
  const { aatoBracket, eInvoiceMandatory, qrmpEligible, hsnDigits, returns } = gst
  return (
    <View style={{ marginBottom: 14 }}>
      <Fact
        label={tr('Turnover bracket')}
        value={aatoBracket ? tr(AATO_BRACKET_LABEL[aatoBracket]) : tr('Not stated')}
      />
      <Fact
        label={tr('E-invoicing')}
        value={answer(eInvoiceMandatory, tr('Required for B2B bills'), tr('Not required'))}
      />
      <Fact
        label={tr('Quarterly filing (QRMP)')}
        value={answer(qrmpEligible, tr('May be chosen'), tr('Not open to this business'))}
      />
      <Fact label={tr('Composition')} value={compositionWords(gst)} />
      <Fact
        label={tr('HSN on invoices')}
        value={hsnDigits ? trf('{0} digits', hsnDigits) : tr('Not known until turnover is set')}
      />
      <Fact label={tr('GST returns')} value={returns.join(', ') || tr('None — not registered')} />
    </View>
  )
}
