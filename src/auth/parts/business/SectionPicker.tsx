/*
 * Lets the person tick what the shop does within its trade, and renders nothing for a trade with
 * no sections to offer. What is shown as ticked comes from sectionsFor, not straight from the
 * picks, so an untouched form already shows the trade's start. The picker also keeps the last
 * section from being switched off.
 */
import { StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { ToggleLine } from '#/ui/signin/ToggleLine'
import { fonts, soft, useTheme } from '#/ui/theme/theme'
import { offeredSections, sectionsFor } from '#/auth/setup/rules/newBusiness'

interface SectionPickerProps {
  industry: string | undefined
  /** Null until the person picks: what the trade starts with. */
  picked: readonly string[] | null
  onChange: (picked: string[]) => void
}

/** What a shop does beside the base of its trade. */
export function SectionPicker({ industry, picked, onChange }: SectionPickerProps) {
  const t = useTheme()
  const sections = offeredSections(industry)
  if (sections.length === 0) return null
  // Each change builds on this list and not on picked. If the trade starts with a and b and the
  // first tap adds c, the form gets a, b and c, not c alone.
  const current = sectionsFor(industry, picked)
  // A base section can't be switched off, so with one there is no need to guard the last tick.
  const hasBase = sections.some(({ always }) => always)
  const small = [styles.sub, { color: t.textSecondary }]
  return (
    <View style={[styles.block, { borderColor: t.cardBorder }, soft(t, 'press')]}>
      <Text style={[styles.heading, { color: t.textPrimary }]}>
        {tr('What does your shop do? Tick all that apply.')}
      </Text>
      {sections.map(({ code, label, sub, always }) => {
        const on = current.includes(code)
        // With two sections on, either may go. Once one is left its switch locks, so the shop
        // can't end up with none.
        const isLast = !hasBase && on && current.length === 1
        // The switch is locked for a base section and for the last one left; the note under the
        // list gives the matching reason. Without a base, that note appears only when at most one
        // section is on.
        return (
          <ToggleLine
            key={code}
            value={on}
            disabled={Boolean(always) || isLast}
            label={tr(label)}
            onChange={(next) =>
              onChange(next ? [...current, code] : current.filter((one) => one !== code))
            }
            style={styles.line}
          >
            <View style={styles.words}>
              <Text style={[styles.label, { color: t.textPrimary }]}>
                {tr(label)}
                {always ? (
                  <Text style={{ color: t.textTertiary }}>{` · ${tr('Always included')}`}</Text>
                ) : null}
              </Text>
              <Text style={small}>{tr(sub)}</Text>
            </View>
          </ToggleLine>
        )
      })}
      {hasBase ? (
        <Text style={small}>
          {tr(
            'A section marked "Always included" is the base of this trade, so it stays on. Tick the others for what else you do.',
          )}
        </Text>
      ) : current.length <= 1 ? (
        <Text style={small}>{tr('Keep at least one section on.')}</Text>
      ) : null}
    </View>
  )
}

const styles = StyleSheet.create({
  block: { borderWidth: 1, borderRadius: 8, padding: 13, marginBottom: 13 },
  heading: { fontFamily: fonts.semibold, fontSize: 13.5, lineHeight: 19, marginBottom: 4 },
  line: { paddingVertical: 6 },
  words: { flex: 1 },
  label: { fontFamily: fonts.medium, fontSize: 13.5, lineHeight: 19 },
  sub: { fontFamily: fonts.medium, fontSize: 11.5, lineHeight: 16 },
})
