/*
 * Lists the amounts of an RA bill from the work done down to the net payable, for saved bills and
 * previews alike. It adds nothing up: each amount is printed as it was given, so the rows agree
 * only as far as the figures passed in do.
 */
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { KV } from '#/ui/doc/KV'
import { bpsText } from '../../rules/retention'
import type { RaFigures, RaPreview } from '../../types/raBills'

interface RaFiguresLinesProps {
  figures: RaFigures
  retentionBps: number
  /** Of what is not billed yet. */
  taxPaise?: number | undefined
  /**
   * RaFiguresCard passes this; RaDetail leaves it out and shows the escalation in a card of its
   * own.
   */
  escalation?: RaPreview['escalation']
}

/** From the work done to what the client pays now: what he keeps stands with its reason. */
export function RaFiguresLines({
  figures,
  retentionBps,
  taxPaise,
  escalation,
}: RaFiguresLinesProps) {
  const {
    creditedPaise,
    debitedPaise = 0,
    liquidatedDamagesPaise,
    labourCessPaise,
    gstTdsPaise,
  } = figures
  // These deductions are shown only above zero, while retention and the recovered advance keep
  // their rows even at 0.
  const some = [
    [tr('Less liquidated damages (delay)'), liquidatedDamagesPaise],
    [tr('Less labour welfare cess (kept by the client)'), labourCessPaise],
    [tr('Less GST-TDS (kept by the client)'), gstTdsPaise],
  ] as const
  // GST is tested against undefined, so a tax of 0 still gets a row. An escalation that is not
  // billed is shown with a minus sign in front of its absolute value: -250000 paise prints as one
  // minus and the formatted 250000, never as two signs. Retention arrives in basis points, so 500
  // stands for 5%.
  return (
    <>
      <KV label={tr('Work done (before GST)')} value={formatPaise(figures.workDonePaise)} />
      {taxPaise !== undefined && <KV label={tr('GST')} value={formatPaise(taxPaise)} />}
      {escalation && escalation.rows.length > 0 && (
        <KV
          label={
            escalation.billed
              ? tr('Price escalation (a line of this bill)')
              : tr('Prices fell: nothing is added. Raise a credit note if the client is owed it.')
          }
          value={`${escalation.billed ? '' : '\u2212'}${formatPaise(Math.abs(escalation.paise))}`}
        />
      )}
      <KV label={tr('Bill total')} value={formatPaise(figures.grossPaise)} />
      {debitedPaise > 0 && (
        <KV label={tr('Added by debit notes')} value={formatPaise(debitedPaise)} />
      )}
      {creditedPaise > 0 && (
        <KV label={tr('Less credit notes')} value={formatPaise(creditedPaise)} />
      )}
      <KV
        label={trf('Less retention {0} (held, due later)', `${bpsText(retentionBps)}%`)}
        value={formatPaise(figures.retentionPaise)}
      />
      <KV
        label={tr('Less mobilisation advance recovered')}
        value={formatPaise(figures.advanceRecoveredPaise)}
      />
      {some.map(([label, paise]) =>
        paise > 0 ? <KV key={label} label={label} value={formatPaise(paise)} /> : null,
      )}
      <KV
        strong
        label={tr('Net payable on this bill')}
        value={formatPaise(figures.netPayablePaise)}
      />
    </>
  )
}
