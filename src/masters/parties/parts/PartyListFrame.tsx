/*
 * Puts a title, the offline bar, a search field and the tag filter in a glass top, with a list
 * running beneath it. The search and the tag are kept in found, which the caller owns, so the
 * frame only shows and changes them; the narrowed rows reach the list by way of the caller. The
 * height of the top is measured here and handed down.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Header } from '#/ui/compact/Header'
import { OfflineBar } from '#/ui/compact/OfflineBar'
import { TextField } from '#/ui/signin/TextField'
import { Backdrop } from '#/ui/surfaces/Backdrop'
import { GlassTop } from '#/ui/surfaces/GlassTop'
import { OnGround } from '#/ui/surfaces/plate'
import { useTopInset } from '#/ui/surfaces/useTopInset'
import { useTheme } from '#/ui/theme/theme'
import { TagFilter } from '../form/parts/TagFilter'
import type { FoundParties } from '../useFoundParties'

interface PartyListFrameProps {
  /** Under which the height of its top is remembered. */
  name: string
  title: string
  onBack: () => void
  right: ReactNode
  found: FoundParties
  /** Whose tags are offered. */
  tagged: FoundParties['here']
  /**
   * A function and not plain nodes, because the list lies under the glass and has to pad its own
   * start by this height, or its first rows would be covered.
   */
  children: (topHeight: number) => ReactNode
}

/** A list of parties under the field and the tags that narrow it. */
export function PartyListFrame(props: PartyListFrameProps) {
  const { name, title, onBack, right, found, tagged, children } = props
  const t = useTheme()
  // GlassTop reports its height to onTopHeight, so the padding follows when the top grows or
  // shrinks, for instance with the offline bar.
  const [topHeight, onTopHeight] = useTopInset(name)
  return (
    <View style={[styles.screen, { backgroundColor: t.appBg }]}>
      <Backdrop />
      <GlassTop onHeight={onTopHeight}>
        <Header title={title} onBack={onBack} right={right} />
        <OfflineBar online={found.online} />
        <View style={styles.top}>
          <TextField
            t={t}
            name=""
            placeholder={tr('Search name, phone or GSTIN')}
            value={found.search}
            onChangeText={found.setSearch}
            autoCorrect={false}
          />
          <TagFilter parties={tagged} value={found.tag} onChange={found.setTag} />
        </View>
      </GlassTop>
      <OnGround value>{children(topHeight)}</OnGround>
    </View>
  )
}

const styles = StyleSheet.create({ screen: { flex: 1 }, top: { paddingHorizontal: 16 } })
