/*
 * Puts a fixed header over a screen's body: the way back, the headline, an optional action and the
 * bar about the connection. All of that is built as one piece and handed to Frame as its top,
 * while the props that the header does not use go on to Frame as they came. The state of the
 * connection comes in from the caller and rules both the bar and whether the action is shown.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { BackButton } from '../BackButton'
import { OfflineBar } from '../compact/OfflineBar'
import { Frame, type FrameBody } from '../Frame'
import { Headline } from '../Headline'
import { Plus } from '../icons/Plus'
import { control, fonts, slop, soft, useTheme } from '../theme/theme'

interface Action {
  label: string
  onPress: () => void
  /** It leads to what is there, and adds nothing. */
  isWay?: boolean | undefined
}

interface DocFrameProps extends FrameBody {
  title: string
  sub?: string | undefined
  onBack: () => void
  /**
   * While this is false the action is left out altogether, not greyed, unless actionOffline is
   * set.
   */
  online: boolean
  /** What adds a document, or leads to others. */
  action?: Action | undefined
  /** The action works without a connection, too. */
  actionOffline?: boolean | undefined
}

/** The whole screen of a document or a desk. */
export function DocFrame({
  title,
  sub,
  onBack,
  online,
  action,
  actionOffline = false,
  ...body
}: DocFrameProps) {
  // The inset at the top is added to the header's own 6, so an inset of 24 gives a padding of 30
  // and the title stays clear of the status bar.
  const safe = useSafeAreaInsets()
  const top = (
    <>
      <View style={[styles.header, { paddingTop: safe.top + 6 }]}>
        <BackButton onPress={onBack} />
        <Headline title={title} sub={sub} subLines={2} />
        {action && (online || actionOffline) && <ActionButton {...action} />}
      </View>
      <OfflineBar online={online} />
    </>
  )
  return <Frame top={top} {...body} />
}

/**
 * The plus stands for adding, so an action that only leads somewhere goes without it. The shadow
 * changes while a finger is down.
 */
function ActionButton({ label, onPress, isWay = false }: Action) {
  const t = useTheme()
  return (
    <Pressable
      role="button"
      aria-label={label}
      hitSlop={slop.btnSmall}
      onPress={onPress}
      style={({ pressed }) => [
        styles.action,
        { backgroundColor: t.accent },
        soft(t, pressed ? 'press' : 'raiseSm'),
      ]}
    >
      {!isWay && <Plus c={t.accentText} s={13} />}
      <Text style={[styles.actionLabel, { color: t.accentText }]}>{label}</Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 12,
    paddingBottom: 12,
  },
  action: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: control.btnSmall,
    paddingHorizontal: 13,
    borderRadius: 10,
  },
  actionLabel: { fontFamily: fonts.semibold, fontSize: 12.5 },
})
