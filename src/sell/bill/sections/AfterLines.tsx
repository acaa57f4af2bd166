import { useCallback, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr } from '../../../i18n/tr'
import { Link } from '../line/Link'
import { AddItems } from './AddItems'
import { AutoSendSection } from './AutoSendSection'
import { CreditSection } from './CreditSection'
import { DetailsPanel } from './DetailsPanel'
import { DiscountSection } from './DiscountSection'
import { GodownSection } from './GodownSection'
import { OffersSection } from './OffersSection'
import { PatientSection } from './PatientSection'
import { SalespersonSection } from './SalespersonSection'
import type { SectionProps } from './SectionProps'
import { SeriesPanel } from './SeriesPanel'
import { TcsSection } from './TcsSection'
import { TotalsSection } from './TotalsSection'
import { TradeHeaderSection } from './TradeHeaderSection'
import { TransportSection } from './TransportSection'

/** The sections under the lines, in their order. */
export function AfterLines(section: SectionProps) {
  const [hasDetails, setDetails] = useState(false)
  const [hasSeries, setSeries] = useState(false)
  const { draft, bill, change } = section
  const { modes, sections } = bill
  const hasLines = draft.rows.length > 0
  const toggleDetails = useCallback(() => setDetails((isOpen) => !isOpen), [])
  const toggleSeries = useCallback(() => setSeries((isOpen) => !isOpen), [])
  return (
    <>
      <AddItems {...section} />
      {hasLines && (modes.pharmacy || modes.patientCard) && <PatientSection {...section} />}
      {hasLines && modes.offers && <OffersSection {...section} />}
      <TradeHeaderSection {...section} />
      <View style={styles.panels}>
        <Link
          label={
            hasDetails
              ? tr('− Bill details')
              : tr('+ Bill details — due date, notes, delivery, reverse charge')
          }
          onPress={toggleDetails}
        />
        {hasDetails && <DetailsPanel {...section} />}
        <Link
          label={
            hasSeries
              ? tr('− Series, price list, Export / SEZ')
              : tr('+ Series, price list, Export / SEZ')
          }
          onPress={toggleSeries}
        />
        {hasSeries && <SeriesPanel {...section} />}
      </View>
      {hasLines && <DiscountSection {...section} />}
      {sections.transport && <TransportSection {...section} />}
      <SalespersonSection userId={draft.options.salespersonUserId} change={change} />
      {hasSeries && sections.tcs && <TcsSection {...section} />}
      <CreditSection {...section} />
      <TotalsSection {...section} />
      <GodownSection {...section} />
      {draft.bill === null && (
        <AutoSendSection noAutoSend={draft.options.noAutoSend ?? false} change={change} />
      )}
    </>
  )
}

const styles = StyleSheet.create({ panels: { gap: 8, marginTop: 14, marginBottom: 16 } })
