import { ImageManipulator, SaveFormat } from 'expo-image-manipulator'

/** Enough to tell two packets apart; the last is small in any file. */
const SIZES = [1024, 768, 512, 320]

const bytesOf = (base64: string): number => Math.floor((base64.length * 3) / 4)

interface Photo {
  uri: string
  width: number
  height: number
}

/** A photo as JPEG of at most so many bytes: made smaller, not blurred. Null when even that is too large. */
export async function fitPhoto(
  { uri, width, height }: Photo,
  maxBytes: number,
  quality: number,
): Promise<string | null> {
  for (const size of SIZES) {
    const scale = Math.min(1, size / Math.max(width, height))
    const context = ImageManipulator.manipulate(uri).resize({
      width: Math.round(width * scale),
      height: Math.round(height * scale),
    })
    const image = await context.renderAsync()
    const { base64 } = await image.saveAsync({
      base64: true,
      compress: quality,
      format: SaveFormat.JPEG,
    })
    context.release()
    image.release()
    if (base64 && bytesOf(base64) <= maxBytes) return base64
  }
  return null
}
