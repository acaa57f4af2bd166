import type { ComponentType } from 'react'

/** The kinds of codes that a camera can be asked to read. */
export type CodeType =
  | 'ean13'
  | 'ean8'
  | 'upc_a'
  | 'upc_e'
  | 'code128'
  | 'code39'
  | 'code93'
  | 'itf14'
  | 'qr'
  | 'datamatrix'

export interface Point {
  x: number
  y: number
}

/** A code in front of the camera, with its place in the units of the camera's view. */
export interface CodeRead {
  data: string
  bounds?: { origin: Point; size: { width: number; height: number } }
  cornerPoints?: readonly Point[]
}

export interface CameraViewProps {
  types: readonly CodeType[]
  torch?: boolean
  /** From 0, everything in sight, to 1. */
  zoom?: number
  onRead: (read: CodeRead) => void
}

export interface Camera {
  /** Shows what is behind the phone, as large as the box around it, and reads the codes in it. */
  CameraView: ComponentType<CameraViewProps>
  /** Whether the user lets the camera be used; asks where that is not settled yet. */
  askForCamera: () => Promise<boolean>
  hasCamera: () => Promise<boolean>
}
