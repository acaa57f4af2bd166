import { tr } from '#/i18n/tr'
import type { MoveKind } from './move'

interface Typed {
  kind: MoveKind
  depositPaise: number | null
}

/**
 * An empty box is no amount: a deposit of nothing is typed as 0.
 * @param payBack why this member may hand no money back
 */
export function depositProblem(
  { kind, depositPaise }: Typed,
  payBack: string | null,
): string | null {
  if (kind === 'GIVE') return depositPaise ? null : tr('Type the deposit that was taken.')
  if (kind === 'RETURN' && depositPaise) return payBack
  if (kind === 'EXCHANGE' || depositPaise !== null) return null
  return tr('Type the deposit, or 0 where none is moved.')
}
