/*
 * Shows the modules as switches that start from "on". The form stores only those switched off, so
 * an empty list means that the shop gets them all, and a module added to MODULES later is on by
 * itself.
 */
import { StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { ToggleLine } from '#/ui/signin/ToggleLine'
import { fonts, useTheme } from '#/ui/theme/theme'
import { MODULES, modulesOffAfter } from '#/auth/setup/rules/newBusiness'
import type { FormProps } from './FormProps'

export function ModuleRows({ form, onChange }: FormProps) {
  const t = useTheme()
  const off = form.modulesOff
  return (
    <View style={styles.block}>
      <Text style={[styles.heading, { color: t.textTertiary }]}>
        {tr('MODULES — TAP ONE TO LEAVE IT OFF')}
      </Text>
      {MODULES.map(({ label, sub, key }) => {
        // A module without a key can't be named in the off list: it is always on, and its switch
        // is disabled. For the others, being in the list means off.
        const on = key === undefined || !off.includes(key)
        // The new list comes from modulesOffAfter, not from plain adding or removing here, so its
        // rules apply to each tap.
        return (
          <ToggleLine
            key={label}
            value={on}
            disabled={key === undefined}
            label={tr(label)}
            onChange={(next) =>
              key !== undefined && onChange({ modulesOff: modulesOffAfter(off, key, next) })
            }
          >
            <View style={styles.words}>
              <Text style={[styles.label, { color: on ? t.textPrimary : t.textTertiary }]}>
                {tr(label)}
              </Text>
              <Text style={[styles.sub, { color: t.textSecondary }]}>{tr(sub)}</Text>
            </View>
          </ToggleLine>
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  block: { marginBottom: 13 },
  heading: { fontFamily: fonts.semibold, fontSize: 11.5, lineHeight: 17, marginBottom: 4 },
  words: { flex: 1, paddingVertical: 4 },
  label: { fontFamily: fonts.semibold, fontSize: 13.5, lineHeight: 19 },
  sub: { fontFamily: fonts.medium, fontSize: 11.5, lineHeight: 16 },
})
