/*
 * Shows an SVG document as an image from a data address, and paints the same address on a canvas
 * when the parent calls `png`.
 */
import { useImperativeHandle } from 'react'
import { Image, StyleSheet } from 'react-native'
import type { DrawnPicture, SvgPictureProps } from './svgPicture.types'

export type { DrawnPicture, SvgPictureProps }

/** As a picture of its own a drawing can neither run anything nor reach the page. */
const addressOf = (xml: string): string =>
  `data:image/svg+xml;charset=utf-8,${encodeURIComponent(xml)}`

async function pngOf(xml: string, width: number, height: number): Promise<string | null> {
  const image = new window.Image()
  image.src = addressOf(xml)
  // An image that has not loaded would paint nothing. Broken SVG makes this reject, and `png` with
  // it.
  await image.decode()
  const canvas = document.createElement('canvas')
  canvas.width = width
  canvas.height = height
  const pen = canvas.getContext('2d')
  if (!pen) return null
  pen.drawImage(image, 0, 0, width, height)
  // Of "data:image/png;base64,iVBOR" only "iVBOR" is given.
  return canvas.toDataURL('image/png').split(',')[1] ?? null
}

export function SvgPicture({ xml, label, ref }: SvgPictureProps) {
  // Made anew with each `xml`, or `png` would paint the drawing before it.
  useImperativeHandle(ref, () => ({ png: (width, height) => pngOf(xml, width, height) }), [xml])
  return (
    <Image
      source={{ uri: addressOf(xml) }}
      role="img"
      aria-label={label}
      resizeMode="contain"
      style={styles.image}
    />
  )
}

const styles = StyleSheet.create({ image: { width: '100%', height: '100%' } })
