import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Svg, { Path } from 'react-native-svg'
import { tr } from '#/i18n/tr'
import { useTheme } from '#/ui/theme/theme'
import { qrOf, type QrDrawing } from '../floor/qr'
import { Words } from './Words'

interface PayCodeProps {
  /** What the customer's phone opens. */
  link: string
  side: number
  /** The code is on the screen now. */
  onCode?: () => void
}

/** A payment code, drawn on this phone: a customer who holds his own in his hand waits for no signal. */
export function PayCode({ link, side, onCode }: PayCodeProps) {
  const t = useTheme()
  const [drawn, setDrawn] = useState<{ link: string; qr: QrDrawing | null }>()
  useEffect(() => {
    let gone = false
    void qrOf(link).then((qr) => {
      if (!gone) setDrawn({ link, qr })
    })
    return () => {
      gone = true
    }
  }, [link])

  if (drawn?.link !== link) return <Words>{tr('Reading the QR…')}</Words>
  const { qr } = drawn
  if (!qr) return <Words>{tr('The QR cannot be shown. Show the customer the UPI ID.')}</Words>
  return (
    <View
      role="img"
      aria-label={tr('Payment QR')}
      onLayout={onCode}
      style={[styles.paper, { backgroundColor: t.bcInk.paper }]}
    >
      <Svg width={side} height={side} viewBox={`0 0 ${qr.size} ${qr.size}`}>
        <Path d={qr.path} fill={t.bcInk.ink} />
      </Svg>
    </View>
  )
}

const styles = StyleSheet.create({
  paper: { alignSelf: 'center', borderRadius: 12, overflow: 'hidden' },
})
