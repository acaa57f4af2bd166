/*
 * Draws one search result with buttons to tag it to the chosen vehicle or to all vehicles. It
 * writes nothing itself: both presses go to the parent, and busy covers both buttons while that
 * item is being written.
 */
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import type { Product } from '#/store/records/Product'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { partOf } from '#/desks/vehicles/parts/partOf'
import { FITS_ALL } from '#/desks/vehicles/rules/fitTag'
import { numbersOf } from '#/desks/vehicles/rules/partNumbers'
import { PartRow } from './PartRow'

interface TagPartProps {
  first: boolean
  item: Product
  busy: boolean
  onTag: () => void
  /**
   * Offered while the part lacks the tag for all vehicles. A part with no list of fits lacks it
   * too, so the button shows; once the tag is there it would add nothing, and it goes away.
   */
  onTagAll: () => void
}

/** A part that was looked for, to say which vehicles take it. */
export const TagPart = ({ first, item, busy, onTag, onTagAll }: TagPartProps) => (
  <PartRow first={first}>
    <Body strong>{item.name}</Body>
    <Body dim>{dotted([item.brand, numbersOf(item.autoPart)[0]])}</Body>
    <View style={styles.buttons}>
      <Btn small busy={busy} label={tr('Tag to this vehicle')} onPress={onTag} />
      {!partOf(item).fits?.includes(FITS_ALL) && (
        <Btn small ghost busy={busy} label={tr('Fits all vehicles')} onPress={onTagAll} />
      )}
    </View>
  </PartRow>
)

/**
 * Wrapping lets the second button move to a new line on a narrow screen or with longer translated
 * labels.
 */
const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 6 },
})
