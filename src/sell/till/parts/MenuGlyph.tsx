/*
 * Turns one connection flag into words and into a coloured dot, so that what is heard and what is
 * seen agree.
 */
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { useTheme } from '#/ui/theme/theme'
import { Icon } from '../look/Icon'

export const onlineWord = (online: boolean): string => (online ? tr('Online') : tr('Offline'))
/**
 * The dot carries no label of its own, so this puts its meaning into words, such as "Menu ·
 * Offline".
 */
export const menuSpoken = (online: boolean): string => `${tr('Menu')} · ${onlineWord(online)}`

/** Whether the phone has a connection, at a glance. */
export function OnlineDot({ online }: { online: boolean }) {
  const t = useTheme()
  return <View style={[styles.dot, { backgroundColor: online ? t.success : t.danger }]} />
}

/** The menu's icon, with the connection beside it. */
export function MenuGlyph({ online }: { online: boolean }) {
  const t = useTheme()
  return (
    <View>
      <Icon name="menu" size={24} color={t.textPrimary} />
      <View style={styles.corner}>
        <OnlineDot online={online} />
      </View>
    </View>
  )
}

/**
 * The corner is positioned absolutely, so the dot overhangs the icon without taking up room.
 */
const styles = StyleSheet.create({
  dot: { width: 9, height: 9, borderRadius: 5 },
  corner: { position: 'absolute', top: -3, right: -5 },
})
