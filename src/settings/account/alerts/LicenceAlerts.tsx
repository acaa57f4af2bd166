/*
 * Loads the renewal alerts and lists them as cards, or draws nothing when there are none. Marking
 * one as seen takes it off the screen at once and tells the server afterwards; if that fails, the
 * list is loaded again. The loaded data is the only state, and both the removal and the reload go
 * through it.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/compact/Card'
import { shortDate } from '#/ui/dates'
import { useLoad } from '#/ui/page/useLoad'
import { usePlate } from '#/ui/surfaces/plate'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import {
  acknowledgeRenewalAlert,
  listRenewalAlerts,
  type RenewalAlert,
} from '#/settings/business/documents/client'

interface LicenceAlertsProps {
  /**
   * Without it the cards have no link to the licences, only the one that marks them as seen.
   */
  onOpen?: (() => void) | undefined
}

/** Licences of the shop that are to be renewed, or are over. */
export function LicenceAlerts({ onOpen }: LicenceAlertsProps) {
  const t = useTheme()
  const plate = usePlate()
  const { data: alerts = [], setData, reload } = useLoad(listRenewalAlerts)
  // Data that is not there yet counts as an empty list, so no heading shows while loading. The
  // hooks stand above this return because they must run on every draw.
  if (alerts.length === 0) return null
  const clear = ({ id }: RenewalAlert) => {
    // Filters the newest list, not the one from this draw, so two quick presses do not bring each
    // other's alert back.
    setData((now) => (now ?? []).filter((alert) => alert.id !== id))
    acknowledgeRenewalAlert(id).catch(() => reload())
  }
  // With 8 points of slop above and below the height of 40, a finger has 56 points to hit.
  const link = (label: string, onPress: () => void) => (
    <Pressable role="button" hitSlop={8} onPress={onPress} style={styles.link}>
      <Text style={[styles.linkText, { color: t.accentInk }]}>{label}</Text>
    </Pressable>
  )
  return (
    <View style={styles.section}>
      <Text role="heading" style={[styles.heading, { color: t.danger }, plate]}>
        {tr('LICENCES NEEDING ATTENTION')}
      </Text>
      {alerts.map((alert) => {
        // Any stage but EXPIRED is worded as still to be renewed, in the warning colour.
        const isOver = alert.stage === 'EXPIRED'
        const tone = isOver ? t.danger : t.warning
        const day = shortDate(alert.dueOn)
        return (
          <Card key={alert.id} style={[styles.card, { borderColor: tone }]}>
            <Text style={[styles.name, { color: t.textPrimary }]}>{alert.document.name}</Text>
            <Text style={[styles.when, { color: tone }]}>
              {isOver ? trf('Expired on {0}', day) : trf('Renew before {0}', day)}
            </Text>
            <View style={styles.links}>
              {onOpen && link(tr('Open licences'), onOpen)}
              {link(tr('Seen it'), () => clear(alert))}
            </View>
          </Card>
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  section: { marginBottom: 14 },
  heading: { fontFamily: fonts.semibold, fontSize: textSize.label, marginBottom: 8 },
  card: { gap: 4, marginBottom: 10 },
  name: { fontFamily: fonts.bold, fontSize: 15 },
  when: { fontFamily: fonts.medium, fontSize: textSize.chip },
  links: { flexDirection: 'row', gap: 20 },
  link: { minHeight: 40, justifyContent: 'center' },
  linkText: { fontFamily: fonts.semibold, fontSize: textSize.chip },
})
