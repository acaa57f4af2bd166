import { tr, trf } from '#/i18n/tr'

interface Came {
  returnable?: boolean
  drafted?: boolean
  billNumber?: string | null
}

/** On which bill goods can go back, or why on none. */
export function originWords({ returnable, drafted, billNumber }: Came): string {
  if (returnable) return billNumber ? trf('bill {0}', billNumber) : ''
  return drafted ? tr('its return is drafted') : tr('no purchase bill — return by hand')
}
