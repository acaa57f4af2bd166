import { Pressable, StyleSheet, Text, View } from 'react-native'
import { REGISTRATION_KIND } from '#/billing/shopRegistrations'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/compact/Card'
import { Foot } from '#/ui/compact/Foot'
import { Label } from '#/ui/compact/Label'
import { k } from '#/ui/compact/k'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import type { LicenceSeed } from '#/settings/business/documents/rules/licenceForm'

interface ProfileLicencesProps {
  registrations: readonly [label: string, number: string][]
  /** None without a connection. */
  onAdd: ((seed: LicenceSeed) => void) | undefined
}

const kindOf = (label: string) =>
  Object.entries(REGISTRATION_KIND).find(([known]) => known === label)?.[1]

/** Numbers that print on the bills, whose end nobody has told yet. */
export function ProfileLicences({ registrations, onAdd }: ProfileLicencesProps) {
  const t = useTheme()
  return (
    <>
      <Label>{tr('FROM YOUR BUSINESS PROFILE')}</Label>
      <Card flush>
        {registrations.map(([label, number], at) => {
          const kind = kindOf(label)
          return (
            <View
              key={label}
              style={[k.row, styles.row, at > 0 && [styles.line, { borderTopColor: t.divider }]]}
            >
              <Text style={[styles.label, { color: t.textSecondary }]}>{label}</Text>
              <Text style={[styles.number, { color: t.textPrimary }]}>{number}</Text>
              {kind && onAdd && (
                <Pressable
                  role="button"
                  hitSlop={12}
                  onPress={() => onAdd({ category: kind.category, name: tr(kind.name), number })}
                >
                  <Text style={[styles.link, { color: t.accentInk }]}>
                    {tr('Add the end date')}
                  </Text>
                </Pressable>
              )}
            </View>
          )
        })}
      </Card>
      <Foot style={styles.foot}>
        {tr(
          'These print on your bills. Add a licence to keep its scan and get a warning before it expires.',
        )}
      </Foot>
    </>
  )
}

const styles = StyleSheet.create({
  row: { flexWrap: 'wrap' },
  line: { borderTopWidth: StyleSheet.hairlineWidth },
  label: { fontFamily: fonts.medium, fontSize: textSize.label },
  number: { flexGrow: 1, fontFamily: fonts.semibold, fontSize: 13 },
  link: { fontFamily: fonts.semibold, fontSize: textSize.label },
  foot: { marginBottom: 18 },
})
