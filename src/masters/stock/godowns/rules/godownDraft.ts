import type { Godown } from '#/masters/stock/client'
import type { GodownBody } from '../client'

/** A godown as its form has it. */
export interface GodownDraft {
  name: string
  code: string
  address: string
  kind: 'GODOWN' | 'SHOWROOM'
  isDefault: boolean
}

export const godownDraft = (godown: Godown | undefined): GodownDraft => ({
  name: godown?.name ?? '',
  code: godown?.code ?? '',
  address: godown?.address ?? '',
  kind: godown?.kind ?? 'GODOWN',
  isDefault: godown?.isDefault ?? false,
})

/** None is fine, too. */
export const isGodownCode = (text: string): boolean => /^[A-Za-z0-9-]{0,20}$/.test(text.trim())

/** What has changed, or what a new godown has. What was emptied is sent as emptied. */
export function godownBody(draft: GodownDraft, godown: Godown | undefined): Partial<GodownBody> {
  const before = godownDraft(godown)
  const typed = {
    ...draft,
    name: draft.name.trim(),
    code: draft.code.trim(),
    address: draft.address.trim(),
  }
  const keys = Object.keys(typed) as (keyof GodownDraft)[]
  return Object.fromEntries(
    keys.filter((key) => typed[key] !== before[key]).map((key) => [key, typed[key]]),
  )
}
