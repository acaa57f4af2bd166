/*
 * Collects strokes from a finger and hands them to the owner as a PNG. A touch that the pad is
 * granted starts a stroke, each move lengthens the last one, and signaturePath turns the whole
 * list into the path that the Svg draws. Saving takes the picture from that same Svg, so the
 * strokes in state are the source of both what is seen and what is sent.
 */
import { useRef, useState } from 'react'
import { type GestureResponderEvent, StyleSheet, Text, View } from 'react-native'
import Svg, { Path } from 'react-native-svg'
import { tr } from '#/i18n/tr'
import { heldTouch } from '#/platform/heldTouch'
import { Btn } from '#/ui/page/Btn'
import { fonts, paper, useTheme } from '#/ui/theme/theme'
import { isSignature, type Point, signaturePath, type Stroke } from '../rules/signature'

/**
 * Shared by the pad, the Svg and the saved PNG, which must agree or the strokes would be cut or
 * stretched.
 */
const HEIGHT = 170
/** Dots of the picture for each of the pad's own. */
const SHARPNESS = 2

interface SignaturePadProps {
  /** The last picture is being saved. */
  busy: boolean
  /** Gets the signature as the data address of a PNG. */
  onSave: (dataUrl: string) => void
  onCancel: () => void
}

/**
 * The location is counted from the corner of the element that was touched. That is why the
 * drawing, the hint and the line have pointerEvents 'none': a touch that landed on one of them
 * would otherwise give a point relative to it and not to the pad.
 */
const pointOf = ({ nativeEvent }: GestureResponderEvent): Point => ({
  x: nativeEvent.locationX,
  y: nativeEvent.locationY,
})

/** Where a person signs with a finger. It stays open until its owner closes it. */
export function SignaturePad({ busy, onSave, onCancel }: SignaturePadProps) {
  const t = useTheme()
  const [strokes, setStrokes] = useState<readonly Stroke[]>([])
  // Zero until the pad has been laid out; the Svg is mounted only after that.
  const [width, setWidth] = useState(0)
  const drawing = useRef<Svg>(null)
  // Decides on the hint and the Clear button. Whether there is enough to save is for isSignature
  // to say.
  const isEmpty = strokes.length === 0

  const begin = (event: GestureResponderEvent) => {
    // Read here and not in the updater, which React may run after this handler has returned.
    const point = pointOf(event)
    setStrokes((now) => [...now, [point]])
  }
  // Replaces the last stroke with a copy that has one more point: [[a], [b]] and a move to c
  // become [[a], [b, c]]. When there is no stroke to lengthen, the list stays as it is.
  const goOn = (event: GestureResponderEvent) => {
    const point = pointOf(event)
    setStrokes((now) => {
      const last = now.at(-1)
      return last ? [...now.slice(0, -1), [...last, point]] : now
    })
  }
  // A pad that is 300 wide gives a PNG of 600 by 340 dots. toDataURL passes on bare base64, so the
  // prefix is added here.
  const save = () =>
    drawing.current?.toDataURL((base64) => onSave(`data:image/png;base64,${base64}`), {
      width: width * SHARPNESS,
      height: HEIGHT * SHARPNESS,
    })
  return (
    <View style={styles.column}>
      <View
        aria-label={tr('Sign here with your finger')}
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
        onStartShouldSetResponder={() => true}
        onMoveShouldSetResponder={() => true}
        // The page under it would scroll away with the pen.
        onResponderTerminationRequest={() => false}
        onResponderGrant={begin}
        onResponderMove={goOn}
        style={[styles.pad, heldTouch, { borderColor: t.cardBorder }]}
      >
        {width > 0 && (
          <View style={styles.through}>
            <Svg ref={drawing} width={width} height={HEIGHT}>
              <Path
                d={signaturePath(strokes)}
                stroke={paper.ink}
                strokeWidth={2.6}
                strokeLinecap="round"
                strokeLinejoin="round"
                fill="none"
              />
            </Svg>
          </View>
        )}
        {isEmpty && <Text style={styles.hint}>{tr('Sign here with your finger')}</Text>}
        <View style={styles.line} />
      </View>
      <View style={styles.buttons}>
        <Btn
          small
          ghost
          label={tr('Clear')}
          disabled={isEmpty || busy}
          onPress={() => setStrokes([])}
        />
        <Btn small ghost label={tr('Cancel')} disabled={busy} onPress={onCancel} />
        <View style={styles.space} />
        <Btn
          small
          label={tr('Use this signature')}
          busy={busy}
          disabled={!isSignature(strokes)}
          onPress={save}
        />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  column: { marginTop: 10 },
  pad: {
    height: HEIGHT,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: 10,
    backgroundColor: paper.bg,
    overflow: 'hidden',
  },
  through: { pointerEvents: 'none' },
  hint: {
    position: 'absolute',
    top: 76,
    left: 0,
    right: 0,
    textAlign: 'center',
    fontFamily: fonts.medium,
    fontSize: 13,
    color: paper.inkMuted,
    pointerEvents: 'none',
  },
  line: {
    position: 'absolute',
    left: 16,
    right: 16,
    bottom: 34,
    height: 1,
    backgroundColor: paper.inkMuted,
    opacity: 0.4,
    pointerEvents: 'none',
  },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 10 },
  space: { flex: 1 },
})
