/*
 * Puts the scanner's screen together and handles each code, whether the camera read it or somebody
 * typed it. Both ways end in `take`, which asks `onCode`, sets the message and vibrates. The
 * torch, the zoom, the last miss and the typed text live here, so they start afresh whenever the
 * sheet is mounted again.
 */
import { useState } from 'react'
import { StatusBar, StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { TYPES } from '#/devices/scan/codeTypes'
import { cameraProblem, type CameraUse } from '#/devices/scan/useCamera'
import { useCodeReader } from '#/devices/scan/useCodeReader'
import { tr } from '#/i18n/tr'
import type { CodeType } from '#/platform/camera.types'
import { vibrate } from '#/platform/vibrate'
import { KeyboardPad } from '#/ui/surfaces/KeyboardPad'
import { fonts, useTheme } from '#/ui/theme/theme'
import { LastItem } from './LastItem'
import { ScanBox } from './ScanBox'
import { ScanFoot } from './ScanFoot'
import { ScanTop } from './ScanTop'
import { TypeCode } from './TypeCode'
import type { CounterScanInputs } from './CounterScan'

interface ScanSheetProps extends Omit<CounterScanInputs, 'visible'> {
  camera: CameraUse
}

/**
 * The `types` that come in may hold other names; those are filtered out before the camera view
 * gets the list.
 */
const isCodeType = (type: string): type is CodeType => TYPES.some((known) => known === type)
const ZOOMED = 0.5

/** What one opening of the scanner shows and remembers. */
export function ScanSheet({
  camera,
  paused = false,
  onCode,
  miss,
  types = TYPES,
  ...sheet
}: ScanSheetProps) {
  const t = useTheme()
  const safe = useSafeAreaInsets()
  // The words about the last code that was not found, or null. They stand before a camera problem
  // and the help text, and stay until a code is found.
  const [missed, setMissed] = useState<string | null>(null)
  const [torch, setTorch] = useState(false)
  const [zoomed, setZoomed] = useState(false)
  // Null means that the field is closed, an empty string that it is open with nothing in it. The
  // button in the foot switches between the two.
  const [typed, setTyped] = useState<string | null>(null)

  // Tells whether the code was found, which decides if the typing field may close.
  function take(code: string): boolean {
    // Only null counts as not found.
    const isFound = onCode(code) !== null
    setMissed(isFound ? null : miss(code))
    // A hit and a miss feel different, so the phone can be understood without looking at it.
    if (isFound) vibrate(60)
    else vibrate(60, 80, 60)
    return isFound
  }
  // The reader still sees what is held up, so that it does not count once more when the sheet closes.
  const reader = useCodeReader((code) => {
    if (!paused) take(code)
  })
  // Renamed because the whole prop is called `camera` too. The picture needs both the facility and
  // the state 'granted'.
  const { camera: facility, state } = camera

  return (
    <KeyboardPad
      childKeepsInset
      style={{
        backgroundColor: t.appBg,
        paddingTop: safe.top + 8,
        paddingLeft: safe.left,
        paddingRight: safe.right,
      }}
    >
      <StatusBar barStyle="light-content" />
      <ScanTop
        title={sheet.title ?? tr('Scan items')}
        torch={torch}
        zoomed={zoomed}
        onTorch={() => setTorch(!torch)}
        onZoom={() => setZoomed(!zoomed)}
        onClose={sheet.onClose}
      />
      <View style={styles.middle}>
        <ScanBox on={state !== 'denied'} onLayout={reader.onLayout}>
          {facility && state === 'granted' && (
            <facility.CameraView
              types={types.filter(isCodeType)}
              torch={torch}
              zoom={zoomed ? ZOOMED : 0}
              onRead={reader.onRead}
            />
          )}
        </ScanBox>
        <Text
          style={[styles.help, { color: missed === null ? t.textSecondary : t.warning }]}
          aria-live="polite"
        >
          {missed ??
            cameraProblem(camera) ??
            sheet.help ??
            tr('Hold a barcode inside the frame. It is added by itself, with no button to press.')}
        </Text>
      </View>
      <View style={[styles.foot, { paddingBottom: safe.bottom + 12 }]}>
        {sheet.last && <LastItem {...sheet.last} onStep={sheet.onStep} onRemove={sheet.onRemove} />}
        {typed !== null && (
          <TypeCode
            text={typed}
            onChange={setTyped}
            onEnter={() => {
              // Spaces around the code are dropped: ' 123 ' is looked up as '123'.
              const code = typed.trim()
              // Blank text is not looked up at all. After a miss the field stays open with its
              // text, so that a wrong digit can be corrected.
              if (code && take(code)) setTyped(null)
            }}
          />
        )}
        <ScanFoot
          count={sheet.count}
          total={sheet.total}
          onType={() => setTyped(typed === null ? '' : null)}
          onDone={sheet.onDone}
        />
      </View>
    </KeyboardPad>
  )
}

/**
 * On a wide screen the foot stops growing at 640 and stays in the middle.
 */
const styles = StyleSheet.create({
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 18, padding: 16 },
  help: {
    fontFamily: fonts.medium,
    fontSize: 15,
    lineHeight: 21,
    textAlign: 'center',
    maxWidth: 340,
    // Two lines: the picture must not jump when the words change.
    minHeight: 42,
  },
  foot: { width: '100%', maxWidth: 640, alignSelf: 'center', paddingHorizontal: 12, gap: 10 },
})
