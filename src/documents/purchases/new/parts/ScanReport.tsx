/*
 * Compares what was read off a scanned bill with what the form adds up to. Both totals are matched
 * in whole rupees; a match may offer to round off the last paise, and a mismatch becomes the first
 * warning. Rows still to be checked and the scan's own checks follow in the same list.
 */
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Link } from '#/ui/Link'
import { Words } from '#/ui/Words'
import { Card } from '#/ui/doc/Card'
import { KV } from '#/ui/doc/KV'
import { checksOf, checkSentence } from '#/documents/scan/rules/checks'
import type { ScanDraftV2 } from '#/documents/scan/rules/scanDraft'

interface ScanReportProps {
  scan: ScanDraftV2
  /** Null while a row lacks something. */
  formPaise: number | null
  rowsToCheck: number
  /** Adds so much to the round-off; absent where the server takes none. */
  onRoundOff?: ((paise: number) => void) | undefined
}

/**
 * Rounds to the nearest rupee: 117960 paise and 118000 paise both give 1180, so they count as the
 * same total.
 */
const rupees = (paise: number): number => Math.round(paise / 100)

/** What was read of the paper, and whether the form comes to its total. */
export function ScanReport({ scan, formPaise, rowsToCheck, onRoundOff }: ScanReportProps) {
  const printed = scan.totals?.totalPaise ?? null
  const isKnown = printed !== null && formPaise !== null
  const isSame = isKnown && rupees(printed) === rupees(formPaise)
  // While either total is null the bill neither matches nor differs: no success line, no mismatch
  // warning, and checksOf is told false.
  const differs = isKnown && !isSame
  const count = scan.lines.length
  // Each sentence is also its own key when drawn, so two equal ones would clash.
  const warnings = [
    ...(differs
      ? [
          trf(
            'Rows add up to {0} but the bill says {1} — please check',
            formatPaise(formPaise),
            formatPaise(printed),
          ),
        ]
      : []),
    ...(rowsToCheck > 0
      ? [
          rowsToCheck === 1
            ? tr('1 row has a box marked “Please check”.')
            : trf('{0} rows have a box marked “Please check”.', rowsToCheck),
        ]
      : []),
    ...checksOf(scan, differs).map(checkSentence),
  ]
  // The round-off link passes the printed total less the form's, sign included: 118000 against
  // 117960 adds 40 paise, against 118040 it takes 40 away. It is left out when the two are equal
  // to the paisa.
  return (
    <Card gap={6}>
      <Words>
        {count === 1 ? tr('1 row read from the bill') : trf('{0} rows read from the bill', count)}
      </Words>
      {printed !== null && <KV label={tr('Printed total')} value={formatPaise(printed)} />}
      {formPaise !== null && (
        <KV label={tr('This form adds up to')} value={formatPaise(formPaise)} />
      )}
      {isSame && <Words tone="success">{tr('Same as the paper')}</Words>}
      {isSame && printed !== formPaise && onRoundOff && (
        // Else some paise of the bill stay owed for good.
        <Link
          label={trf('Round off by {0}, as on the paper', formatPaise(printed - formPaise))}
          onPress={() => onRoundOff(printed - formPaise)}
        />
      )}
      {warnings.map((warning) => (
        <Words key={warning} tone="warning">
          {warning}
        </Words>
      ))}
    </Card>
  )
}
