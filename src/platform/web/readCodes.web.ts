import {
  prepareZXingModule,
  type ReadInputBarcodeFormat,
  readBarcodes,
  type ReadResult,
} from 'zxing-wasm/reader'
import wasm from 'zxing-wasm/reader/zxing_reader.wasm'
import type { CodeRead, CodeType } from '../camera.types'

const FORMATS = {
  ean13: 'EAN13',
  ean8: 'EAN8',
  upc_a: 'UPCA',
  upc_e: 'UPCE',
  code128: 'Code128',
  code39: 'Code39',
  code93: 'Code93',
  itf14: 'ITF14',
  qr: 'QRCode',
  datamatrix: 'DataMatrix',
} as const satisfies Record<CodeType, ReadInputBarcodeFormat>

/** More points than this make reading slower, not better. */
const WIDEST = 1280

// By itself the reader would fetch its program from a stranger's server. It starts while the camera opens.
prepareZXingModule({ overrides: { locateFile: () => wasm }, fireImmediately: true }).catch(() => {
  // Reading says so, and tries again.
})

let canvas: HTMLCanvasElement | undefined

/** What the user sees of the video, which covers its box and is enlarged there. */
function visiblePart(video: HTMLVideoElement, times: number) {
  const { videoWidth, videoHeight, clientWidth, clientHeight } = video
  const scale = Math.max(clientWidth / videoWidth, clientHeight / videoHeight) * times
  const width = clientWidth / scale
  const height = clientHeight / scale
  return { x: (videoWidth - width) / 2, y: (videoHeight - height) / 2, width, height }
}

function inView({ text, position }: ReadResult, unit: number): CodeRead {
  const { topLeft, topRight, bottomRight, bottomLeft } = position
  const cornerPoints = [topLeft, topRight, bottomRight, bottomLeft].map(({ x, y }) => ({
    x: x * unit,
    y: y * unit,
  }))
  const xs = cornerPoints.map(({ x }) => x)
  const ys = cornerPoints.map(({ y }) => y)
  const origin = { x: Math.min(...xs), y: Math.min(...ys) }
  const size = { width: Math.max(...xs) - origin.x, height: Math.max(...ys) - origin.y }
  return { data: text, bounds: { origin, size }, cornerPoints }
}

/** The codes in the visible part of a video, which is enlarged so many times. */
export async function readCodes(
  video: HTMLVideoElement,
  types: readonly CodeType[],
  times: number,
): Promise<CodeRead[]> {
  if (video.readyState < video.HAVE_CURRENT_DATA || video.clientWidth === 0) return []
  const { x, y, width, height } = visiblePart(video, times)
  canvas ??= document.createElement('canvas')
  canvas.width = Math.round(Math.min(width, WIDEST))
  canvas.height = Math.round((canvas.width * height) / width)
  const pen = canvas.getContext('2d', { willReadFrequently: true })
  if (!pen) return []
  pen.drawImage(video, x, y, width, height, 0, 0, canvas.width, canvas.height)
  const picture = pen.getImageData(0, 0, canvas.width, canvas.height)
  const found = await readBarcodes(picture, {
    formats: types.map((type) => FORMATS[type]),
    textMode: 'Plain',
    maxNumberOfSymbols: 8,
  })
  return found.map((one) => inView(one, video.clientWidth / picture.width))
}
