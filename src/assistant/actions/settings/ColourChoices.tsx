/*
 * Offers the colour in which a kind of document prints, with a swatch on each tile. The list runs
 * from the template's own colours through the fixed ones to the app theme's. Saving sends the
 * colour together with the template now in use, then reloads the look.
 */
import { StyleSheet, View } from 'react-native'
import { tr, trf, trk } from '#/i18n/tr'
import { setTemplatePreference } from '#/sell/issued/delivery/client'
import { themeColour } from '#/sell/issued/delivery/rules/billLook'
import { BILL_COLOURS } from '#/sell/issued/delivery/rules/documentTables'
import { useThemeMode } from '#/ui/theme/theme'
import type { ChangeCardProps } from '../parts/cardProps'
import { Choices } from './parts/Choices'
import { useBillLook } from './parts/useBillLook'

export function ColourChoices({ change, ...card }: ChangeCardProps) {
  const { online, doc, docWord, catalogue, reload, template } = useBillLook(change)
  const { palette, theme: t } = useThemeMode()
  // The third entry is what gets saved, and null stands for the template's own colours. The order
  // sets the spoken numbers: 1 is the template's own, so the first of BILL_COLOURS is 2.
  const colours: readonly (readonly [key: string, label: string, colour: string | null])[] = [
    ['own', trk('Template colours'), null],
    ...BILL_COLOURS.map(({ value, label }) => [value, label, value] as const),
    ['theme', trk('Match my app theme'), themeColour(palette)],
  ]
  // The key is tested first because the theme's fill comes from another table than the presets.
  // The template's own colours, a colour the catalogue lacks, and a catalogue not yet loaded all
  // fall back to the main text colour.
  const fillOf = (key: string, colour: string | null): string =>
    (key === 'theme'
      ? catalogue?.themeColours?.[palette]
      : colour && catalogue?.colourPresets?.[colour]) || t.textPrimary
  return (
    <Choices
      {...card}
      intro={trf(
        'Colour for every {0}. The numbers, GSTIN and QR codes always print in black.',
        docWord,
      )}
      offline={!online}
      items={colours.map(([key, label, colour], at) => ({
        key,
        label: tr(label),
        current: false,
        preview: <View style={[styles.swatch, { backgroundColor: fillOf(key, colour) }]} />,
        confirm: trf('Use colour {0} ({1}) for every {2}', at + 1, tr(label), docWord),
        // The template goes along unchanged, as the preference is set for template and colour in
        // one call.
        apply: async () => {
          await setTemplatePreference(template, doc, colour)
          reload()
          return trf('Done. Every {0} now prints in {1}.', docWord, tr(label))
        },
      }))}
    />
  )
}

const styles = StyleSheet.create({ swatch: { height: 28, borderRadius: 6 } })
