import type { OpenCall } from '../../frame/area'
import { refuse } from '../../frame/refusal'
import { derivedToken, tokenHash } from '../../frame/tokens'

/** Whoever can read this server's secret is at its machine: that is support. */
export function checkSupport({ house, header }: OpenCall): void {
  const given = header('X-Support') ?? ''
  if (tokenHash(given) !== tokenHash(derivedToken('support', house.secret))) {
    refuse(403, 'NOT_ALLOWED', 'Only support can do this.')
  }
}
