import { api } from '#/net/client'
import { installId } from '../installId'
import { keepOfflineLine } from './offlineLine'

export async function refreshOfflineLine(): Promise<void> {
  try {
    const id = encodeURIComponent(await installId())
    await keepOfflineLine(await api.get(`/devices/${id}/offline-line`))
  } catch {
    // The line that is kept goes on.
  }
}
