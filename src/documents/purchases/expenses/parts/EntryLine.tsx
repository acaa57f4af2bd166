/*
 * Shows one entry as a row of the list, with its date, party, way of payment and amount. Below
 * that comes either the reason of a cancelled entry or what happens to its GST, and a warning if
 * something has still to be filled in. The row works nothing out about money itself: the tax rules
 * it calls decide which GST line fits.
 */
import { formatPaise } from '#/billing/units'
import { getLang, tr, trf } from '#/i18n/tr'
import { said } from '#/net/said'
import { Words } from '#/ui/Words'
import { blockedWords, creditKind } from '#/settings/business/rules/inputCredit'
import { creditState } from '#/tax/returns/rules/limitLines'
import { dateText } from '#/ui/dates'
import { DocRow } from '#/ui/doc/DocRow'
import { PAY_MODES } from '#/documents/purchases/rules/payModes'
import type { EntryListRow } from '../rules/entryRow'
import type { Side } from '../rules/sideTexts'

interface EntryLineProps {
  row: EntryListRow
  side: Side
  categoryName: (category: string) => string
  onOpen?: (() => void) | undefined
}

/**
 * Functions rather than texts, so that tr runs on each render and follows the language. A stage
 * that is not listed gives no warning.
 */
const MISSING: Readonly<Record<string, () => string>> = {
  NEEDS_AMOUNT: () => tr('Amount missing'),
  NEEDS_CATEGORY: () => tr('Category missing'),
}

export function EntryLine({ row, side, categoryName, onOpen }: EntryLineProps) {
  const { category, party, source, date, totalPaise, stage, cancelReason } = row
  // Even an empty reason counts as cancelled; undefined alone means that the entry stands.
  const isCancelled = cancelReason !== undefined
  const mode = PAY_MODES.find(({ id }) => id === source)
  const missing = MISSING[stage]?.()
  // A cancelled row gets a tag in place of onPress, so it cannot be opened for correction.
  return (
    <DocRow
      title={category ? categoryName(category) : tr('Uncategorised')}
      sub={[dateText(date, getLang(), { year: false }), party, mode ? tr(mode.label) : source]
        .filter(Boolean)
        .join(' · ')}
      amount={formatPaise(totalPaise)}
      {...(isCancelled ? { tag: { label: tr('Cancelled'), tone: 'off' } } : { onPress: onOpen })}
    >
      {isCancelled ? <Words>{said(cancelReason)}</Words> : <Credit row={row} side={side} />}
      {missing && !isCancelled && (
        <Words tone="warning">{trf('{0} · tap to finish it', missing)}</Words>
      )}
    </DocRow>
  )
}

/** Whether the GST on it comes back. */
function Credit({ row, side }: Pick<EntryLineProps, 'row' | 'side'>) {
  const { gstPaise, itcBlockedClause, vendorGstin, date } = row
  // Asked before the side is looked at, so a blocked clause shows on income as well.
  if (creditState({ inputGstPaise: gstPaise, itcBlockedClause }) === 'blocked') {
    return <Words tone="warning">{blockedWords(itcBlockedClause, tr)}</Words>
  }
  if (side === 'in') return null
  switch (creditKind({ inputGstPaise: gstPaise, vendorGstin, billDate: date })) {
    case 'no_gstin':
      return <Words tone="quiet">{tr('Not claimable (supplier has no GSTIN)')}</Words>
    case 'eligible':
      return <Words tone="quiet">{tr('Eligible, subject to your CA')}</Words>
    default:
      return null
  }
}
