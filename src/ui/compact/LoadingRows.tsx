/*
 * Draws placeholder cards while data loads, and above them a sentence for a phone that is offline
 * and still waiting for its data. LoadingRows reads the connection and mounts RestWaits only while
 * there is none; RestWaits stays silent until both its timer and useArriving allow it to speak.
 * Rows is drawn either way and knows nothing of the connection.
 */
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { useArriving } from '#/store/useArriving'
import { useConnection } from '#/store/useConnection'
import { useTheme } from '../theme/theme'
import { Words } from '../Words'

export function LoadingRows({ rows }: { rows?: number | undefined }) {
  const { online } = useConnection()
  return (
    <>
      {!online && <RestWaits />}
      <Rows rows={rows} />
    </>
  )
}

/** What is on the phone is there sooner. */
const PATIENCE_MS = 1000

/** A new phone that lost its signal while it read the shop would seem to be loading for ever. */
function RestWaits() {
  const isArriving = useArriving()
  const [isLong, setLong] = useState(false)
  // The wait begins at mount, and going online unmounts RestWaits, so each loss of signal is given
  // a fresh 1000 ms. The cleanup stops a timer whose component has gone.
  useEffect(() => {
    const timer = setTimeout(() => setLong(true), PATIENCE_MS)
    return () => clearTimeout(timer)
  }, [])
  if (!isArriving || !isLong) return null
  return (
    <View style={styles.why}>
      <Words alert>
        {tr('What is not on this phone yet comes as soon as the internet is back.')}
      </Words>
    </View>
  )
}

/**
 * The default also covers a caller that passes undefined on, as ScreenState does with
 * skeletonRows.
 */
function Rows({ rows = 4 }: { rows?: number | undefined }) {
  const t = useTheme()
  const bar = { backgroundColor: t.divider }
  return (
    <View role="progressbar" aria-label={tr('Loading')} accessible>
      {Array.from({ length: rows }, (_, row) => (
        <View
          key={row}
          style={[styles.card, { backgroundColor: t.surface2, borderColor: t.divider }]}
        >
          <View style={[styles.bar, styles.title, bar]} />
          <View style={[styles.bar, styles.detail, bar]} />
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  why: { marginBottom: 10 },
  card: { borderWidth: 1, borderRadius: 12, padding: 15, marginBottom: 10 },
  bar: { height: 10, borderRadius: 5 },
  title: { width: '52%' },
  detail: { width: '32%', marginTop: 8 },
})
