import { ImageManipulator, SaveFormat } from 'expo-image-manipulator'

/** Enough to tell two packets apart; the last is small in any file. */
const SIZES = [1024, 768, 512, 320]

const bytesOf = (base64: string): number => Math.floor((base64.length * 3) / 4)

interface Photo {
  uri: string
  width: number
  height: number
  mimeType?: string | null | undefined
}

/** In a JPEG what is clear around a logo would be black. */
const formatsOf = (mimeType: Photo['mimeType']): SaveFormat[] =>
  mimeType === 'image/png' ? [SaveFormat.PNG, SaveFormat.JPEG] : [SaveFormat.JPEG]

/** A photo of at most so many bytes: made smaller, not blurred. Null when even the smallest is too large. */
export async function fitPhoto(
  { uri, width, height, mimeType }: Photo,
  maxBytes: number,
  quality: number,
): Promise<{ base64: string; mimeType: string } | null> {
  for (const size of SIZES) {
    const scale = Math.min(1, size / Math.max(width, height))
    const context = ImageManipulator.manipulate(uri).resize({
      width: Math.round(width * scale),
      height: Math.round(height * scale),
    })
    const image = await context.renderAsync()
    try {
      for (const format of formatsOf(mimeType)) {
        const { base64 } = await image.saveAsync({ base64: true, compress: quality, format })
        if (base64 && bytesOf(base64) <= maxBytes) return { base64, mimeType: `image/${format}` }
      }
    } finally {
      context.release()
      image.release()
    }
  }
  return null
}
