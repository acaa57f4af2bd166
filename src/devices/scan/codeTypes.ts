import type { CodeType } from '#/platform/camera.types'

/** What the camera is asked to read. */
export const TYPES = [
  'ean13',
  'ean8',
  'upc_a',
  'upc_e',
  'code128',
  'code39',
  'code93',
  'itf14',
  'qr',
  'datamatrix',
] as const satisfies readonly CodeType[]
