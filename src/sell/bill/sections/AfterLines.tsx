/*
 * Lays out what follows the lines of a bill: the ways to add more, a warning about held rates,
 * patient and offer sections where the bill's modes ask for them, the trade header, and two
 * folding panels. The same `section` goes down whole to the children, so they read one draft, shop
 * and bill. Whether the details are open is kept here, while the state of the series panel comes
 * from the parent.
 */
import { type Dispatch, type SetStateAction, useCallback, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Link } from '#/ui/Link'
import { Words } from '#/ui/Words'
import { isOfEarlierDay } from '../estimate/billModes'
import { AddItems } from './AddItems'
import { DetailsPanel } from './DetailsPanel'
import { OffersSection } from './OffersSection'
import { PatientSection } from './PatientSection'
import type { SectionProps } from './SectionProps'
import { SeriesPanel } from './SeriesPanel'
import { TradeHeaderSection } from './TradeHeaderSection'

interface AfterLinesProps extends SectionProps {
  /** The series panel is open. */
  hasSeries: boolean
  /**
   * Takes the updater form, which the link below relies on to flip the value without reading it.
   */
  setSeries: Dispatch<SetStateAction<boolean>>
}

/** The sections under the lines, in their order. */
export function AfterLines({ hasSeries, setSeries, ...section }: AfterLinesProps) {
  // Holds just what the user asked for with the link. `hasDetails` can keep the panel open while
  // this is still false.
  const [isOpened, setDetails] = useState(false)
  const { draft, shop, bill } = section
  // The panel names the bill's day: closed, that of a bill which was put aside would be seen by nobody.
  const hasDetails = isOpened || (shop.mayDateBack && isOfEarlierDay(bill, shop))
  const { modes } = bill
  // Patient details and offers wait for a first line, even when the modes would show them.
  const hasLines = draft.rows.length > 0
  const toggleDetails = useCallback(() => setDetails((isOpen) => !isOpen), [])
  // `setSeries` is a prop, so it belongs in the dependencies; the setter from `useState` above is
  // stable and needs no mention.
  const toggleSeries = useCallback(() => setSeries((isOpen) => !isOpen), [setSeries])
  return (
    <>
      <AddItems {...section} />
      {section.shop.isHeldUnchecked && bill.views.some(({ jewel }) => jewel) && (
        <Words tone="warning">
          {tr('A rate held for this customer cannot be checked now. The day’s rate counts.')}
        </Words>
      )}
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
    </>
  )
}

const styles = StyleSheet.create({ panels: { gap: 8, marginTop: 14, marginBottom: 16 } })
