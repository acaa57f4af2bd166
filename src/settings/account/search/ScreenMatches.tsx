/*
 * Lists the app's own screens that match the typed words, and hands the route of the pressed one
 * to `onOpen`.
 */
import { Pressable, StyleSheet, Text } from 'react-native'
import type { GuideScreen } from '#/trade/rules/guide/guideScreen'
import { tr } from '#/i18n/tr'
import type { Route } from '#/shell/areas'
import { Card } from '#/ui/compact/Card'
import { Label } from '#/ui/compact/Label'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'

/**
 * There is no `canOpen` here as there is in `HitGroup`: `SearchScreen` already passes it to
 * `useShopScreens`, and the matches are picked from that list.
 */
interface ScreenMatchesProps {
  screens: readonly GuideScreen[]
  onOpen: (route: Route) => void
}

/** The screens whose words were typed; they need no connection. */
export function ScreenMatches({ screens, onOpen }: ScreenMatchesProps) {
  const t = useTheme()
  // Without a match the label goes too, so no heading stands over an empty card.
  if (screens.length === 0) return null
  // A screen without a route is listed all the same, but a press on it does nothing. Titles and
  // descriptions go through `tr` here, so they have to arrive untranslated.
  return (
    <>
      <Label>{tr('Screens & settings')}</Label>
      <Card flush>
        {screens.map(({ id, route, title, about }, at) => (
          <Pressable
            key={id}
            role="button"
            onPress={() => route && onOpen(route)}
            style={({ pressed }) => [
              styles.row,
              at > 0 && [styles.line, { borderTopColor: t.divider }],
              pressed && { backgroundColor: t.hover },
            ]}
          >
            <Text style={[styles.title, { color: t.textPrimary }]}>{tr(title)}</Text>
            <Text style={[styles.about, { color: t.textTertiary }]}>{tr(about)}</Text>
          </Pressable>
        ))}
      </Card>
    </>
  )
}

const styles = StyleSheet.create({
  row: {
    minHeight: 52,
    justifyContent: 'center',
    paddingHorizontal: 14,
    paddingVertical: 9,
    gap: 2,
  },
  line: { borderTopWidth: StyleSheet.hairlineWidth },
  title: { fontFamily: fonts.semibold, fontSize: textSize.body },
  about: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 16 },
})
