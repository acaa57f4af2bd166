/*
 * Draws an SVG document over the whole of its frame, and gives the parent a handle whose `png`
 * asks the mounted drawing for its picture.
 */
import { useImperativeHandle, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { type Svg, SvgXml } from 'react-native-svg'
import type { DrawnPicture, SvgPictureProps } from './svgPicture.types'

export type { DrawnPicture, SvgPictureProps }

/** A drawing that fills its frame, and that can be shared as a picture. */
export function SvgPicture({ xml, label, ref }: SvgPictureProps) {
  const drawn = useRef<Svg>(null)
  useImperativeHandle(
    ref,
    () => ({
      png: (width, height) =>
        new Promise((resolve) => {
          // The answer comes through a callback, so `resolve` itself is passed; with no drawing
          // mounted the promise gives null instead of staying open.
          if (drawn.current) drawn.current.toDataURL(resolve, { width, height })
          else resolve(null)
        }),
    }),
    [],
  )
  return (
    <View role="img" aria-label={label} style={styles.frame}>
      <SvgXml xml={xml} override={{ ref: drawn, width: '100%', height: '100%' }} />
    </View>
  )
}

const styles = StyleSheet.create({ frame: { width: '100%', height: '100%' } })
