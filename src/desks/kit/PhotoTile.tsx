import { useState } from 'react'
import { Image, Pressable, StyleSheet } from 'react-native'
import { Sheet } from '#/ui/surfaces/Sheet'

interface PhotoTileProps {
  uri: string
  /** What it shows, translated. */
  label: string
  width?: number
  height?: number
}

/** One photo of several. A press shows it large: a scratch that nobody can see is no proof. */
export function PhotoTile({ uri, label, width = 96, height = 96 }: PhotoTileProps) {
  const [isLarge, setLarge] = useState(false)
  return (
    <>
      <Pressable role="button" aria-label={label} onPress={() => setLarge(true)}>
        <Image source={{ uri }} alt="" style={[styles.small, { width, height }]} />
      </Pressable>
      <Sheet tall visible={isLarge} title={label} onClose={() => setLarge(false)}>
        <Image source={{ uri }} alt={label} resizeMode="contain" style={styles.large} />
      </Sheet>
    </>
  )
}

const styles = StyleSheet.create({
  small: { borderRadius: 10 },
  large: { flex: 1, width: '100%' },
})
