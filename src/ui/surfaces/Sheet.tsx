import { type ReactNode, useEffect, useState } from 'react'
import { Animated, Easing, Platform, Pressable, StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { seeTouch } from '#/platform/lastUse'
import { OutsideLists } from '#/platform/outsideLists'
import { FormTop } from '../form/FormTop'
import { Here, useOwnPlace } from '../page/leaving'
import { ReaderField } from '../reader/ReaderField'
import { fonts, useTheme } from '../theme/theme'
import { KeyboardPad } from './KeyboardPad'
import { useCounted } from './openSheets'
import { Over } from './Over'
import { OnGround } from './plate'

interface SheetProps {
  visible: boolean
  title: string
  /** Called on a press beside the sheet and on the back button; closing is the caller's business. */
  onClose: () => void
  /** Always as high as a sheet may get, under a near-opaque veil. */
  tall?: boolean
  children: ReactNode
}

/** The bottom sheet of pickers, prompts and small forms. Long content brings its own scroll view. */
export function Sheet({ visible, title, onClose, tall = false, children }: SheetProps) {
  useCounted(visible)
  const place = useOwnPlace(onClose)
  const close = () => place.leave(onClose)
  return (
    <Over visible={visible} onClose={close}>
      <OutsideLists>
        <View style={styles.all} onStartShouldSetResponderCapture={seeTouch}>
          <SheetBody title={title} onClose={close} tall={tall}>
            <Here value={place}>
              <OnGround value={false}>
                <FormTop>{children}</FormTop>
              </OnGround>
            </Here>
          </SheetBody>
        </View>
      </OutsideLists>
    </Over>
  )
}

function useRise(): Animated.Value {
  const [shift] = useState(() => new Animated.Value(320))
  useEffect(() => {
    const rise = Animated.timing(shift, {
      toValue: 0,
      duration: 240,
      easing: Easing.bezier(0.2, 0.8, 0.2, 1),
      useNativeDriver: Platform.OS !== 'web',
    })
    rise.start()
    return () => rise.stop()
  }, [shift])
  return shift
}

function SheetBody({
  title,
  onClose,
  tall,
  children,
}: Required<Pick<SheetProps, 'title' | 'onClose' | 'tall' | 'children'>>) {
  const t = useTheme()
  const safe = useSafeAreaInsets()
  const shift = useRise()
  const veil = tall ? t.overlayScrim : 'rgba(0,0,0,0.45)'
  return (
    <KeyboardPad childKeepsInset style={styles.stack}>
      {/* The whole screen, so that the sheet's round corners do not stand before a bright one. */}
      <Pressable
        style={[StyleSheet.absoluteFill, styles.scrim, { backgroundColor: veil }]}
        onPress={onClose}
        accessible={false}
        focusable={false}
        testID="scrim"
      />
      <Animated.View
        style={[
          styles.sheet,
          tall && styles.tall,
          {
            backgroundColor: t.surface,
            paddingBottom: safe.bottom + 16,
            transform: [{ translateY: shift }],
          },
        ]}
      >
        <ReaderField />
        <View style={[styles.handle, { backgroundColor: t.divider }]} />
        <Text style={[styles.title, { color: t.textPrimary }]} role="heading">
          {title}
        </Text>
        {children}
      </Animated.View>
    </KeyboardPad>
  )
}

const styles = StyleSheet.create({
  all: { flex: 1 },
  stack: { justifyContent: 'flex-end', overflow: 'hidden' },
  // A browser gives it the focus when the sheet opens, and would ring the whole screen.
  scrim: { outlineStyle: 'solid', outlineWidth: 0 },
  sheet: {
    width: '100%',
    maxWidth: 720,
    alignSelf: 'center',
    maxHeight: '92%',
    flexShrink: 1,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    paddingHorizontal: 18,
    paddingTop: 10,
  },
  tall: { height: '92%' },
  handle: { alignSelf: 'center', width: 40, height: 4, borderRadius: 2, marginBottom: 12 },
  title: { fontFamily: fonts.heading, fontSize: 17, marginBottom: 12 },
})
