import { api } from '#/net/client'
import { NetworkError } from '#/net/errors'

/** In the order in which they are switched off. */
const OPTIONAL = ['accounting', 'gst-compliance', 'purchases', 'inventory']

interface Registry {
  modules: { key: string; isEnabled: boolean }[]
}

/** Switches off what a new shop does not want. */
export async function applyModuleChoices(
  off: readonly string[],
  accessToken: string | null,
): Promise<void> {
  if (off.length === 0 || !accessToken) return
  const headers = { Authorization: `Bearer ${accessToken}` }
  const { modules } = await api.get<Registry>('/module-registry/business', { headers })
  for (const key of OPTIONAL) {
    if (!off.includes(key)) continue
    if (!modules.some((module) => module.key === key && module.isEnabled)) continue
    const path = `/module-registry/business/${encodeURIComponent(key)}`
    await api.patch(path, { isEnabled: false }, { headers }).catch((error: unknown) => {
      if (error instanceof NetworkError) throw error
      // The shop has one module more, which its settings switch off.
    })
  }
}
