/*
 * Shows the switch that marks a restaurant's item as liquor, with a note that depends on bar mode.
 * It is drawn once the trade view is ready, and only with bar mode on or for an item that is
 * liquor already.
 */
import { StyleSheet, Text } from 'react-native'
import { tr } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { ToggleLine } from '#/ui/signin/ToggleLine'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import type { ItemFormState } from '#/masters/items/form/useItemForm'

/** Takes a restaurant's drink out of GST. */
export function LiquorSwitch({ form }: { form: ItemFormState }) {
  const t = useTheme()
  const { draft, change, barMode, trade, view } = form
  if (!view.ready || trade !== 'restaurant' || !(barMode || draft.isLiquor)) return null
  // Switching on empties the code and the answer and sets the rate to 0 in one change. Switching
  // off brings none of them back, so the code has to be entered again.
  return (
    <>
      <ToggleLine
        value={draft.isLiquor}
        // What is liquor by mistake can be switched back all the same.
        disabled={!barMode && !draft.isLiquor}
        onChange={(isLiquor) =>
          change(isLiquor ? { isLiquor, hsn: '', rateBps: 0, answer: null } : { isLiquor })
        }
      >
        <Text style={[styles.label, { color: t.textPrimary }]}>
          {tr('This item is liquor (outside GST)')}
        </Text>
      </ToggleLine>
      <Words tone="quiet">
        {barMode
          ? tr(
              'Liquor has no GST. It is billed in its own section and the state VAT or excise applies.',
            )
          : tr('Liquor items need bar mode. Switch it on in the restaurant setup first.')}
      </Words>
    </>
  )
}

const styles = StyleSheet.create({
  label: { flex: 1, fontFamily: fonts.semibold, fontSize: textSize.body },
})
