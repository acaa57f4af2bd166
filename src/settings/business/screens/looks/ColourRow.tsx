/*
 * Lets the user pick a bill colour from chips or type a colour code, and reports each valid choice
 * through `onChange`. The chosen colour belongs to the parent; only the raw text of the code field
 * is kept here, because half a code is not yet a colour. Null stands for the layout's own colour,
 * and a value beginning with `THEME:` marks the app theme chip.
 */
import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import {
  hexColour,
  type TemplateCatalogue,
  themeColour,
} from '#/sell/issued/delivery/rules/billLook'
import { BILL_COLOURS } from '#/sell/issued/delivery/rules/documentTables'
import { Body } from '#/ui/page/Body'
import { Field } from '#/ui/page/Field'
import { Section } from '#/ui/page/Section'
import { control, fonts, slop, textSize, useTheme, useThemeMode } from '#/ui/theme/theme'
import type { TemplateInfo } from '#/settings/business/rules/galleryDocs'

interface ColourRowProps {
  /**
   * May be missing; the chips can still be chosen then, and those that take their dot from it show
   * the half and half one.
   */
  catalogue: TemplateCatalogue | null | undefined
  layout: TemplateInfo
  /** Null for the layout's own. */
  colour: string | null
  onChange: (colour: string | null) => void
}

/** The colour of a bill's headings, lines and total. */
export function ColourRow({ catalogue, layout, colour, onChange }: ColourRowProps) {
  const { palette } = useThemeMode()
  // Only a colour that begins with `#` is put into the field. This happens once, at mounting, so
  // pressing a chip later leaves the typed text as it was.
  const [typed, setTyped] = useState(colour?.startsWith('#') ? colour : '')
  // The value reported when the theme chip is pressed. The chip itself is marked by the `THEME:`
  // prefix, not by equality with this value, so a choice made under another palette marks it too.
  const ofTheme = themeColour(palette)
  const bare = typed.trim().replace(/^#/, '')
  // Waits for six characters, so the field does not turn red while a code is still being typed.
  // "1E6B3" is five long and passes without complaint; "#1E6B3A" is six without its sign and is
  // then judged by `hexColour`.
  const isWrong = bare.length >= 6 && hexColour(typed) === null
  // Keeps the text in every case but passes on a colour only once it parses. Until then the parent
  // keeps the previous colour, so clearing the field does not go back to the layout's own; the
  // first chip does that.
  const type = (text: string) => {
    setTyped(text)
    const hex = hexColour(text)
    if (hex) onChange(hex)
  }
  return (
    <>
      <Section>{tr('Bill colour')}</Section>
      <Body dim>
        {tr(
          'Headings, lines and the total band take this colour. GSTIN, amounts and QR codes always print in black. Thermal slips stay black and white.',
        )}
      </Body>
      <View style={styles.row} role="radiogroup" aria-label={tr('Bill colour')}>
        <ColourChip
          label={tr('Template colours')}
          dot={layout.accent}
          isChosen={colour === null}
          onPress={() => onChange(null)}
        />
        {BILL_COLOURS.map(({ value, label }) => (
          <ColourChip
            key={value}
            label={tr(label)}
            dot={catalogue?.colourPresets?.[value]}
            isChosen={colour === value}
            onPress={() => onChange(value)}
          />
        ))}
        <ColourChip
          label={tr('Match my app theme')}
          dot={catalogue?.themeColours?.[palette]}
          isChosen={colour?.startsWith('THEME:') === true}
          onPress={() => onChange(ofTheme)}
        />
      </View>
      <Field
        label={tr('Custom colour')}
        placeholder={tr('Colour code, like 1E6B3A')}
        autoCapitalize="characters"
        maxLength={7}
        value={typed}
        onChangeText={type}
        danger={isWrong}
        hint={isWrong ? tr('A colour code is six letters or digits, like 1E6B3A') : undefined}
      />
    </>
  )
}

interface ColourChipProps {
  label: string
  /** Half and half where it is not known. */
  dot: string | undefined
  isChosen: boolean
  onPress: () => void
}

/**
 * One choice in the radio group. Without a known colour the dot's left half takes the text colour
 * and its right half the surface colour, so it reads as unknown rather than as plain black or
 * white.
 */
function ColourChip({ label, dot, isChosen, onPress }: ColourChipProps) {
  const t = useTheme()
  return (
    <Pressable
      role="radio"
      aria-checked={isChosen}
      onPress={onPress}
      hitSlop={slop.chip}
      style={[
        styles.chip,
        isChosen
          ? { backgroundColor: t.accent, borderColor: t.accent }
          : { backgroundColor: t.chipBg, borderColor: t.inputBorder },
      ]}
    >
      <View style={[styles.dot, { borderColor: t.cardBorder }]}>
        <View style={[styles.half, { backgroundColor: dot || t.textPrimary }]} />
        <View style={[styles.half, { backgroundColor: dot || t.surface }]} />
      </View>
      <Text style={[styles.label, { color: isChosen ? t.accentText : t.textSecondary }]}>
        {label}
      </Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 10 },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 7,
    minHeight: control.chip,
    borderRadius: control.chip / 2,
    borderWidth: 1,
    paddingHorizontal: 11,
  },
  dot: {
    width: 15,
    height: 15,
    borderRadius: 8,
    borderWidth: 1,
    overflow: 'hidden',
    flexDirection: 'row',
  },
  half: { flex: 1 },
  label: { fontFamily: fonts.semibold, fontSize: textSize.chip },
})
