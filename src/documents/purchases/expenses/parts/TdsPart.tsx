/*
 * Offers to keep back TDS on an expense, and to change or remove what an earlier save kept back.
 * The block reports its result through setTds; removal goes through dropTds, after which the
 * notice about the old TDS disappears.
 */
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Chip } from '#/ui/doc/Chip'
import { TdsBlock } from '#/documents/purchases/parts/tds/TdsBlock'
import type { EntryListRow } from '../rules/entryRow'
import type { EntryFormState } from '../useEntryForm'

interface TdsPartProps {
  form: EntryFormState
  /** The expense that is corrected. */
  entry: EntryListRow | undefined
}

/** Income tax that the shop keeps back from whom it pays. */
export function TdsPart({ form, entry }: TdsPartProps) {
  const { figures, setTds, dropsTds, dropTds } = form
  // With 100000 paise before GST and 18000 GST the block gets 118000 as gross and 100000 as base.
  // While no amount is known, both are null.
  const { taxablePaise, gstPaise } = figures
  const keptPaise = entry?.tdsPaise ?? 0
  return (
    <>
      {keptPaise > 0 && !dropsTds && (
        <>
          <Words>
            {trf(
              'TDS kept back on this entry: {0} ({1}). Switch TDS on below to change it.',
              formatPaise(keptPaise),
              entry?.tdsSection ?? '—',
            )}
          </Words>
          <Chip label={tr('Remove the TDS')} onPress={dropTds} />
        </>
      )}
      <TdsBlock
        title={tr('TDS deducted')}
        netLabel={tr('Paid to the payee')}
        grossPaise={taxablePaise === null ? null : taxablePaise + gstPaise}
        knownBasePaise={taxablePaise}
        onChange={setTds}
      />
    </>
  )
}
