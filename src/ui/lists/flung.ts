import { StillCell } from './StillCell'

/**
 * For a list of thousands that people fling: row by row, a slow phone has each one ready between two
 * pictures, where ten at once hold up eight of them.
 */
export const flung = {
  CellRendererComponent: StillCell,
  windowSize: 7,
  maxToRenderPerBatch: 1,
  updateCellsBatchingPeriod: 0,
} as const
