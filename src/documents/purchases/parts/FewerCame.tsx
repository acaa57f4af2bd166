import { tr } from '#/i18n/tr'
import { Words } from '#/ui/Words'

interface FewerCameProps {
  /** What needs a number for each piece: how many are typed, of how many pieces. */
  lines: readonly { typed: number; pieces: number | null }[]
}

/** A piece that did not come has no number, and would keep all others out of stock. */
export function FewerCame({ lines }: FewerCameProps) {
  const hasSome = lines.some(({ typed }) => typed > 0)
  const lacksSome = lines.some(({ typed, pieces }) => typed < (pieces ?? 0))
  if (!hasSome || !lacksSome) return null
  return (
    <Words>
      {tr(
        'Did fewer come? Take this bill back and enter it again, with the missing ones in a row of their own, without choosing the item. Choose it on the bill when they come.',
      )}
    </Words>
  )
}
