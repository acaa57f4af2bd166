/** Free modules on each side: without them phones do not find the code. */
const QUIET = 4

/** Draws a square code, given row by row, as one path over a square of `size` by `size`. */
export function qrPath(modules: ArrayLike<unknown>): { size: number; path: string } {
  const side = Math.round(Math.sqrt(modules.length))
  let path = ''
  for (let y = 0; y < side; y++) {
    for (let x = 0; x < side; x++) {
      const start = x
      while (x < side && modules[y * side + x]) x++
      const wide = x - start
      if (wide > 0) path += `M${start + QUIET} ${y + QUIET}h${wide}v1h-${wide}z`
    }
  }
  return { size: side + 2 * QUIET, path }
}
