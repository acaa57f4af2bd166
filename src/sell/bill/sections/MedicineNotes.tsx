/*
 * Shows, on a pharmacy bill with at least one row, the customer's discount off MRP and warnings
 * about the medicines on it. The rows and the customer go to useDrugWarnings, and each warning
 * becomes a sentence coloured by its level.
 */
import { StyleSheet, View } from 'react-native'
import { warningSentence } from '#/desks/retail/rules/drugWarnings'
import { mrpDiscountPct } from '#/desks/retail/rules/mrpDiscount'
import { useDrugWarnings } from '#/desks/retail/useDrugWarnings'
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import type { SectionProps } from './SectionProps'

/** The customer's price on medicines, and medicines that do not go together. */
export const MedicineNotes = (section: SectionProps) =>
  section.bill.modes.pharmacy && section.draft.rows.length > 0 ? <Notes {...section} /> : null

/**
 * Split from MedicineNotes because a hook may not be called conditionally: this way the warnings
 * are looked up just where they apply.
 */
function Notes({ draft }: SectionProps) {
  const { rows, customer } = draft
  // Rows with no product chosen yet drop out, since flatMap flattens the empty array.
  const warnings = useDrugWarnings(
    rows.flatMap(({ product }) => product ?? []),
    customer,
  )
  // 0 stands for no discount, and with no warnings either the whole block, margin included, is
  // left out.
  const pct = mrpDiscountPct(customer?.tradeFields)
  if (pct === 0 && warnings.length === 0) return null
  return (
    <View style={styles.notes}>
      {pct > 0 && (
        <Words>
          {trf(
            'This customer gets {0}% off MRP on medicines. Schedule H / H1 / X medicines are not discounted.',
            pct,
          )}
        </Words>
      )}
      {warnings.map((warning) => (
        <Words
          key={[warning.effect, ...warning.items].join('|')}
          tone={warning.level === 'high' ? 'danger' : 'warning'}
          alert
        >
          {warningSentence(warning, tr)}
        </Words>
      ))}
      {warnings.length > 0 && (
        <Words tone="quiet">
          {tr(
            'Advice only, from a short built-in list. It is not a full drug database: the pharmacist decides.',
          )}
        </Words>
      )}
    </View>
  )
}

const styles = StyleSheet.create({ notes: { gap: 6, marginTop: 10 } })
