/*
 * Draws a round microphone button face and, while it is listening, a ring behind it that grows and
 * fades in a loop. One animated value drives both the size and the opacity of the ring, and an
 * effect starts and stops the loop as the props change.
 */
import { useEffect, useRef } from 'react'
import { Animated, Easing, StyleSheet, View } from 'react-native'
import { greyed } from '#/shell/consent/AiPressable'
import { Mic } from '#/ui/icons/Mic'
import { useTheme } from '#/ui/theme/theme'

interface MicDiscProps {
  size?: number
  /** Somebody is listened to. */
  fast?: boolean
  /**
   * Greys the disc and also holds back the ring, even when fast is set.
   */
  dim?: boolean
  /** A press ends the recording. */
  isStop?: boolean
}

/** The microphone; while it listens, a ring goes out from it. */
export function MicDisc({ size = 40, fast = false, dim = false, isStop = false }: MicDiscProps) {
  const t = useTheme()
  const colour = isStop ? t.danger : t.mic
  const isMoving = fast && !dim
  // Kept in a ref so that every render and the running loop share the same value.
  const wave = useRef(new Animated.Value(0)).current
  useEffect(() => {
    if (!isMoving) return undefined
    // The native driver can run this because only opacity and transform depend on the value. The
    // ring reaches double size and full transparency at 0.6, so the rest of each round is a pause.
    const loop = Animated.loop(
      Animated.timing(wave, {
        toValue: 1,
        duration: 900,
        easing: Easing.inOut((at) => Easing.ease(at)),
        useNativeDriver: true,
      }),
    )
    loop.start()
    return () => {
      loop.stop()
      // The value outlives the loop; without this the next ring could begin half grown.
      wave.setValue(0)
    }
  }, [isMoving, wave])
  const round = { width: size, height: size, borderRadius: size / 2 }
  return (
    <View style={[round, dim && greyed]}>
      {isMoving && (
        <Animated.View
          style={[
            StyleSheet.absoluteFill,
            round,
            {
              backgroundColor: colour,
              opacity: wave.interpolate({ inputRange: [0, 0.6, 1], outputRange: [0.55, 0, 0] }),
              transform: [
                { scale: wave.interpolate({ inputRange: [0, 0.6, 1], outputRange: [1, 2, 2] }) },
              ],
            },
          ]}
        />
      )}
      <View style={[styles.disc, round, { backgroundColor: colour, borderColor: t.micRing }]}>
        <Mic c={t.accentText} s={size * 0.45} />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  disc: { borderWidth: 2, alignItems: 'center', justifyContent: 'center' },
})
