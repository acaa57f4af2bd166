import { DocRow } from '#/ui/doc/DocRow'
import type { DocTag } from '#/ui/doc/Tag'

interface LineProps {
  title: string
  sub?: string | undefined
  right?: string | undefined
  tag?: DocTag | undefined
  onPress?: (() => void) | undefined
}

/** One record of the desk's lists; what is said under its name ends with the rate, or what is left. */
export const Line = ({ right, ...row }: LineProps) => (
  <DocRow {...row} amount={right} subLines={3} />
)
