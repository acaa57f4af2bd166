/*
 * Shows the shop's menu as a scrolling list of group cards under a glass header, followed by
 * language, appearance, the app version and the news. The groups are worked out anew in each
 * render from the template, the sections, the role and `opens`, so a change in one of them reaches
 * the cards without any copy to keep in step. Which groups are open comes from `useOpenGroups`,
 * and the scroll offset lives outside the component, so that it outlasts an unmount.
 */
import { useEffect, useRef, useState } from 'react'
import { ScrollView, type ScrollViewInstance, StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { tr } from '#/i18n/tr'
import { APP_VERSION } from '#/platform/appInfo'
import { useSections } from '#/trade/useSections'
import { useTemplate } from '#/trade/useTemplate'
import { AnimatedLogo } from '#/ui/icons/AnimatedLogo'
import { registerGuideScroll } from '#/ui/page/guide'
import { Backdrop } from '#/ui/surfaces/Backdrop'
import { GlassTop } from '#/ui/surfaces/GlassTop'
import { useTopInset } from '#/ui/surfaces/useTopInset'
import { fonts, useTheme } from '#/ui/theme/theme'
import { AppearanceCard } from '../parts/AppearanceCard'
import { LanguageCard } from '../parts/LanguageCard'
import { MenuCard } from '../parts/MenuCard'
import { useOpenGroups } from '../parts/openGroups'
import { WhatsNew } from '../parts/WhatsNew'
import { useMyRole } from '#/settings/team/people/myRole'
import { manageMenu, type MenuRow } from '../rules/manageMenu'

/** Where the list stood: whoever comes back from a screen finds the same place. */
let lastOffset = 0

interface AccountScreenProps {
  bottomPad: number
  onSelect: (key: MenuRow['key']) => void
  /** Whether a row leads anywhere yet. */
  opens: (key: MenuRow['key']) => boolean
}

/** The shop's menu of all that has no tab of its own. */
export function AccountScreen({ bottomPad, onSelect, opens }: AccountScreenProps) {
  const t = useTheme()
  const safe = useSafeAreaInsets()
  // The header reports its height through `onHeader`, and `top` comes back as padding for the
  // list. Without it the first card would start underneath the header.
  const [top, onHeader] = useTopInset('account')
  const template = useTemplate()
  // Until the sections are known, the menu is built as for a shop that has none.
  const sections = useSections() ?? []
  // While this is null, the menu marks no row as the owner's; the marks appear with the render
  // that brings the role.
  const role = useMyRole()
  const { isOpen, turn } = useOpenGroups()
  const [news, setNews] = useState(false)
  const list = useRef<ScrollViewInstance>(null)
  // The ref itself is registered, not the list in it, and it stays the same object, so once per
  // mount is enough. The arrow passes the return value on to React as the effect's cleanup; braces
  // around the call would drop it.
  useEffect(() => registerGuideScroll(list), [])
  return (
    <View style={[styles.page, { backgroundColor: t.appBg }]}>
      <Backdrop />
      <GlassTop onHeight={onHeader}>
        <View style={[styles.header, { paddingTop: safe.top + 8 }]}>
          <AnimatedLogo size={32} />
          <View>
            <Text role="heading" style={[styles.title, { color: t.textPrimary }]}>
              {tr('Manage')}
            </Text>
            <Text style={[styles.sub, { color: t.textSecondary }]}>
              {tr('Set up and run your shop')}
            </Text>
          </View>
        </View>
      </GlassTop>
      <ScrollView
        ref={list}
        scrollEventThrottle={64}
        onScroll={({ nativeEvent }) => (lastOffset = nativeEvent.contentOffset.y)}
        onContentSizeChange={() => {
          // A fresh list has no height to scroll through until its content is laid out, so the
          // place is restored here and not on mount. With a `lastOffset` of 640 the list jumps
          // straight to 640; at 0 it is already where it belongs.
          if (lastOffset > 0) list.current?.scrollTo({ y: lastOffset, animated: false })
        }}
        contentContainerStyle={[
          styles.content,
          { paddingTop: top + 16, paddingBottom: bottomPad + 26 },
        ]}
      >
        {manageMenu(template, sections, role, opens).map((group) => (
          <MenuCard
            key={group.id}
            group={group}
            isOpen={isOpen(group)}
            onTurn={() => turn(group)}
            onSelect={onSelect}
          />
        ))}
        <LanguageCard />
        <AppearanceCard />
        <Text style={[styles.version, { color: t.textTertiary }]}>
          {`${tr('App version')} ${APP_VERSION}`}
        </Text>
        <Text
          role="link"
          onPress={() => setNews(true)}
          style={[styles.version, styles.news, { color: t.accentInk }]}
        >
          {tr("What's new")}
        </Text>
      </ScrollView>
      <WhatsNew visible={news} onClose={() => setNews(false)} />
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 11,
    paddingHorizontal: 16,
    paddingBottom: 10,
  },
  title: { fontFamily: fonts.heading, fontSize: 18, lineHeight: 25 },
  sub: { fontFamily: fonts.medium, fontSize: 12, lineHeight: 17 },
  content: { width: '100%', maxWidth: 720, alignSelf: 'center', paddingHorizontal: 16 },
  version: { fontFamily: fonts.medium, fontSize: 12, textAlign: 'center' },
  news: { padding: 12 },
})
